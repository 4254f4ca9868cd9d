/*
 * Shows the great spell over the grid and ends it in one of two ways. OpenMaxMagic puts the whirl
 * in its place and fades it in; then either CloseMaxMagic fades it out on the spot or Strike flies
 * it to the rival first. All of them change the same node and share one fade, and the looped sound
 * runs from the opening until one of the endings or ResetMaxMagic stops it.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>The great spell: a whirl of light that hangs over the grid until it strikes, or is broken.</summary>
public sealed class MaxMagicMgr
{
    private const float FadeSeconds = 0.35f;

    private static readonly Vector3 Home = new(0, DuelStage.GridY, 0);
    private static readonly Vector3 Rival = new(480, 60, 0);

    private readonly SoundHolder sounds;
    private readonly Sprite m_MaxMagicObj;
    private readonly Firework sparks;
    private readonly Sprite flash;
    /// <summary>
    /// The one fade that may run. Fade and ResetMaxMagic kill it before they go on, because it
    /// writes the alpha and, when done, switches the node on or off.
    /// </summary>
    private Tween? fade;

    public MaxMagicMgr(SlotScene kit, SoundHolder sounds, DuelStage stage)
    {
        this.sounds = sounds;
        m_MaxMagicObj = stage.Effects.AddNode("MaxMagic").Add<Sprite>();
        var node = m_MaxMagicObj.Node;
        node.AddLight("glow", 0, 0, 560, "#7a30ffd0").Breathing(0.6f, 0.4f);
        node.AddLight("rays", 0, 0, 720, "#ff60d0c0").Node.Turning(5);
        node.AddLight("rays", 0, 0, 520, "#80c0ffc0").Node.Turning(-3.4f);
        node.AddSprite("spell", atlas: kit.Bundle).Node.Turning(9);
        node.AddLight("flare", 0, 0, 300, "#ffffffc0").Breathing(0.5f, 0.25f);
        node.AddGlints(0, 0, 420, 420, rate: 24);
        sparks = stage.Effects.AddNode("Sparks").Add<Firework>();
        flash = stage.Effects.AddCover("Flash", "#ffffff00");
        // This hides the whirl until it is opened, and needs the sounds and the node set above.
        ResetMaxMagic();
    }

    public void OpenMaxMagic()
    {
        sounds.PlaySound("spell", loop: true);
        // A strike leaves the node at the rival with 0.4 of its size, so place and scale are set
        // anew.
        var node = m_MaxMagicObj.Node;
        (node.Active, node.LocalPosition, node.LocalScale) = (true, Home, Vector3.One);
        Fade(0, 1);
    }

    /// <summary>It is broken.</summary>
    public void CloseMaxMagic()
    {
        sounds.StopSound("spell");
        Blink(0.7f);
        Fade(1, 0);
    }

    /// <summary>It shrinks to a ball, flies at the rival, and bursts.</summary>
    public IEnumerator Strike()
    {
        const int frames = 20;
        sounds.StopSound("spell");
        var node = m_MaxMagicObj.Node;
        for (var frame = 1; frame <= frames; frame++)
        {
            var share = Ease.InQuad.At((float)frame / frames);
            // The arc adds nothing at either end and 90 at half the way. The share is eased: at
            // frame 10 it is 0.25, which lifts the whirl by about 64 and scales it to 0.85.
            node.LocalPosition = Vector3.Lerp(Home, Rival, share) + new Vector3(0, 90 * MathF.Sin(share * MathF.PI), 0);
            node.LocalScale = new(1 - 0.6f * share, 1 - 0.6f * share, 1);
            yield return null;
        }
        Blink(1);
        foreach (var color in (string[])["#ffd060", "#ff60d0", "#80c0ff"])
            sparks.Burst(new(Rival.X, Rival.Y), Color.FromHex(color), speed: 620, rays: 26);
        // The routine ends here without waiting, so the whirl is still fading for 0.35 seconds
        // after it.
        Fade(1, 0);
    }

    public void ResetMaxMagic()
    {
        // A fade in that went on would switch the node on again at its end.
        fade?.Kill();
        sounds.StopSound("spell");
        m_MaxMagicObj.Node.Active = false;
    }

    private void Blink(float alpha) =>
        Tween.Value(alpha, 0, 0.6f, value => flash.Color = Color.White.WithAlpha(value)).Ease(Ease.OutQuad).Bind(flash);

    private void Fade(float from, float to)
    {
        fade?.Kill();
        // The node stays active while it fades out and is switched off only when the alpha has
        // reached 0.
        fade = Tween
            .Value(from, to, FadeSeconds, alpha => m_MaxMagicObj.Alpha = alpha)
            .OnDone(() => m_MaxMagicObj.Node.Active = to > 0)
            .Bind(m_MaxMagicObj);
    }
}
