/*
 * Fills the level-up window and settles the bonus when it is confirmed. SetMessage stores the
 * level and the closing action and must come before DoOkEvent, which locks the controls and either
 * closes at once or asks the inbox for the gift. The inbox's answer goes to DoCoinEffect, which
 * pays the coins and closes afterwards. Whether m_btnOk is interactable tells all of them if the
 * choice is still open.
 */
using Engine;
using Utility;
using static Lobby.CoinInjectionMgr;

namespace LevelUp;

/// <summary>Shows the new level with its highest bet and its bonus, and collects the bonus from the inbox.</summary>
public sealed class LevelMessage : LevelUpPanel
{
    private const int m_iNoUnlockMessageSystemCode = 25230;

    /// <summary>From the middle, when there are two messages.</summary>
    private const int MessageX = 162;

    private NewLevel news = null!;
    private Action m_onClose = null!;

    // set by the window's scene

    public Button m_btnOk { get; set; } = null!;

    public Label m_uilLv { get; set; } = null!;

    public Label m_uilNoUnlockMessage { get; set; } = null!;

    public Toggle m_tglAutoClose { get; set; } = null!;

    public CountDownTimeShower m_CountDownTimeShower { get; set; } = null!;

    public (Node Card, Label Value) MaxBetMessage { get; set; }

    public (Node Card, Label Value) BonusMessage { get; set; }

    /// <param name="maxBet">None when it has not risen.</param>
    public void SetMessage(NewLevel level, int? maxBet, Action onClose)
    {
        (news, m_onClose, m_uilLv.Text) = (level, onClose, $"{level.Level}");
        SetChoosable(true);
        // Two cards stand at -162 and 162; a single one takes the middle, at 0.
        var apart = maxBet != null && level.Bonus > 0 ? MessageX : 0;
        // No rise in the bet is passed as 0, which Show takes as a card to hide.
        Show(MaxBetMessage, maxBet ?? 0, -apart);
        Show(BonusMessage, level.Bonus, apart);
        // With neither card to show, the text names the next level that brings a bonus; otherwise
        // it is emptied, as an earlier level may have filled it.
        m_uilNoUnlockMessage.Text =
            maxBet == null && level.Bonus <= 0
                ? ZibUtility.GetSystemMsg(
                    m_iNoUnlockMessageSystemCode,
                    Control.Owner.basicInfo?.NextGetBonusLevel ?? ""
                )
                : "";
    }

    public void OnClickAutoOkToggle(bool isOn)
    {
        XMain.instance?.localSetting.IfAutoCloseLevelUpPanel = isOn;
        UpdateAutoCloseState();
    }

    public override void UpdateAutoCloseState()
    {
        // Set without notice, as a notice could lead back through OnClickAutoOkToggle, which calls
        // this method.
        m_tglAutoClose.SetWithoutNotice(IsAutoCloseChosen);
        // Once the choice is made, a changed setting must not start the countdown again.
        if (!m_btnOk.Interactable)
            return;
        if (ClosesByItself)
            m_CountDownTimeShower.StartShowCountDownTime(TimeSpan.FromSeconds(autoCloseSecond));
        else
            m_CountDownTimeShower.Node.Active = false;
    }

    public void DoOkEvent()
    {
        // SetChoosable(false) below makes further calls end here, so the gift is requested and the
        // window closed only once per message.
        if (!m_btnOk.Interactable)
            return;
        m_CountDownTimeShower.Node.Active = false;
        SetChoosable(false);
        Control.Owner.basicInfo?.ContinueExpBarAnimation();
        // Without a bonus there is no gift to fetch, and the window closes without waiting for an
        // answer.
        if (news.Bonus > 0)
            Control.Owner.g_InBoxPacketParse.SendGetReward(news.GiftKey, DoCoinEffect);
        else
            m_onClose();
    }

    /// <param name="money">The player's coins with the bonus.</param>
    private void DoCoinEffect(long money)
    {
        // The server names the new total, not the bonus, so the sum to pay is what the player's
        // coins still lack.
        var bonus = Lobby.BasicInfo.PromiseUpTo(money);
        if (bonus.Coins == 0)
        {
            // he has taken it from the inbox already
            Log.Warn($"金額錯誤!!原先金額_{Lobby.BasicInfo.Money},升等後金額_{money}");
            m_onClose();
            return;
        }
        bonus.Redeem();
        // Closing is handed over as the animation's callback, so the window stays until the coins
        // have been shown.
        Control.Owner.CoinInjectionMgr?.play(
            Game251.Game251Main.IsInTournamentGame ? ECoinInjection.LevelUp_Tournament : ECoinInjection.LevelUp,
            m_onClose.Invoke
        );
    }

    private void SetChoosable(bool on)
    {
        // The toggle's hit area goes off with the button, so the setting cannot be changed while
        // the gift is on its way.
        m_btnOk.Interactable = m_tglAutoClose.Node.Need<HitArea>().Enabled = on;
        // Hidden parts are tinted too, or they would have the wrong shade when they appear. Each
        // keeps its own alpha, so faded parts stay faded.
        foreach (var part in m_tglAutoClose.Node.GetBelow<Widget>(inactiveToo: true))
            part.Color = Color.FromHex(on ? "#ffffff" : "#808080") with { A = part.Alpha };
    }

    /// <summary>
    /// Hides the card for zero or less, and moves it only sideways, keeping the height given by the
    /// window's layout.
    /// </summary>
    private static void Show((Node Card, Label Value) message, long value, float x)
    {
        (message.Card.Active, message.Value.Text) = (value > 0, ZibUtility.GetNumberWithComma(value));
        message.Card.LocalPosition = message.Card.LocalPosition with { X = x };
    }
}
