using Engine;
using Games.Kit;

namespace Game54;

/// <summary>The great spell: a whirl of light that hangs over the grid until it strikes, or is broken.</summary>
public sealed class MaxMagicMgr
{
    private const float FadeSeconds = 0.35f;

    private readonly SoundHolder sounds;
    private readonly Sprite m_MaxMagicObj;
    private readonly Sprite beam;
    private readonly Sprite flash;
    private Tween? fade;

    public MaxMagicMgr(SlotScene kit, SoundHolder sounds, DuelStage stage)
    {
        this.sounds = sounds;
        m_MaxMagicObj = stage.Effects.AddNode("MaxMagic", 0, DuelStage.GridY).Add<Sprite>();
        var node = m_MaxMagicObj.Node;
        node.AddLight("glow", 0, 0, 560, "#7a30ffd0").Breathing(0.6f, 0.4f);
        node.AddLight("rays", 0, 0, 720, "#ff60d0c0").Node.Turning(5);
        node.AddLight("rays", 0, 0, 520, "#80c0ffc0").Node.Turning(-3.4f);
        node.AddSprite("spell", atlas: kit.Bundle).Node.Turning(9);
        node.AddLight("flare", 0, 0, 300, "#ffffffc0").Breathing(0.5f, 0.25f);
        node.AddGlints(0, 0, 420, 420, rate: 24);
        beam = stage.Effects.AddLight("beam", 240, 70, 0, "#ffc0ffff");
        (beam.Node.LocalAngle, beam.Node.Active) = (78, false);
        beam.SetSize(260, 620);
        flash = stage.Effects.AddCover("Flash", "#ffffff00");
        ResetMaxMagic();
    }

    public void OpenMaxMagic()
    {
        sounds.PlaySound("spell", loop: true);
        m_MaxMagicObj.Node.Active = true;
        Fade(0, 1);
    }

    /// <summary>It is broken.</summary>
    public void CloseMaxMagic()
    {
        sounds.StopSound("spell");
        Blink(0.7f);
        Fade(1, 0);
    }

    /// <summary>It leaves the grid for the rival.</summary>
    public void Strike()
    {
        sounds.StopSound("spell");
        Blink(1);
        beam.Node.Active = true;
        Tween
            .Value(0, 1, 1.1f, share => (beam.Alpha, beam.Width) = (1 - share * share, (int)(420 - 300 * share)))
            .OnDone(() => beam.Node.Active = false)
            .Bind(beam);
    }

    public void FadeOutMaxMagic() => Fade(m_MaxMagicObj.Alpha, 0);

    public void ResetMaxMagic()
    {
        fade?.Kill();
        sounds.StopSound("spell");
        m_MaxMagicObj.Node.Active = beam.Node.Active = false;
    }

    private void Blink(float alpha) =>
        Tween.Value(alpha, 0, 0.6f, value => flash.Color = Color.White.WithAlpha(value)).Ease(Ease.OutQuad).Bind(flash);

    private void Fade(float from, float to)
    {
        fade?.Kill();
        fade = Tween
            .Value(from, to, FadeSeconds, alpha => m_MaxMagicObj.Alpha = alpha)
            .OnDone(() => m_MaxMagicObj.Node.Active = to > 0)
            .Bind(m_MaxMagicObj);
    }
}
