using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using static Game77.SoundMgr;

namespace Game77;

/// <summary>What lies over the reels: the rocks, the gold frames, and the wild that leaps from one rock to the next.</summary>
public sealed class EffectMgr
{
    private const int LeapAfterFrames = 20;
    private const float LeapSeconds = 0.45f;

    /// <summary>From the hand-over of a free frame's pillar to its reel until that frame goes on.</summary>
    private const float HandOverSeconds = 0.1f;

    private readonly SlotMgr reels;
    private readonly SoundHolder sounds;
    private readonly Dictionary<int, Rock> rocks;
    private readonly Sprite m_goWildEffect;
    private readonly Particles sparks;

    public EffectMgr(SlotScene kit, SlotMgr reels, SoundHolder sounds)
    {
        (this.reels, this.sounds) = (reels, sounds);
        rocks = GameData.RockColumns.ToDictionary(column => column, column => new Rock(kit, column));
        GoldFrame = new(kit, Ways.Rows - 1);
        FreeFrames = [new(kit, Ways.Rows), new(kit, Ways.Rows)];
        m_goWildEffect = kit.Front.AddSprite("big_wild_3", atlas: kit.Bundle);
        m_goWildEffect.Node.AddRays(0, 82, 420);
        m_goWildEffect.Node.Active = false;
        sparks = kit.Front.AddSparks(Color.FromHex("#ff8a20"));
        (sparks.Spread, sparks.Speed, sparks.Size, sparks.StayBehind) = (new(110, 320), (60, 420), (0.2f, 0.6f), true);
    }

    /// <summary>Of the base rounds.</summary>
    public GoldFrame GoldFrame { get; }

    public GoldFrame[] FreeFrames { get; }

    /// <summary>The frames of a round, each with its column.</summary>
    public IEnumerable<(GoldFrame Frame, int Column)> FramesOf(RoundData round) =>
        (round.GoldColumns.Length > 1 ? FreeFrames : [GoldFrame]).Zip(round.GoldColumns);

    public void ResetSlotEffect()
    {
        reels.ResetSlotEffect();
        foreach (var frame in FreeFrames.Append(GoldFrame))
            frame.RecoveryColor();
    }

    /// <summary>The reel takes the frame's wild over, and will run off with it.</summary>
    public void LeavePillar(GoldFrame frame, int column)
    {
        frame.DropPillar();
        reels.Windows[column].IsShown = true;
        reels.SetSlotWildIcon(column, frame.Rows);
    }

    /// <summary>After a free round; the frames close if it was the last.</summary>
    public void ClearFreeFrames(RoundData round, bool isLast)
    {
        foreach (var (frame, column) in FramesOf(round))
        {
            if (round.IsWild(column))
                LeavePillar(frame, column);
            if (isLast)
                sparks.Later(round.IsWild(column) ? HandOverSeconds : 0, frame.Close);
        }
    }

    /// <summary>The wild leaps on to the next rock column, and the rock behind it breaks. Ends when that has burst.</summary>
    public IEnumerator MoveWild(int from, int to)
    {
        var wild = m_goWildEffect.Node;
        (reels.Windows[from].IsShown, GoldFrame.IsShown, wild.Active) = (false, false, true);
        GoldFrame.Place(to);
        Fly(0);
        yield return Wait.Frames(LeapAfterFrames);
        sounds.PlaySound(Index_NGFWild);
        Tween
            .Value(0, 1, LeapSeconds, Fly)
            .Ease(Ease.InOutCubic)
            .Call(() => sounds.PlaySound(Index_NGFWildStop, delay: 0.5f))
            .Wait(1)
            .Call(() => (GoldFrame.IsShown, wild.Active) = (true, false))
            .Bind(m_goWildEffect);
        reels.Windows[from].IsLocked = false;
        yield return BreakRock(from);
        reels.Windows[to].IsShown = false;

        void Fly(float share)
        {
            var size = 1 + 0.3f * MathF.Sin(share * MathF.PI);
            wild.LocalScale = new(size, size, 1);
            wild.LocalPosition = sparks.Node.LocalPosition = new(
                Maths.Lerp(SlotMgr.XOf(from), SlotMgr.XOf(to), share),
                0,
                0
            );
            sparks.Emit(1);
        }
    }

    /// <summary>It waits behind the first, to slide out from there.</summary>
    public void ShowSecondFreeFrame(int column)
    {
        FreeFrames[1].Place(column);
        FreeFrames[1].IsShown = true;
    }

    /// <summary>The last rock breaks, and the first frame of the free rounds opens in its place.</summary>
    public IEnumerator BreakLastRock(int column)
    {
        sparks.Later(
            0.2f,
            () =>
            {
                GoldFrame.FadeOut();
                reels.Windows[column].IsLocked = false;
            }
        );
        yield return BreakRock(column);
        FreeFrames[0].Open(column);
        sounds.PlaySound(Index_FGFrame);
    }

    /// <returns>Whether any was broken.</returns>
    public bool RestoreRocks()
    {
        var broken = rocks.Keys.Where(column => !reels.Windows[column].IsLocked).ToArray();
        foreach (var column in broken)
        {
            rocks[column].Restore();
            reels.Windows[column].IsLocked = true;
        }
        return broken.Length > 0;
    }

    /// <summary>The returning rock cuts a wild of four rows down to three.</summary>
    public void BreakWild(int column)
    {
        sparks.Node.LocalPosition = new(SlotMgr.XOf(column), 0, 0);
        sparks.Emit(30);
        reels.SetSlotWildIcon(column, GoldFrame.Rows);
    }

    private IEnumerator BreakRock(int column)
    {
        rocks[column].Break();
        sounds.PlaySound(Index_NGStone);
        yield return Wait.Frames(Rock.BreakFrames);
        reels.Windows[column].IsShown = true;
        reels.SetSlotWildIcon(column, GoldFrame.Rows);
    }
}
