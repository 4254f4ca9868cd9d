using System.Text.RegularExpressions;
using Utility;

namespace Lobby;

/// <summary>The tabs of the missions' window.</summary>
public enum MissionType
{
    Daily,
    Game,
}

/// <summary>A mission of one game. Missions follow each other in chains.</summary>
/// <param name="nextMissionNumber">0 for the last of its chain.</param>
public sealed record GameItemData(
    int g_iMissionNumber,
    string g_stTitle,
    string g_stContent,
    long g_lAward,
    int g_iGameNumber,
    int nextMissionNumber
)
{
    public bool isComplete { get; set; }

    public bool withTimeLimit { get; init; }

    public long targetValue { get; init; }

    public long currentProgressValue { get; set; }

    public bool isProgressing { get; set; }

    public bool g_bCanPressBtnGo { get; set; } = true;
}

/// <summary>A mission of the day, which pays points.</summary>
public sealed partial record DailyItemData(int g_iMissionNumber)
{
    public bool g_bIsComplete { get; private set; }

    public long currentProgressValue { get; private set; }

    public long targetValue { get; private set; }

    public int g_iGameNumber { get; set; }

    public int g_iAward { get; set; }

    public int g_iContentNumber { get; set; }

    /// <summary>What the text of that number is filled in with, parted by TABs.</summary>
    public string ContentArguments { get; set; } = "";

    public string g_stContent => ContentOf(ZibUtility.GetMissionText(g_iContentNumber), ContentArguments);

    public DailyMissionType g_iIconType { get; set; }

    /// <param name="arguments">Parted by TABs; numbers among them get their commas.</param>
    public static string ContentOf(string format, string arguments)
    {
        if (arguments == "")
            return format;
        object[] values =
        [
            .. arguments
                .Split('\t')
                .Select(word => long.TryParse(word, out var n) ? ZibUtility.GetNumberWithComma(n) : word),
        ];
        return OneSpins().Replace(OneTimes().Replace(string.Format(format, values), "once"), "1 spin");
    }

    public void SetProgress(bool isComplete, long progress, long target) =>
        (g_bIsComplete, currentProgressValue, targetValue) = (isComplete, isComplete ? target : progress, target);

    [GeneratedRegex(@"(?<![\d,])1 times")]
    private static partial Regex OneTimes();

    [GeneratedRegex(@"(?<![\d,])1 spins")]
    private static partial Regex OneSpins();
}

/// <summary>So many points of the day pay so many coins.</summary>
public sealed record DailyAwardData(int g_iPoint, long g_lAward)
{
    public string g_stAward =>
        g_lAward > 999 ? ZibUtility.GetNumberWithComma(g_lAward / 1000) + "K" : ZibUtility.GetNumberWithComma(g_lAward);
}
