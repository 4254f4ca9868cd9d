/*
 * Builds a page on which each click on one button credits a fixed reward, throws a burst of coins
 * and runs the wallet's number up. Build makes the wallet before the burst, because the burst
 * needs the wallet's icon as its target. Two totals are shared by the click handler and Count:
 * owned jumps at the click, and shown is raised towards it by a delayed tween. While shown is
 * behind, Count also sets off the icon's pulse.
 */
using Engine;
using Jux;

namespace Desktop;

/// <summary>A reward to collect: coins burst from the button and fly into the wallet, which counts them.</summary>
internal static class RewardPage
{
    private const int Reward = 50_000;

    private static readonly string[] Coin = [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")];

    public static void Build(Node page)
    {
        var rays = page.AddSprite("rays", 0, 20, 560, 560);
        (rays.Color, rays.Material) = (Color.FromHex("#ffb84a70"), Material.Additive);
        rays.Node.Add<TweenRotation>(turn =>
            (turn.To, turn.Duration, turn.Style) = (new(0, 0, 360), 40, TweenStyle.Loop)
        );
        page.AddLabel("每日獎勵", 0, 140, 64, TextStyle.Title);
        var prize = page.AddNode("Prize", 0, 40);
        prize.AddNumber($"{Reward:N0}");

        var (icon, amount) = BuildWallet(page.AddNode("Wallet", 330, 216));
        var button = BuildButton(page);
        var burst = BuildBurst(page, icon);
        var pulse = AddPulse(icon.Node);
        // Kept alive by the closures below. The tween takes its start from shown and its end from
        // owned, so both must begin equal.
        var shown = 12_450_800L;
        var owned = shown;
        amount.SetNumber($"{shown:N0}");
        button.ClickSound = Assets.FindSound("ui", "coins");
        button.Click.Add(() =>
        {
            TweenScale.Begin(prize, 0.35f, 1).From = new(1.35f, 1.35f, 1);
            // Raised before the tween is made, so the tween's end includes this click: the first
            // click runs from 12,450,800 to 12,500,800.
            owned += Reward;
            burst.startParticle(0);
            // the first coins need a moment to arrive
            Tween.Value(shown, owned, 1.1f, Count).Ease(Ease.OutCubic).Delay(0.55f).Bind(amount);
        });

        void Count(float value)
        {
            // Clicks can overlap. A later tween starts from the number shown at its click, and by
            // the end of its delay an earlier one may have moved on, so the larger value wins and
            // the number never falls.
            shown = Math.Max(shown, (long)value);
            amount.SetNumber($"{shown:N0}");
            // A pulse under way is left to finish, and none starts once shown has caught up with
            // owned.
            if (shown < owned && pulse.m_ePlayStatus == TweenZoom.EPlayStatus.IDLE)
                pulse.play();
        }
    }

    /// <summary>The wallet swells with each handful of coins.</summary>
    private static TweenZoom AddPulse(Node node)
    {
        var scale = node.Add<TweenScale>(t => (t.From, t.To, t.Duration) = (new(1), new(1.3f, 1.3f, 1), 0.06f));
        var pulse = node.Add<TweenZoom>(zoom => zoom.m_TweenScale = scale);
        pulse.SetOnFinished(null);
        return pulse;
    }

    private static (Sprite Icon, AbstractSpriteNumber Amount) BuildWallet(Node wallet)
    {
        wallet.AddSprite("bar_money", 0, 0, 270, 52);
        var icon = wallet.AddSprite("icon_coin", -116, 0, 60, 60);
        // Starts empty until Build sets it. Right alignment keeps the last digit in place while
        // the number changes.
        return (icon, wallet.AddNumber("", 116, 0, 32, Align.Right));
    }

    /// <summary>Small lights run round the button, and every other moment a beam passes over it.</summary>
    private static Button BuildButton(Node page)
    {
        const int width = 320;
        var button = page.AddButton("btn_red", "領 取", 0, -120, width, 104);
        // Relies on the button's widget being a Sprite: another widget throws at the cast, and a
        // missing one at the next line.
        var face = (Sprite)button.Node.Get<Widget>()!;
        face.Material = new(Shaders.Shine);
        // Time within a 2.4 cycle is divided by 0.9, so the phase climbs from 0 to about 2.67,
        // passing 1 at 0.9, and then drops back to 0.
        face.OnRender.Add(material => material.SetFloat("_Phase", (float)(Time.UnscaledNow % 2.4 / 0.9)));
        var lights = page.AddNode("Lights", 0, -117);
        for (var i = 0; i < 16; i++)
        {
            // Sixteen steps of 22.5 degrees round an ellipse: i = 0 lies at (178, 0) and i = 4 at
            // (0, 66).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            var light = lights.AddSprite("sparkle", cos * (width / 2 + 18), sin * 66, 54, 54);
            (light.Material, light.Color) = (Material.Additive, Color.FromHex("#fff0b0"));
        }
        lights.Add<ShineLoopAni>(shine => (shine.m_fDuration, shine.m_fIntervial) = (0.7f, 0.09f));
        return button;
    }

    private static CoinsParticleControl BuildBurst(Node page, Sprite wallet)
    {
        var node = page.AddNode("Burst", 0, -110);
        // Inactive before the particles are added. The click reaches the burst through
        // startParticle, not through this flag.
        node.Active = false;
        var coins = node.Add<Particles>(p =>
        {
            (p.Atlas, p.SpriteNames, p.PicturesPerSecond, p.Depth) = (Atlas.Find("ui"), Coin, 26, 10);
            (p.Life, p.Speed, p.Direction, p.Gravity) = (4, (500, 1000), (35, 110), 900);
            (p.Size, p.Spread, p.Rotation) = ((0.6f, 1), new(240, 30), (0, 360));
        });
        return node.Add<CoinsParticleControl>(burst =>
        {
            (burst.m_tfTarget, burst.m_CoinParticleSystem) = (wallet.Node, coins);
            (burst.m_fStartLerpDistance, burst.m_fDeadDistace, burst.m_fLerpSpeed) = (1.12f, 0.08f, 6);
            burst.m_iParticleCountMax = 7;
        });
    }
}
