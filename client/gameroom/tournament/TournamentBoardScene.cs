/*
 * Puts together the node tree of the board: the ranking at the side, the window of prizes and the
 * sign for the end of time. Create builds these parts first, hands them to a Game251GameControl,
 * and only then wires the buttons, since their handlers belong to that control. The content comes
 * later, through GameRankMgr and RankPrizePanel; here labels start empty and pictures are only a
 * first choice.
 */
using Engine;
using Public;

namespace Game251;

/// <summary>Builds the board that stands beside a tournament's game.</summary>
public static class TournamentBoardScene
{
    public const string Art = "game251";

    private const int Width = 204;
    private const int RowHeight = 62;
    private const int RowsInView = 5;
    /// <summary>
    /// 62 * 5 = 310, so exactly five rows fit the window.
    /// </summary>
    private const int Height = RowHeight * RowsInView;
    private const int PrizeRows = 10;
    private const int Depth = SlotPanelScene.Depth + 2;

    public static Game251GameControl Create(Node parent)
    {
        var board = new Node("Game251GameControl");
        board.Add<Panel>(layer => layer.Depth = Depth);
        var side = board.AddNode("Ranking", -528, 104);
        side.AddSprite("card_violet", 0, 0, Width + 20, Height + 74);
        side.AddLabel("錦標賽排名", -16, Height / 2 + 10, 22, TextStyle.Gold);
        var ranking = BuildRanking(side);
        var (prizes, info) = BuildPrizes(board);
        var timeUp = BuildTimeUp(board);
        var control = board.Add<Game251GameControl>(c =>
        {
            (c.gameRankMgr, c.rankPrizePanel) = (ranking, prizes);
            (c.infoPanel, c.timeUpAnimation) = (info, timeUp);
        });
        // Opens the prizes. It can be added only now that the control with its handler exists.
        var open = side.AddButton("square_blue", "", 82, Height / 2 + 10, 36, 36);
        open.Node.AddSprite("sign_info", 0, 1, 26, 26);
        open.Click.Add(control.OnClickInfoButton);
        // AddNote makes the window itself a button, and its red close button raises the same
        // click, so this one handler serves both. The overlay's Back below leads there too.
        info.Need<Button>().Click.Add(control.OnClickCloseButton);
        info.Add<Overlay>(overlay => overlay.Back = control.OnClickCloseButton);
        // Attached last, when all parts are built and wired.
        board.Parent = parent;
        return control;
    }

    private static GameRankMgr BuildRanking(Node side)
    {
        var window = side.AddNode("Window", 0, -16);
        window.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth, panel.Softness) = (Clipping.Soft, Depth + 1, new(0, 6));
            panel.BaseClip = Rect.Around(default, new(Width, Height));
        });
        window.Add<ScrollView>();
        // The first row's centre lies at (310 - 62) / 2 = 124; its upper edge, at 124 + 31 = 155,
        // then meets the top of the window.
        var rows = window.AddNode("Rows", 0, (Height - RowHeight) / 2);
        // Two rows more than fit in view, seven in all, for the list to move round while it
        // scrolls. In a short ranking GameRankMgr hides these two, as it fills up only five.
        for (var i = 0; i < RowsInView + 2; i++)
            BuildRow(rows);
        var wrap = rows.Add<WrapContent>(list => (list.ItemSize, list.Cull) = (RowHeight, false));
        return side.Add<GameRankMgr>(ranking => ranking.wrapContent = wrap);
    }

    private static void BuildRow(Node rows)
    {
        var row = rows.AddNode("Row");
        var content = row.Add<Sprite>(size => size.SetSize(Width, RowHeight));
        row.Add<DragScroll>();
        var back = row.AddSprite("ranking_bg", 0, 0, Width - 4, RowHeight - 6, Art);
        var face = row.AddSprite("avatar_21", -60, 0, 42, 42, "playerimage");
        row.Add<GameRankItem>(item =>
        {
            (item.content, item.background) = (content, back);
            item.playerPhoto = face.Node.Add<UITextureWithPlayerPhoto>(photo => photo.m_ttPhoto = face);
            item.rankLabel = row.AddLabel("", -88, 0, 15, TextStyle.Outlined, 24);
            item.nameLabel = row.AddLabel("", -34, 11, 17, TextStyle.Outlined, 128, Align.Left);
            item.scoreLabel = row.AddLabel("", -34, -12, 18, TextStyle.Gold, 128, Align.Left);
            item.frame = row.AddSprite("ranking_own", 0, 0, Width - 2, RowHeight - 4, Art).Node;
            // A press on the photo opens the player's info. ShowEmpty switches the photo off, so
            // an empty place offers nothing to press.
            Touch.On(face.Node).Click.Add(_ => item.OnClickPhoto());
        });
    }

    /// <summary>
    /// Lays the ten prizes out in two columns, read from left to right. The window is returned
    /// beside its panel because Create wires the closing to it.
    /// </summary>
    private static (RankPrizePanel, Node) BuildPrizes(Node board)
    {
        var info = board.AddNote("名次獎金", Depth + 8, 620, 500);
        var items = new PrizeItem[PrizeRows];
        for (var i = 0; i < PrizeRows; i++)
        {
            // Even i goes left, odd i right, and i / 2 drops the remainder, so each pair shares a
            // line: i = 4 and i = 5 both stand at y = 146 - 2 * 74 = -2.
            var row = info.AddNode("Prize", i % 2 == 0 ? -140 : 140, 146 - i / 2 * 74);
            items[i] = row.Add<PrizeItem>(item =>
            {
                item.background = row.AddSprite("No_bg", 0, 0, 264, 62, Art);
                row.AddSprite("icon_coin", -36, 0, 34, 34);
                item.rankLabel = row.AddLabel("", -98, 0, 28, TextStyle.Amount);
                item.prizeLabel = row.AddLabel("", 52, 0, 24, TextStyle.Amount, 130);
            });
            // The trophy stands where the number would be, since ShowPrize leaves the rank label
            // empty for ranks 1 to 3.
            if (i < 3)
                row.AddSprite($"icon_trophy{i + 1}", -98, 0, 44, 44);
        }
        return (info.Add<RankPrizePanel>(panel => panel.awardItems = items), info);
    }

    private static WidgetTween BuildTimeUp(Node board)
    {
        var sign = board.AddNode("TimeUp");
        sign.Active = false;
        sign.Add<Panel>(layer => layer.Depth = Depth + 9);
        UITextureWithBlackBG.Create(sign).SetMaskAlphaValue(150);
        sign.AddRays(0, 20, 900);
        sign.AddSprite("icon_clock", 0, 90, 150, 150);
        sign.AddLabel("時間到！", 0, -40, 96, TextStyle.Title);
        // Built disabled on a hidden node and handed to the control as its timeUpAnimation, so
        // nothing plays while the board is built.
        return sign.Add<TweenScale>(tween =>
        {
            (tween.From, tween.To, tween.Duration) = (new(0.4f, 0.4f, 1), new(1, 1, 1), 0.4f);
            (tween.Curve, tween.Enabled) = (Curve.Of(Ease.OutBack), false);
        });
    }
}
