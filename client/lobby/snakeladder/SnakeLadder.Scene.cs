/*
 * Builds the board game's screen and refills it for each stage. BuildParts creates the scenery,
 * board, side columns and popups and keeps them in fields. ShowStage then sets pictures, texts and
 * the board from m_initPacketData, cell and board, which must already hold the new stage. It
 * leaves the die hidden and rolling and dragging off, so the turn's own code has to enable them
 * again.
 */
using System.Numerics;
using Engine;

namespace Lobby.SnakesLadder;

/// <summary>The board's window in its world, with the stage's reward on the left and the die on the right.</summary>
public sealed partial class SnakeLadder
{
    /// <summary>
    /// Shrinks the board's 1270 by 880 window to about 864 by 598, which fits the 870 by 604 dark
    /// ground and the 912 by 646 frame. Change these sizes together.
    /// </summary>
    private const float BoardScale = 0.68f;
    /// <summary>
    /// Distance of both side columns from the middle; the left one uses it negated.
    /// </summary>
    private const float Side = 548;

    /// <summary>
    /// Shared by the dish and the die, so that the die lies in its dish.
    /// </summary>
    private static readonly Vector3 DiePlace = new(Side, 34, 0);

    private Sprite scenery = null!;
    private Sprite frame = null!;
    /// <summary>
    /// In order of level: index 0 holds the figure of level 1.
    /// </summary>
    private Node[] heroes = [];
    private Label stageName = null!;
    private Amount m_totalCoin = null!;
    private Sprite m_ttBlackMask = null!;
    private BoardView m_boardView = null!;
    private Die die = null!;
    private Node m_btnRoll = null!;
    private Label m_lbDiceAmount = null!;
    private Button m_btnClose = null!;
    private Button m_btnInfo = null!;
    private TimerTick timeLeft = null!;
    private RewardHint m_rewardHint = null!;
    private LevelClearHint m_levelClearHint = null!;
    private Popup m_noDiceHint = null!;
    private Popup m_goInfoPage = null!;

    protected override void BuildParts(string art)
    {
        scenery = View.AddScenery("scenery_1", Art);
        View.AddGlints(0, 0, 1500, 700, rate: 5);
        m_ttBlackMask = View.AddSprite("white", 0, -28, 870, 604);
        m_ttBlackMask.Color = Color.Black.WithAlpha(0.5f);
        var window = View.AddNode("Window", 0, -80);
        window.LocalScale = new(BoardScale, BoardScale, 1);
        m_boardView = new(window, Sounds);

        var front = View.AddNode("Front");
        // One above the board's panel, so the frame covers the board's edges, and one below the
        // reward cards.
        front.Add<Panel>(panel => panel.Depth = Depth + 2);
        frame = front.AddSprite("frame_1", 0, -28, 912, 646, Art);
        front.AddPurse();
        BuildLeft(front);
        BuildRight(front);
        (m_btnClose, m_btnInfo) = front.AddCornerButtons(btnCloseOnClick, btnInfoOnClickOpen);
        BuildWindows();
    }

    private void BuildLeft(Node front)
    {
        front.AddSprite("title", -Side + 6, 278, atlas: Art);
        var board = front.AddCard(-Side, 92, 176, 250, Tone.Green).Node;
        stageName = board.AddLabel("", 0, 90, 27, TextStyle.Gold, 150);
        board.AddReward("prize_chest", 0, 14, 104);
        board.AddLabel("過關獎金", 0, -56, 20, TextStyle.Outlined);
        m_totalCoin = new(board, 0, -88, 24, 150);
        // The three figures stand on the same spot, and ShowStage leaves only the one for the
        // current level active.
        heroes = [.. Enumerable.Range(1, 3).Select(level => front.AddFigure($"hero_{level}", -Side, -166, Art).Node)];
        // The negative depth puts the plinth behind the figures although it is added after them.
        front.AddSprite("plinth", -Side, -312, atlas: Art).Depth = -1;
    }

