/*
 * Builds a page that plays a win through UIShowScoreMgr, once as soon as the page is ready and
 * again for each button clicked. The component is first given its coins, the wallet it aims at, a
 * parent for the digits and a way to make them; only then does Build call PlayScoreShow. Its two
 * callbacks play the end sound and swell the wallet.
 */
using Engine;

namespace Desktop;

/// <summary>A win that runs up among coins, rests, and flies off into the wallet.</summary>
internal static class ScorePage
{
    private static readonly (string Button, string Caption, int Win)[] Wins =
    [
        ("btn_green", "小贏", 380),
        ("btn_blue", "中贏", 8_600),
        ("btn_orange", "大贏", 64_500),
        ("btn_red", "超級大贏", 1_250_000),
    ];

    public static void Build(Node page)
    {
        var rays = page.AddSprite("rays", 0, 30, 620, 620);
        (rays.Color, rays.Material) = (Color.FromHex("#8a6aff60"), Material.Additive);
        rays.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 45, TweenStyle.Loop)
        );
        var counted = Assets.FindSound("ui", "count_end");
        var wallet = page.AddSprite("icon_bag", 400, 196, 92, 92).Node;
        var show = page.AddNode("Score")
            .Add<UIShowScoreMgr>(score =>
            {
                (score.m_Coins, score.m_Target) = (BuildCoins(page), wallet);
                (score.m_NumParent, score.m_sNumPrefix) = (page.AddNode("Digits", 0, 40), "digit_");
                (score.m_NumberTemplate, score.m_iNumberDigit) = (new(BuildDigit), 8);
                score.m_iPlanePosY = -110;
                score.onScoreNumShowIdle = _ => Mixer.PlayOnce(counted);
                score.onScoreShowEnd = _ => TweenScale.Begin(wallet, 0.4f, 1).From = new(1.6f, 1.6f, 1);
            });
        show.PlayScoreShow(Wins[2].Win, 80);
        for (var i = 0; i < Wins.Length; i++)
        {
            // Unpacked inside the loop, so each click handler captures its own win; variables
            // declared outside would leave all the buttons with the last one.
            var (button, caption, win) = Wins[i];
            // The four buttons stand at -345, -115, 115 and 345, evenly about the centre; a fifth
            // entry in Wins would need a new start and step.
            page.AddButton(button, caption, -345 + i * 230, -214, 210, 76).Click.Add(() => show.PlayScoreShow(win, 80));
        }
    }

    private static Particles BuildCoins(Node page) =>
        page.AddNode("Coins", 0, -60)
            .Add<Particles>(p =>
            {
                (p.Atlas, p.SpriteNames) = (Atlas.Find("ui"), [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")]);
                (p.PicturesPerSecond, p.Direction, p.Gravity) = (22, (55, 125), 2900);
                (p.Size, p.Spread, p.Rotation, p.Bounce) = ((0.6f, 1), new(160, 10), (0, 360), 0.55f);
            });

    /// <summary>
    /// Makes a node without a parent. Its first picture, digit_0, follows the prefix digit_ that
    /// Build sets, so rename both together.
    /// </summary>
    private static Node BuildDigit()
    {
        var digit = new Node("Digit");
        digit.Add<Sprite>(sprite =>
        {
            (sprite.Atlas, sprite.SpriteName) = (Atlas.Find("ui"), "digit_0");
            sprite.SetSize(70, 112);
        });
        return digit;
    }
}
