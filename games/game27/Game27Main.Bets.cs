/*
 * Takes the player's chips from the panel to an accepted bet. onConfirmClick sends them and sets
 * isAnswerDue; recvBetSuccess, or CloseBets when no answer has come by then, passes them to
 * TakeAsAccepted, which begins the round at the discounted cost. recvBetFail gives them back.
 * RefreshBets and RefreshTotalBet derive labels and buttons from the bet area and the round's
 * state, so they must run after a change of these.
 */
using System.Collections;
using Engine;
using Lobby;
using Public;
using static Game27.Game27;

namespace Game27;

/// <summary>The player's bets, their three buttons, and the sale that makes bets cheaper.</summary>
public sealed partial class Game27Main
{
    private const int NoBetText = 676;
    private const int showBetValueUpHintTime = 2;
    private const string STYLE_BET_COST_OFF = "_sale";

    /// <summary>Bets are sent, and neither taken nor refused yet.</summary>
    private bool isAnswerDue;

    /// <summary>
    /// Set by the first confirmation at this table and cleared by enterGame, so there are earlier
    /// bets to repeat.
    /// </summary>
    private bool m_bCanContinue;
    private float m_fBetCostRatio = 1;

    /// <summary>The round is open, and he has not confirmed bets in it.</summary>
    public bool MayBet => m_nState == State.Betting && !m_BetArea.isConfirmBet;

    public int GetBetCostValue(long amount) => BetAdjustmentSetting.Cost(m_fBetCostRatio, (int)amount);

    /// <summary>When he has not enough, he is offered help.</summary>
    public bool CheckMoney(long bets)
    {
        // The discounted cost is compared, so during a sale a player may bet more than his money
        // at full price.
        if (BasicInfo.Money >= GetBetCostValue(bets))
            return true;
        XMain.instance?.lobby?.OpenPanelBankrupt();
        return false;
    }

    /// <summary>The total stays as it is when the round has ended, until the next one begins.</summary>
    public void RefreshTotalBet()
    {
        // bets that are sent may still be refused
        var own = m_BetArea.isConfirmBet && !isAnswerDue ? m_BetArea.SelfTotalBet : 0;
        m_txtTotalBet.Text = $"{m_BetArea.m_nTotalBets.Sum() + own:N0}";
    }

    /// <summary>His own total and the buttons, after any change of his bets.</summary>
    public void RefreshBets()
    {
        var own = m_BetArea.SelfTotalBet;
        (m_txtSelfTotalBet.Text, m_txtTotalBet2.Text) = ($"{own:N0}", $"{own:N0}");
        // Cancel and confirm need chips on the table; repeating needs an earlier confirmation
        // instead.
        m_btnCancel.Interactable = m_btnConfirm.Interactable = MayBet && own > 0;
        m_btnContinue.Interactable = MayBet && m_bCanContinue;
        // The button does not pulse while the chip panel is open, since that panel has to be
        // closed first.
        m_aniBtnConfirm.IsPlaying = m_btnConfirm.Interactable && !m_BetArea.m_MyBetArea.isOpen;
    }

    public void onConfirmClick()
    {
        // The button's state is checked here too, because the bot calls this method without a
        // click.
        if (!m_btnConfirm.Interactable || m_Root.m_bClickBackInGame)
            return;
        playSound(ESound.Button);
        if (m_BetArea.m_nSelfBets.Sum() == 0)
        {
            Tell(NoBetText);
            return;
        }
        // This must pass before the next line locks the back key and marks an answer as due;
        // otherwise a player without money would be stuck waiting for a reply to nothing.
        if (!CheckMoney(m_BetArea.SelfTotalBet))
            return;
        (BasicInfo.BackEnabled, m_bCanContinue, isAnswerDue) = (false, true, true);
        m_Message.hideAll();
        m_Message.show(Message.Prompt.Confirmed);
        m_BetArea.m_MyBetArea.setCanSelectChip(false);
        m_Root.Send(Messages.Of(EDiceCommand.Bet, Messages.Records(m_BetArea.m_nSelfBets)));
        m_BetArea.onConfirmClick();
    }

    public void onContinueClick()
    {
        playSound(ESound.Button);
        m_BetArea.onContinueClick();
    }

    public void onCancelClick()
    {
        playSound(ESound.Button);
        m_BetArea.onCancelClick();
    }

