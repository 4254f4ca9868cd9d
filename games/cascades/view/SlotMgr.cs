using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Cascades;

/// <summary>The five reels: they start one after another, and explode one after another.</summary>
public sealed class SlotMgr(SlotScene kit)
    : WindUpBoard(kit, kit.AddReels<Bar>(bar => bar.SlotTemplate = new(() => Bar.BuildCell(kit))), IconTypes, RankOf)
{
    public const int IconTypes = 12;

    /// <summary>What a bonus icon leaves in its cell.</summary>
    public const int Spent = 99;

    private const float MaxSpeed = 50;

    private GameSpeed_G17 speed = null!;

    private IEnumerable<Bar> Bars => Reels.All<Bar>();

    public void SetSpeed(GameSpeed_G17 table) => SetSpeed((speed = table).g_iBar_SpeedUp, MaxSpeed);

    public void Show(Face[] board) => Show(IconsOf(board), TextsOf(board));

    /// <summary>Shows an icon in all cells, and above and below the window.</summary>
    public void Fill(int icon)
    {
        foreach (var bar in Bars)
            bar.Fill(icon);
    }

    /// <summary>Starts the reels, and ends when they may be stopped.</summary>
    /// <param name="bonusBoard">In the bonus game its icons run by, with multipliers.</param>
    public IEnumerator Play(Step? bonusBoard = null)
    {
        var icons = bonusBoard?.Faces.Select(face => face.Icon).Distinct().ToArray();
        yield return null;
        foreach (var bar in Bars)
        {
            yield return Wait.Frames(speed.g_iSlotMgr_PlayTick);
            (bar.Fillers, bar.m_bHasBase) = (icons ?? Bar.NormalIconsArray, icons != null);
            bar.StartSlots();
        }
        yield return Wait.Frames(speed.g_iSlotMgr_PlayTick);
    }

    /// <summary>The reels will stop on the first board, with the icon that is to fall in first just above them.</summary>
    public void SetTarget(IReadOnlyList<Step> cascade)
    {
        var first = cascade[0];
        Set(IconsOf(first.Faces), TextsOf(first.Faces));
        foreach (var (column, bar) in Bars.Index())
        {
            var lowest = Array.LastIndexOf(ColumnOf(first.m_IsExplode, column), true);
            bar.Last = lowest < 0 ? null : ColumnOf(cascade[1].Faces, column)[lowest];
        }
    }

    /// <summary>Ends when the next board lies still.</summary>
    /// <param name="burst">Shows a cell's explosion.</param>
    public IEnumerator ExplodeDown(Step board, Step next, Action<int> burst)
    {
        yield return null;
        List<Routine> drops = [];
        foreach (var (column, bar) in Bars.Index())
        {
            yield return Wait.Frames(speed.g_iSlotMgr_StartExplodeDownTick);
            var explodes = ColumnOf(board.m_IsExplode, column);
            if (!explodes.Contains(true))
                continue;
            for (var row = 0; row < explodes.Length; row++)
                if (explodes[row])
                    burst(row * Step.Columns + column);
            var drop = bar.Drop(
                explodes,
                ColumnOf(next.Faces, column),
                speed.g_iBar_Down_ReadyExplodeData,
                speed.g_iBar_Down_SetExplodeData,
                () => Reels.ColumnLanded.Call(column)
            );
            drops.Add(bar.Run(drop));
        }
        yield return Wait.While(() => drops.Exists(drop => !drop.Done));
        Show(next.Faces);
    }

    /// <summary>The icons stop to celebrate, but those that did keep their frames.</summary>
    /// <param name="staysDark">The board stays darkened.</param>
    public void LeaveFrames(bool staysDark = false)
    {
        Reels.EnableAllSloat();
        foreach (var symbol in Symbols.Symbols)
            symbol.LeaveFrame();
        Symbols.Dim(staysDark);
    }

    public void RemoveFrame(int cell) => Symbols.Symbols[cell].Shown = false;

    /// <summary>Of all icons.</summary>
    public void SetAlpha(float alpha)
    {
        foreach (var bar in Bars)
            bar.SetAlpha(alpha);
    }

    public void HideMarkers()
    {
        foreach (var bar in Bars)
            bar.HideMarkers();
    }

    /// <summary>What a bonus icon has left stands still.</summary>
    protected override void Celebrate(int cell)
    {
        if (Icons[cell] == Spent)
            Highlight(cell, withFrame: true);
        else
            base.Celebrate(cell);
    }

    private static T[] ColumnOf<T>(T[] board, int column) =>
        [.. board.Where((_, cell) => cell % Step.Columns == column)];

    private static int[] IconsOf(Face[] board) => Array.ConvertAll(board, face => face.Icon);

    private static string[] TextsOf(Face[] board) => Array.ConvertAll(board, Bar.TextOf);

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            NormalGameData.WildIconIndex => SymbolRank.Wild,
            NormalGameData.BonusIndex => SymbolRank.Scatter,
            < 4 => SymbolRank.High,
            _ => SymbolRank.Low,
        };
}
