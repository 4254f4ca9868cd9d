/*
 * Builds five windows on one stage and a column of buttons that open them, with a small drop-down
 * menu below. Each window comes from its own method, most of them on the panel AddWindow makes,
 * and is driven by a component added to it. Build lists their root nodes, and its local Open hides
 * them all before it runs the chosen opener. Messages from the windows and the menu go through one
 * shared FloatingMessage, which is therefore made first.
 */
using Engine;
using Public;

namespace Desktop;

/// <summary>The small windows of the screens, one at a time, beside the buttons that open them.</summary>
internal static class WindowsPage
{
    /// <summary>
    /// Tabs part the entries and a comma parts name from score, but the scores hold commas too.
    /// Build turns ",000" into "000", so 980,000 becomes 980000 and one comma is left per entry. A
    /// score such as 642,500 would keep its second comma.
    /// </summary>
    private const string Ranking = "幸運熊貓,980,000\t月下狐仙,750,000\t龍門小虎,642,000\t糖果女王,388,000";

    /// <summary>
    /// A colour's place here becomes its swatch's node name, and the grid is four wide, so twelve
    /// colours fill three rows.
    /// </summary>
    private static readonly string[] Swatches =
    [
        "#ff5a5a",
        "#ff9a3c",
        "#ffd54a",
        "#7be06a",
        "#4ad0c8",
        "#5aa8ff",
        "#8a6aff",
        "#d07aff",
        "#ff7ab8",
        "#ffffff",
        "#b0b0c8",
        "#8a5a3c",
    ];

    public static void Build(Node page)
    {
        Assets.LoadTexts();
        var notices = page.AddNode("Notices")
            .Add<FloatingMessage>(n => (n.StartPosY, n.LineHeight, n.SystemStyle) = (76, 44, TextStyle.Gold));
        var stage = page.AddNode("Stage", 120, 0);
        var board = BuildBoard(stage);
        var offer = BuildOffer(stage, notices);
        var colors = BuildColors(stage, notices);
        var album = BuildAlbum(stage);
        var survey = BuildSurvey(stage, notices);
        // These are the nodes Open switches off. A new window has to be listed here as well as in
        // openers, or it would stay up behind the others.
        Node[] windows = [board.Node, offer.Node, colors.Node, album.Node, survey.Node];
        (string Sprite, string Caption, Action Open)[] openers =
        [
            ("btn_gold", "排行榜", () => board.ShowLeaderboard("本週英雄榜", Ranking.Replace(",000", "000"), "120500")),
            ("btn_green", "看廣告", () => offer.openAdBox("看一段影片，金幣加倍！", offer.closeAdBox, null)),
            ("btn_purple", "選顏色", () => colors.Node.Active = true),
            ("btn_blue", "看相簿", () => Show(album)),
            ("btn_orange", "問卷", () => survey.Node.Active = true),
        ];
        for (var i = 0; i < openers.Length; i++)
        {
            // Taken inside the loop, so each button captures its own action.
            var (sprite, caption, open) = openers[i];
            page.AddButton(sprite, caption, -376, 178 - i * 74, 196, 64).Click.Add(() => Open(open));
        }
        BuildMenu(page.AddNode("Menu", -376, -192), notices);
        // Shows the ranking at the start, as the page would otherwise have an empty stage.
        Open(openers[0].Open);

        // Hides first and opens second; the other way round, the window just opened would be
        // hidden again.
        void Open(Action open)
        {
            foreach (var window in windows)
                window.Active = false;
            open();
        }
    }

    private static Node AddWindow(Node stage, string title)
    {
        var window = stage.AddSprite("panel_gold", 0, -6, 640, 440).Node;
        window.AddLabel(title, 0, 160, 36, TextStyle.Gold, 460);
        // Windows are filled while inactive and wait for their opener.
        window.Active = false;
        return window;
    }

    private static Leaderboard BuildBoard(Node stage)
    {
        // a ranking counts from the upper left corner of the screen
        var corner = stage.AddNode("Board", -640, 185);
        var window = AddWindow(corner.AddNode("Window", 640, -185), "");
        // The board is shown and hidden by the corner node, which is the one in Build's list, so
        // the panel inside it stays on.
        window.Active = true;
        var close = window.AddButton("btn_red", "關閉", 0, -172, 170, 56).Node;
        // Children[0] is the title only because AddWindow adds that label before anything else. It
        // starts empty, and ShowLeaderboard is given the title.
        return corner.Add<Leaderboard>(board =>
        {
            (board.TitleLabel, board.CloseObject) = (window.Children[0].Need<Label>(), close);
            (board.LeaderboardGrid, board.LeaderboardTemplate) = (corner.AddNode("Rows", 640, -85), new(BuildRow));
        });
    }

    /// <summary>
    /// Leaderboard gets only this method and no references to the labels, so keep their node names
    /// and order when changing the layout.
    /// </summary>
    private static Node BuildRow()
    {
        var row = new Node("Row");
        row.AddSprite("row", 0, 0, 560, 42);
        row.AddLabel("", -230, 0, 22, TextStyle.Outlined, 80).Node.Name = "Places";
        row.AddLabel("", -60, 0, 22, TextStyle.Outlined, 220).Node.Name = "Players";
        row.AddLabel("", 170, 0, 22, TextStyle.Outlined, 180).Node.Name = "Achievement";
        return row;
    }

