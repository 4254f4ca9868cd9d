/*
 * Stages a big win that can be repeated with a button. Build lays down the turning light, the coin
 * emitter and the falling confetti, then the texts and the button. The local Burst, run once at
 * the start and again on each click, throws coins and counts the amount up from the last total to
 * the next. The total and the label are locals that Burst captures, so the win keeps growing as
 * long as the page stays open.
 */
using Engine;

namespace Desktop;

/// <summary>A win as it should feel: light, a shower of coins and an amount that runs up.</summary>
internal static class CoinsPage
{
    /// <summary>
    /// The names run from "coin_00" to "coin_11", in the order in which the coin turns.
    /// </summary>
    private static readonly string[] Turning = [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")];
    private static readonly string[] Paper = ["#ffd54a", "#ff7ab8", "#7be06a", "#6ac8ff"];

    public static void Build(Node page)
    {
        AddLight(page);
        var coins = AddCoins(page);
        AddConfetti(page);
        page.AddLabel("大贏家", 0, 130, 96, TextStyle.Title);
        var amount = page.AddLabel("0", 0, 20, 76, TextStyle.Amount, 760);
        var won = 0;
        var again = page.AddButton("btn_red", "再撒一次", 0, -215, 260, 84);
        again.ClickSound = Assets.FindSound("ui", "coins");
        again.Click.Add(Burst);
        Burst();

        void Burst()
        {
            coins.Emit(160);
            // Raised before the count begins, so the tween starts at the old total: the second
            // burst runs from 1,250,000 to 2,500,000.
            won += 1_250_000;
            // Counts for 1.6 seconds and slows towards the end; then the label jumps to 1.3 times
            // its size and springs back to 1 within half a second. The tween is bound to the coin
            // emitter.
            Tween
                .Value(won - 1_250_000, won, 1.6f, value => amount.Text = $"{value:N0}")
                .Ease(Ease.OutCubic)
                .Then(1.3f, 1, 0.5f, size => amount.Node.LocalScale = new(size, size, 1))
                .Ease(Ease.OutElastic)
                .Bind(coins);
        }
    }

    private static void AddLight(Node page)
    {
        // One additive material serves both the rays and the glow, so a change to it affects both.
        var light = new Material { Blend = Blend.Add };
        var rays = page.AddSprite("rays", 0, 40, 620, 620);
        (rays.Color, rays.Material) = (Color.FromHex("#ffcf5a99"), light);
        rays.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 30, TweenStyle.Loop)
        );
        var glow = page.AddSprite("glow", 0, 40, 700, 460);
        (glow.Color, glow.Material) = (Color.FromHex("#ff9d2e88"), light);
    }

    /// <summary>
    /// Sets no rate of its own; the coins come from the Emit call in Burst, which is why the
    /// emitter is returned. Twelve pictures at 24 a second make one turn in half a second.
    /// </summary>
    private static Particles AddCoins(Node page) =>
        page.AddNode("Coins", 0, -60)
            .Add<Particles>(coins =>
            {
                (coins.Atlas, coins.SpriteNames, coins.PicturesPerSecond) = (Atlas.Find("ui"), Turning, 24);
                (coins.Life, coins.Speed, coins.Direction, coins.Gravity) = ((1.8f, 3), (520, 980), (55, 125), 1300);
                (coins.Size, coins.Spread, coins.Spin) = ((0.5f, 1), new(120, 20), (-90, 90));
                (coins.Floor, coins.Bounce) = (-180, 0.5f);
                // Coins stay opaque for 85 percent of their life and fade out over the rest.
                coins.AlphaOverLife = new Curve(new(0, 1), new(0.85f, 1), new(1, 0));
            });

    private static void AddConfetti(Node page) =>
        page.AddNode("Confetti", 0, 260)
            .Add<Particles>(paper =>
            {
                (paper.Atlas, paper.SpriteNames, paper.Rate) = (Atlas.Find("ui"), ["confetti", "petal", "star"], 14);
                (paper.Life, paper.Speed, paper.Direction, paper.Gravity) = ((4, 6), (30, 90), (230, 310), 40);
                (paper.Size, paper.Spread) = ((0.3f, 0.7f), new(960, 10));
                (paper.Spin, paper.TurnSpeed) = ((-180, 180), (100, 400));
                paper.Tints = [.. Paper.Select(Color.FromHex)];
                // Comes last, so that the four seconds run in advance use the settings above and
                // paper already fills the air when the page opens.
                paper.Prewarm(4);
            });
}
