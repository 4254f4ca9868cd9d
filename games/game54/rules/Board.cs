using Games.Kit;

namespace Game54;

/// <summary>The six towers after one spin, and what they bring.</summary>
public sealed class Board
{
    public const int Towers = 6;

    private readonly Place[] places;

    /// <param name="isFree">It belongs to a free game, in which all towers are seven storeys high.</param>
    public Board(Reel[] reels, bool isFree = false)
    {
        Reels = reels;
        Form = new([.. reels.Select(reel => reel.Height)]);
        places = Form.Places;
        Icons = [.. reels.SelectMany(reel => reel.Icons)];
        Wins =
        [
            .. Icons
                .Distinct()
                .Where(icon => icon < Reel.Wild)
                .Select(symbol => WaysWin.Find(this, symbol))
                .Where(win => win.Units > 0),
        ];
        FreeIcons = CellsWith(Reel.Free);
        FreeGames =
            isFree ? FreeIcons.Length
            : FreeIcons.Length < 3 ? 0
            : Math.Min(FreeIcons.Length, 6);
        BonusIcons = CellsWith(Reel.Bonus);
    }

    public Reel[] Reels { get; }

    public BoardForm Form { get; }

    /// <summary>Tower by tower from the top.</summary>
    public int[] Icons { get; }

    /// <summary>In how many ways an icon can be taken from every tower.</summary>
    public int Ways => Reels.Aggregate(1, (ways, reel) => ways * reel.Ways);

    public WaysWin[] Wins { get; }

    /// <summary>In hundredths of the total bet.</summary>
    public long Units => Wins.Sum(win => win.Units);

    /// <summary>Free games won.</summary>
    public int FreeGames { get; }

    /// <summary>The cells of the hourglasses.</summary>
    public int[] FreeIcons { get; }

    /// <summary>The cells of the crystal balls.</summary>
    public int[] BonusIcons { get; }

    public Place PlaceOf(int cell) => places[cell];

    /// <summary>How many icons a cell counts for: a big wild for as many as its value says, any other for one.</summary>
    public int FactorOf(int cell) => Reels[places[cell].Column] is { IsBigWild: true } reel ? reel.Ways : 1;

    private int[] CellsWith(int icon) => [.. Enumerable.Range(0, Icons.Length).Where(cell => Icons[cell] == icon)];
}
