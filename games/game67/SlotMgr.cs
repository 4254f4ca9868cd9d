using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using static Game67.Icon;

namespace Game67;

/// <summary>The three dials: how they start, hum, hold the third one back, and land with a click or a jolt.</summary>
public sealed class SlotMgr
{
    /// <summary>The only one that carries the wild.</summary>
    public const int WildReel = 1;

    private const int m_iDelayPlay = 4;
    private const int m_iDelayStop = 16;
    private const int m_ExceptDelayTime = 80;

    private readonly SoundMgr sounds;
    private readonly EffectMgr effects;
    private readonly WiggleAnim m_WiggleAnim;
    private readonly Vector2 rest;
    private bool m_isRespin;

    public SlotMgr(SlotScene kit, Drums drums, EffectMgr effects, SoundMgr sounds)
    {
        (Drums, this.effects, this.sounds) = (drums, effects, sounds);
        m_WiggleAnim = kit.Board.Add<WiggleAnim>(wiggle =>
            (wiggle.i_Radius, wiggle.m_WigglePlayingTime, wiggle.CompletesSwing) = (1.2f, 18, true)
        );
        rest = kit.Board.LocalPosition.AsVector2();
        foreach (var (reel, drum) in drums.All.Index())
        {
            drum.Bar.RandomIcon = () => GetRanNum(reel);
            drum.Landed.Add(() => OnLanded(reel));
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
        m_isRespin = isRespin;
        sounds.PlayRollSound(isRespin);
        foreach (var (reel, drum) in Drums.All.Index())
        {
            yield return Wait.Frames(isTurbo && reel > 0 ? 0 : m_iDelayPlay);
            drum.Start();
            if (reel == 0)
                drum.Run(HumAtSpeed(drum));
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

    private static int GetRanNum(int reel) =>
        Maths.RandomInt(0, 8) == 7 ? Maths.RandomInt(X1, X15 + 1)
        : reel == WildReel && Maths.RandomInt(0, 8) == 7 ? Wild
        : Maths.RandomInt(Bar1, BlueSeven + 1);

    private IEnumerator HumAtSpeed(Drum drum)
    {
        yield return Wait.While(() => !drum.Bar.IsRunning && !drum.Bar.IsIdle);
        if (drum.Bar.IsRunning)
            m_WiggleAnim.StartWiggleMoveAnim(Vector2.UnitX, rest);
    }

    private IEnumerator HoldThirdReel()
    {
        yield return Wait.While(() => !Drums[0].Bar.IsIdle || !Drums[1].Bar.IsIdle);
        effects.ShowSlotExceptFrame(m_isRespin);
        yield return Wait.Frames(m_ExceptDelayTime);
    }

    private void OnLanded(int reel)
    {
        effects.StartShowStopEffect(m_isRespin, reel);
        m_WiggleAnim.StopWiggleMoveAnim();
        if (reel == Drums.Count - 1)
            effects.CloseSlotExceptFrame();
        if (Swings(Array.ConvertAll(Drums.All, drum => drum.Target), reel))
        {
            m_WiggleAnim.StartWiggleRotateAnim();
            sounds.PlayWobble(reel + 1);
        }
        else
        {
            sounds.PlaySound(SoundMgr.Landing);
        }
    }
}
