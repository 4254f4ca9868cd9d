using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Game67.Icon;

namespace Game67;

/// <summary>The three dials: how they start, tremble, hold the third one back, and land with a click or a jolt.</summary>
public sealed class SlotMgr
{
    /// <summary>The only one that carries the wild.</summary>
    public const int WildReel = 1;

    private const int m_iDelayPlay = 4;
    private const int m_iDelayStop = 16;
    private const int m_ExceptDelayTime = 80;

    private readonly SoundMgr sounds;
    private readonly EffectMgr effects;

    /// <summary>Swings the whole machine.</summary>
    private readonly WiggleAnim m_WiggleAnim;
    private bool m_isRespin;

    /// <summary>Reels that have landed in this spin.</summary>
    private int m_iStopCount;

    public SlotMgr(SlotScene kit, Drums drums, EffectMgr effects, SoundMgr sounds)
    {
        (Drums, this.effects, this.sounds) = (drums, effects, sounds);
        m_WiggleAnim = AddWiggle(kit.Board, radius: 1.2f);
        foreach (var (reel, drum) in drums.All.Index())
        {
            drum.Bar.RandomIcon = () => GetRanNum(reel);
            drum.Landed.Add(() => OnLanded(reel));
            AddTremble(drum);
        }
    }

    public Drums Drums { get; }

    /// <summary>The first two reels promise a great win.</summary>
    public static bool IsExpect(ReelStop[] stops) =>
        stops[..2].Any(stop => stop.Line is >= X2 and <= X15)
        || (stops[0].Line, stops[1].Line) is (RedSeven, RedSeven or Wild);

    /// <summary>
    /// A crown, a diamond, or a step towards three red sevens jolts the machine. Red sevens of earlier reels count also
    /// where they stand below the line.
    /// </summary>
    public static bool Swings(ReelStop[] stops, int reel) =>
        (reel, stops[reel].Line) switch
        {
            (_, X8 or X15) or (0, RedSeven) => true,
            (1, RedSeven or Wild) => stops[0].Icon == RedSeven,
            (2, RedSeven) => (stops[0].Icon, stops[1].Icon) is (RedSeven, RedSeven or Wild),
            _ => false,
        };

    /// <summary>Ends as the last reel starts.</summary>
    public IEnumerator Play(bool isTurbo, bool isRespin)
    {
        (m_isRespin, m_iStopCount) = (isRespin, 0);
        sounds.PlayRollSound(isRespin);
        foreach (var (reel, drum) in Drums.All.Index())
        {
            yield return Wait.Frames(isTurbo && reel > 0 ? 0 : m_iDelayPlay);
            drum.Start();
        }
    }

    /// <summary>Ends when all reels are at rest.</summary>
    public IEnumerator Stop(ReelStop[] stops, bool stopAtSameTime)
    {
        if (!stopAtSameTime)
        {
            Drums[0].Stop(stops[0]);
            yield return Wait.Frames(m_iDelayStop);
            Drums[1].Stop(stops[1]);
            yield return IsExpect(stops) ? HoldThirdReel() : Wait.Frames(m_iDelayStop);
        }
        yield return Drums.Stop(stops);
    }

    private static WiggleAnim AddWiggle(Node node, float radius) =>
        node.Add<WiggleAnim>(wiggle =>
            (wiggle.i_Radius, wiggle.m_WigglePlayingTime, wiggle.CompletesSwing) = (radius, 18, true)
        );

    /// <summary>From its full speed until it lands.</summary>
    private static void AddTremble(Drum drum)
    {
        var (tremble, rest) = (AddWiggle(drum.Node, radius: 1.5f), drum.Node.LocalPosition.AsVector2());
        drum.AtFullSpeed.Add(() => tremble.StartWiggleMoveAnim(Vector2.UnitX, rest));
        drum.Landed.Add(tremble.StopWiggleMoveAnim);
    }

    private static int GetRanNum(int reel) =>
        Maths.RandomInt(0, 8) == 7 ? Maths.RandomInt(X1, X15 + 1)
        : reel == WildReel && Maths.RandomInt(0, 8) == 7 ? Wild
        : Maths.RandomInt(Bar1, BlueSeven + 1);

    private IEnumerator HoldThirdReel()
    {
        yield return Wait.While(() => !Drums[0].Bar.IsIdle || !Drums[1].Bar.IsIdle);
        effects.ShowSlotExceptFrame(m_isRespin);
        yield return Wait.Frames(m_ExceptDelayTime);
    }

    /// <summary>The reels count in the order of their landing, so that the jolts rise one after another.</summary>
    private void OnLanded(int reel)
    {
        effects.StartShowStopEffect(m_isRespin, reel);
        if (++m_iStopCount == Drums.Count)
            effects.CloseSlotExceptFrame();
        if (Swings(Array.ConvertAll(Drums.All, drum => drum.Target), m_iStopCount - 1))
        {
            m_WiggleAnim.StartWiggleRotateAnim();
            sounds.PlayWobble(m_iStopCount);
        }
        else
        {
            sounds.PlaySound(SoundMgr.Landing);
        }
    }
}
