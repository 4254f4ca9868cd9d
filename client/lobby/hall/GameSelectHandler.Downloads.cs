using Engine;
using Public;
using Utility;

namespace Lobby;

/// <summary>
/// Fetches games one after the other, also while the player is in another one. The first in the queue is under way.
/// </summary>
public static partial class GameSelectHandler
{
    private static readonly List<int> m_listGameDownloadMission = [];
    private static int? iCurrentLoadingGameNumber;

    /// <summary>Cancels the request that is under way.</summary>
    private static int? iCurrentLoadingGameKey;

    public delegate void DOnGameLoading(int game, float progress);

    public delegate void DOnGameFinish();

    public delegate void DOnGameFail(int game);

    public delegate void DUpdateDownloadingGameLogoItem(int logoIndex);

    public static event DOnGameLoading? g_OnGameLoading;

    /// <summary>A download ended well, or a game is entered that needed none.</summary>
    public static event DOnGameFinish? g_OnGameFinish;

    /// <summary>A download failed, or the player may not enter.</summary>
    public static event DOnGameFail? g_OnGameFail;

    /// <summary>The player has agreed to a download.</summary>
    public static event DUpdateDownloadingGameLogoItem? g_onUpdateDownloadingGameLogoItem;

    private static AssetMgr Assets => AssetMgr.Instance;

    /// <summary>The bundles that have to be fetched before the game can be played.</summary>
    public static List<string> GetNeedDownloadGameAsssetBundle(int game)
    {
        var bundle = BundleName(game);
        var files = new List<string>();
        if (CheckNeedDownload(game) || CheckNeedRefresh(game))
            files.AddRange([bundle, bundle + BundleManifest.Ending]);
        var help = HelpBundleName(game);
        if (HasHelp(game) && !Assets.IsFileExist(help, true))
            files.AddRange([help, help + BundleManifest.Ending]);
        return files;
    }

    /// <summary>Takes a game out of the queue; what has arrived of it is dropped.</summary>
    public static void CancelDownload(int game)
    {
        if (game != iCurrentLoadingGameNumber)
        {
            m_listGameDownloadMission.Remove(game);
            g_OnGameChangeState?.Invoke(game);
            return;
        }
        if (iCurrentLoadingGameKey is { } key)
            Assets.CancelMission(key);
        EndDownload();
        ForgetLogoEntry();
        g_OnGameChangeState?.Invoke(game);
        StartNext();
    }

    private static string HelpBundleName(int game) => BundleName(game) + "helpjux";

    private static bool HasHelp(int game) => ZibUtility.GameStreetMgr?.HasGameHelp(game) == true;

    private static IEnumerable<string> FilesToFetch(int game) =>
        GetNeedDownloadGameAsssetBundle(game).Concat(Assets.GetNeedDownloadGameHelpTexture(game));

    /// <summary>For the program's end, when what fetches them has gone already.</summary>
    private static void ForgetDownloads()
    {
        m_listGameDownloadMission.Clear();
        (iCurrentLoadingGameNumber, iCurrentLoadingGameKey) = (null, null);
        (bIsChangingToGameHall, iChangeToGameHallNumber) = (false, 0);
    }

    private static void AddGameLoadingMission(int game, bool enterAfterwards)
    {
        if (m_listGameDownloadMission.Contains(game))
            return;
        m_listGameDownloadMission.Add(game);
        if (iCurrentLoadingGameNumber != null)
            return;
        bIsChangingToGameHall = enterAfterwards;
        StartNext();
    }

    private static void StartNext()
    {
        if (m_listGameDownloadMission.Count == 0)
            return;
        var game = m_listGameDownloadMission[0];
        iCurrentLoadingGameNumber = game;
        g_OnGameChangeState?.Invoke(game);
        iCurrentLoadingGameKey = Fetch(
            BundleName(game) + BundleManifest.Ending,
            () => iCurrentLoadingGameKey = Fetch(BundleName(game), () => NextGameManifestDownload(true), OnProgress)
        );
        if (!HasHelp(game))
            return;
        Assets.LoadFile(Mission(HelpBundleName(game) + BundleManifest.Ending, PathMgr.EUseType.OTHER));
        Assets.LoadFile(Mission(HelpBundleName(game), PathMgr.EUseType.OTHER));
        foreach (var picture in Assets.GetNeedDownloadGameHelpTexture(game))
            Assets.LoadFile(Mission(picture, PathMgr.EUseType.GAME_HELP));
    }

    private static int Fetch(string file, Action arrived, ReportSender.ShowProgressCallBack? onProgress = null) =>
        Assets.LoadFile(
            new NormalParameter((_, _) => arrived(), file, PathMgr.EUseType.OTHER)
            {
                FirstDownload = true,
                ShowProgressCallBack = onProgress,
                ErrorCallBack = _ => NextGameManifestDownload(false),
            }
        );

    private static NormalParameter Mission(string file, PathMgr.EUseType useType) =>
        new(null, file, useType) { FirstDownload = true };

    private static void OnProgress(float progress)
    {
        if (iCurrentLoadingGameNumber is not { } game)
            return;
        g_OnGameLoading?.Invoke(game, progress);
        if (bIsChangingToGameHall && iChangeToGameHallNumber == game)
            Assets.SetProgress(progress);
    }

    /// <summary>The player waited for the game that has not come, and not for the next one in the queue.</summary>
    private static void ForgetLogoEntry()
    {
        if (iChangeToGameHallNumber == 0)
            cancelAutoGoToGame();
    }

    private static void EndDownload()
    {
        m_listGameDownloadMission.RemoveAt(0);
        (iCurrentLoadingGameNumber, iCurrentLoadingGameKey) = (null, null);
    }

    /// <summary>One game has arrived or failed: enters it if the player still waits for it, and turns to the next.</summary>
    private static void NextGameManifestDownload(bool isComplete)
    {
        var game = iCurrentLoadingGameNumber!.Value;
        EndDownload();
        if (GetGameLogoDataWithGameNumber(game) is { } logo)
            logo.g_eState = GetGameState(game);
        if (game == iChangeToGameHallNumber)
            EndExplicitEntry(game, isComplete);
        else if (isComplete && bIsChangingToGameHall && iChangeToGameHallNumber == 0)
            GotoGame(game);
        else if (!isComplete)
            ForgetLogoEntry();
        if (isComplete)
            g_OnGameFinish?.Invoke();
        else
            g_OnGameFail?.Invoke(game);
        StartNext();
    }
}
