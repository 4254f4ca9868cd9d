/*
 * Builds the nodes of the daily bonus and fills the properties that its components leave to the
 * scene. Build makes the page, hangs the wheel on a stage in the sky and the two boards on the
 * page itself, and adds the paid wheel to the same root. Pages and boards start hidden and tweens
 * start disabled, until the components show and play them. Siblings added later lie above earlier
 * ones, so the order of the calls matters.
 */
using System.Numerics;
using Engine;
using Utility;

namespace Lobby.DailyBonus;

/// <summary>Builds the daily bonus: the wheel in the morning sky, and the ladder and the bar that slide in beside it.</summary>
internal static class DailyScene
{
    public const string Art = "dailybonus";

    /// <summary>Above the lobby's windows and the banners, below flying coins.</summary>
    public const int Depth = 142;

    /// <summary>Which prize of the list stands on each cell: the four smallest come twice.</summary>
    private static readonly int[] PrizeOfCell = [7, 0, 3, 1, 5, 2, 6, 0, 3, 1, 4, 2];

    public static Node Build()
    {
        var root = new Node("DailyBonus");
        // Must sit on the root itself, as the parser looks for it there once the view has arrived.
        var view = root.Add<DailyBonusMgr>();
        var page = AddPage(root, "Daily", Depth);
        var daily = view.m_DailyRouletteMgr = page.Add<DailyRouletteMgr>();
        // Fades the whole page, boards included. Its end is what reports the daily bonus as
        // finished.
        daily.m_taFinishedAni = FadeOut(page, 0.4f);
        var sky = AddSky(page, "daily_sky");
        // fades with the sky, which clears the way to the wallet
        var stage = sky.Node.AddNode("Stage");
        daily.m_RotaryWheel = BuildWheel(stage.AddNode("Wheel", 0, -38));
        stage.AddSprite("daily_title", 0, 298, atlas: Art);
        stage.AddSprite("cloud", -476, -262, atlas: Art);
        Rabbit.Create(stage, -476, -250, 350, pointing: true);
        // stays, under the boards that slide in
        sky.Node.AddSprite("cloud", 462, -242, atlas: Art).Flip = Flip.Horizontal;
        sky.Node.AddReward("prize_chest", 462, -124, 230);
        // Moves only the stage with the wheel, the title and the rabbit. The cloud and the chest
        // on the right hang on the sky and stay where they are.
        daily.makeRoom = stage.Add<TweenPosition>(move =>
            (move.To, move.Duration, move.Curve, move.Enabled) = (
                new(-322, 0, 0),
                0.45f,
                Curve.Of(Ease.InOutCubic),
                false
            )
        );
        // The boards hang on the page and not on the sky, so they remain visible when the bar
        // fades the sky for the coins.
        daily.m_ConsecutiveLoginPanel = BuildLadder(page);
        daily.m_BonusBar = BuildBar(page, sky);
        daily.skipBtn = page.AddEdge("Skip", right: 0, bottom: 0)
            .AddTextButton("dark", "略過", -88, 38, daily.OnClickSkip, 140, 60)
            .Node;
        view.m_PayRouletteMgr = PaidWheelScene.Build(root);
        return root;
    }

    /// <summary>A hidden page that takes every click.</summary>
    public static Node AddPage(Node root, string name, int depth)
    {
        var page = root.AddNode(name);
        // DailyBonusMgr switches the page on just before it uses it.
        page.Active = false;
        page.Add<Panel>(panel => panel.Depth = depth);
        UITextureWithBlackBG.Create(page);
        return page;
    }

    public static Sprite AddSky(Node page, string sprite)
    {
        var scenery = page.AddScenery(sprite, Art);
        scenery.Node.AddGlints(0, 0, 1600, 800, 6);
        return scenery;
    }

    public static TweenAlpha FadeOut(Node node, float seconds) =>
        node.Add<TweenAlpha>(fade => (fade.From, fade.To, fade.Duration, fade.Enabled) = (1, 0, seconds, false));

    public static TweenAlpha FadeIn(Sprite sprite)
    {
        // Set by hand, because the disabled tween doesn't hide the sprite before it is played.
        sprite.Alpha = 0;
        return sprite.Node.Add<TweenAlpha>(fade =>
            (fade.From, fade.To, fade.Duration, fade.Enabled) = (0, 1, 0.25f, false)
        );
    }

