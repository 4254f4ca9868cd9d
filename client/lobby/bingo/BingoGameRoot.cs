/*
 * Runs the bingo page, which shows either the stage cards or the board. A state comes in through
 * initGame and is kept, and openBingoCard rebuilds the board from it. A click on play locks the
 * board's buttons and asks for a draw, which playBingo shows as a routine: the ball rolls, a hit
 * is marked, prizes are paid and the buttons are unlocked. Answers come from Parser or, when there
 * is none, straight from FakeData.
 */
using System.Collections;
using Engine;
using static Lobby.Bingo.DataType;
using static Lobby.CoinInjectionMgr;

namespace Lobby.Bingo;

/// <summary>The page of bingo: the stages to choose from, and the board on which one ball after the other is drawn.</summary>
public sealed partial class BingoGameRoot : ActivityGameRoot
{
    public const string Art = "bingo";

    private const string BOARD_QUANTITY_FORMAT = "Bingo Board {0} / {1}";
    private const float m_iShowBingoSecond = 2;
    private const float m_iShowBoardLeftSecond = 2;

    private InitialData m_initialData = null!;
    private int m_iBingoBalls;
    /// <summary>
    /// Boards still to come after the one in play. It is taken from the state when the board opens
    /// and then counted down here with each bingo, so the next board can be shown without a new
    /// state.
    /// </summary>
    private int boardsLeft;

    /// <summary>The board waits behind the stages, and their close button leads back to it.</summary>
    private bool isBoardOpen;

    /// <summary>The draw that is being shown pays something.</summary>
    private bool m_bHasReward;

    /// <summary>What it pays for the cell, and for the stage.</summary>
    private (BasicInfo.CoinPromise OnCell, BasicInfo.CoinPromise ForStage)? prizes;

    /// <summary>Tells that the event is over, once the reward has been collected.</summary>
    private Action? DOnGetRewardEnd;

    /// <summary>None when the page runs by itself, on <see cref="FakeData"/>.</summary>
    public BingoPacketParser? Parser { get; set; }

    public override void Init(Action? onDestroyGame)
    {
        base.Init(onDestroyGame);
        if (Parser == null)
            requestNewData();
    }

    public override void OnActivityChange(Action<Action?> showEndMessage)
    {
        // While a paying draw is on screen the message is put off, and ShowDraw calls it at its
        // end. Otherwise it would cover the prize.
        if (m_bHasReward)
            DOnGetRewardEnd = () => showEndMessage(DestroyGame);
        else
            showEndMessage(DestroyGame);
    }

    public void initGame(InitialData state)
    {
        (m_initialData, View.Active) = (state, true);
        m_stageSelector.initView(state);
        // in place of a draw that was refused or never answered
        if (boardView.Active && !m_btnPlay.Interactable && !m_bHasReward)
            openBingoCard();
    }

    public void playBingo(PlayBingoData draw)
    {
        m_bHasReward = draw.iItemRewardQuantity > 0 || draw.lStageRewardQuantity > 0;
        // Both promises are made before the routine starts, so that EndDraw can still redeem them
        // if the routine is stopped halfway.
        prizes = (Promise(draw.iItemRewardQuantity), Promise(draw.lStageRewardQuantity));
        Run(ShowDraw(draw));

        BasicInfo.CoinPromise Promise(long coins) => BasicInfo.Promise(coins, shownBy: this);
    }

    private void openBingoCard()
    {
        // The running draw is stopped before anything is rebuilt, or it would go on marking and
        // paying on the new board. It then never reaches its own last steps, so EndDraw and the
        // unlocking of the buttons are done here instead.
        StopRoutines();
        EndDraw();
        var state = m_initialData;
        isBoardOpen = !state.bIsAllClear;
        (m_stageSelector.Node.Active, boardView.Active, banners.Active) = (!isBoardOpen, isBoardOpen, false);
        enablePlayButton(true);
        if (!isBoardOpen)
            return;
        boardsLeft = state.iLeftCard;
        setBingoBalls(state.iBingoBalls);
        ShowStage(state);
        ShowBoard(state.bingoCardData);
        // The pattern also fails when XMain.instance is null, so a page without it opens the help
        // each time instead of marking the numbers that are ready.
        if (XMain.instance is { localSetting.FirstOpenBingo: false })
            checkBingoNumber(state.iArrBingoNumber);
        else
            openGameHelp();
    }

    private void onClickPlayButton()
    {
        if (!m_btnPlay.Interactable)
            return;
        ClickSound.Play();
        // With no balls left the click ends before the buttons are locked, since no draw would
        // follow to unlock them.
        if (m_iBingoBalls < 1)
        {
            m_goNoBingoBalls.Open();
            return;
        }
        enablePlayButton(false);
        if (Parser == null)
        {
            playBingo(FakeData.createPlayBingoData());
            return;
        }
        Sounds.playSound("play");
        Parser.requestPlayBingoPacket();
    }

