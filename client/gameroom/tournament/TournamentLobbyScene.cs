using Engine;

namespace Game251;

/// <summary>Builds the tournament's page; the lobby asks for it by name.</summary>
public static class TournamentLobbyScene
{
    private const string TemplateName = "game251";
    private const int Depth = 20;

    private static readonly (string Name, string Levels, string Color)[] Classes =
    [
        ("新手賽", "等級 1 - 20", "#7dffb0"),
        ("進階賽", "等級 21 - 49", "#7ad0ff"),
        ("大師賽", "等級 50 以上", "#ffb86a"),
    ];

    public static void Register() => Template.Register(TemplateName, Build);

    public static Node Build()
    {
        var root = new Node("Game251");
        root.Add<Panel>(layer => layer.Depth = Depth);
        var page = root.AddNode("TournamentLobby");
        UITextureWithBlackBG.Create(page).SetMaskAlphaValue(120);
        page.AddSprite("rays", 0, 120, 1500, 1500).Color = Color.FromHex("#c98bff30");
        page.AddSprite("panel_title", 0, 248, 500, 88);
        page.AddLabel("巔峰錦標賽", 0, 255, 38, TextStyle.Title);
        var items = new List<TournamentItem>();
        for (var i = 0; i < Classes.Length; i++)
            items.Add(BuildItem(page, i));
        var rules = BuildRules(root);
        var lobby = page.Add<TournamentLobby>(l =>
        {
            (l.tournamentItems, l.informaitonPanel) = (items, rules);
            (l.historyPanel, l.winPanel) = (TournamentHistoryScene.Build(root), TournamentWinScene.Build(root));
        });
        rules.Need<Button>().Click.Add(lobby.OnClickCloseInfoButton);
        page.AddButton("btn_purple", "歷史戰績", -120, -304, 210, 62).Click.Add(lobby.OnClickHistoryButton);
        page.AddButton("btn_blue", "比賽規則", 120, -304, 210, 62).Click.Add(lobby.OnClickInformation);
        root.Add<Game251Main>(main => main.tournamentLobby = lobby);
        return root;
    }

    private static TournamentItem BuildItem(Node page, int index)
    {
        var (name, levels, color) = Classes[index];
        var card = page.AddNode(name, (index - 1) * 330, -10);
        var glow = card.AddSprite("glow", 0, -10, 420, 560);
        (glow.Color, glow.Material) = (Color.FromHex(color + "50"), new Material { Blend = Blend.Add });
        var logo = card.AddSprite("SpecialGame00", 0, -14, 262, 384, "gamelogo");
        var button = logo.Node.Add<Button>(b => b.DisabledColor = Color.FromHex("#70608a"));
        card.AddSprite("panel_toast", 0, 172, 250, 58);
        card.AddLabel(name, -104, 172, 28, TextStyle.Gold, align: Align.Left);
        card.AddLabel(levels, 106, 172, 16, TextStyle.Outlined, align: Align.Right).Color = Color.FromHex(color);
        card.AddSprite("bar_money", 8, -222, 256, 54);
        card.AddSprite("icon_trophy1", -110, -222, 58, 58);
        var prize = card.AddLabel("", 20, -222, 30, TextStyle.Gold, 190);
        var closed = card.AddNode("Closed", 0, 6);
        closed.Active = false;
        closed.AddSprite("panel_toast", 0, 0, 236, 96);
        closed.AddLabel("距離開賽", 0, 22, 20, TextStyle.Outlined);
        var time = closed.AddLabel("", 0, -12, 32, TextStyle.Amount);
        var clock = closed.Add<CountDownTimeShower>(c => c.m_lblTime = time);
        var item = card.Add<TournamentItem>(i =>
        {
            (i.prizeLabel, i.logoSprite, i.logoButton) = (prize, logo, button);
            (i.nextOpenTime, i.nextOpenTimeShower) = (closed, clock);
            i.levelLimit = (TournamentItem.LevelLimit)index;
        });
        button.Click.Add(item.OnClickGame);
        return item;
    }

    private static Node BuildRules(Node root)
    {
        const string rules =
            "在限定時間內遊玩指定遊戲，贏分越高名次越前面。\n每一次旋轉的贏分都會累積到你的比賽分數。\n"
            + "時間結束時依名次發送獎金，請在比賽結束前一分鐘進場。\n比賽中押注不享折扣，也不能使用額外旋轉。";
        var window = root.AddNote("比賽規則", Depth + 4, 820, 420);
        window.AddLabel(rules, 0, -14, 26, width: 700).SetSize(700, 300);
        return window;
    }
}
