/*
 * Turns mission and award data into lines of text and writes them where the mode says. Each public
 * method gathers its lines through the LinesOf overload for the type at hand and passes them to
 * Write in one go, so a list and its headings stay together.
 */
using Engine;

namespace Lobby;

/// <summary>Writes the missions down for a developer: into a file of the data folder, or into the log.</summary>
public sealed class MissionDebugger(string fileName, MissionDebugger.OutputMode mode)
{
    private const string ListEnd = "-------------List End----------------";

    public enum OutputMode
    {
        Txt,
        Debug,
    }

    /// <summary>
    /// The game missions come from a call to the parser, while the daily lists are read from its
    /// properties.
    /// </summary>
    public void DebugGameMissions(MissionPacketParse missions) =>
        Write([
            "-------------Game Mission List----------------",
            .. missions.OnRequestGameItemData().SelectMany(LinesOf),
            ListEnd,
        ]);

    public void DebugDailyMissions(MissionPacketParse missions) =>
        Write([
            "-------------Daily Mission----------------",
            "-------------Daily Mission List----------------",
            .. missions.DailyMissions.SelectMany(LinesOf),
            ListEnd,
            "-------------Daily Award List----------------",
            .. missions.DailyAwards.SelectMany(LinesOf),
            ListEnd,
            "-------------Daily Mission Info End----------------",
        ]);

    public void DebugSingleGameMissionData(GameItemData mission) => Write(LinesOf(mission));

    public void DebugSingleDailyMissionData(DailyItemData mission) => Write(LinesOf(mission));

    public void DebugSingleDailyAwardData(DailyAwardData award) => Write(LinesOf(award));

    private static string[] LinesOf(GameItemData mission) => [$"Mission Number: {mission.g_iMissionNumber}"];

    private static string[] LinesOf(DailyAwardData award) => [$"Point: {award.g_iPoint}", $"Award: {award.g_lAward}"];

    /// <summary>
    /// The arguments are one string with tabs between them, and each gets an indented line: "3", a
    /// tab and "500" give two lines. The icon type is written as its number, not its name.
    /// </summary>
    private static string[] LinesOf(DailyItemData mission) =>
        [
            $"Mission Number: {mission.g_iMissionNumber}",
            $"Content Number: {mission.g_iContentNumber}",
            "Content: ",
            .. mission.ContentArguments.Split('\t').Select(argument => "\u3000-" + argument),
            $"Content Text: {mission.g_stContent}",
            $"Current Value in Progress Bar: {mission.currentProgressValue}",
            $"Target Value: {mission.targetValue}",
            $"Icon Type: {(int)mission.g_iIconType}",
            $"Game Number: {mission.g_iGameNumber}",
            $"Award: {mission.g_iAward} points",
            $"Is Completed? {mission.g_bIsComplete}",
            "-----------------",
        ];

    private void Write(string[] lines)
    {
        // Only the file name is kept, so folders in it are dropped and the file lands in the data
        // folder; "a/b" becomes "b.txt". The file is overwritten each time: to keep two lists, use
        // two debuggers with different names. In the other mode, each line is a log entry of its
        // own.
        if (mode == OutputMode.Txt)
            File.WriteAllLines(Path.Combine(Device.DataFolder, Path.GetFileName(fileName) + ".txt"), lines);
        else
            Array.ForEach(lines, line => Log.Info(line));
    }
}
