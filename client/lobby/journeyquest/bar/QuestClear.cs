/*
 * Offers a completed game's reward in a popup and turns the player's choice into a call of
 * collect: false for the plain reward, true once an advert was watched. SetReward fills the popup,
 * Show opens it with a fresh click state, CountUp pays the coins it displays, and Close ends it.
 * IsAlreadyClick is shared by the three buttons, so that one choice shuts out the others.
 */
using ADConnect;
using Engine;
using Utility;

namespace Lobby.GameQuest;

/// <summary>Shows the reward of a completed game, to be taken as it is or doubled for an advert.</summary>
internal sealed class QuestClear
{
    private readonly Popup frame;
    private readonly Sprite m_spGame;
    private readonly Amount m_lbClearReward;
    private readonly Node m_goExtraSpin;
    private readonly Label m_lbExtraSpin;
    private readonly Node m_goClose;
    private readonly Action<bool> collect;
    /// <summary>
    /// Set by the first accepted press and cleared by Show or by an advert that was not watched;
    /// while it is true, presses do nothing.
    /// </summary>
    private bool IsAlreadyClick;

    /// <param name="collect">Asks the server for the reward; true for the doubled one.</param>
    public QuestClear(Node parent, Action<bool> collect)
    {
        this.collect = collect;
        frame = parent.AddPopup("過關啦！", 860, 560, Tone.Red);
        (frame.Closable, frame.Overlay.IgnoresLock) = (false, false);
        var body = frame.Body;
        body.AddReward("gift2", 170, 80, 220, GameQuestBarMgr.Art);
        m_spGame = body.AddSprite("", -180, 80, 270, 243);
        body.AddSprite("done", -56, 178, atlas: Mission.Art).Node.SpringingUp(0.4f);
        body.AddSprite("panel_inset", 0, -92, 700, 76);
        m_lbClearReward = new(body, 0, -92, 46, 380);
        m_goExtraSpin = body.AddSprite("icon_extra_spins", 150, -92, atlas: Inbox.InBoxScene.Art).Node;
        m_lbExtraSpin = m_goExtraSpin.AddLabel("", 40, 0, 40, TextStyle.Amount, 140, Align.Left);
        body.AddTextButton("blue", "看廣告加倍", -160, -188, OnClickWatchAD, 290);
        body.AddTextButton("green", "繼續旅程", 160, -188, OnClickKeepGoing, 290);
        m_goClose = body.AddRoundButton("red", "close", 408, 258, 68, OnClickClose).Node;
        m_goClose.Name = "CloseQuestClear";
        frame.Node.AddConfetti();
    }

    /// <summary>The reward was taken with the close button: the player wants to play on, not to see the page.</summary>
    public bool WasDismissed { get; private set; }

    public bool IsOpen => frame.IsOpen;

    public void SetReward(GameQuestData game)
    {
        // Coins and spins are doubled alike: 500 coins and 3 spins become 1000 and "+6".
        var times = game.IsDoubleReward ? 2 : 1;
        AtlasRegisterManager.RegisterGameLogoAtlas(game.iGameID, false, m_spGame);
        (m_lbClearReward.Value, m_lbExtraSpin.Text) = (game.lGameClearCoin * times, $"+{game.ExtraSpin * times}");
        m_goExtraSpin.Active = game.ExtraSpin != 0;
        // Without spins their icon is hidden, and the amount moves from x = -120 into the middle
        // of the panel.
        m_lbClearReward.Node.LocalPosition = new(m_goExtraSpin.Active ? -120 : 0, -92, 0);
    }

    public void Show(bool withCloseButton)
    {
        // Resetting an open popup would clear IsAlreadyClick and let the same reward be asked for
        // twice.
        if (IsOpen)
            return;
        ScreenMgr.SetUnLockDoEvent(false);
        (IsAlreadyClick, WasDismissed, m_goClose.Active) = (false, false, withCloseButton);
        frame.Open();
        SoundMgr.PlaySound(SoundMgr.AudioSet.One_Game);
    }

    /// <summary>Adds the reward that the board shows to the player's coins.</summary>
    public void CountUp(GameQuestData game, BasicInfo.OnCoinChanged counted)
    {
        if (!IsOpen)
            return;
        // Must come first, as the label's Value is what gets promised below: a game that is now
        // marked as doubled pays the doubled sum.
        SetReward(game);
        XMain.instance!.lobby!.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Gift);
        BasicInfo.Promise(m_lbClearReward.Value).Redeem(playSound: true, counted);
    }

    public void Close()
    {
        // Undoes the call made in Show, but only if the popup is open, so a Close without a Show
        // leaves ScreenMgr alone.
        if (IsOpen)
            ScreenMgr.SetUnLockDoEvent(true);
        frame.Close();
    }

    private void OnClickKeepGoing()
    {
        if (TakeClick())
            collect(false);
    }

    private void OnClickClose()
    {
        // Has to be read before OnClickKeepGoing sets the flag. A close press that comes after
        // another accepted press does not count as a dismissal.
        WasDismissed |= !IsAlreadyClick;
        OnClickKeepGoing();
    }

    private void OnClickWatchAD()
    {
        if (TakeClick())
            XMain.instance!.rewardedAdMgr?.showAd(
                AdMediationMgr.EAdType.GAME_QUEST,
                () => AfterAdvert(watched: true),
                () => AfterAdvert(watched: false)
            );
    }

    private void AfterAdvert(bool watched)
    {
        // An advert that was not watched frees the buttons for another choice. A watched one keeps
        // them locked, and the doubled reward is asked for only if the popup is still open.
        IsAlreadyClick = watched;
        if (watched && IsOpen)
            collect(true);
    }

    /// <summary>
    /// The assignment on the right yields true, so the first call sets the flag and returns true;
    /// later calls return false until the flag is cleared.
    /// </summary>
    private bool TakeClick() => !IsAlreadyClick && (IsAlreadyClick = true);
}
