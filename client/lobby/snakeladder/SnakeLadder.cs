/*
 * Runs the board page from one server state to the next. init takes a state packet, builds the
 * stage's board and starts Settle; btnRollOnClick asks the parser for a roll, and startRoll
 * compares the reply with the board's own result before Roll plays it. Roll ends in Settle too,
 * which hands out the card and then opens the next roll, the stage's end or the hint that no dice
 * are left. These steps share cell and m_initPacketData, whose dice count and finishing coins are
 * changed here between packets, so init must come first.
 */
using System.Collections;
using System.Text;
using Engine;
using Public;
using Utility;
using static Lobby.CoinInjectionMgr;

namespace Lobby.SnakesLadder;

/// <summary>The page of snakes and ladders: from the roll, over hops, snake and card, to the next roll.</summary>
public sealed partial class SnakeLadder : ActivityGameRoot
{
    public const string Art = "snakeladder";

    private const int NoStageText = 12225;
    private const float RollSeconds = 1.1f;
    private const float FaceSeconds = 0.5f;
    private const float CountSeconds = 1;

    /// <summary>
    /// Indexed by the ClickedIndex of the reward hint, so the order here decides from which side
    /// the coins fly.
    /// </summary>
    private static readonly ECoinInjection[] FromCard =
    [
        ECoinInjection.SnakeButton_L,
        ECoinInjection.Notice,
        ECoinInjection.SnakeButton_R,
    ];

    private InitPacketData m_initPacketData = null!;
    private InitFormat board = null!;
    private int cell;

    public SnakeLadderPacketParse Parser { get; set; } = null!;

