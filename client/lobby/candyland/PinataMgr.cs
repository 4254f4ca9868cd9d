/*
 * Plays the piñata game as one routine that the page waits for: start drops the beam, takes the
 * blows, bursts the piñata and hides the view again. Clicks and routine meet in m_iHitTime alone:
 * a click lowers it, and the routine notices that it differs from its own copy, hitsLeft. start
 * sets every part anew, so a game that was cut short by close leaves nothing behind for the next.
 */
using System.Collections;
using Engine;
using static Lobby.CandyLand.GameRoot;

namespace Lobby.CandyLand;

/// <summary>The piñata comes down on its rope, with the beam that it hangs from, and bursts after two to five blows.</summary>
internal sealed class PinataMgr
{
    /// <summary>Below the coins.</summary>
    private const float BeamTop = 282;

    /// <summary>Down to the middle of the piñata.</summary>
    private const float RopeLength = 300;
    private const float SwingSeconds = 0.4f;
    private const int FramesToSecondVibration = 15;

    private readonly Node view;
    private readonly Node beam;
    private readonly Node rope;
    private readonly Node pinata;
    private readonly Node word;
    private readonly Particles sweets;

    /// <summary>The blows that it still needs.</summary>
    private int m_iHitTime;

    public PinataMgr(Node parent, string art)
    {
        view = parent.AddNode("PinataGame");
        view.Active = false;
        view.Add<Panel>(panel => panel.Depth = ActivityGameRoot.Depth + 3);
        // The cover is the button, so a tap anywhere on it counts as a blow. Both scales are 1 to
        // keep the whole screen from growing or shrinking under the finger.
        view.AddCover("Pinata", "#000000a0")
            .Node.Add<Button>(area => area.HoverScale = area.PressedScale = 1)
            .Click.Add(onClickPinata);
        view.AddRays(0, 0, 900);
        beam = view.AddNode("Beam", 0, BeamTop);
        rope = beam.AddNode("Rope");
        rope.AddSprite("rope", 0, -104, atlas: Parts);
        // Hung from the rope's node, whose origin is at the beam, so turning the rope swings the
        // piñata around its upper end.
        pinata = rope.AddSprite("pinata", 0, -RopeLength, 380, 380, art).Node;
        beam.AddSprite("beam", 0, -24, atlas: Parts);
        word = view.AddNode("Word", 0, -240).SpringingUp();
        word.AddSprite("word_tap", atlas: Parts).Node.Beating();
        sweets = AnimationMgr.AddSweets(view, art);
        (sweets.Direction, sweets.Speed, sweets.Size) = ((0, 360), (200, 900), (0.7f, 1.5f));
    }

    /// <summary>Until it has burst.</summary>
    public IEnumerator start()
    {
        Cues.playSound("pinata_fall");
        var hitsLeft = m_iHitTime = Maths.RandomInt(2, 6);
        (view.Active, pinata.Active, word.Active, rope.LocalAngle) = (true, true, false, 0);
        // The beam starts 620 above its place, at 902, and bounces down to 282. Taps already count
        // during the fall.
        yield return Motions.Over(
            0.8f,
            t => beam.LocalPosition = new(0, BeamTop + 620 * (1 - Ease.OutBounce.At(t)), 0)
        );
        // With 3 blows left, the routine waits with the hint word showing. A tap makes m_iHitTime
        // 2, hitsLeft follows and the swing starts; another tap during it makes 1, the swing stops
        // and the next round skips both word and wait. Two taps within one frame give a single
        // swing. The last swing, with 0 left, plays to its end before the burst.
        while (hitsLeft > 0)
        {
            word.Active = hitsLeft == m_iHitTime;
            yield return Wait.While(() => hitsLeft == m_iHitTime);
            (hitsLeft, word.Active) = (m_iHitTime, false);
            yield return Swing(hitsLeft);
        }
        Cues.playSound("pinata_boom");
        pinata.Active = false;
        sweets.Emit(110);
        Device.Vibrate();
        yield return Wait.Frames(FramesToSecondVibration);
        Device.Vibrate();
        // The view stays until the last sweet has gone, since hiding it earlier would cut them
        // off.
        yield return Wait.While(() => sweets.Live.Length > 0);
        close();
    }

    public void close() => view.Active = false;

    /// <summary>To one side and the other in turn. The next blow cuts it short.</summary>
    private IEnumerator Swing(int hitsLeft)
    {
        sweets.Emit(6);
        var side = hitsLeft % 2 == 0 ? -1 : 1;
        for (var t = 0f; t < 1 && hitsLeft == m_iHitTime; t += Time.Delta / SwingSeconds)
        {
            // One full swing that dies away: a quarter of the way through it stands at 24 * 0.75 =
            // 18 degrees, at three quarters at 6 degrees on the other side.
            rope.LocalAngle = side * 24 * MathF.Sin(t * MathF.Tau) * (1 - t);
            yield return null;
        }
    }

    private void onClickPinata()
    {
        Cues.playSound("pinata_hit");
        // Held at 0, so that further taps during the last swing neither end it early nor push the
        // count below zero.
        m_iHitTime = Math.Max(0, m_iHitTime - 1);
    }
}
