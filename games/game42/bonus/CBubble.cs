/*
 * Draws one bubble of the bonus and its states, which a caller sets in turn: Open, Aim, Shine,
 * Tremble, Burst, or Close at the end of a round. The size tells the state, from 1 over TargetSize
 * to SwollenSize. All changes of size but those of Tremble go through Grow, which stops the one
 * before, so that two never write the scale at once.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>A great bubble with a sweet in it. It glows when it is next, swells when its kind wins, and bursts.</summary>
public sealed class CBubble
{
    private const float TargetSize = 1.18f;
    private const float SwollenSize = 1.34f;

    private readonly Node body;
    private readonly Node halo;
    private readonly Sprite m_Icon;
    private readonly Sprite glass;
    private readonly AbstractSpriteNumber number;
    private Tween? growth;

    /// <param name="least">The smallest group that wins while this bubble is next.</param>
    public CBubble(SlotScene kit, Node parent, float x, int least)
    {
        // The outer node bobs and the body inside it is scaled, so the two motions don't disturb
        // each other. The random pace keeps bubbles out of step.
        var place = parent.AddNode("Bubble", x);
        place.Bobbing(8, Maths.RandomFloat(1.3f, 2));
        body = place.AddNode("Body");
        halo = body.AddNode("Halo");
        halo.AddRays(0, 0, 270, "#ffe070ff");
        halo.AddLight("glow_ring", 0, 0, 172, "#ffe070ff").Breathing(0.5f, 0.5f);
        m_Icon = body.AddSprite(SymbolNames.Of(0), 0, 0, 78, 78, kit.Bundle);
        m_Icon.Node.Swaying(9, Maths.RandomFloat(1.2f, 1.8f));
        glass = body.AddSprite("bubble", 0, 0, 122, 122, kit.Bundle);
        number = kit.AddNumber(body, 0, -56, 44, figures: "great");
        number.SetNumber(least);
        body.Active = false;
    }

    public System.Numerics.Vector3 Position => body.Position;

    public void Open(int kind)
    {
        (m_Icon.SpriteName, body.Active, halo.Active, number.Node.Active) = (SymbolNames.Of(kind), true, false, false);
        Grow(0, 1, 0.45f, Ease.OutBack);
    }

    public void Close()
    {
        // A bubble that has burst is inactive already and has nothing to shrink. Others start from
        // the size they have, whether aimed at or not.
        if (body.Active)
            Grow(body.LocalScale.X, 0, 0.25f, Ease.InBack).OnDone(() => body.Active = false);
    }

    /// <summary>It is the next one to burst.</summary>
    /// <param name="hasNumber">The last one shows none.</param>
    public void Aim(bool hasNumber)
    {
        (halo.Active, number.Node.Active) = (true, hasNumber);
        // Starts from 1, the size at which Open ends.
        Grow(1, TargetSize, 0.35f, Ease.OutBack);
    }

    /// <summary>Its kind wins.</summary>
    public void Shine(int kind)
    {
        m_Icon.SpriteName = $"joy_{kind}";
        Grow(body.LocalScale.X, SwollenSize, 0.5f, Ease.OutElastic);
    }

    /// <summary>Trembles, about to burst.</summary>
    public IEnumerator Tremble(float seconds)
    {
        // No iterator, so the growth stops on the call itself, before the trembling first writes
        // the scale.
        growth?.Kill();
        return Motions.Over(
            seconds,
            share =>
            {
                // Starts from the size at which Shine ends and swells to 1.64. Halfway the size is
                // 1.49 and the shake about 0.06, so the bubble is 1.55 wide and 1.43 high.
                var (size, shake) = (SwollenSize + 0.3f * share, 0.07f * MathF.Sin(share * 90));
                body.LocalScale = new(size + shake, size - shake, 1);
            }
        );
    }

    public void Burst() => body.Active = false;

    private Tween Grow(float from, float to, float seconds, Ease ease)
    {
        growth?.Kill();
        return growth = Tween
            .Value(from, to, seconds, size => body.LocalScale = new(size, size, 1))
            .Ease(ease)
            .Bind(glass);
    }
}
