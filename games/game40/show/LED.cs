/*
 * Animates a red and a blue set of lamps that lie on the same places, with one colour active for
 * each reel. The state picks a brightness curve, and a frame counter drives it in OnUpdate. A
 * round goes from Wait through ShowLightLED, which sets the colours, to startRoll, and Rest brings
 * the twinkle back. InitLED leaves the state at Idle, so a caller that wants another one has to
 * set it afterwards.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>Four lamps below each reel. They pulse until the result is there, and turn blue where a reel is full of fire.</summary>
public sealed class LED : Component
{
    private const int LampsOfReel = 4;
    private const int Pulse = 20;

    /// <summary>Frames from the result until the reels start: one more pulse, and then the lamps blink up one by one.</summary>
    private const int StartFrames = 43;

    /// <summary>
    /// Frames for which each lamp stays dark after the start's pulse, drawn anew for each result.
    /// </summary>
    private readonly int[] ledTurnOnTime = new int[GameData.Reels * LampsOfReel];
    private SoundHolder sounds = null!;
    private bool m_bSkipStartState;
    private Sprite[] m_Red = [];
    private Sprite[] m_Blue = [];
    private State state;
    private int runningIndex;

    private enum State
    {
        Idle,
        Wait,
        Start,
        Flush,
    }

    public static LED Create(SlotScene kit, SoundHolder sounds, bool skipsStart)
    {
        var strip = SlotScene.AddLayer(kit.Board, "Lamps", 3);
        return strip.Add<LED>(led =>
        {
            (led.sounds, led.m_bSkipStartState) = (sounds, skipsStart);
            (led.m_Red, led.m_Blue) = (AddLamps("lamp_red"), AddLamps("lamp_blue"));
        });

        // Goes reel by reel, so that lamp / LampsOfReel gives the reel: lamp 6 is the third one of
        // reel 1. The four stand at -45, -15, 15 and 45 from the reel's X.
        Sprite[] AddLamps(string sprite) =>
            [
                .. from reel in Enumerable.Range(0, GameData.Reels)
                from lamp in Enumerable.Range(0, LampsOfReel)
                select strip.AddSprite(
                    sprite,
                    kit.Shape.Cells[reel].X + (lamp - (LampsOfReel - 1) / 2f) * 30,
                    -kit.Shape.Size.Y / 2 - 17,
                    24,
                    24,
                    kit.Bundle
                ),
            ];
    }

    public void InitLED(bool[] lit)
    {
        for (var lamp = 0; lamp < m_Red.Length; lamp++)
            (m_Blue[lamp].Node.Active, m_Red[lamp].Node.Active) = (lit[lamp / LampsOfReel], !lit[lamp / LampsOfReel]);
        Rest();
    }

    /// <summary>The lamps twinkle until the next spin.</summary>
    public void Rest() => state = State.Idle;

    /// <summary>All lamps are red, and pulse.</summary>
    public void Wait()
    {
        InitLED(new bool[GameData.Reels]);
        (state, runningIndex) = (State.Wait, 0);
    }

    /// <summary>Ends when the reels may start.</summary>
    public IEnumerator ShowLightLED(bool[] lit)
    {
        sounds.PlaySound(lit.Contains(true) ? "lamps_blue" : "lamps");
        for (var lamp = 0; lamp < ledTurnOnTime.Length; lamp++)
            ledTurnOnTime[lamp] = Maths.RandomInt(0, 16);
        if (!m_bSkipStartState)
        {
            (state, runningIndex) = (State.Start, 0);
            // Long enough for the slowest lamp: 20 frames of pulse, 15 of delay and 5 of blinking
            // make 40.
            yield return Engine.Wait.Frames(StartFrames);
        }
        InitLED(lit);
        state = State.Flush;
    }

    public void startRoll() => (state, runningIndex) = (State.Flush, 0);

    protected override void OnUpdate()
    {
        runningIndex++;
        // The hidden colour is set too, so a change of colour doesn't make the brightness jump.
        for (var lamp = 0; lamp < m_Red.Length; lamp++)
            m_Red[lamp].Alpha = m_Blue[lamp].Alpha = AlphaOf(lamp);
    }

    /// <summary>
    /// In the start, a lamp with a delay of 10 pulses up to frame 19, is dark up to 29, lit from 30
    /// to 32, dark at 33 and 34, and lit from then on. While the reels roll, odd lamps are half a
    /// turn away from even ones, so the two alternate.
    /// </summary>
    private float AlphaOf(int lamp) =>
        state switch
        {
            State.Idle => 0.55f + 0.3f * Maths.Sin(runningIndex * 0.05 + lamp * 2.4f),
            State.Wait => Breath(runningIndex),
            State.Start when runningIndex < Pulse => Breath(runningIndex),
            State.Start => Blink(runningIndex - Pulse - ledTurnOnTime[lamp]),
            _ => 0.7f + 0.3f * Maths.Sin(runningIndex * 0.52 + lamp % 2 * MathF.PI),
        };

    /// <summary>
    /// A triangle wave: 0 at frame 0, 0.5 at 5, 1 at 10 and back to 0 at 20.
    /// </summary>
    private static float Breath(int frame) => 1 - Math.Abs(1 - 2f * (frame % Pulse) / Pulse);

    /// <summary>On, off, and on for good.</summary>
    private static float Blink(int frame) => frame < 0 || frame is 3 or 4 ? 0 : 1;
}