    /// <summary>
    /// Brings the node to its first size at once and leaves the growing to whoever plays the tween.
    /// The curve shoots a little past the final size before it settles.
    /// </summary>
    public static TweenScale Zoom(Node node, float from, float to)
    {
        node.LocalScale = new(from, from, 1);
        return node.Add<TweenScale>(zoom =>
        {
            (zoom.From, zoom.To) = (node.LocalScale, new(to, to, 1));
            (zoom.Duration, zoom.Curve, zoom.Enabled) = (0.4f, Curve.Of(Ease.OutBack), false);
        });
    }

    private static RotaryWheel BuildWheel(Node place)
    {
        // The same text feeds the lookup in RotaryWheel.initMember, so the amounts on the cells
        // and the prize that is searched for agree.
        var prizes = DailyPrize.Amounts(ZibUtility.GetSystemMsg(DailyPrize.WheelText));
        var parts = WheelScene.Build(
            place,
            "daily",
            [.. PrizeOfCell.Select(prize => prizes.ElementAtOrDefault(prize))]
        );
        return place.Add<RotaryWheel>(wheel =>
        {
            (wheel.m_tfRotary, wheel.pointer, wheel.m_WheelLightMgr, wheel.m_tweenAlphaShine) = parts;
            (wheel.m_curveRotary, wheel.m_iRotaryCount, wheel.m_fRotaryDuration) = (Spin, 4, 4.5f);
            (wheel.m_fShineDelay, wheel.m_fShineRate, wheel.m_iShineCount) = (0.1f, 0.16f, 3);
            // Collects the angles of each prize, one cell being 30 degrees: prize 0 stands on
            // cells 1 and 7 and gets -30 and -210, prize 7 only on cell 0 and gets 0. The sorting
            // makes a prize's number its index here, which holds only while PrizeOfCell leaves no
            // number out.
            wheel.m_wheelRewardSetting =
            [
                .. PrizeOfCell
                    .Index()
                    .GroupBy(cell => cell.Item, cell => cell.Index * -RotaryWheel.CellDegrees)
                    .OrderBy(angles => angles.Key)
                    .Select(angles => angles.ToArray()),
            ];
        });
    }

    /// <summary>Gathers speed quickly and runs out slowly.</summary>
    public static Curve Spin { get; } = new(new(0, 0), new(0.1f, 1 / 7f, Ease.InQuad), new(1, 1, Ease.OutCubic));

    private static ConsecutiveLoginPanel BuildLadder(Node page)
    {
        var (node, move) = AddBoard(page, "Ladder", 126, 316, Tone.Blue);
        node.AddSprite("panel_title", 0, 154, 400, 84);
        node.AddLabel("連續登入", -54, 160, 32, TextStyle.Title);
        node.AddLabel("天", 104, 160, 32, TextStyle.Title);
        // Today's block becomes the last child of its parent when it zooms. A node of their own
        // keeps that among the days, and the frame light, added to the board later, stays above
        // them.
        var blocks = node.AddNode("Days");
        return node.Add<ConsecutiveLoginPanel>(ladder =>
        {
            (ladder.m_MovePanel, ladder.m_fShineDelay) = (move, 0.15f);
            // The name is only a start; initMember puts in the sprite for the player's own count.
            ladder.dayCount = node.AddSprite("word_1", 48, 162, atlas: Art);
            // Stays in the order of the days, since initMember finds today by its index.
            ladder.m_arrDayBlock = [.. Enumerable.Range(0, DailyPrize.Steps).Select(day => BuildDay(blocks, day))];
            ladder.m_tweenAlphaShine = FadeIn(node.AddSprite("dg_light", atlas: Art));
        });
    }

    private static ConsecutiveLoginPanel.DayBlock BuildDay(Node blocks, int day)
    {
        const int firstRow = 4;
        // Four blocks in the upper row and three below, both centred: days 0 to 3 stand at -198,
        // -66, 66 and 198, days 4 to 6 at -132, 0 and 132.
        var block =
            day < firstRow
                ? blocks.AddNode("Day", (day - 1.5f) * 132, 56)
                : blocks.AddNode("Day", (day - 5) * 132, -62);
        var plate = block.AddSprite("dg_day", atlas: Art);
        // The first arm that fits wins, so days 0 to 2 show coins, 3 to 5 a bag, and the last one
        // the chest.
        var coins = block.AddSprite(
            day switch
            {
                < 3 => "prize_coins",
                < 6 => "prize_bag",
                _ => "prize_chest",
            },
            0,
            4,
            68,
            68
        );
        // Shares its place with the coins; DayBlock.Show switches one of the two on and the other
        // off.
        var check = block.AddSprite("dg_check", 0, 4, atlas: Art);
        block.AddLabel($"第 {day + 1} 天", 0, 41, 16, TextStyle.Outlined);
        // The zoom sits on the whole block, so the plate, the picture and the labels grow
        // together.
        return new(Zoom(block, 1, 1.14f), plate, coins, check, block.AddLabel("", 0, -35, 22, TextStyle.Amount, 110));
    }

