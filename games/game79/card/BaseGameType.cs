/*
 * Base of the small games printed on a scratch card. Create picks the subclass for a type, and
 * Init then stores the place and the winnings, writes the caption and lets the subclass print its
 * cells through SetData. Subclasses lay out their cells with AddCells and can mix values with
 * Shuffled. Init has to run before anything that reads Place, Art or the field.
 */
using Engine;

namespace Game79;

/// <summary>A small game on a card: it prints its cells so that they agree with what it wins.</summary>
public abstract class BaseGameType
{
    private const int CaptionHeight = 26;
    /// <summary>
    /// Half of it is left on each side of a cell, so neighbours are 6 apart and the outer cells 3
    /// from the edge.
    /// </summary>
    private const int Gap = 6;

    private Node field = null!;

    /// <summary>The cells that win, in the order in which they light up.</summary>
    public List<Cell> m_frameAniPlay { get; } = [];

    public long GetMoney { get; private set; }

    protected GamePlace Place { get; private set; } = null!;

    /// <summary>The card's.</summary>
    protected int Art { get; private set; }

    protected abstract string Caption { get; }

    protected string TargetCaption => Place.Shows == eGameType.Sign ? "幸運圖案" : "幸運數字";

    /// <summary>
    /// A type without a case of its own becomes a GameType0 instead of failing.
    /// </summary>
    public static BaseGameType Create(SmallGameType type) =>
        type switch
        {
            SmallGameType.ThreeAmounts => new GameType1(),
            SmallGameType.MatchTarget or SmallGameType.MatchTargetTimes => new GameType2(),
            SmallGameType.SmallerFirst => new GameType3(),
            SmallGameType.ThreeAlike => new GameType4(),
            SmallGameType.MatchPicture => new GameType5(),
            _ => new GameType0(),
        };

    /// <summary>
    /// The fields are set first, because Caption may read Place through TargetCaption, and AddCells
    /// needs all but the money.
    /// </summary>
    public void Init(Node parent, GamePlace place, int art, BaseDataType data)
    {
        (field, Place, Art, GetMoney) = (parent, place, art, data.WinMoney);
        var area = place.Area;
        field.AddLabel(Caption, area.CenterX, area.MaxY - CaptionHeight / 2f, 22, Cell.Number, (int)area.Width - 80);
        SetData(data);
        if (data.m_bSpecialGame)
            ShowSpecialGame(data.m_iSpecialRate);
    }

    protected abstract void SetData(BaseDataType data);

    protected Cell[] AddCells(int count)
    {
        // Rounds up, so that a last row may be partly filled: 7 cells in 3 columns give (7 + 2) /
        // 3 = 3 rows. Cells fill from the left and from the top down, so cell 4 is in the second
        // column of the second row.
        var rows = (count + Place.Columns - 1) / Place.Columns;
        var area = Place.Area;
        var (width, height) = (area.Width / Place.Columns, (area.Height - CaptionHeight) / Math.Max(1, rows));
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => new Cell(
                    field,
                    new(
                        area.MinX + i % Place.Columns * width + Gap / 2f,
                        area.MaxY - CaptionHeight - (i / Place.Columns + 1) * height + Gap / 2f,
                        width - Gap,
                        height - Gap
                    ),
                    Art
                )),
        ];
    }

    /// <summary>
    /// Sorts by a random key that is drawn once per item, and returns a new array, leaving the
    /// source in its order.
    /// </summary>
    protected static T[] Shuffled<T>(IEnumerable<T> items) => [.. items.OrderBy(_ => Maths.RandomFloat())];

    /// <summary>The multiplier, or "GG" where there is none this time.</summary>
    private void ShowSpecialGame(int rate)
    {
        // at the target's corner, where it hides no amount
        var size = Place.Area.Height > 200 ? 84 : 60;
        // The centre lies a third of the burst's size inside the left edge, so part of it sticks
        // out: at size 60 it is 20 inside and reaches 10 beyond.
        var (x, y) = (Place.Area.MinX + size / 3, Place.Area.MaxY - CaptionHeight);
        var burst = field.AddSprite("burst_rate", x, y, size, size, Scene.Art).Node.Beating();
        burst.Name = "SpecialGame";
        burst
            .AddLabel(rate < 2 ? "GG" : $"X{rate}", 0, 0, size * 2 / 5, TextStyle.Amount, size * 2 / 3)
            .Node.LocalAngle = 10;
    }
}
