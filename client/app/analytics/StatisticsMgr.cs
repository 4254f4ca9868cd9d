/*
 * Keeps a mark in Preferences for each reported step and sends a step only while its mark is
 * missing. CheckEvents decides at the start whether this installation is counted; HandleEvent then
 * reports, until RemoveNewPlayerEvents ends the counting.
 */
using Engine;

/// <summary>How far new players get. Each step is reported once an installation.</summary>
public static class StatisticsMgr
{
    private const int iSent = 1;

    /// <summary>
    /// Each text is both the name of the event and the key of its mark, so changing one makes
    /// installations that have passed the step report it again.
    /// </summary>
    private static readonly Dictionary<EAnalyticsEvent, string> Keys = new()
    {
        [EAnalyticsEvent.New_Player] = "New_Player",
        [EAnalyticsEvent.InAPP] = "InAPP",
        [EAnalyticsEvent.Loading_Login] = "Loading_Login",
        [EAnalyticsEvent.Login] = "Login",
        [EAnalyticsEvent.Loading_Lobby] = "Loading_Lobby",
        [EAnalyticsEvent.Loading_Tutorial] = "Loading_Guide",
        [EAnalyticsEvent.Tutorial_Loaded] = "Guide_Loading_Completed",
        [EAnalyticsEvent.Tutorial_Finished] = "Guide_Completed",
    };

    /// <summary>False for players who have been through it all.</summary>
    private static bool isCounting;

    public enum EAnalyticsEvent
    {
        New_Player,
        InAPP,
        Loading_Login,
        Login,
        Loading_Lobby,
        Loading_Tutorial,
        Tutorial_Loaded,
        Tutorial_Finished,
    }

    /// <summary>
    /// Counts while the New_Player mark is missing or the instant login key is empty. The root must
    /// exist if the mark is set.
    /// </summary>
    public static void CheckEvents() =>
        isCounting =
            !HasSetEvent(EAnalyticsEvent.New_Player) || XMain.instance!.localSetting.InstantLoginSecretKey.Length == 0;

    public static void HandleEvent(EAnalyticsEvent step)
    {
        if (!isCounting || HasSetEvent(step))
            return;
        SetEvent(step);
        Analytics.CustomEvent(Keys[step]);
    }

    /// <summary>The new player is none any more.</summary>
    public static void RemoveNewPlayerEvents()
    {
        if (!isCounting)
            return;
        isCounting = false;
        SetEvent(EAnalyticsEvent.New_Player);
    }

    private static bool HasSetEvent(EAnalyticsEvent step) => Preferences.GetInt(Keys[step]) == iSent;

    private static void SetEvent(EAnalyticsEvent step) => Preferences.SetInt(Keys[step], iSent);
}
