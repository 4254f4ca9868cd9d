/*
 * Passes the tournament look on from the lobby to the player's own display.
 */
using Engine;

namespace Lobby;

public sealed class TopBar : Component
{
    public void CloseMoreDownList() { }

    public void CloseFBBindingTips() { }

    public void ChangeBuyAndDealEnable(bool enabled) { }

    public void OpenPiggyBtnWhenHideLoading() { }

    public void UpdatePiggyBankBtnEnabled(bool enabled) { }

    /// <summary>Every spin feeds the pig.</summary>
    public void ShowPiggyBankEffectOnGameHallSpin() { }

    public void SetTopObjectActive(bool shown) { }

    /// <summary>
    /// The style belongs to BasicInfo; if XMain, the lobby or basicInfo is missing, the call does
    /// nothing.
    /// </summary>
    public void SetIsInTournament(bool on) => XMain.instance?.lobby?.basicInfo?.SetIsTournamentStyle(on);
}
