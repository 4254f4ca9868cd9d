using Public;

namespace Lobby;

/// <summary>A game of the catalogue, and its logo in the game hall.</summary>
public sealed class GameLogoData
{
    /// <summary>The corner tag.</summary>
    public enum Tag
    {
        沒有,
        New,
        Pop,
    }

    /// <summary>What the hall lets the player do with the game.</summary>
    public enum State
    {
        Close,
        Restrict,
        NeedDownload,
        NeedRefresh,
        Wait,
        Download,
        Normal,
        Empty,
        YetOpen,
    }

    private const int Tournament = 251;

    public int index { get; set; }

    public int gameID { get; set; }

    /// <summary>The player level that opens the game.</summary>
    public int g_iRestrictLevel { get; set; }

    public Tag tag { get; set; }

    public bool g_bIsNeedShowOnLobby { get; set; } = true;

    public bool g_bHasGameHelp { get; set; } = true;

    public bool ifOpenLater { get; set; }

    public bool g_bIsLargeSize { get; set; }

    public State g_eState { get; set; } = State.Empty;

    public string g_stSpriteName { get; set; } = "";

    /// <summary>When the game opens; empty for one that is open.</summary>
    public string g_stOpenTime { get; set; } = "";

    /// <summary>Played on the service that several games share.</summary>
    public bool g_bIsComplexGame { get; set; }

    /// <summary>Whether <see cref="betAdjustmentSetting"/> counts.</summary>
    public bool ifUseBetSetting { get; set; } = true;

    public BetAdjustmentSetting? betAdjustmentSetting { get; set; }

    public bool IsTournament => gameID == Tournament;

    /// <summary>The smallest date for a game without one.</summary>
    public DateTime OpenTime => g_stOpenTime == "" ? default : DataRows.Date(g_stOpenTime, default);
}