    public void recvBetSuccess(byte[] packet)
    {
        // If the round closed first, CloseBets has already accepted these bets; taking them again
        // would begin the round and charge its cost twice.
        if (isAnswerDue)
            TakeAsAccepted(Messages.ReadCounted(packet));
    }

    public void recvBetFail(byte[] packet)
    {
        (isAnswerDue, BasicInfo.BackEnabled) = (false, true);
        // The chips go back before the reason is told, and the back key works again.
        m_BetArea.onCancelClick();
        m_Message.hideAll();
        // A packet without a reason byte reads as reason 0.
        var reason = (BetFailure)packet.ElementAtOrDefault(1);
        if (reason == BetFailure.NoMoney)
            XMain.instance?.lobby?.OpenPanelBankrupt();
        else if (TextOf(reason) is { } text)
            Tell(text);
    }

    /// <summary>Tells for a moment that higher bets are allowed.</summary>
    public IEnumerator ShowBetUpHintForAMomonet()
    {
        betValueUpHint.Active = true;
        yield return Wait.Seconds(showBetValueUpHintTime);
        betValueUpHint.Active = false;
    }

    public void SetBetCostRatio(float ratio, string totalTime, TimeSpan remaining)
    {
        // A ratio of 1.2 becomes 1, is logged, and then counts as no sale; 0.8 stays and shows the
        // sale panel if time remains.
        m_fBetCostRatio = Maths.Clamp01(ratio);
        if (m_fBetCostRatio != ratio)
            Log.Warn($"押注消耗比例【{ratio}】不合法，必須介於0~1之間");
        if (m_fBetCostRatio >= 1)
        {
            m_BetCostRatioPanel.Hide();
            SetBetButtonStyle("");
        }
        else if (remaining > TimeSpan.Zero)
        {
            m_BetCostRatioPanel.Show(m_fBetCostRatio, totalTime);
            SetBetButtonStyle(STYLE_BET_COST_OFF);
        }
        else
            Log.Error($"押注優惠時間【{remaining}】不合法，指定持續時間必須大於0");
    }

    protected override void OnCreated()
    {
        if (XMain.instance?.lobby is not { } lobby)
            return;
        lobby.Discount.Follow(SetBetCostRatio);
    }

    /// <summary>
    /// Without this the lobby's event would go on calling a destroyed table, and keep it in memory.
    /// </summary>
    protected override void OnDestroyed() => XMain.instance?.lobby?.Discount.g_OnBetCostRatioChanged -= SetBetCostRatio;

    /// <summary>
    /// Null means that there is no message for the reason; NoMoney is answered by the caller with
    /// the help panel.
    /// </summary>
    private static int? TextOf(BetFailure reason) =>
        reason switch
        {
            BetFailure.Other => 681,
            BetFailure.Late => 682,
            BetFailure.AreaLimit => 683,
            BetFailure.TableLimit => 684,
            _ => null,
        };

    /// <summary>Chips that are not confirmed go back; bets that are sent count, answered or not.</summary>
    private void CloseBets()
    {
        // Read before the cancelling below takes the chips away, to know whether there is anything
        // to tell.
        var hasChips = m_BetArea.SelfTotalBet > 0;
        m_BetArea.m_MyBetArea.Close();
        m_BetArea.m_MyBetArea.setCanSelectChip(false);
        if (!m_BetArea.isConfirmBet)
        {
            m_BetArea.onCancelClick();
            if (hasChips)
                Tell(UnconfirmedText);
        }
        else if (isAnswerDue)
            TakeAsAccepted([.. m_BetArea.m_nSelfBets]);
    }

    private void TakeAsAccepted(long[] bets)
    {
        // Cleared first, so that the total counts his bets from now on and a late success packet
        // is ignored.
        isAnswerDue = false;
        m_Message.hideAll();
        m_Message.show(Message.Prompt.WaitResult);
        m_BetArea.recvConfirmSelfBet(bets);
        BasicInfo.BeginRound(GetBetCostValue(bets.Sum()));
    }

    private void SetBetButtonStyle(string style)
    {
        Scene.Dress(m_btnConfirm, "bu1_", style);
        Scene.Dress(m_btnCancel, "bu2_", style);
        Scene.Dress(m_btnContinue, "bu3_", style);
    }
}
