using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game50;

/// <summary>A wild spreads: a banner unrolls out of its cell over the one above or below.</summary>
public sealed class WildBanners(SlotScene kit, SoundHolder sounds)
{
    private const int StreakFrames = 20;

    private readonly Node layer = SlotScene.AddLayer(kit.Board, "Banners", 3);

    /// <summary>Ends when the banners cover their cells; the reels then take the icons, and the banners go.</summary>
    /// <param name="speed">Units a frame.</param>
    public IEnumerator Unroll(NormalData spin, float speed)
    {
        var cells = kit.Shape.CellsByColumns;
        var grown = Enumerable
            .Range(0, cells.Length)
            .Where(cell => spin.m_TargetIcons[cell] == GameData.WILDICON && !IsWild(cell))
            .Select(cell => (Cell: cells[cell], IsBelow: IsWild(cell - 1) && cells[cell - 1].X == cells[cell].X))
            .ToArray();
        if (grown.Length == 0)
            yield break;
        sounds.PlaySound("wild_spreads");
        yield return RunStreaks(grown);
        var banners = Array.ConvertAll(grown, it => AddBanner(it.Cell, it.IsBelow));
        yield return Motions.Over(
            kit.Shape.CellHeight / speed / Time.Rate,
            share =>
            {
                foreach (var banner in banners)
                    banner.LocalScale = new(1, share, 1);
            },
            Ease.OutCubic
        );
        yield return Wait.Frames(6);

        bool IsWild(int cell) => cell >= 0 && spin.m_Icons[cell] == GameData.WILDICON;
    }

    public void Clear()
    {
        foreach (var banner in layer.Children.ToArray())
            banner.Destroy();
    }

    /// <summary>Light runs out of each wild to where it will spread, so that nobody misses it.</summary>
    private IEnumerator RunStreaks((Vector3 Cell, bool IsBelow)[] grown)
    {
        var streaks = Array.ConvertAll(
            grown,
            it =>
            {
                var streak = layer.AddLight("flare", it.Cell.X, it.Cell.Y, 0, "#ffd890");
                streak.SetSize(240, 200);
                return streak;
            }
        );
        yield return Motions.OverFrames(
            StreakFrames,
            share =>
            {
                foreach (var (streak, (cell, isBelow)) in streaks.Zip(grown))
                {
                    var way = kit.Shape.CellHeight * (1 - share) * (isBelow ? 1 : -1);
                    (streak.Alpha, streak.Node.LocalPosition) = (
                        MathF.Sin(share * MathF.PI),
                        cell + new Vector3(0, way, 0)
                    );
                }
            }
        );
    }

    /// <summary>It hangs from the edge that it shares with its wild.</summary>
    private Node AddBanner(Vector3 cell, bool isBelow)
    {
        var half = kit.Shape.CellHeight / 2 * (isBelow ? 1 : -1);
        var edge = layer.AddNode("Banner", cell.X, cell.Y + half);
        edge.AddSprite("banner", 0, -half, atlas: kit.Bundle);
        edge.AddSprite(SymbolNames.Of(GameData.WILDICON), 0, -half, kit.SymbolSize, kit.SymbolSize, kit.Bundle);
        return edge;
    }
}
