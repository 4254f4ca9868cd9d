using Engine;

namespace Lobby;

/// <summary>The back button, and the way out of a game.</summary>
public sealed partial class BasicInfo
{
    private const float SecondsBetweenScreens = 0.5f;

    /// <summary>Whether the player may go back. A game says no while a round runs.</summary>
    public static bool BackEnabled
    {
        get => Bar?.btnBack?.Node.Active ?? false;
        set => Bar?.EnableBack(value);
    }

    public Button? btnBack { get; set; }

    /// <param name="onClose">Leaves the screen.</param>
    public void addGameBackEvent(Node? screen, ScreenData.OnClose onClose)
    {
        ScreenMgr.AddScreenEvent(false, false, false, screen, null, onClose);
        BackEnabled = true;
    }

    public void ChangeBtnBackActive(bool active)
    {
        if (btnBack != null)
            btnBack.Node.Active = active;
    }

    /// <param name="clicked">None when the program itself goes back.</param>
    public void OnClickBack(Node? clicked)
    {
        if (!BackEnabled)
            return;
        ScreenMgr.DoScreenEvent();
        if (clicked == null)
            return;
        ClickSound.Play(outlivesScreen: true);
        if (XMain.instance?.lobby is { Tutorials.DoingNewPlayerTutorial: true } lobby)
            lobby.Tutorials.HideTutorial();
    }

    public void GameGoBackLobby()
    {
        DoBackToLobby();
        XMain.instance?.lobby?.SetBackgroundVisible(true);
    }

    /// <summary>Closes one screen after the other until the lobby is reached.</summary>
    public void DoBackToLobby()
    {
        CancelLater(DoBackToLobby);
        if (Bar == null || XMain.instance is not { IsInLobby: false, isInLogin: false } || !ScreenMgr.HasScreenEvent)
            return;
        ScreenMgr.DoScreenEvent();
        Later(SecondsBetweenScreens, DoBackToLobby);
    }

    /// <summary>A step of the way back that is still to come would close the game that is entered now.</summary>
    public void CancelBackToLobby() => CancelLater(DoBackToLobby);

    private void EnableBack(bool enabled)
    {
        ChangeBtnBackActive(enabled);
        // in the hall there is no round that could be interrupted
        var isFree = enabled || XMain.instance is not { IsInGame: true };
        ScreenMgr.SetUnLockDoEvent(isFree);
        if (XMain.instance?.lobby is not { } lobby)
            return;
        if (MainService.loginType is not (MainService.LoginType.LoginByFB or MainService.LoginType.LoginByFBSecretKey))
            lobby.UpdateFBBindingBtnEnable();
        lobby.g_TopBar?.ChangeBuyAndDealEnable(isFree);
        lobby.g_TopBar?.UpdatePiggyBankBtnEnabled(isFree);
    }
}