    public void init(InitPacketData data)
    {
        // Stage 0 has no board: the page goes away with a message, and board and m_initPacketData
        // stay unset.
        if (data.iStage == 0)
        {
            DestroyGame();
            UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(NoStageText));
            return;
        }
        var table = AssetMgr.Instance.Bundles.Find(Art)!.Content.ReadBytes(InitDataFactory.TableName);
        board = new InitDataFactory(Encoding.UTF8.GetString(table).Split('\n')).createInitFormat(data.iStage);
        (m_initPacketData, cell) = (data, data.iCurrentIndex);
        // Ends a roll or card that still runs, so that it cannot change the buttons and counts
        // beside the new Settle.
        StopRoutines();
        ShowStage();
        // A reward named in the state goes the same way as one won by a roll.
        Run(Settle(data.iRewardItem, data.lReward, data.bStageClearRewardIsGet));
        if (XMain.instance?.localSetting is not { FirstOpenSnakeLadder: true } settings)
            return;
        // Cleared before the info page opens, so a later init does not open it again by itself.
        settings.FirstOpenSnakeLadder = false;
        btnInfoOnClickOpen();
    }

    /// <summary>A roll that the board cannot follow is not shown: the page starts over from the server's state.</summary>
    public void startRoll(RollDicePacketData roll)
    {
        var move = board.startRoll(cell, roll.iDiceRollNum);
        // cell moves on only when both ends agree; otherwise it keeps its value until the next
        // init sets it.
        if (move.iEndIndex == roll.iAfterRollIndex && roll.bHasDice)
        {
            cell = move.iEndIndex;
            Run(Roll(roll, move));
            return;
        }
        Log.Warn(move.iEndIndex != roll.iAfterRollIndex ? "目標位置與封包不符" : "無骰子");
        Parser.AwaitState();
    }

    private void btnRollOnClick()
    {
        // The button goes off with the first click and comes back in Settle, so one wait sends one
        // request.
        if (!m_btnRoll.Active)
            return;
        m_btnRoll.Active = false;
        SetLeavable(false);
        Parser.requestUpdateSakeLadderViewPacket();
    }

    private void btnCloseOnClick()
    {
        Sounds.playSound("button");
        ScreenMgr.DoScreenEvent();
    }

    private void btnInfoOnClickOpen()
    {
        Sounds.playSound("button");
        m_goInfoPage.Open();
    }

    private IEnumerator Roll(RollDicePacketData roll, UpdateViewData move)
    {
        m_ttBlackMask.Alpha = 0;
        // The die is paid before the throw, so Settle already sees what is left.
        AddDice(-1);
        Sounds.playSound("roll");
        die.Node.LocalPosition = default;
        // The clamp concerns the thrown face alone; startRoll has worked out the move from the
        // number as it came.
        yield return die.Throw(Math.Clamp(roll.iDiceRollNum, 1, 6), new(DiePlace.X, DiePlace.Y), RollSeconds);
        Sounds.stopSound("roll");
        yield return Wait.Seconds(FaceSeconds);
        die.Node.Active = false;
        yield return m_boardView.Move(move);
        yield return Settle(roll.iRewardItem, roll.lReward, move.bIsFinish);
    }

    /// <summary>What follows when the piece stands.</summary>
    private IEnumerator Settle(ERewardItem item, long reward, bool isFinished)
    {
        // The card comes first because it can change what follows: with 0 dice left, a die card
        // makes it 1, and the roll button appears instead of the hint. Coins for the finish
        // likewise reach the sum before ClearStage reads it.
        if (item != ERewardItem.None)
            yield return TakeCard(item, reward);
        SetLeavable(true);
        m_ttBlackMask.Alpha = 0.5f;
        if (isFinished)
            yield return ClearStage();
        else if (m_initPacketData.iDiceAmount > 0)
            (die.Node.LocalPosition, die.Node.Active, m_btnRoll.Active) = (DiePlace, true, true);
        else
            m_noDiceHint.Open();
    }

    private IEnumerator TakeCard(ERewardItem item, long reward)
    {
        yield return m_rewardHint.Offer(item, reward);
        // Claimed once the offer has ended, and before the counts move.
        Parser.sendGetGridRewardPacket();
        if (item == ERewardItem.Die)
            AddDice(1);
        else if (item == ERewardItem.Coins)
            yield return AddCoins(reward, FromCard[m_rewardHint.ClickedIndex]);
        else if (item == ERewardItem.FinishCoins)
        {
            var before = m_initPacketData.lGameFinishReward;
            m_initPacketData.lGameFinishReward += reward;
            // The sum is already raised; only the label counts up. From 1000 with a reward of 500
            // it shows 1250 at t = 0.5. The double keeps large rewards exact where a float would
            // round them.
            yield return Motions.Over(CountSeconds, t => m_totalCoin.Value = before + (long)(reward * (double)t));
        }
        m_rewardHint.setUnable();
    }

    private IEnumerator ClearStage()
    {
        var (level, coins) = (InitDataFactory.getLevel(m_initPacketData.iStage), m_initPacketData.lGameFinishReward);
        Sounds.playSound($"clear_{level}");
        yield return m_levelClearHint.Offer(level, coins);
        // the coins are shown before they are claimed: leaving now would show them without having them
        SetLeavable(false);
        if (m_levelClearHint.IsCollected)
            yield return AddCoins(coins, ECoinInjection.Notice);
        m_levelClearHint.setUnable();
        m_boardView.destoryGame();
        // The parser then waits for a fresh state, and its init builds the next board.
        Parser.sendGetStageClearRewardPacket();
    }

    private void onNoDiceTintClose()
    {
        // Without dice the player can still look over the board.
        Sounds.playSound("button");
        (m_ttBlackMask.Alpha, m_boardView.IsDraggable) = (0, true);
    }

    private void AddDice(int count) => m_lbDiceAmount.Text = $"{m_initPacketData.iDiceAmount += count}";

    private void SetLeavable(bool isLeavable)
    {
        m_btnClose.Node.Active = m_btnInfo.Node.Active = isLeavable;
        ScreenMgr.SetUnLockDoEvent(isLeavable);
    }
}
