/*
 * Builds the stage view once in the constructor: the prize panel, the hero, the timer and the
 * corner buttons. initView then fills it from a state and may be called again with each new one,
 * replacing all the cards. FillCard decides from the current stage how each card looks, and only
 * the stage under way gets a button that leads to the board.
 */
using Engine;
using static Lobby.Bingo.BingoGameRoot;
using static Lobby.Bingo.DataType;

namespace Lobby.Bingo;

/// <summary>The six stages as cards: done, under way or locked.</summary>
public sealed class StageSelector
{
    private const string BALLS_LEFT = "Bingo Balls: ";
    private const string BOARD_BG_NAME = "bingo_board_";
    private const string RIDE_NAME = "ride_";
    private const string TITLE_SPRITE_NAME = "word_bingo_board_";

    private static readonly Color Dimmed = Color.FromHex("#d8d2ea");

    /// <summary>
    /// Kept because the cards are rebuilt with each state, and the new button needs the action
    /// again.
    /// </summary>
    private readonly Action DOnClickGoBtn;
    private readonly Node content;
    private readonly Label prizeTitle;
    private readonly Amount m_allClearReward;
    private readonly TimerTick m_lbTimerTick;
    private Node? m_gridStageCard;

    public StageSelector(Node parent, Action onGo, Action onClose, Action onInfo)
    {
        DOnClickGoBtn = onGo;
        Node = parent.AddNode("Stages");
        content = Node.AddNode("Content").SpringingUp();
        content.AddSprite("title", -470, 284, atlas: Art);
        var prize = content.AddCard(-488, 104, 250, 220, Tone.Red).Node;
        prize.AddReward("prize_trophy", 0, 36, 120);
        prizeTitle = prize.AddLabel("", 0, -42, 22, TextStyle.Outlined);
        m_allClearReward = new(prize, 0, -74, 28, 210);
        content.AddSprite("podium", -488, -300, atlas: Art);
        content.AddFigure("hero", -488, -146, Art);
        m_lbTimerTick = TimerTick.BuildBoard(Node.AddEdge("Time", right: 0, top: 0), -268, -46);
        Node.AddCornerButtons(onClose, onInfo).Close.Node.Name = "CloseStages";
    }

    public Node Node { get; }

    public void initView(InitialData state)
    {
        m_lbTimerTick.init(state.dtNowTime, state.dtEndTime);
        // what a stage pays follows the bets that he made before it began
        prizeTitle.Text = state.bIsAllClear ? "六關獎金合計" : "六關獎金預估";
        m_allClearReward.Value = state.lTotalReward;
        // The old cards are hidden before they are destroyed, so they cannot show through the new
        // ones if the removal takes effect later. On the first call there are none.
        m_gridStageCard?.Active = false;
        m_gridStageCard?.Destroy();
        m_gridStageCard = content.AddNode("Cards", 140, -44);
        for (var stage = 1; stage <= MAX_STAGE; stage++)
        {
            // Three cards to a row, counted from zero: stage 5 gives DivRem(4, 3) = row 1, column
            // 1, which puts it at x = 0 and y = 152 - 304 = -152.
            var (row, column) = Math.DivRem(stage - 1, 3);
            FillCard(m_gridStageCard.AddNode("StageCard", (column - 1) * 316, 152 - row * 304), stage, state);
        }
        if (state.bIsAllClear)
            m_gridStageCard.AddConfetti();
    }

    private void FillCard(Node card, int stage, InitialData state)
    {
        // At most one of the two is true, and neither means under way. With iStage 4, stage 3 is
        // complete, 4 is under way and 5 is locked; once all is clear, each card is complete
        // whatever iStage says.
        var (isComplete, isLocked) = (
            state.bIsAllClear || stage < state.iStage,
            !state.bIsAllClear && stage > state.iStage
        );
        if (stage == state.iStage)
            card.AddRays(0, 0, 560).Need<Sprite>().Alpha = 1;
        var tint = isLocked ? Dimmed : Color.White;
        card.AddSprite(BOARD_BG_NAME + stage, atlas: Art).Color = tint;
        // a stage under way needs the room below for its balls and its button
        var (rideY, rideSize) = stage == state.iStage && !isComplete ? (44, 118) : (14, 160);
        card.AddSprite(RIDE_NAME + stage, 0, rideY, rideSize, rideSize, Art).Color = tint;
        card.AddSprite(TITLE_SPRITE_NAME + stage, 0, 122, atlas: Art);
        if (isComplete)
        {
            card.AddSprite("complete", 0, -70, atlas: Art);
            return;
        }
        var reward = card.AddSprite("panel_dark", 0, isLocked ? -88 : -60, 246, 42).Node;
        reward.AddLabel("獎金", -90, 1, 18, TextStyle.Outlined);
        // Stages count from 1 and the array from 0, so it must have an entry for each stage that
        // is not complete.
        _ = new Amount(reward, 24, 1, 25, 176) { Value = state.lStageClearReward[stage - 1] };
        if (isLocked)
        {
            card.AddSprite("icon_lock", 118, 86, 58, 58);
            return;
        }
        // Complete and locked cards have returned by now, so this is the stage under way.
        card.AddTextButton("green", "開始", 0, -112, DOnClickGoBtn, 190).Node.Name = "GoStage";
        card.AddLabel(BALLS_LEFT + state.iBingoBalls, 0, -28, 20, TextStyle.Outlined, 250);
    }
}
