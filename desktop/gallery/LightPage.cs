/*
 * Builds a page of drawing samples, laid out by Build in one pass. The top row holds six sprites
 * made through Show, which puts a caption under a sprite and gives it a material; Blast supplies
 * the two that share a set of shader values. Below them stand a softly clipped window of icons and
 * a popup with a blurred plate. Nothing moves by itself: a render callback, Filler and Wobble
 * compute their value from Time.Now, so they keep no running count.
 */
using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Shaders, blending, fills and clipping.</summary>
internal static class LightPage
{
    public static void Build(Node page)
    {
        var shine = new Material(Shaders.Shine);
        var crown = Show(page, "icon_crown", -400, 150, "閃光", shine);
        // The remainder keeps the phase from 0 up to just under 1, so one sweep takes 1 / 0.6,
        // about 1.7 seconds, and then starts over.
        crown.OnRender.Add(material => material.SetFloat("_Phase", (float)(Time.Now * 0.6 % 1)));

        Show(page, "glow", -240, 150, "爆發", Blast(Shaders.Blast)).SetSize(150, 150);
        Show(page, "glow", -80, 150, "流光", Blast(Shaders.BlastPan)).SetSize(150, 150);
        Show(page, "icon_chest", 80, 150, "灰階", Material.Greyscale);
        var rays = Show(page, "rays", 240, 150, "加光", Material.Additive);
        rays.Color = Color.FromHex("#ffb84d");
        rays.SetSize(150, 150);
        var fan = Show(page, "icon_coin", 400, 150, "冷卻", null);
        (fan.Kind, fan.Fill) = (SpriteKind.Filled, FillKind.Radial360);
        fan.Node.Add<Filler>();

        var window = page.AddNode("Window", -245, -110);
        window.Add<Panel>(panel =>
        {
            panel.Clipping = Clipping.Soft;
            panel.BaseClip = Rect.Around(Vector2.Zero, new(440, 200));
            panel.Softness = new(40, 40);
            panel.Depth = 10;
        });
        // Eight columns and five rows: icon 39 lands at x 3.5 * 64 = 224 and y 2 * 64 = 128. That
        // is beyond the 440 by 200 clip on purpose of the sample, since the soft edge needs icons
        // to cut.
        for (var i = 0; i < 40; i++)
            window
                .AddSprite("icon_" + Icons[i % Icons.Length], (i % 8 - 3.5f) * 64, (i / 8 - 2) * 64, 60, 60)
                .Node.Add<Wobble>();

        var popup = page.AddNode("Popup", 245, -110);
        for (var i = 0; i < 15; i++)
            popup.AddSprite("icon_" + Icons[i % Icons.Length], (i % 5 - 2) * 88, (i / 5 - 1) * 70, 80, 80);
        var blur = popup.AddSprite("white", 0, 0, 300, 150);
        (blur.Material, blur.Color) = (new Material(Shaders.Blur), Color.FromHex("#a79ac8"));
        popup.AddLabel("模糊背景", 0, 0, 40, TextStyle.Gold, 280);
    }

    private static readonly string[] Icons = ["coin", "gem", "gift", "star", "heart", "dice", "clover", "fire", "key"];

    private static Sprite Show(Node page, string sprite, float x, float y, string name, Material? material)
    {
        page.AddLabel(name, x, y - 95, 22, TextStyle.Outlined, 150);
        var widget = page.AddSprite(sprite, x, y, 120, 120);
        widget.Material = material;
        return widget;
    }

    /// <summary>
    /// Returns a new material per call, so a value changed on one sample leaves the other alone.
    /// </summary>
    private static Material Blast(string shader)
    {
        var material = new Material(shader);
        material.SetColor("_ColorA", Color.FromHex("#7a2cff"));
        material.SetColor("_ColorB", Color.FromHex("#ffe27a"));
        material.SetFloat("_ColorStrength", 1.6f);
        material.SetFloat("_Timespeed", 1.2f);
        material.SetFloat("_Thickness", 0.6f);
        material.SetFloat("_Twist", 3);
        return material;
    }

    private sealed class Filler : Component
    {
        /// <summary>
        /// Goes from empty to nearly full in 2.5 seconds. The sprite must be on the same node.
        /// </summary>
        protected override void OnUpdate() => Node.Need<Sprite>().FillAmount = (float)(Time.Now * 0.4 % 1);
    }

    private sealed class Wobble : Component
    {
        private float phase;

        /// <summary>
        /// Taking the phase from the position puts neighbours out of step, so the icon has to be in
        /// its place before this runs.
        /// </summary>
        protected override void OnStart() => phase = Node.LocalPosition.X + Node.LocalPosition.Y;

        protected override void OnUpdate() => Node.LocalAngle = 14 * Maths.Sin(Time.Now * 2 + phase);
    }
}
