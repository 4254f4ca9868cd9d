using Engine;

namespace Game23;

/// <summary>One place of a wheel.</summary>
/// <param name="whole">Fades with all that it shows.</param>
/// <param name="show">Shows a prize.</param>
public sealed class PrizeSlot(Sprite whole, Action<int> show)
{
    public const float ChangeSeconds = 0.5f;

    private const float Darkness = 0.75f;

    public Sprite Whole => whole;

    public void Set(int prize) => show(prize);

    /// <summary>The prize shrinks into a flash, and another one springs out of it.</summary>
    public void Change(int prize, float delay)
    {
        var flash = whole.Node.AddLight("sparkle", 0, 0, 130, "#fff0b0");
        flash.Alpha = 0;
        var picture = whole.Node.Find("Prize")!;
        Tween
            .Sequence()
            .Wait(delay)
            .Then(1, 0, ChangeSeconds / 3, Resize)
            .Ease(Ease.InBack)
            .Call(() => show(prize))
            .Then(0, 1, ChangeSeconds * 2 / 3, Resize)
            .Ease(Ease.OutBack)
            .Call(flash.Node.Destroy)
            .Bind(whole);

        void Resize(float size)
        {
            picture.LocalScale = new(size, size, 1);
            flash.Alpha = Math.Max(0, 1 - size);
        }
    }

    public void Dim(bool isDark) => TweenAlpha.Begin(whole.Node, 0.17f, isDark ? 1 - Darkness : 1);
}
