namespace Lobby;

/// <summary>The windows of the lobby that games and events open.</summary>
public sealed partial class Lobby
{
    public BottomBar? g_BottomBar { get; set; }

    public ExtraSpinPacketParser g_ExtraSpinPacketParse { get; } = new();

    public BankruptPacketParse g_BankruptPacketParse { get; } = new();

    public LevelUpPacketParse g_LevelUpPacketParse { get; } = new();

    public MissionPacketParse g_Mission { get; } = new();

    public Rate.RateUsControl g_rateUsControl { get; } = new();

    public bool NeedNewPlayerTutorial { get; set; }

    /// <summary>The smallest date until the server has told its own.</summary>
    public DateTime g_dateServerTime { get; set; }

    /// <summary>Called once, when the player stands in the hall again.</summary>
    public Action? g_onLobbyReady { get; set; }

    /// <summary>Offers help to a player who can't pay the smallest bet.</summary>
    public void OpenPanelBankrupt() { }

    public void OpenHintPanel(HintPanel.EHint hint) { }

    public void OpenPlayerInfo(string queryName) { }

    public void SetIsInTournament(bool on) => g_TopBar?.SetIsInTournament(on);

    public void SetTutorialGameEnd() { }

    public void StartNewPlayerTutorial() => DoingNewPlayerTutorial = true;

    public void HideTutorial() { }

    public void CloseLevelUP() { }

    public void UpdateFBBindingBtnEnable() { }
}
