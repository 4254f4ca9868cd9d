using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game231;

/// <summary>The board, and over it symbols that land or are collected, the frames of hope, and the smoke of anger.</summary>
public sealed class MonsterBoard : Board
{
    /// <summary>Sixteen pictures of two frames each.</summary>
    public const int OnceFrames = 32;

    private const int ChangeEventFrame = 14;

    /// <summary>
    /// So short that the frame of hope, which waits for a reel to be at rest, lights while the next one still spins.
    /// </summary>
    private const float BounceSeconds = 0.16f;

    private static readonly Clip Puff = new Clip()
        .Scale((0, 0.2f), (0.22f, 1.15f, Ease.OutQuad), (0.52f, 1.5f))
        .Alpha((0, 0), (0.12f, 1), (0.26f, 1), (0.52f, 0));

    private readonly ClipPlayer[] m_arrChangeIconAni;
    private readonly Node[] m_arrReadyFrameAni;

    /// <param name="angryMonsters">How many there are now.</param>
    public MonsterBoard(SlotScene kit, Func<int> angryMonsters)
        : base(
            kit,
            kit.AddReels<Reel>(reel =>
                (reel.AngryMonsters, reel.m_reelSetting.m_fElasticEffectDuration) = (angryMonsters, BounceSeconds)
            ),
            new(Icon.TypeCount, RankOf)
        )
    {
        var cells = kit.Shape.Cells;
        m_arrChangeIconAni = Array.ConvertAll(cells, cell => AddSmoke(kit, cell));
        m_arrReadyFrameAni = Array.ConvertAll(cells[..kit.Shape.Columns], cell => AddReadyFrame(kit, cell.X));
    }

    /// <summary>Where the marked cells lie in the window.</summary>
    public Vector3[] GetAniTransform(bool[] cells) =>
        [.. Symbols.Symbols.Where((_, cell) => cells[cell]).Select(symbol => symbol.Node.Position)];

    public override void Celebrate(bool[] cells)
    {
        Rest();
        foreach (var cell in Take(cells))
            Symbols.Win(cell);
    }

    /// <summary>Without a frame, and nothing else changes.</summary>
    public void PlayAlone(bool[] cells)
    {
        foreach (var cell in Take(cells))
        {
            Symbols.Symbols[cell].Shown = true;
            Symbols.Symbols[cell].Win();
            Symbols.Symbols[cell].Frame.Alpha = 0;
        }
    }

    /// <summary>The bat flaps once across its moon.</summary>
    public IEnumerator PlayReelStopAni(int cell)
    {
        PlayAlone([.. Icons.Select((_, other) => other == cell)]);
        yield return Wait.Frames(OnceFrames);
        Symbols.Symbols[cell].Rest();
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
        Reels.SetSloatDisable(cells);
        var marked = Enumerable.Range(0, cells.Length).Where(cell => cells[cell]);
        foreach (var cell in marked.OrderBy(cell => Icon.IsSpIcon(Icons[cell])))
        {
            Symbols.SetIcon(cell, Icons[cell]);
            Symbols.Raise(cell);
            yield return cell;
        }
    }
}
