using System.Collections;
using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>A feature's name: it springs up over the board in turning rays, and shrinks away.</summary>
public sealed class Title
{
    private const float Seconds = 0.35f;

    private readonly Node place;
    private readonly Sprite light;
    private readonly Dictionary<string, Node> words;
    private readonly Node ribbon;
    private readonly AbstractSpriteNumber sum;

    /// <param name="texts">Those of the theme's words that it shows.</param>
    public Title(SlotScene kit, params string[] texts)
    {
        place = kit.Notices.AddNode("Title", 0, 120);
        light = place.AddLight("glow", 0, 0, 0, "#102050e0");
        light.SetSize(1100, 330);
        place.AddRays(0, 0, 760, "#ffe08090");
        words = texts.ToDictionary(text => text, text => kit.AddWord(place, text, 0, 0, 150, 640));
        ribbon = SlotScene.AddRibbon(place, 0, -120, 460).Node;
        sum = kit.AddNumber(ribbon.AddNode("Sum").Add<NumberFit>(fit => fit.Width = 360).Node, 0, 2, 66);
        place.AddGlintsRound(580, 150, rate: 14);
        place.Active = false;
    }

    /// <summary>Of the light behind the word.</summary>
    public Color Light
    {
        set => light.Color = value;
    }

    /// <summary>Its middle, from that of the window.</summary>
    public Vector2 Place
    {
        set => place.LocalPosition = new(value, 0);
    }

    /// <param name="win">What a feature that ends has brought, for a line of its own.</param>
    public void Open(string text, long win = 0)
    {
        foreach (var (name, word) in words)
            word.Active = name == text;
        ribbon.Active = win > 0;
        sum.SetNumber(win);
        place.Active = true;
        Resize(0, 1, Ease.OutBack);
    }

    public void Close() => Resize(1, 0, Ease.InBack).OnDone(() => place.Active = false);

    /// <param name="seconds">For which it can be read.</param>
    public IEnumerator Show(string text, float seconds, long win = 0)
    {
        Open(text, win);
        yield return Wait.Seconds(Seconds + seconds);
        Close();
        yield return Wait.Seconds(Seconds);
    }

    private Tween Resize(float from, float to, Ease ease) =>
        Tween.Value(from, to, Seconds, size => place.LocalScale = new(size, size, 1)).Ease(ease);
}
