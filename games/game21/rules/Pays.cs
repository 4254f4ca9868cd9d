using Games.Kit;

namespace Game21;

/// <summary>What a board wins. Only the house asks: the client shows what it is told.</summary>
public static class Pays
{
    /// <summary>The pays are so many parts of the total bet.</summary>
    public const int BetParts = 8;

    /// <summary>A line of different animals, or of different gear.</summary>
    public const int MixedAnimals = 6;
    public const int MixedGear = 3;

    /// <summary>A board full of animals, of gear, or of one icon.</summary>
    public const int AllAnimals = 800;
    public const int AllGear = 400;
    public const int AllEqual = 4000;

    private static readonly Dictionary<int, int> Threes = Tables
        .Load<int>(21, "icons.txt")
        .ToDictionary(row => row[0], row => row[2]);

    private static readonly int[] Dragons = Tables.Load<int>(21, "dragons.txt")[0];

    public static int OfThree(int icon) => Threes[icon];

    public static int OfDragons(int count) => Dragons[count];

    public static int OfLine(int line, int[] icons)
    {
        var own = Array.ConvertAll(GameData.g_iarrLineIndex[line], frame => icons[frame]);
        return Array.TrueForAll(own, icon => icon == own[0]) ? OfThree(own[0])
            : Array.TrueForAll(own, GameData.IsAnimal) ? MixedAnimals
            : Array.TrueForAll(own, GameData.IsGear) ? MixedGear
            : 0;
    }

    /// <summary>A board with the lines that win.</summary>
    public static GameData Judge(byte[] frames)
    {
        var icons = Array.ConvertAll(frames, frame => frame % 10);
        return new(frames, [.. GameData.g_iarrLineIndex.Select((_, line) => (byte)(OfLine(line, icons) > 0 ? 1 : 0))]);
    }

    /// <summary>Lines, dragons and a full board are added up.</summary>
    public static int OfBoard(GameData board) =>
        board.g_ilistLienIndex.Sum(line => OfLine(line, board.Icons))
        + OfDragons(board.g_barrDragonIcon.Count(isDragon => isDragon))
        + (board.g_bAllTheSame ? OfFullBoard(board.Icons) : 0);

    private static int OfFullBoard(int[] icons) =>
        Array.TrueForAll(icons, icon => icon == icons[0]) ? AllEqual
        : GameData.IsAnimal(icons[0]) ? AllAnimals
        : AllGear;
}
