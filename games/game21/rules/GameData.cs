namespace Game21;

/// <summary>A board of nine frames, row by row, and what is to be shown of it.</summary>
public sealed class GameData
{
    public const int Frames = 9;
    public const int Centre = 4;
    public const int Dragon = 0;
    public const int BonusIcon = 9;

    /// <summary>The first of the three totems, which come to the centre alone and turn into the icon that they carry.</summary>
    public const int FirstTotem = 10;

    public const int Totems = 3;

    /// <summary>The frames of each line.</summary>
    public static readonly int[][] g_iarrLineIndex =
    [
        [2, 5, 8],
        [1, 4, 7],
        [0, 3, 6],
        [0, 4, 8],
        [0, 1, 2],
        [3, 4, 5],
        [6, 7, 8],
        [6, 4, 2],
    ];

    /// <param name="frames">A byte each: an icon, or ten times a totem's number and the icon that it carries.</param>
    /// <param name="lines">A flag each: only 1 is a win.</param>
    public GameData(byte[] frames, byte[] lines)
    {
        FrameBytes = frames;
        Icons = Array.ConvertAll(frames, frame => frame % 10);
        g_ilistLienIndex = [.. lines.Index().Where(line => line.Item == 1).Select(line => line.Index)];
        g_barrLineIcon = Mark(g_ilistLienIndex);
        g_barrDragonIcon = Array.ConvertAll(Icons, icon => icon == Dragon);
        g_bNeedShowDragon = g_barrDragonIcon.Count(isDragon => isDragon) > 1;
        g_bAllTheSame =
            Array.TrueForAll(frames, frame => frame == frames[0])
            || Array.TrueForAll(Icons, IsAnimal)
            || Array.TrueForAll(Icons, IsGear);
        BonusLine = Array.FindIndex(g_iarrLineIndex, line => Array.TrueForAll(line, at => Icons[at] == BonusIcon));
    }

    public byte[] FrameBytes { get; }

    /// <summary>What counts in each frame, once a totem has turned into its icon.</summary>
    public int[] Icons { get; }

    /// <summary>The lines that win.</summary>
    public int[] g_ilistLienIndex { get; }

    public bool[] g_barrLineIcon { get; }

    public bool[] g_barrDragonIcon { get; }

    /// <summary>Dragons win by themselves.</summary>
    public bool g_bNeedShowDragon { get; }

    /// <summary>The whole board wins: nine equal frames, or only animals, or only gear.</summary>
    public bool g_bAllTheSame { get; }

    /// <summary>The first line of three bonus icons, or -1.</summary>
    public int BonusLine { get; }

    public bool g_bHasBonus => BonusLine >= 0;

    /// <summary>Counted from 0, or null.</summary>
    public int? Totem => TotemOf(FrameBytes[Centre]);

    /// <summary>Elephant, boar and monkey.</summary>
    public static bool IsAnimal(int icon) => icon is >= 3 and <= 5;

    /// <summary>Compass, tent and boot.</summary>
    public static bool IsGear(int icon) => icon is >= 6 and <= 8;

    public static int? TotemOf(byte frame) => frame / 10 is var tens and >= 1 and <= Totems ? tens - 1 : null;

    /// <summary>A flag for each line.</summary>
    public byte[] WriteLines() =>
        [
            .. Enumerable
                .Range(0, g_iarrLineIndex.Length)
                .Select(line => (byte)(g_ilistLienIndex.Contains(line) ? 1 : 0)),
        ];

    /// <summary>All frames.</summary>
    public static bool[] All => [.. Enumerable.Repeat(true, Frames)];

    /// <summary>The frames of some lines.</summary>
    public static bool[] Mark(IEnumerable<int> lines)
    {
        var marked = new bool[Frames];
        foreach (var frame in lines.SelectMany(line => g_iarrLineIndex[line]))
            marked[frame] = true;
        return marked;
    }
}
