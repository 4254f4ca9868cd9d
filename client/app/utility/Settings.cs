using System.Globalization;
using System.Net;
using Engine;

namespace Utility;

/// <summary>
/// The stored preferences by name. Nothing is kept here: each property reads or writes its key when it is used. A flag
/// is true only when the stored number is 1.
/// </summary>
public sealed class Settings
{
    private const int FALSE = 0;
    private const int TRUE = 1;

    private readonly SettingsStatistics statistics = new();

    public enum LastLoginMethod
    {
        None,
        loginByDeviceID,
        loginByFacebook,
        loginByApple,
    }

    public float MusicVolume
    {
        get => Preferences.GetFloat("LocalSettings.musicVolume", 1);
        set
        {
            Preferences.SetFloat("LocalSettings.musicVolume", value);
            AudioPlayer._instance?.SetVolume(AudioPlayer.EVolumeSetting.Music, value);
        }
    }

    public float SoundVolume
    {
        get => Preferences.GetFloat("LocalSettings.soundVolume", 1);
        set
        {
            Preferences.SetFloat("LocalSettings.soundVolume", value);
            AudioPlayer._instance?.SetVolume(AudioPlayer.EVolumeSetting.Sound, value);
        }
    }

    public bool MusicMute
    {
        get => GetFlag("LocalSetting.MuscMute", false);
        set
        {
            SetFlag("LocalSetting.MuscMute", value);
            AudioPlayer._instance?.SetMusicMute(value);
        }
    }

    public bool SoundMute
    {
        get => GetFlag("LocalSetting.SoundMute", false);
        set
        {
            SetFlag("LocalSetting.SoundMute", value);
            AudioPlayer._instance?.SetSoundMute(value);
        }
    }

    /// <summary>The player logged out: the login scene then waits for a button.</summary>
    public bool IsLogout
    {
        get => GetFlag("Login.CheckIsLogout", false);
        set => SetFlag("Login.CheckIsLogout", value);
    }

    /// <summary>The labels of the downloaded files.</summary>
    public string AllSceneCRC
    {
        get => Preferences.GetString("AllSceneCRC");
        set => Preferences.SetString("AllSceneCRC", value);
    }

    public bool NeedShowLogMessage
    {
        get => GetFlag("Jux.LogMessage.Show", false);
        set => SetFlag("Jux.LogMessage.Show", value);
    }

    /// <summary>A purchase's thanks that could not be shown yet.</summary>
    public string LogBuySuccessMsg
    {
        get => Preferences.GetString("LogBuySuccessMsg");
        set => Preferences.SetString("LogBuySuccessMsg", value);
    }

    public string LobbySaveDate
    {
        get => WebUtility.UrlDecode(Preferences.GetString("Lobby.stSaveDate"));
        set => Preferences.SetString("Lobby.stSaveDate", WebUtility.UrlDecode(value));
    }

    public string TestAccountName
    {
        get => Preferences.GetString("TestNamePre");
        set => Preferences.SetString("TestNamePre", value);
    }

    public string FacebookTokenFlashTime
    {
        get => Preferences.GetString("JuxTokenFlashTimeKey");
        set => Preferences.SetString("JuxTokenFlashTimeKey", value);
    }

    public LastLoginMethod LoginMethod
    {
        get
        {
            var stored = Preferences.GetString("ZibLoginMethod", nameof(LastLoginMethod.None));
            // a number would be taken too, but only names are ever stored
            if (Enum.TryParse<LastLoginMethod>(stored, out var method) && method.ToString() == stored)
                return method;
            Log.Error(
                $"讀取上次登入方式失敗，【{stored}】無法轉換成LastLoginMethod型別，是否修改過LastLoginMethod裡面的變數名稱？"
            );
            return LastLoginMethod.None;
        }
        set => Preferences.SetString("ZibLoginMethod", value.ToString());
    }

    /// <summary>
    /// The server that the player has named in place of his usual one. It knows other accounts, so its secrets are kept beside
    /// the usual server's, and not in their place.
    /// </summary>
    public static string OtherServer { get; set; } = "";