    private void BuildRight(Node front)
    {
        timeLeft = TimerTick.BuildBoard(front, Side, 226);
        timeLeft.Node.Parent!.LocalScale = new(0.86f, 0.86f, 1);
        front.AddSprite("dish", DiePlace.X, DiePlace.Y, atlas: Art);
        // Rays, button and count badge all hang below this node, so switching it off hides them
        // together.
        m_btnRoll = front.AddNode("Roll", Side, -202).SpringingUp();
        m_btnRoll.AddRays(0, 0, 300);
        var button = m_btnRoll.AddButton("btn_roll", "", atlas: Art);
        button.Node.Name = "RollDie";
        button.Click.Add(btnRollOnClick);
        m_lbDiceAmount = m_btnRoll
            .AddSprite("badge_red", 56, 58, 58, 58)
            .Node.AddLabel("", 0, 1, 30, TextStyle.Outlined, 46);
        die = Die.Create(front, DiePlace.X, DiePlace.Y, 84);
    }

    private void BuildWindows()
    {
        // The popups hang on the root node and not on View, beside the scene they cover.
        m_rewardHint = new(Node, Sounds);
        m_levelClearHint = new(Node);
        m_noDiceHint = Node.AddPopup("骰子用完了", 680, 500, Tone.Green);
        m_noDiceHint.Body.AddReward("prize_slots", 0, 70, 190);
        m_noDiceHint.Body.AddLabel("玩老虎機集滿進度，就能獲得骰子！", 0, -66, 29, TextStyle.Outlined, 580);
        m_noDiceHint.Body.AddTextButton("orange", "去玩老虎機", 0, -156, GoSpin, 290);
        m_noDiceHint.Closed.Add(onNoDiceTintClose);
        m_goInfoPage = Node.AddRules(
            Tone.Green,
            Art,
            "骰子",
            ("prize_slots", "ui", "玩老虎機賺骰子\n大贏再多送一顆\n押注太小則不加送"),
            ("icon_ladders1", Art, "遇到梯子\n一口氣往上爬"),
            ("icon_snakes1", Art, "小心蛇頭\n會一路滑到蛇尾"),
            ("btn_question", Art, "停在問號上\n翻一張獎勵卡"),
            ("icon_purse1", Art, "走到最後一格\n領取過關獎金"),
            ("icon_purse3", Art, "三個世界十五關\n獎金越來越高")
        );
    }

    /// <summary>Whatever was going on is over.</summary>
    private void ShowStage()
    {
        // The level selects the scenery, frame and hero, while the stage number itself appears
        // only in the text and goes to the board.
        var level = InitDataFactory.getLevel(m_initPacketData.iStage);
        View.Active = true;
        (scenery.SpriteName, frame.SpriteName) = ($"scenery_{level}", $"frame_{level}");
        // Index i counts from 0, so level 2 activates heroes[1] and hides the other two.
        foreach (var (i, hero) in heroes.Index())
            hero.Active = i + 1 == level;
        (stageName.Text, m_totalCoin.Value) = ($"第 {m_initPacketData.iStage} 關", m_initPacketData.lGameFinishReward);
        AddDice(0);
        timeLeft.init(AActivityPacketParse.NowTime, Parser.EndTime);
        // Neither hint closes itself when its Offer ends, so one left open from the stage before
        // is put away here.
        m_rewardHint.setUnable();
        m_levelClearHint.setUnable();
        m_noDiceHint.Close();
        // Without this a roll could be started or the board dragged while the new stage is still
        // being shown.
        die.Node.Active = m_btnRoll.Active = m_boardView.IsDraggable = false;
        // Clears the previous board first, then sets the piece on its cell, or on the last cell if
        // the number is beyond the board, and scrolls there.
        m_boardView.initBoard(m_initPacketData.iStage, cell, board);
    }
}
