using System.Numerics;
using Utility;

namespace Lobby;

/// <summary>
/// The game hall's memory and logic. It outlives the hall's scene: which games are open, what is downloaded and where the
/// logos stood is the same when the player comes back from a game. This part holds what the hall shows.
/// </summary>
public static partial class GameSelectHandler
{
    private static GameHallData? m_gameHallData;

    /// <summary>Initialises the tournament's hall.</summary>
    private static Action? m_loadGame251CallBack;

    public delegate void DOnGameChangeState(int game);

    public delegate void DUpdateActivityGameLogoItem(int game, bool active);

    /// <summary>What the player can do with a game may have changed.</summary>
    public static event DOnGameChangeState? g_OnGameChangeState;

    /// <summary>Marks the logo of a game that an event sends players to.</summary>
    public static event DUpdateActivityGameLogoItem? g_onUpdateActivityGameLogoItem;

    public static FeaturedGameMgr m_featuredGameMgr { get; } = new();

    public static GameJackpotMgr m_gameJackpotMgr { get; } = new();

    /// <summary>Where the logos stood when the player left the hall.</summary>
    public static Vector3 scrollViewPos { get; set; }

    public static Vector2 scrollViewOffset { get; set; }

    public static bool scrolling { get; set; }

    /// <summary>The hall's logos have been built.</summary>
    public static bool IsGameLogoReady { get; set; }

    public static IReadOnlyList<GameLogoData> GameLogoDatas => m_gameHallData?.GameLogoDatas ?? [];

    /// <summary>Each hall scene begins with this; the logos' data is made by the first one.</summary>
    public static void Init(Action loadGame251)
    {
        IsGameLogoReady = false;
        m_loadGame251CallBack = loadGame251;
        m_gameHallData ??= new();
    }

    /// <summary>The program ends: a new one in the same process begins afresh.</summary>
    public static void Destroy()
    {
        ForgetDownloads();
        ForgetLogin();
        ClearYetOpenGameNumber();
        m_gameHallData = null;
        (scrollViewPos, scrollViewOffset, scrolling) = (default, default, false);
    }

    public static GameLogoData? GetGameLogoDataWithIndex(int index) => m_gameHallData?.GetGameLogoDataWithIndex(index);

    public static GameLogoData? GetGameLogoDataWithGameNumber(int game) =>
        m_gameHallData?.GetGameLogoDataWithGameNumber(game);

    /// <summary>What the player can do with a game now.</summary>
    public static GameLogoData.State GetGameState(int game) =>
        isGameClose(game) ? GameLogoData.State.Close
        : isGameYetOpen(game) ? GameLogoData.State.YetOpen
        : IsAboveLevel(game) ? GameLogoData.State.Restrict
        : game == iCurrentLoadingGameNumber ? GameLogoData.State.Download
        : m_listGameDownloadMission.Contains(game) ? GameLogoData.State.Wait
        : CheckNeedDownload(game) ? GameLogoData.State.NeedDownload
        : CheckNeedRefresh(game) ? GameLogoData.State.NeedRefresh
        : GameLogoData.State.Normal;

    public static bool CanGoToGameHall(int game) =>
        GetGameState(game)
            is not (GameLogoData.State.Close or GameLogoData.State.Restrict or GameLogoData.State.YetOpen);

    public static bool CheckNeedDownload(int game) => !ZibUtility.haveCRC(BundleName(game));

    public static bool CheckNeedRefresh(int game) => !ZibUtility.CheckCRC(BundleName(game));

    public static void SetActivityGameLogoActive(int game, bool active) =>
        g_onUpdateActivityGameLogoItem?.Invoke(game, active);

    private static string BundleName(int game) => $"game{game:00}";

    private static bool IsAboveLevel(int game) =>
        !IsNotLimitGameState && BasicInfo.Level < (ZibUtility.GameStreetMgr?.GetRestrictLevel(game) ?? 0);
}
