using Engine;
using Games.Kit;

namespace Game50;

/// <summary>
/// The board of the paid and the free spins. Where two to four warriors of a kind win side by side in a column, they
/// celebrate as one tall figure. The numbers of the winning lines light up on the castle's walls.
/// </summary>
public sealed class CastleBoard : Board
{
    private readonly SlotScene kit;
    private readonly LineMarkers markers;
    private readonly List<Sprite> figures = [];
    private int[] drawn = [];

    public CastleBoard(SlotScene kit, ReelMgr reels, BoardSetting setting, LineMarkers markers)
        : base(kit, reels, setting)
    {
        (this.kit, this.markers) = (kit, markers);
        Lines.onAllLinesEnded.Add(() => markers.Light(drawn, left: false));
    }

    /// <summary>The icons that run by.</summary>
    public static int[] Fillers { get; } = [.. Enumerable.Range(0, GameData.BONUSICON + 1)];

    /// <summary>In free spins no bonus icon runs by.</summary>
    public bool IsFree
    {
        set
        {
            for (var column = 0; column < Shape.Columns; column++)
                Reels[column].Fillers = value ? Fillers[..GameData.BONUSICON] : Fillers;
        }
    }

    /// <summary>The icons on which the reels stop. Nobody shall see a free game or a bonus vanish under a wild.</summary>
    public static int[] StopsOf(NormalData spin) =>
        [
            .. spin.m_Icons.Zip(
                spin.m_TargetIcons,
                (icon, target) =>
                    icon is GameData.FREEICON or GameData.BONUSICON && target == GameData.WILDICON
                        ? Maths.RandomInt(0, GameData.FREEICON)
                        : icon
            ),
        ];

    /// <summary>The cells that such figures cover, each figure's from the top.</summary>
    public static IEnumerable<int[]> FindTall(bool[] winners, int[] icons)
    {
        foreach (var reel in PayLines.NormalForm.Reels)
            for (var row = 0; row < reel.Length; )
            {
                var icon = icons[reel[row]];
                int[] alike = [.. reel.Skip(row).TakeWhile(cell => winners[cell] && icons[cell] == icon)];
                if (alike.Length > 1 && icon is GameData.WUZICON or GameData.NINICON)
                    yield return alike;
                row += Math.Max(1, alike.Length);
            }
    }

    public override void Celebrate(bool[] cells)
    {
        base.Celebrate(cells);
        foreach (var covered in FindTall(cells, Icons))
            Raise(covered);
    }

    public override void DrawLines(int[] lines)
    {
        base.DrawLines(drawn = lines);
        markers.Light(lines, left: true);
    }

    public override void Rest()
    {
        base.Rest();
        markers.Reset();
        foreach (var figure in figures)
            figure.Node.Destroy();
        figures.Clear();
    }

    /// <summary>The figure unrolls from the top, and swells.</summary>
    private void Raise(int[] covered)
    {
        foreach (var cell in covered)
            Symbols.Symbols[cell].Shown = false;
        var (top, bottom) = (Shape.CellsByColumns[covered[0]], Shape.CellsByColumns[covered[^1]]);
        var name = $"tall_{Icons[covered[0]]}_{covered.Length}";
        var figure = Symbols.Node.AddSprite(name, top.X, (top.Y + bottom.Y) / 2, atlas: kit.Bundle);
        (figure.Kind, figure.Fill, figure.FillInvert, figure.FillAmount) = (
            SpriteKind.Filled,
            FillKind.Vertical,
            true,
            0
        );
        // over the darkness that lies on what does not win
        figure.Depth = 50;
        figures.Add(figure);
        Tween
            .Value(0, 1, 1 / 6f, share => figure.FillAmount = share)
            .Then(1, 1.08f, 0.25f, Resize)
            .Then(1.08f, 1, 0.35f, Resize)
            .Bind(figure);

        void Resize(float size) => figure.Node.LocalScale = new(size, size, 1);
    }
}
