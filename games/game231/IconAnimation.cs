using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game231;

/// <summary>What moves over the reels: symbols that win, land or are collected, the frames of hope, and the smoke of anger.</summary>
public sealed class IconAnimation
{
    /// <summary>Sixteen pictures of two frames each.</summary>
    public const int OnceFrames = 32;

    private const int ChangeEventFrame = 14;

    private static readonly Clip Puff = new Clip()
        .Scale((0, 0.2f), (0.22f, 1.15f, Ease.OutQuad), (0.52f, 1.5f))
        .Alpha((0, 0), (0.12f, 1), (0.26f, 1), (0.52f, 0));

    private readonly SymbolLayer layer;
    private readonly ReelMgr reels;
    private readonly ClipPlayer[] m_arrChangeIconAni;
    private readonly Node[] m_arrReadyFrameAni;

    public IconAnimation(SlotScene kit, ReelMgr reels)
    {
        var cells = kit.Shape.Cells;
        (this.reels, layer) = (reels, kit.AddSymbols(RankOf));
        layer.Init(cells, Icon.TypeCount);
        m_arrChangeIconAni = Array.ConvertAll(cells, cell => AddSmoke(kit, cell));
        m_arrReadyFrameAni = Array.ConvertAll(cells[..kit.Shape.Columns], cell => AddReadyFrame(kit, cell.X));
    }

    /// <summary>The board whose icons are drawn.</summary>
    public int[] m_iArrTarget { get; set; } = [];

    /// <summary>Where the marked cells lie in the window.</summary>
    public Vector3[] GetAniTransform(bool[] cells) =>
        [.. layer.Symbols.Where((_, cell) => cells[cell]).Select(symbol => symbol.Node.Position)];

    /// <summary>In frames, with all other cells grey.</summary>
    public void PlayWin(bool[] cells)
    {
        StopAnimation();
        foreach (var cell in Take(cells))
            layer.Win(cell);
    }

    /// <summary>Without a frame, and nothing else changes.</summary>
    public void PlayAlone(bool[] cells)
    {
        foreach (var cell in Take(cells))
        {
            layer.Symbols[cell].Shown = true;
            layer.Symbols[cell].Win();
            layer.Symbols[cell].Frame.Alpha = 0;
        }
    }

    /// <summary>The bat flaps once across its moon.</summary>
    public IEnumerator PlayReelStopAni(int cell)
    {
        PlayAlone([.. m_iArrTarget.Select((_, other) => other == cell)]);
        yield return Wait.Frames(OnceFrames);
        layer.Symbols[cell].Rest();
    }

    public void ShowReadyFrame(int reel, bool shown) => m_arrReadyFrameAni[reel].Active = shown;

    /// <param name="change">Called when the smoke hides the cells.</param>
    public IEnumerator PlayChangeIconAni(bool[] cells, Action change)
    {
        foreach (var smoke in m_arrChangeIconAni.Where((_, cell) => cells[cell]))
            smoke.Play(Puff);
        yield return Wait.Frames(ChangeEventFrame);
        change();
        yield return Wait.Frames(OnceFrames - ChangeEventFrame);
    }

    /// <summary>The reels show all their cells again.</summary>
    public void StopAnimation()
    {
        layer.Dim(false);
        reels.EnableAllSloat();
        foreach (var symbol in layer.Symbols)
            symbol.Shown = false;
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            >= Icon.COLLECTABLE_INDEX => SymbolRank.Scatter,
            >= Icon.Angry_Skeleton_Index => SymbolRank.Wild,
            <= Icon.Monsters => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    private static ClipPlayer AddSmoke(SlotScene kit, Vector3 cell)
    {
        var smoke = kit.Front.AddNode("Smoke", cell.X, cell.Y).Add<Sprite>(group => group.Alpha = 0).Node;
        for (var puff = 0; puff < 4; puff++)
        {
            var (x, y) = MathF.SinCos(puff * MathF.PI / 2);
            smoke.AddSprite("smoke", 26 * x, 26 * y, 130, 130, kit.Bundle).Node.LocalAngle = -90 * puff;
        }
        return smoke.Add<ClipPlayer>();
    }

    private static Node AddReadyFrame(SlotScene kit, float x)
    {
        var frame = kit.Front.AddSprite("ready_frame", x, 0, atlas: kit.Bundle).Breathing(0.6f, 0.3f).Node;
        frame.AddGlints(0, 0, 150, 400, rate: 14);
        frame.Active = false;
        return frame;
    }

    /// <summary>The marked cells leave their reels for this layer. Pumpkins and scatters lie on top.</summary>
    private IEnumerable<int> Take(bool[] cells)
    {
        reels.SetSloatDisable(cells);
        var marked = Enumerable.Range(0, cells.Length).Where(cell => cells[cell]);
        foreach (var cell in marked.OrderBy(cell => Icon.IsSpIcon(m_iArrTarget[cell])))
        {
            layer.SetIcon(cell, m_iArrTarget[cell]);
            layer.Raise(cell);
            yield return cell;
        }
    }
}
