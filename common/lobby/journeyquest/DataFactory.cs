using System.Globalization;

namespace Lobby.GameQuest;

/// <summary>The table of the journey's stages. Client and server read the same one, because the client adds the rewards itself.</summary>
public sealed class DataFactory
{
    public const string TableName = "quest.txt";

    private const int PER_MISSION = 3;
    private const int PER_GAMEQUESTLIST = 18;

    private readonly GameQuestDataSet[] gameQuestDataSets;

    /// <param name="lines">A header, then a line for each mission.</param>
    public DataFactory(IEnumerable<string> lines) =>
        gameQuestDataSets = [
            .. lines
                .Skip(1)
                .Select(line => line.Split('\t'))
                .Chunk(PER_GAMEQUESTLIST)
                .Where(rows => rows.Length == PER_GAMEQUESTLIST)
                .Select(rows => new GameQuestDataSet([.. rows.Chunk(PER_MISSION).Select(ReadGame)], Number(rows[0][8]))
                {
                    Stage = (int)Number(rows[0][0]),
                }),
        ];

    public IReadOnlyList<GameQuestDataSet> Stages => gameQuestDataSets;

    /// <summary>A stage without any progress. Those that the table lacks repeat its last.</summary>
    public GameQuestDataSet GetCurrentStage(int stage)
    {
        var data = Array.Find(gameQuestDataSets, known => known.Stage == stage) ?? gameQuestDataSets[^1];
        data.Reset();
        return data with { Stage = stage };
    }

    private static GameQuestData ReadGame(string[][] rows) =>
        new(
            (int)Number(rows[0][1]),
            [.. rows.Select(ReadMission)],
            Number(rows[0][6]),
            (int)Number(rows[0][7]),
            Number(rows[0][9]) == 1
        );

    private static MissionData ReadMission(string[] row) =>
        new((int)Number(row[2]), (EMissionType)Number(row[3]), row[4].Replace("NEWLINE", "\n"))
        {
            lMissionTarget = Number(row[5]),
        };

    private static long Number(string text) => long.Parse(text, CultureInfo.InvariantCulture);
}
