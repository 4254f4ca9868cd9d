/*
 * Lays a dark cover and a title over the scene; Open and Close move both together, so that the
 * cover never stays without its words.
 */
using Engine;
using Games.Kit;

namespace Game56;

/// <summary>A few great words over the darkened scene.</summary>
public sealed class Message
{
    private const float FadeSeconds = 0.5f;
    private const float Darkness = 0.6f;

    private readonly Sprite mask;
    private readonly Title title;

    public Message(SlotScene kit, params string[] texts)
    {
        mask = kit.Notices.AddCover("Mask", "#0a0204");
        // Starts out transparent, so the first Open has something to fade from.
        mask.Alpha = 0;
        title = new(kit, texts) { Light = Color.FromHex("#601008f0"), Place = new(0, 20) };
    }

    public void Open(string text)
    {
        TweenAlpha.Begin(mask.Node, FadeSeconds, Darkness);
        title.Open(text);
    }

    public void Close()
    {
        TweenAlpha.Begin(mask.Node, FadeSeconds, 0);
        title.Close();
    }
}
