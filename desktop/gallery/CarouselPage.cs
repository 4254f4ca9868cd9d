/*
 * Builds a row of cards in a clipped scroll view that comes to rest with one card in the middle.
 * CenterOnChild decides which card that is, whether by a drag or by an arrow that calls CenterOn,
 * and its Changed callback lights the matching dot. Independently of that, each move of the clip
 * runs Swell, which sizes and tints the cards by their distance from the middle. The cards must
 * stay the only children of the grid, because their sibling index also numbers the dots.
 */
using Engine;

namespace Desktop;

/// <summary>Cards that a swipe, the wheel or an arrow turns one by one.</summary>
internal static class CarouselPage
{
    /// <summary>
    /// The step of the grid; the card itself is drawn 20 narrower, which makes the gap.
    /// </summary>
    private const int CardWidth = 330;
    private const int CardHeight = 400;

    private static readonly (string Icon, string Name, string Color)[] Cards =
    [
        ("icon_chest", "海盜寶藏", "#ff9a3c"),
        ("icon_clover", "幸運草原", "#5fd068"),
        ("icon_crown", "國王盛宴", "#ffcf3f"),
        ("icon_gem", "鑽石礦坑", "#4fc3ff"),
        ("icon_fire", "烈焰龍門", "#ff5a4a"),
        ("icon_party", "狂歡派對", "#ff7ad1"),
    ];

    public static void Build(Node page)
    {
        var panel = page.AddNode("Cards", 0, 10);
        panel.Add<Panel>(p =>
        {
            (p.Clipping, p.Depth, p.Softness) = (Clipping.Soft, 1, new(40, 0));
            p.BaseClip = Rect.Around(default, new(Gallery.Width - 20, CardHeight + 30));
        });
        panel.Add<ScrollView>(view =>
            (view.Movement, view.RestrictWithinPanel, view.WheelFactor) = (Movement.Horizontal, false, 0.2f)
        );
        var grid = panel.AddNode("Grid");
        foreach (var (icon, name, color) in Cards)
            BuildCard(grid, icon, name, Color.FromHex(color));
        // Repositioned at once, so that the cards already stand side by side when one of them is
        // centred below.
        grid.Add<Grid>(g => (g.CellWidth, g.CellHeight) = (CardWidth, CardHeight)).Reposition();
        var center = grid.Add<CenterOnChild>(c => c.NextPageThreshold = 40);
        panel.Get<Panel>()!.OnClipMove.Add(clip => Swell(grid, clip));

        var dots = new List<Sprite>();
        // Dividing by 2f keeps the half: six dots run from -2.5 × 30 = -75 to 75, evenly around
        // the middle.
        for (var i = 0; i < Cards.Length; i++)
            dots.Add(page.AddSprite("page_off", (i - (Cards.Length - 1) / 2f) * 30, -225));
        // Set before the first CenterOn, since all dots start dark and only this callback lights
        // one.
        center.Changed = card =>
        {
            for (var i = 0; i < dots.Count; i++)
                dots[i].SpriteName = i == card.SiblingIndex ? "page_on" : "page_off";
        };
        AddArrow(page, center, -1);
        AddArrow(page, center, 1);
        // Opens on the third card, with neighbours on both sides; the table therefore needs at
        // least three entries.
        center.CenterOn(grid.Children[2]);
    }

    private static void BuildCard(Node grid, string icon, string name, Color color)
    {
        var card = grid.AddSprite("panel_gold", 0, 0, CardWidth - 20, CardHeight);
        card.Node.Add<DragScroll>();
        var glow = card.Node.AddSprite("glow", 0, 40, 300, 300);
        (glow.Color, glow.Material) = (color, new Material { Blend = Blend.Add });
        card.Node.AddSprite(icon, 0, 45, 190, 190);
        card.Node.AddLabel(name, 0, -130, 40, TextStyle.Gold, 270);
    }

    /// <summary>
    /// The step gives both the direction and the side of the arrow: -1 stands at x = -300 and goes
    /// back one card.
    /// </summary>
    private static void AddArrow(Node page, CenterOnChild center, int step)
    {
        var arrow = page.AddButton("round_purple", "", step * 300, -225);
        arrow.Node.AddSprite(step < 0 ? "sign_back" : "sign_next", 0, 2);
        arrow.Click.Add(() =>
        {
            var cards = center.Node.Children;
            // The row does not wrap: at either end the clamp picks the same card again. With no
            // card centred yet, counting starts from the first.
            var next = Math.Clamp((center.Centered?.SiblingIndex ?? 0) + step, 0, cards.Count - 1);
            center.CenterOn(cards[next]);
        });
    }

    /// <summary>The card in the middle stands out.</summary>
    private static void Swell(Node grid, Panel clip)
    {
        foreach (var card in grid.Children)
        {
            // Goes from 0 in the middle to 1 at a card's width or more. Half a width away, at 165,
            // it is 0.5 and the scale 0.91. The comparison holds because the grid sits at the
            // panel's own origin.
            var away = Math.Min(1, Math.Abs(card.LocalPosition.X - clip.FinalClip.CenterX) / CardWidth);
            card.LocalScale = new(1 - 0.18f * away, 1 - 0.18f * away, 1);
            card.Get<Widget>()!.Color = Color.Lerp(Color.White, new(0.62f, 0.55f, 0.75f), away);
        }
    }
}
