using System.Globalization;
using System.Numerics;
using Engine;

namespace Lobby.SnakesLadder;

/// <summary>A snake or a ladder: the cells that it joins, and how it is drawn.</summary>
public sealed record LinkData(
    int iStart,
    int iEnd,
    int iCategory,
    Vector3 v3Position,
    float fRotateDeg,
    bool bIsFlip,
    int iDepth
);

/// <summary>What a roll does to the piece.</summary>
/// <param name="iDiceTargetIndex">The cell that it hops to.</param>
/// <param name="iEndIndex">Below that after a snake, above it after a ladder.</param>
public sealed record UpdateViewData(int iCurrentIndex, int iDiceTargetIndex, int iEndIndex, bool bIsFinish);

/// <summary>The board of one stage; its cells count from 1.</summary>
public sealed record InitFormat(int iTotalGrids, int[] iArrReward, LinkData[] listLadderData, LinkData[] listSnakeData)
{
    /// <summary>A roll beyond the last cell stops on it.</summary>
    public UpdateViewData startRoll(int from, int number)
    {
        var reached = Math.Min(from + number, iTotalGrids);
        var link = listLadderData.Concat(listSnakeData).LastOrDefault(link => link.iStart == reached);
        var end = link is { iEnd: > 0 } ? Math.Min(link.iEnd, iTotalGrids) : reached;
        return new(Math.Min(from, iTotalGrids), reached, end, end == iTotalGrids);
    }
}

/// <summary>Reads the table of boards, which page and server must have alike: a line for each stage.</summary>
public sealed class InitDataFactory(IEnumerable<string> lines)
{
    public const string TableName = "snakeladder.txt";

    private readonly string[][] stages =
    [
        .. lines.Select(line => line.Split('\t')).Where(fields => fields.Length >= 6),
    ];

    /// <summary>The world of a stage: five stages each of jungle, desert and night sky.</summary>
    public static int getLevel(int stage) => Math.Clamp((stage + 4) / 5, 1, 3);

    /// <summary>A stage that is missing has the last board.</summary>
    public InitFormat createInitFormat(int stage)
    {
        var fields = Array.Find(stages, fields => parseStringToInt(fields[1]) == stage) ?? stages[^1];
        return new(
            parseStringToInt(fields[2]),
            [.. Entries(fields[3]).Select(parseStringToInt)],
            [.. Entries(fields[4]).Select(entry => ReadLink(entry.Split(','), isSnake: false))],
            [.. Entries(fields[5]).Select(entry => ReadLink(entry.Split(','), isSnake: true))]
        );
    }

    private static string[] Entries(string field) =>
        field.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    private static LinkData ReadLink(string[] values, bool isSnake) =>
        new(
            parseStringToInt(values[0]),
            parseStringToInt(values[1]),
            parseStringToInt(values[2]),
            new(parseStringToFloat(values[3]), parseStringToFloat(values[4]), 0),
            parseStringToFloat(values[5]),
            isSnake && parseStringToInt(values[6]) == 1,
            parseStringToInt(values[isSnake ? 7 : 6])
        );

    private static int parseStringToInt(string text) => Parse<int>(text, "String轉Int發生錯誤");

    private static float parseStringToFloat(string text) => Parse<float>(text, "String轉Float發生錯誤");

    private static T Parse<T>(string text, string complaint)
        where T : struct, INumber<T>
    {
        if (!T.TryParse(text, CultureInfo.InvariantCulture, out var number))
            Log.Error(complaint);
        return number;
    }
}
