/*
 * Builds the whole page of the tournament: three cards, the rules, the history and the win panel,
 * all under one root. Build makes the parts first, then the TournamentLobby that takes them, then
 * the buttons that call it, and at last the Game251Main that is given the lobby. Nothing is loaded
 * from the server here; Game251Main.Init connects the page to the network and shows it.
 */
using Engine;

namespace Game251;

/// <summary>Builds the tournament's page; the lobby asks for it by name.</summary>
public static class TournamentLobbyScene
{
    private const string TemplateName = "game251";
    private const string Art = TournamentBoardScene.Art;
    private const int Depth = 20;

    /// <summary>
    /// The place in this array decides a card's position, its podium picture, its LevelLimit and
    /// its message, so the order must stay that of the enum, from the lowest class to the highest.
    /// </summary>
    private static readonly (string Name, string Levels)[] Classes =
    [
        ("新手賽", "等級 1 - 20"),
        ("進階賽", "等級 21 - 49"),
        ("大師賽", "等級 50 以上"),
    ];

    /// <summary>
    /// Must run before the template is asked for by its name.
    /// </summary>
    public static void Register() => Template.Register(TemplateName, Build);

    public static Node Build()
    {
        var root = new Node("Game251");
        root.Add<Panel>(layer => layer.Depth = Depth);
        var page = root.AddNode("TournamentLobby");
        page.AddScenery("scenery", Art).Node.Add<HitArea>();
        page.AddSprite("title", 0, 240, atlas: Art).Node.AddGlintsRound();
        var items = new List<TournamentItem>();
        for (var i = 0; i < Classes.Length; i++)
            items.Add(BuildItem(page, i));
        // The rules window is built before the lobby, which keeps it as informaitonPanel to show
        // and hide it.
        var rules = BuildRules(root);
        var lobby = page.Add<TournamentLobby>(l =>
        {
            (l.tournamentItems, l.informaitonPanel) = (items, rules);
            (l.historyPanel, l.winPanel) = (TournamentHistoryScene.Build(root), TournamentWinScene.Build(root));
            (l.lowLevelMsg, l.middleLevelMsg, l.highLevelMsg) = (Recommend(0), Recommend(1), Recommend(2));
        });
        // AddNote made the window a button, so a press anywhere on it closes the rules; Back on
        // the next line does the same.
        rules.Need<Button>().Click.Add(lobby.OnClickCloseInfoButton);
        rules.Add<Overlay>(overlay => overlay.Back = lobby.OnClickCloseInfoButton);
        lobby.historyPanel.Node.Add<Overlay>(overlay => overlay.Back = lobby.historyPanel.OnClickClose);
        // Back on the win panel counts as a press of its OK button.
        lobby.winPanel.Node.Add<Overlay>(overlay => overlay.Back = lobby.winPanel.OnClickBtnOk);
        page.AddTextButton("purple", "歷史戰績", -500, 240, lobby.OnClickHistoryButton, 190, 64);
        page.AddTextButton("blue", "比賽規則", 500, 240, lobby.OnClickInformation, 190, 64);
        // Added once the lobby is complete, since Game251Main.Init uses it without a check for
        // null.
        root.Add<Game251Main>(main => main.tournamentLobby = lobby);
        return root;
    }

    private static string Recommend(int index) => $"您的等級適合參加「{Classes[index].Name}」！";

    /// <summary>
    /// Index 0, 1 and 2 put the cards at x = -330, 0 and 330, and at y = -20, -4 and 12.
    /// </summary>
    private static TournamentItem BuildItem(Node page, int index)
    {
        var (name, levels) = Classes[index];
        // each class stands a step higher
        var card = page.AddNode(name, (index - 1) * 330, index * 16 - 20);
        // it reaches down beyond the tallest window
        card.AddSprite($"podium_{index}", 0, -336, atlas: Art);
        // The picture is a start only; TournamentItem.SetGame registers the real logo on this
        // sprite.
        var logo = card.AddSprite("SpecialGame00", 0, 26, 220, 322, "gamelogo");
        // The logo is a button too, and turns to the darker colour when TournamentItem makes it
        // not interactable while the tournament is closed.
        var button = logo.Node.Add<Button>(b =>
            (b.NormalColor, b.DisabledColor) = (Color.White, Color.FromHex("#8478a0"))
        );
        card.AddLabel(name, -116, -180, 30, TextStyle.Gold, align: Align.Left);
        card.AddLabel(levels, 116, -182, 18, TextStyle.Outlined, align: Align.Right);
        card.AddSprite("bar_money", 8, -228, 236, 52);
        card.AddSprite("prize_trophy", -104, -226, 66, 66);
        card.AddLabel("總獎金", -46, -228, 17, TextStyle.Outlined);
        var prize = card.AddLabel("", 46, -228, 26, TextStyle.Amount, 126);
        var join = card.AddTextButton("green", "參加", 0, -290, width: 200, height: 60);
        var closed = card.AddNode("Closed", 0, 32);
        // Hidden until SetNotOpenWithNextOpenTime shows it and starts the countdown, which writes
        // into the label below.
        closed.Active = false;
        closed.AddSprite("panel_toast", 0, 0, 236, 96);
        closed.AddLabel("距離開賽", 0, 22, 20, TextStyle.Outlined);
        var time = closed.AddLabel("", 0, -12, 32, TextStyle.Amount);
        var clock = closed.Add<CountDownTimeShower>(c => c.m_lblTime = time);
        var item = card.Add<TournamentItem>(i =>
        {
            (i.prizeLabel, i.logoSprite, i.logoButton, i.joinButton) = (prize, logo, button, join);
            (i.nextOpenTime, i.nextOpenTimeShower) = (closed, clock);
            // Works because the enum counts from 0 in the same order as Classes.
            i.levelLimit = (TournamentItem.LevelLimit)index;
        });
        // Both buttons lead to the same handler, so logo and join button pass the same checks.
        button.Click.Add(item.OnClickGame);
        join.Click.Add(item.OnClickGame);
        return item;
    }

    private static Node BuildRules(Node root)
    {
        (string Picture, string Text)[] rules =
        [
            ("icon_trophy1", "在限定時間內遊玩指定遊戲，贏分越高名次越前面。"),
            ("icon_star", "每一次旋轉的贏分都會累積到您的比賽分數。"),
            ("icon_clock", "時間結束時依名次發送獎金，最後一分鐘不再開放進場。"),
            ("icon_coins", "比賽中不享押注優惠，也不能使用免費旋轉。"),
        ];
        // AddNote leaves the window inactive; TournamentLobby.OnClickInformation shows it.
        var window = root.AddNote("比賽規則", Depth + 4, 1000, 500);
        foreach (var (i, (picture, text)) in rules.Index())
        {
            // Rows lie 92 apart: the four stand at y = 120, 28, -64 and -156. A fifth would fall
            // at -248, about the lower edge of the window, which is 500 high.
            var row = window.AddRow(690, 82, x: 110, y: 120 - i * 92).Node;
            row.AddSprite(picture, -304, 0, 58, 58);
            row.AddLabel(text, -262, 0, 24, width: 590, align: Align.Left);
        }
        Rabbit.Create(window, -354, -204, 350, pointing: true);
        return window;
    }
}
