using Engine;
using Login;

/// <summary>The login scene: the valley at dusk, the title over it, and a button for each way in.</summary>
public static class LoginScene
{
    private const string Art = "login";
    private const int ButtonWidth = 330;

    public static void Build(Node scene)
    {
        var panel = BuildPicture(scene);
        panel.Add<LoginMainProcess>(process =>
        {
            process.maintenanceLabel = Notice(panel, 46);
            process.screenSizeSuggestLabel = Notice(panel, 20);
            Button(panel, "btn_green", "icon_clover", "遊客登入", -64, 88, process.OnClickInstantLoginButton);
            Button(panel, "btn_blue", "icon_friends", "社群帳號登入", -154, 66, process.OnClickFacebookLoginButton);
            Button(panel, "btn_dark", "icon_phone", "平台帳號登入", -232, 66, process.OnClickAppleLoginButton);
        });
    }

    /// <summary>What is to be seen without the buttons.</summary>
    public static Node BuildPicture(Node scene)
    {
        var panel = scene.AddNode("LoginPanel");
        panel.Add<Panel>();
        panel.AddSprite("sky", atlas: Art).AnchorTo(null, 0, 0, 0, 0);
        AddRays(panel);
        AddSkyline(panel);
        AddHeroes(panel);
        AddCoins(panel);
        AddTitle(panel);
        return panel;
    }

    private static void AddRays(Node panel)
    {
        var rays = panel.AddSprite("rays", 0, 150, 1500, 1500);
        (rays.Material, rays.Color) = (Material.Additive, Color.FromHex("#ffb86030"));
        rays.Node.Add<TweenRotation>(turn =>
        {
            (turn.From, turn.To) = (default, new(0, 0, 360));
            (turn.Duration, turn.Style) = (90, TweenStyle.Loop);
        });
    }

    private static void AddSkyline(Node panel)
    {
        var skyline = panel.AddSprite("skyline", atlas: Art);
        skyline.Kind = SpriteKind.Tiled;
        // tiles are what the atlas kept of the picture, without its clear edges
        if (skyline.Info is { } picture)
            skyline.Height = (int)(picture.Height - picture.Trimmed.Top - picture.Trimmed.Bottom);
        skyline.AnchorTo(null, left: 0, right: 0, bottom: 0);
    }

    private static void AddHeroes(Node panel)
    {
        AddHero(panel, "hero_3", -520, -252, 310, 2.9f);
        AddHero(panel, "hero_4", 525, -200, 280, 3.3f);
        AddHero(panel, "hero_2", -330, -250, 250, 2.3f);
        AddHero(panel, "hero_1", 330, -250, 250, 2.6f);
    }

    private static void AddHero(Node panel, string name, float x, float y, int size, float seconds)
    {
        var hero = panel.AddSprite(name, x, y, size, size, Art);
        Sway(hero.Node, 12, seconds);
        hero.Node.Add<TweenRotation>(tilt =>
        {
            (tilt.From, tilt.To) = (new(0, 0, -3), new(0, 0, 3));
            (tilt.Duration, tilt.Style, tilt.Curve) = (seconds * 1.3f, TweenStyle.PingPong, Gently);
        });
    }

    private static void AddCoins(Node panel) =>
        panel
            .AddNode("Coins", 0, 420)
            .Add<Particles>(coins =>
            {
                coins.Atlas = Atlas.Find("ui");
                coins.SpriteNames = [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")];
                (coins.PicturesPerSecond, coins.Rate, coins.Life) = (14, 3, 9);
                (coins.Direction, coins.Speed, coins.Gravity) = (270, (60, 130), 12);
                (coins.Size, coins.Spread) = ((0.35f, 0.8f), new(1500, 0));
            });

    private static void AddTitle(Node panel)
    {
        var title = panel.AddSprite("title", 0, 165, atlas: Art);
        Sway(title.Node, 6, 2.4f);
    }

    private static void Button(
        Node panel,
        string sprite,
        string icon,
        string caption,
        float y,
        int height,
        Action onClick
    )
    {
        var button = panel.AddButton(sprite, caption, 0, y, ButtonWidth, height);
        button.Node.AddSprite(icon, 44 - ButtonWidth / 2, 3, height * 3 / 5, height * 3 / 5);
        button.ClickSound = XMain.instance?.GetClipButtonSound();
        button.Click.Add(onClick);
    }

    private static Label Notice(Node panel, float bottom)
    {
        var label = panel.AddLabel("", size: 17, style: TextStyle.Outlined, width: 1100);
        label.AnchorTo(null, bottom: bottom - label.Height / 2);
        return label;
    }

    private static Curve Gently => Curve.EaseInOut(0, 0, 1, 1);

    private static void Sway(Node node, float height, float seconds) =>
        node.Add<TweenPosition>(sway =>
        {
            (sway.From, sway.To) = (node.LocalPosition, node.LocalPosition with { Y = node.LocalPosition.Y + height });
            (sway.Duration, sway.Style, sway.Curve) = (seconds, TweenStyle.PingPong, Gently);
        });
}
