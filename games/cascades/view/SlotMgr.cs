using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Cascades;

/// <summary>The five reels: they start one after another, and explode one after another.</summary>
public sealed class SlotMgr : WindUpBoard<Bar>
{
    private const int Icons = 12;
    private const float MaxSpeed = 50;

    /// <summary>What runs by in the base game.</summary>
    private static readonly int[] NormalIconsArray = [0, 1, 2, 3, 4, 5, 9, 10];

    /// <summary>The multipliers that run by in the bonus game.</summary>
    private static readonly int[] m_Base = [1, 1, 1, 1, 1, 1, 2, 2, 3];

    private GameSpeed_G17 speed = null!;

    public SlotMgr(SlotScene kit)
        : base(kit, Icons, RankOf, NormalFiller) { }

    public void SetSpeed(GameSpeed_G17 table) => SetSpeed((speed = table).g_iBar_SpeedUp, MaxSpeed);

    /// <summary>Starts the reels, and ends when they may be stopped.</summary>
    /// <param name="bonusBoard">In the bonus game its icons run by, with multipliers.</param>
    public IEnumerator Play(Step? bonusBoard = null)
    {
        var icons = bonusBoard?.Faces.Select(face => face.Icon).Distinct().ToArray();
        yield return null;
        foreach (var reel in Reels)
        {
            yield return Wait.Frames(speed.g_iSlotMgr_PlayTick);
            reel.Filler = icons == null ? NormalFiller : () => new(Maths.RandomOf(icons), Maths.RandomOf(m_Base));
            reel.SetRun();
        }
        yield return Wait.Frames(speed.g_iSlotMgr_PlayTick);
    }

    /// <summary>The reels will stop on the first board, with the icon that is to fall in first just above them.</summary>
    public void SetTarget(IReadOnlyList<Step> cascade)
    {
        Target = cascade[0].Faces;
        foreach (var (column, reel) in Reels.Index())
        {
            var lowest = Array.LastIndexOf(ColumnOf(cascade[0].m_IsExplode, column), true);
            reel.Last = lowest < 0 ? null : ColumnOf(cascade[1].Faces, column)[lowest];
        }
    }

    /// <summary>Ends when the next board lies still.</summary>
    /// <param name="burst">Shows a cell's explosion.</param>
    public IEnumerator ExplodeDown(Step board, Step next, Action<int> burst)
    {
        Target = next.Faces;
        yield return null;
        foreach (var (column, reel) in Reels.Index())
        {
            yield return Wait.Frames(speed.g_iSlotMgr_StartExplodeDownTick);
            for (var cell = column; cell < Step.CellCount; cell += Step.Columns)
                if (board.m_IsExplode[cell])
                    burst(cell);
            reel.SetDown(
                ColumnOf(board.m_IsExplode, column),
                ColumnOf(next.Faces, column),
                speed.g_iBar_Down_ReadyExplodeData,
                speed.g_iBar_Down_SetExplodeData
            );
        }
        yield return UntilAtRest();
    }

    /// <summary>Of all icons.</summary>
    public void SetAlpha(float alpha)
    {
        for (var cell = 0; cell < Step.CellCount; cell++)
            this[cell].Alpha = alpha;
    }

    public void ShowMarkers(Func<int, bool> isShown)
    {
        for (var cell = 0; cell < Step.CellCount; cell++)
            this[cell].ShowMarker(isShown(cell));
    }

    private static Face NormalFiller() => new(Maths.RandomOf(NormalIconsArray));

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            NormalGameData.WildIconIndex => SymbolRank.Wild,
            NormalGameData.BonusIndex => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };
}
