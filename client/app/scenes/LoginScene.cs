using Engine;
using Login;
using Public;

/// <summary>The login scene: the loading page's terrace, statues and title, and a button for each way in.</summary>
public static class LoginScene
{
    private const int ButtonWidth = 350;

    public static void Build(Node scene)
    {
        var panel = BuildPicture(scene);
        panel.Add<LoginMainProcess>(process =>
        {
            process.maintenanceLabel = Notice(panel, 46);
            process.screenSizeSuggestLabel = Notice(panel, 20);
            // who presses on after a logout's 確定 hits the second one, whose sheet can be cancelled, and is no new guest
            Button(panel, "btn_green", "sign_play", "遊客登入", -22, 96, process.OnClickInstantLoginButton);
            Button(panel, "btn_blue", "sign_chat", "社群帳號登入", -114, 70, process.OnClickFacebookLoginButton);
            Button(panel, "btn_purple", "sign_star", "平台帳號登入", -190, 70, process.OnClickAppleLoginButton);
        });
    }

    /// <summary>What is to be seen without the buttons.</summary>
    public static Node BuildPicture(Node scene)
    {
        var panel = scene.AddNode("LoginPanel");
        panel.Add<Panel>();
        Loading.AddValley(panel);
        AddCoins(panel);
        Loading.AddWelcome(panel);
        return panel;
    }

    private static void AddCoins(Node panel) =>
        panel
            .AddNode("Coins", 0, 510)
            .Add<Particles>(coins =>
            {
                coins.Atlas = Atlas.Find("ui");
                coins.SpriteNames = [.. Enumerable.Range(0, 12).Select(i => $"coin_{i:00}")];
                (coins.PicturesPerSecond, coins.Rate, coins.Life) = (14, 3, 9);
                (coins.Direction, coins.Speed, coins.Gravity) = (270, (60, 130), 12);
                (coins.Size, coins.Spread) = ((0.35f, 0.8f), new(1500, 0));
            });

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
        button.Node.AddSprite(icon, 52 - ButtonWidth / 2, 1, height / 2, height / 2);
        button.ClickSound = XMain.instance?.GetClipButtonSound();
        button.Click.Add(onClick);
    }

    private static Label Notice(Node panel, float bottom)
    {
        var label = panel.AddLabel("", size: 17, style: TextStyle.Outlined, width: 1100);
        label.AnchorTo(null, bottom: bottom - label.Height / 2);
        return label;
    }
}