    private static AdBox BuildOffer(Node stage, FloatingMessage notices)
    {
        var window = AddWindow(stage, "免費獎勵");
        window.AddSprite("icon_coins", 0, 50, 170, 150);
        var show = window.AddButton("btn_green", "觀看", -130, -140, 220, 76);
        // Only announces the reward. Closing after the ad comes from the closeAdBox callback that
        // Build passes to openAdBox.
        show.Click.Add(() => notices.DrawMessage("金幣 +10,000"));
        return window.Add<AdBox>(box =>
        {
            (box.m_btnShowAd, box.m_btnClose) = (show, window.AddButton("btn_dark", "下次", 130, -140, 220, 76));
            box.m_lbMsg = window.AddLabel("", 0, -60, 28, TextStyle.Outlined, 560);
        });
    }

    private static ChatColor BuildColors(Node stage, FloatingMessage notices)
    {
        var window = AddWindow(stage, "聊天顏色");
        var plate = window.AddNode("Plate");
        for (var i = 0; i < Swatches.Length; i++)
        {
            // Columns lie at -180, -60, 60 and 180, and whole-number division gives rows at 80,
            // -20 and -120: i = 5 lands at (-60, -20).
            var swatch = plate.AddSprite("mask_round", (i % 4 - 1.5f) * 120, 80 - i / 4 * 100, 84, 84);
            (swatch.Node.Name, swatch.Color) = ($"{i}", Color.FromHex(Swatches[i]));
            swatch.Node.Add<Button>();
        }
        // Added last, when the plate already holds its named swatches with their buttons.
        var picker = window.Add<ChatColor>(colors => colors.m_AllColorParentTrans = plate);
        // The colour code goes before the words and [-] ends it, so the message appears in the
        // chosen colour.
        picker.ChoiceColor += (_, key) => notices.DrawMessage($"{picker.GetColorCode(key)}以後就用這個顏色說話[-]");
        return picker;
    }

    private static UIImageBox BuildAlbum(Node stage)
    {
        // Loaded here because Show later looks up the playerimage atlas and counts on finding it.
        Assets.Load("playerimage");
        var window = AddWindow(stage, "我的相簿");
        return window.Add<UIImageBox>(box =>
        {
            box.image = window.AddNode("Picture", 0, 24).Add<Picture>(picture => picture.SetSize(220, 220));
            box.btnSave = window.AddButton("btn_green", "儲存", -190, -148, 170, 64);
            box.btnShare = window.AddButton("btn_blue", "分享", 0, -148, 170, 64);
            box.btnCancel = window.AddButton("btn_red", "取消", 190, -148, 170, 64);
        });
    }

    private static void Show(UIImageBox album)
    {
        // Two digits are padded, as in avatar_07. The picture takes the atlas texture with this
        // face's UVs, so one face shows and not the whole sheet.
        var face = Atlas.Find("playerimage")!.Get($"avatar_{Maths.RandomInt(0, 40):00}")!;
        (album.image.Texture, album.image.UvRect) = (face.Texture, face.Uv);
        album.Node.Active = true;
        // Started afresh on each opening, after the window is active.
        album.setCountDown(9);
    }

    private static ToggleWithInputField BuildSurvey(Node stage, FloatingMessage notices)
    {
        var window = AddWindow(stage, "您最喜歡什麼？");
        AddChoice(window, "金幣噴滿整個畫面", 80);
        AddChoice(window, "和朋友一起轉", 20);
        // Only this choice is kept, since it alone belongs to the input field placed beside it at
        // the same height.
        var own = AddChoice(window, "其他：", -40);
        var answer = window.Add<ToggleWithInputField>(field =>
            (field.toggle, field.inputField) = (own, window.AddInput("請寫下來", 80, -40, 360, 54))
        );
        window
            .AddButton("btn_orange", "送出", 0, -140, 220, 72)
            .Click.Add(() =>
            {
                // Quotes the text only if HasAnswer is true; otherwise it gives plain thanks.
                notices.DrawMessage(answer.HasAnswer ? $"謝謝！「{answer.Answer}」" : "謝謝您的意見！");
                window.Active = false;
            });
        return answer;
    }

    /// <summary>
    /// The lit mark is a child of the unlit one, so both move together. The choices share group 7,
    /// which sets them against one another.
    /// </summary>
    private static Toggle AddChoice(Node window, string text, float y)
    {
        var off = window.AddSprite("radio_off", -230, y);
        var on = off.Node.AddSprite("radio_on");
        off.Node.AddLabel(text, 34, 0, 26, TextStyle.Outlined, 0, Align.Left);
        return off.Node.Add<Toggle>(toggle => (toggle.ActiveMark, toggle.Group) = (on, 7));
    }

    private static void BuildMenu(Node parent, FloatingMessage notices)
    {
        string[] entries = ["聯絡我們", "設定", "關於"];
        // it opens upwards here, over the other buttons
        parent.Add<Panel>(panel => panel.Depth = 1);
        // ToArray runs the Select once. Left lazy, each pass over it would add the buttons again.
        var nodes = entries.Select(caption => parent.AddButton("btn_dark", caption, 0, 74, 196, 64).Node).ToArray();
        // All the entries start at 74 and end at 74, 148 and 222. The speeds grow with the
        // distance, 74 at 500 and 148 at 1000, so the two that move arrive together; keep that
        // ratio when adding an entry.
        var menu = parent.Add<JSDownList>(list =>
        {
            (list.m_goBtnList, list.m_fSpeed) = (nodes, [0, 500, 1000]);
            (list.m_fStartY, list.m_fEndY) = ([74, 74, 74], [74, 148, 222]);
        });
        menu.setOpenContactUsCallBack(() => notices.DrawMessage("有問題？我們在這裡。"));
        menu.setOpenSettingCallBack(() => notices.DrawMessage("設定已打開"));
        menu.setOpenAboutCallBack(() => notices.DrawMessage("祝您手氣旺！"));
        parent.AddButton("btn_dark", "選單", 0, 0, 196, 64).Click.Add(menu.showDownList);
    }
}
