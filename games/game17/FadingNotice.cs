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
        TweenAlpha.Begin(whole.Node, seconds, 1);
    }

    public void FadeOut(float seconds) => TweenAlpha.Begin(whole.Node, seconds, 0);

    public void Close() => notice.Close();
}
