/*
 * Shows sprite drawing in two rows: the upper one fills an icon in five ways, the lower one lays a
 * turning flare over a picture with four blends. Build goes through the two tables to place the
 * panels, pictures and names, and Fill keeps each upper icon filling again and again.
 */
using Engine;

namespace Desktop;

/// <summary>One picture, drawn in every way that a sprite knows.</summary>
internal static class SpritesPage
{
    private static readonly (FillKind Kind, string Name, string Icon)[] Fills =
    [
        (FillKind.Horizontal, "橫向", "icon_gift"),
        (FillKind.Vertical, "直向", "icon_crown"),
        (FillKind.Radial90, "四分之一", "icon_shield"),
        (FillKind.Radial180, "半圓", "icon_globe"),
        (FillKind.Radial360, "整圈", "icon_coin"),
    ];

    private static readonly (Blend Blend, string Name)[] Blends =
    [
        (Blend.Normal, "覆蓋"),
        (Blend.Add, "發光"),
        (Blend.Screen, "濾色"),
        (Blend.Multiply, "色彩增值"),
    ];

    public static void Build(Node page)
    {
        for (var i = 0; i < Fills.Length; i++)
        {
            var (kind, name, icon) = Fills[i];
            // The 2 centres five entries, from -372 to 372; it must change if Fills grows.
            var x = (i - 2) * 186;
            page.AddSprite("panel_inset", x, 120, 172, 186);
            // A dark copy in the same place shows the whole shape while the sprite above it is
            // partly filled.
            page.AddSprite(icon, x, 134, 116, 116).Color = new(0.25f, 0.15f, 0.4f, 0.6f);
            var sprite = page.AddSprite(icon, x, 134, 116, 116);
            (sprite.Kind, sprite.Fill) = (SpriteKind.Filled, kind);
            page.AddLabel(name, x, 50, 21, TextStyle.Outlined, 160);
            Fill(sprite);
        }
        for (var i = 0; i < Blends.Length; i++)
        {
            var (blend, name) = Blends[i];
            // Four entries have no middle one, so 1.5 centres them, from -348 to 348.
            var x = (i - 1.5f) * 232;
            page.AddSprite("panel_inset", x, -120, 218, 250);
            page.AddSprite("icon_wheel", x, -104, 150, 150);
            var light = page.AddSprite("flare", x, -104, 210, 210);
            (light.Color, light.Material) = (Color.FromHex("#ffb44a"), new Material { Blend = blend });
            light.Node.Add<TweenRotation>(turn =>
                (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 9, TweenStyle.Loop)
            );
            page.AddLabel(name, x, -218, 21, TextStyle.Outlined, 200);
        }
    }

    /// <summary>
    /// Fills in 1.8, rests 0.6, then calls itself for a new round, so the amount jumps from 1 back
    /// to 0 with no way down. Each round is bound to the sprite anew.
    /// </summary>
    private static void Fill(Sprite sprite) =>
        Tween
            .Sequence()
            .Then(0, 1, 1.8f, amount => sprite.FillAmount = amount)
            .Ease(Ease.InOutSine)
            .Wait(0.6f)
            .OnDone(() => Fill(sprite))
            .Bind(sprite);
}