    /// <summary>
    /// Whether the server may be told what opens the usual one's accounts: on this machine it can be the player's own house,
    /// which has them. A name may lead elsewhere the next time, so no other than this one counts.
    /// </summary>
    public static bool IsServerHere
    {
        get
        {
            var host = OtherServer[..Math.Max(0, OtherServer.LastIndexOf(':'))];
            return host is "" or "localhost"
                || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));
        }
    }

    // the server issues these two escaped, and compares them with what is left after both decodings
    public string FBLoginSecretKey
    {
        get => WebUtility.UrlDecode(GetSecret("Login.FBLoginSecretKey  "));
        set => SetSecret("Login.FBLoginSecretKey  ", WebUtility.UrlDecode(value));
    }

    public string InstantLoginSecretKey
    {
        get => WebUtility.UrlDecode(GetSecret("Login.InstantSecretKey"));
        set => SetSecret("Login.InstantSecretKey", WebUtility.UrlDecode(value));
    }

    public string AppleLoginSecretKey
    {
        get => GetSecret("Login.AppleSecretKey");
        set => SetSecret("Login.AppleSecretKey", value);
    }

    public DateTime LastContactToServiceDate
    {
        get =>
            DateTime.TryParse(
                Preferences.GetString("LastContactToServiceTime"),
                CultureInfo.InvariantCulture,
                DateTimeStyles.RoundtripKind,
                out var date
            )
                ? date
                : DateTime.MinValue;
        set => Preferences.SetString("LastContactToServiceTime", value.ToString("O", CultureInfo.InvariantCulture));
    }

    public int ContactToServiceCount
    {
        get => Preferences.GetInt("ContactToServiceCount");
        set => Preferences.SetInt("ContactToServiceCount", value);
    }

    public int TutorialStep
    {
        get => Preferences.GetInt(OfPlayer("TutorialStep"));
        set => Preferences.SetInt(OfPlayer("TutorialStep"), value);
    }

    public bool NeedOldPlayerTutorial
    {
        get => GetFlag(OfPlayer("NeedDoOldPlayerTutorial"), true);
        set => SetFlag(OfPlayer("NeedDoOldPlayerTutorial"), value);
    }

    public bool NeedHintMaxBetUp
    {
        get => GetFlag(OfPlayer("NeedHintMaxBet"), false);
        set => SetFlag(OfPlayer("NeedHintMaxBet"), value);
    }

    /// <summary>The daily bonus starts with its share switch off, whatever was chosen the last time.</summary>
    public int SharingStatus
    {
        get => 0;
        set => Preferences.SetInt("SharingStatus", value);
    }

    public int ActivityOpenAgainDay
    {
        get => Preferences.GetInt("ActivityOpenAgainDay");
        set => Preferences.SetInt("ActivityOpenAgainDay", value);
    }

    public bool FirstOpenBingo
    {
        get => GetFlag("FirstOpenBingo", true);
        set => SetFlag("FirstOpenBingo", value);
    }

    public bool NeedHintGoChristmas
    {
        get => GetFlag("NeedHintGoChristmas", true);
        set => SetFlag("NeedHintGoChristmas", value);
    }

    public bool NeedHintGoEaster
    {
        get => GetFlag("NeedHintGoEaster", true);
        set => SetFlag("NeedHintGoEaster", value);
    }

    public bool IfAutoCloseLevelUpPanel
    {
        get => GetFlag("AutoCloseLevelUpPanel", false);
        set
        {
            statistics.SendSwitchAutoCloseLevelUpPanelEvent(value);
            SetFlag("AutoCloseLevelUpPanel", value);
        }
    }

    public bool FirstOpenSnakeLadder
    {
        get => GetFlag("SnakeLadderOpenInfo", true);
        set => SetFlag("SnakeLadderOpenInfo", value);
    }

    /// <summary>The day on which the latest offer came by itself, or the player paid.</summary>
    public string LatestOfferDay
    {
        get => Preferences.GetString("LatestOfferDay");
        set => Preferences.SetString("LatestOfferDay", value);
    }

    public string ActivityEndDate
    {
        get => Preferences.GetString("ActivityDateEndTime");
        set => Preferences.SetString("ActivityDateEndTime", value);
    }

    public bool ActivityButtonClicked
    {
        get => GetFlag("ActivityButtonClicked", true);
        set => SetFlag("ActivityButtonClicked", value);
    }

    public bool NeedShowNextGameAni
    {
        get => GetFlag("GameQuestNextGameAni", true);
        set => SetFlag("GameQuestNextGameAni", value);
    }

    /// <summary>The client has been opened before: the first installation is over.</summary>
    public bool NoFirstOpen
    {
        get => GetFlag("NoFirstOpen", false);
        set => SetFlag("NoFirstOpen", value);
    }

    public int GetPlayerPrefsInt(string stKey) => Preferences.GetInt(stKey);

    public void SetPlayerPrefsInt(string stKey, int iValue) => Preferences.SetInt(stKey, iValue);

    public void Save() => Preferences.Save();

    private static bool GetFlag(string key, bool otherwise) =>
        Preferences.GetInt(key, otherwise ? TRUE : FALSE) == TRUE;

    private static void SetFlag(string key, bool value) => Preferences.SetInt(key, value ? TRUE : FALSE);

    private static string OfPlayer(string key) => Lobby.BasicInfo.UserID + key;

    private static string GetSecret(string key)
    {
        // an earlier version kept it among the plain preferences
        if (Preferences.Has(key) && SecretStore.Set(key, Preferences.GetString(key)))
        {
            Preferences.Delete(key);
            Preferences.Save();
        }
        return SecretStore.Get(key + OtherServer) ?? (IsServerHere ? SecretStore.Get(key) : null) ?? "";
    }

    private static void SetSecret(string key, string value)
    {
        if (OtherServer == "")
            Preferences.Delete(key);
        SecretStore.Set(key + OtherServer, value);
    }
}
