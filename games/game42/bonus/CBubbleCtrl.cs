/*
 * Shows the six bubbles of a cauldron round and moves a target through them from left to right.
 * OpenBubble stores the kinds and puts the target back on the first bubble, so it has to run
 * before Shine and Burst, which look up the target's kind. Aim, Shine and Burst act on the bubble
 * at iNowIndex, and Burst moves that index on. One ring of light serves all bubbles and is carried
 * to the one that bursts.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>The six bubbles over the board, which burst from the left to the right.</summary>
public sealed class CBubbleCtrl
{
    private const int OpenStep = 4;
    private const float Y = 214;
    private const float Step = 128;
    private const float TrembleSeconds = 0.8f;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly CandyEffect effect;
    private readonly Sprite shock;
    private readonly CBubble[] m_aryBubble;
    private int[] order = [];
    private int iNowIndex;

    public CBubbleCtrl(SlotScene kit, SoundHolder sounds, CandyEffect effect)
    {
        (this.kit, this.sounds, this.effect) = (kit, sounds, effect);
        var layer = SlotScene.AddLayer(kit.Root, "Bubbles", 5).AddNode("Row", 0, Y);
        // The row is centred on 0: with a step of 128 the bubbles stand from -320 to 320. Each is
        // given the smallest group that wins while it is the target, one sweet more than its left
        // neighbour.
        m_aryBubble =
        [
            .. Enumerable
                .Range(0, BonusRound.Bubbles)
                .Select(i => new CBubble(
                    kit,
                    layer,
                    (i - (BonusRound.Bubbles - 1) / 2f) * Step,
                    BonusRound.LeastOf(i)
                )),
        ];
        shock = layer.AddLight("glow_ring", 0, 0, 400, "#fff0ff");
        shock.Node.Active = false;
    }

    /// <summary>
    /// Valid while fewer than six bubbles have burst; after a sixth the index lies past the array
    /// until OpenBubble resets it.
    /// </summary>
    private CBubble Now => m_aryBubble[iNowIndex];

    /// <summary>They appear in any order, but none in its own turn.</summary>
    public IEnumerator OpenBubble(int[] kinds, bool isHeard)
    {
        (order, iNowIndex) = (kinds, 0);
        int[] turns = [.. Enumerable.Range(0, BonusRound.Bubbles)];
        for (var last = turns.Length - 1; last > 0; last--)
        {
            // The partner is drawn from below last and so is never last itself. That makes the
            // shuffle one single cycle, in which no bubble keeps its place.
            var other = Maths.Dice.Next(last);
            (turns[last], turns[other]) = (turns[other], turns[last]);
        }
        foreach (var bubble in turns)
        {
            m_aryBubble[bubble].Open(kinds[bubble]);
            if (isHeard)
                sounds.PlaySound("bubble_in");
            yield return Wait.Frames(OpenStep);
        }
    }

    public void Close() => Array.ForEach(m_aryBubble, bubble => bubble.Close());

    public void Aim()
    {
        sounds.PlaySound("bubble_next");
        Now.Aim(hasNumber: iNowIndex < BonusRound.Bubbles - 1);
    }

    /// <summary>The target's kind wins.</summary>
    public void Shine()
    {
        sounds.PlaySound("bubble_swells");
        Now.Shine(order[iNowIndex]);
    }

    /// <summary>The target bursts, and the next one takes its place.</summary>
    public IEnumerator Burst()
    {
        sounds.PlaySound("bubble_trembles");
        yield return Now.Tremble(TrembleSeconds);
        sounds.PlaySound("bubble_bursts");
        Now.Burst();
        Shock();
        // Comes last, because Now and Shock still need the index of the bursting bubble.
        iNowIndex++;
    }

    private void Shock()
    {
        shock.Node.Position = Now.Position;
        effect.Splash(order[iNowIndex], kit.Front.ToLocal(Now.Position), 40);
        shock.Node.Active = true;
        Tween
            .Value(
                0,
                1,
                0.6f,
                share =>
                {
                    shock.Alpha = 1 - share;
                    // The ring grows from 0.3 to 5.3 times its size while it fades; Burst does not
                    // wait for it.
                    shock.Node.LocalScale = new(0.3f + 5 * share, 0.3f + 5 * share, 1);
                }
            )
            .Ease(Ease.OutQuad)
            .OnDone(() => shock.Node.Active = false)
            .Bind(shock);
    }
}
