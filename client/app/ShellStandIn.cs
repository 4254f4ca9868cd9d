// Lets the asset pipeline build before the app shell has landed: delete this file with the first commit of the shell.
using Engine;

public sealed class XMain
{
    /// <summary>
    /// Null on every read, so callers have to test it or go through ?. before using a member.
    /// </summary>
    public static XMain? instance => null;

    /// <summary>
    /// The null! only quiets the compiler: the type promises a value, yet dereferencing what this
    /// returns throws a NullReferenceException.
    /// </summary>
    public Public.LoadingMgr loadingMgr => null!;

    public Sound? GetClipButtonSound() => null;

    public void OnDownloadErrot() { }

    public void LogoutFacebook(string reason) { }

    public void ReleaseMemory() { }
}

public sealed class LogEventMgr
{
    public static LogEventMgr? instance => null;

    public void AnalyticsLogEvent(string name) { }
}

public sealed class AudioPlayer
{
    public static AudioPlayer? _instance => null;

    public void PlaySound(Sound? clip, bool _bLoop = false) { }

    public SoundSource? GetTargetSound(Sound? clip) => null;
}

public sealed class BackgroundMusicPlayer
{
    public static BackgroundMusicPlayer? _instance => null;

    public void Initial() { }
}

public enum EMessageType
{
    ERROR,
    NORMAL,
    Download,
}

public enum MsgBoxType
{
    /// <summary>
    /// Being first it has the value 0, which is what default gives the buttons of UIMsgBox.Show;
    /// another member put before it would change that default.
    /// </summary>
    MsgBoxType_OK,
    MsgBoxType_OK_CANCEL,
}

public static class MsgBox
{
    public const int ADD_MESSAGE_FAIL = -1;
}

public static class UIMsgBox
{
    public delegate void OnClickEvent(Node sender);

    public static bool IsShow => false;

    /// <summary>
    /// Returns 0 without calling ok or cancel, so nothing that waits for a click goes on. As 0
    /// differs from ADD_MESSAGE_FAIL (-1), a comparison with that constant doesn't report a
    /// failure.
    /// </summary>
    public static int Show(
        EMessageType type,
        string message,
        OnClickEvent? ok = null,
        OnClickEvent? cancel = null,
        MsgBoxType buttons = default
    ) => 0;

    public static void RemoveMessage(int key) { }
}

namespace Lobby
{
    public sealed class BasicInfo
    {
        public static string playerName => "";
    }

    public static class GameSelectHandler
    {
        public static void cancelAutoGoToGame() { }
    }
}

namespace Utility
{
    public static class ZibUtility
    {
        public const string sceneVer = "SceneUsa.ver";

        public static GameStreetData? GameStreetMgr { get; set; }

        /// <summary>
        /// Made once and without a setter, so all readers share one object.
        /// </summary>
        public static ProductDataManager m_ProductDataManager { get; } = new();

        /// <summary>
        /// Builds a new empty list at each read: what a caller adds is gone at the next one.
        /// </summary>
        public static List<BannerData> BannerDataList => [];

        public static List<BannerData> ActivityBannerDataList => [];

        public static string GetSystemMsg(int id) => "";

        /// <summary>
        /// N0 groups by the current culture: 1234567 gives "1,234,567" in en-US but "1.234.567" in
        /// de-DE.
        /// </summary>
        public static string GetNumberWithComma(long number) => $"{number:N0}";

        public static void initJuxSystem(string text) { }

        public static void initSystemMsgs(string text) { }

        public static void initCarouel(string text) { }

        public static void initStop(string text) { }

        public static void InitMissionText(string text) { }

        public static void InitTutorialGamesList() { }

        public static void InitBannerData(string text) { }

        public static void InitScrollLogoData(string text) { }

        public static void InitScratchCardData(string text) { }

        /// <summary>
        /// False for any name, even after SaveCRC32, which keeps nothing.
        /// </summary>
        public static bool CheckCRC(string name) => false;

        public static void SaveCRC32(string name) { }

        public static void DeleteCRC32(string name) { }
    }
}