    private IEnumerator ShowDraw(PlayBingoData draw)
    {
        // The count is the one that came with the draw; nothing is subtracted here.
        setBingoBalls(draw.iBingoBalls);
        Sounds.playSound("roll");
        Stir(true);
        yield return m_ballAnimation.play(draw.iBingoNumber);
        Stir(false);
        Sounds.stopSound("roll");
        if (m_bingoCard.checkHasNumber(draw.iBingoNumber))
            yield return ShowHit(draw);
        enablePlayButton(true);
        EndDraw();
        // This runs after EndDraw has cleared m_bHasReward, and the action is dropped afterwards
        // so that the next draw does not repeat it.
        DOnGetRewardEnd?.Invoke();
        DOnGetRewardEnd = null;
    }

    /// <summary>The player may have turned to another board before he saw what the ball has brought.</summary>
    private void EndDraw()
    {
        m_bHasReward = false;
        prizes?.OnCell.Redeem();
        prizes?.ForStage.Redeem();
    }

    /// <summary>
    /// Shows a hit in one of three ways: without a bingo the ready numbers are marked, after the
    /// last board the stage prize is paid and the stages return, and otherwise the next board is
    /// laid out. A prize on the cell comes before each of these.
    /// </summary>
    private IEnumerator ShowHit(PlayBingoData draw)
    {
        Sounds.playSound("dab");
        yield return m_bingoCard.selectNumber(draw.iBingoNumber);
        if (draw.iItemRewardQuantity > 0)
            yield return openGetReward("item", "prize_coins", prizes!.Value.OnCell);
        if (!draw.bIsBingo)
        {
            checkBingoNumber(draw.iArrBingoNumber);
            yield break;
        }
        Sounds.playSound("bingo");
        yield return ShowBanner(m_spBingo, m_iShowBingoSecond);
        if (boardsLeft <= 0 && draw.lStageRewardQuantity != 0)
        {
            yield return openGetReward("stage", "prize_chest", prizes!.Value.ForStage);
            // After the last stage there is no board to go back to, so the close button will leave
            // the page. After an earlier one it opens the board of the state requested next.
            isBoardOpen = m_initialData.iStage != MAX_STAGE;
            showStageSelector();
            yield break;
        }
        // In stage 5 with 4 boards to come, this leaves 3, and the banner reads 5 - 3 = 2, that is
        // "Bingo Board 2 / 5".
        boardsLeft--;
        ShowBoard(draw.bingoCardData);
        if (m_initialData.iStage > 1)
            m_lbBoardQuantity.Text = string.Format(
                BOARD_QUANTITY_FORMAT,
                m_initialData.iStage - boardsLeft,
                m_initialData.iStage
            );
        // Started as a routine of its own and not awaited, so the next ball can be drawn while the
        // banner is still up.
        Run(ShowBanner(m_lbBoardQuantity.Node.Parent!, m_iShowBoardLeftSecond));
    }

    private IEnumerator openGetReward(string sound, string picture, BasicInfo.CoinPromise coins)
    {
        Sounds.playSound(sound);
        yield return m_goGetReward.Offer(picture, coins.Coins);
        yield return AddCoins(coins, ECoinInjection.Notice);
        m_goGetReward.Close();
    }

    private IEnumerator ShowBanner(Node banner, float seconds)
    {
        m_spBingo.Active = banner == m_spBingo;
        m_lbBoardQuantity.Node.Parent!.Active = banner != m_spBingo;
        banners.Active = true;
        yield return Wait.Seconds(seconds);
        banners.Active = false;
    }

    private void checkBingoNumber(int[] ready)
    {
        if (ready.Length == 0)
            return;
        Sounds.playSound("ready");
        m_bingoCard.playIconAnimation(ready);
    }

    private void showStageSelector()
    {
        (m_stageSelector.Node.Active, boardView.Active) = (true, false);
        // The board is hidden before the request, because FakeData answers within this call and
        // initGame would otherwise see an open board with locked buttons.
        requestNewData();
    }

    private void onStageSelectorCloseBtnClick()
    {
        if (isBoardOpen)
            openBingoCard();
        else
            DestroyGame();
    }

    private void requestNewData()
    {
        if (Parser == null)
            initGame(FakeData.createInitData());
        else
            Parser.AwaitState();
    }

    private void openGameHelp()
    {
        Sounds.playSound("help");
        m_goHelpInfo.Open();
    }

    private void closeGameHelp()
    {
        Sounds.playSound("help");
        // Past this point the help was closed over the board for the first time, so the flag is
        // cleared and the welcome is played. Help read over the stages leaves the flag alone.
        if (!boardView.Active || XMain.instance is { localSetting.FirstOpenBingo: false })
            return;
        XMain.instance?.localSetting.FirstOpenBingo = false;
        BingoCollector.PlayWelcome(m_lbBingoBalls);
    }

    private void setBingoBalls(int balls) => m_lbBingoBalls.Text = $"{m_iBingoBalls = balls}";

    /// <summary>
    /// Locks or unlocks every button below the board, hidden ones too, together with the screen's
    /// own lock. Each call with false needs a later one with true, from ShowDraw or openBingoCard.
    /// </summary>
    private void enablePlayButton(bool isEnabled)
    {
        foreach (var button in boardView.GetBelow<Button>(inactiveToo: true))
            button.Interactable = isEnabled;
        ScreenMgr.SetUnLockDoEvent(isEnabled);
    }
}
