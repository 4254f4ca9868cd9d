using Engine;
using Games.Kit;

namespace Game17;

/// <summary>A notice that fades in and out as a whole.</summary>
public sealed class FadingNotice
{
    private readonly TimedNotice notice;
    private Widget whole = null!;

    public FadingNotice(SlotScene kit, Notice text) =>
        notice = new(kit, text with { Decorate = sheet => whole = sheet.Parent!.Add<Sprite>() });

    public void FadeIn(float seconds, params long[] numbers)
    {
        whole.Alpha = 0;
        notice.Open(numbers);
        Fade(seconds, 1);
    }

    public void FadeOut(float seconds) => Fade(seconds, 0);

    public void Close() => notice.Close();

    /// <summary>Quickly at first: it is closed when half of its time is over.</summary>
    private void Fade(float seconds, float alpha) =>
        TweenAlpha.Begin(whole.Node, seconds, alpha).Curve = Curve.Of(Ease.OutCubic);
}