    private static BonusBar BuildBar(Node page, Sprite sky)
    {
        var (node, move) = AddBoard(page, "Bar", -190, 312, Tone.Violet);
        var bar = node.Add<BonusBar>();
        (bar.m_MovePanel, bar.m_tweenAlphaMask) = (move, FadeOut(sky.Node, 0.3f));
        AddTerm(node, -180, "icon_wheel", "幸運輪盤");
        AddTerm(node, 0, "icon_friends", "好友獎勵");
        // Has no name yet, because InitMember writes the text with the number of days.
        bar.m_lbDay = AddTerm(node, 180, "icon_calendar", "");
        node.AddSprite("field", 0, -4, 500, 70).Node.AddSprite("prize_coins", -226, 4, 88, 88);
        // In the order of BonusBar.Values: wheel, friends, days in a row, and the large sum in the
        // field below.
        bar.amounts =
        [
            AddAmount(node, -180, 58, 28),
            AddAmount(node, 0, 58, 28),
            AddAmount(node, 180, 58, 28),
            AddAmount(node, 10, -4, 52),
        ];
        // Starts in the middle, where it would lie under the advert button. ShowButtons moves it
        // to -146 when both are shown: it then ends at -36, and the other begins at 116 - 140 =
        // -24.
        bar.m_btnCollect = node.AddButton("btn_green", "領取", 0, -82, 220, 76);
        bar.m_btnCollect.Click.Add(bar.onClickBtnCollect);
        bar.m_btnCollectWithAD = node.AddButton("btn_orange", "看影片領雙倍", 116, -82, 280, 76);
        bar.m_btnCollectWithAD.Click.Add(bar.onClickBtnCollectWithAD);
        bar.m_spShareBox = node.AddSprite("btn_share2_1", -40, -138, atlas: Art);
        bar.m_spShareBox.Node.AddLabel("分享", 22, 0, 20, TextStyle.Outlined, 0, Align.Left);
        Touch.On(bar.m_spShareBox.Node).Click.Add(_ => bar.onClickShareStatus());
        return bar;
    }

    /// <summary>
    /// Sets the icon and the name around x: at 180 the icon stands at 118 and the text begins at
    /// 140. The label is returned for a caller that fills it later.
    /// </summary>
    private static Label AddTerm(Node bar, float x, string icon, string name)
    {
        bar.AddSprite(icon, x - 62, 98, 38, 38);
        return bar.AddLabel(name, x - 40, 98, 20, TextStyle.Outlined, 120, Align.Left);
    }

    private static BonusBar.Amount AddAmount(Node bar, float x, float y, int size)
    {
        // Grows with the font: 196 for the three terms of size 28, 364 for the sum of size 52.
        // Added before the label, so it shines behind the number.
        var flash = bar.AddLight("flare", x, y, size * 7, "#ffe9a8").Node;
        // Stays off until the bar counts or skips. Switching it on is what plays the clip, so no
        // other call is needed.
        flash.Active = false;
        flash.Add<ClipPlayer>(player =>
            player
                .Add(new Clip().Scale((0, 0.3f), (0.6f, 1.5f, Ease.OutCubic)).Alpha((0.2f, 1), (0.6f, 0)))
                .PlayWhenEnabled = true
        );
        return new(bar.AddLabel("0", x, y, size, TextStyle.Amount, size * 6), flash);
    }

    private static (Node Board, MovePanel Move) AddBoard(Node page, string name, float y, int height, Tone tone)
    {
        var board = page.AddNode(name);
        board.Active = false;
        board.AddFrame(620, height, tone);
        // Start and end share their height, so the board slides in sideways from the right. It
        // comes to rest at 310, on the side that the stage leaves free when it moves to -322.
        var move = board.Add<MovePanel>(slide =>
        {
            (slide.m_v3StartPos, slide.m_v3EndPos) = (new Vector3(1200, y, 0), new Vector3(310, y, 0));
            (slide.m_fDuration, slide.m_AnimationCurve) = (0.5f, Curve.Of(Ease.OutCubic));
        });
        return (board, move);
    }
}
