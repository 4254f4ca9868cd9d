using Engine;

namespace Desktop;

internal static class CoinsPage
{
    private static readonly string[] Turning = [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")];

    private static readonly string[] Confetti = ["#ffd54a", "#ff7ab8", "#7be06a", "#6ac8ff"];

    public static void Build(Node page)
    {
        var light = new Material { Blend = Blend.Add };
        var rays = page.AddSprite("rays", 0, 40, 620, 620);
        (rays.Color, rays.Material) = (Color.FromHex("#ffcf5a99"), light);
        rays.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 30, TweenStyle.Loop)
        );
        var glow = page.AddSprite("glow", 0, 40, 700, 460);
        (glow.Color, glow.Material) = (Color.FromHex("#ff9d2e88"), light);

        var coins = page.AddNode("Coins", 0, -60)
            .Add<Particles>(p =>
            {
                (p.Atlas, p.SpriteNames, p.PicturesPerSecond) = (Atlas.Find("ui"), Turning, 24);
                (p.Life, p.Speed, p.Direction, p.Gravity) = ((1.8f, 3), (520, 980), (55, 125), 1300);
                (p.Size, p.Spread, p.Spin) = ((0.5f, 1), new(120, 20), (-90, 90));
                (p.Floor, p.Bounce) = (-180, 0.5f);
                p.AlphaOverLife = new Curve(new(0, 1), new(0.85f, 1), new(1, 0));
            });
        var confetti = page.AddNode("Confetti", 0, 260)
            .Add<Particles>(p =>
            {
                (p.Atlas, p.SpriteNames, p.Rate) = (Atlas.Find("ui"), ["confetti", "petal", "star"], 14);
                (p.Life, p.Speed, p.Direction, p.Gravity) = ((4, 6), (30, 90), (230, 310), 40);
                (p.Size, p.Spread, p.Spin, p.TurnSpeed) = ((0.3f, 0.7f), new(960, 10), (-180, 180), (100, 400));
                p.Tints = [.. Confetti.Select(Color.FromHex)];
            });
        confetti.Prewarm(4);

        page.AddLabel("大贏家", 0, 130, 96, TextStyle.Title);
        var amount = page.AddLabel("0", 0, 20, 76, TextStyle.Amount, 760);
        var won = 0f;
        page.AddButton("btn_red", "撒金幣", 0, -215, 260, 84).Click.Add(Burst);
        Burst();

        void Burst()
        {
            coins.Emit(160);
            var from = won;
            won += 1_250_000;
            Tween.Value(from, won, 1.6f, value => amount.Text = value.ToString("N0")).Ease(Ease.OutCubic).Bind(coins);
        }
    }
}
