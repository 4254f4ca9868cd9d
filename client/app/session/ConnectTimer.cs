using Communication;
using Engine;
using Utility;

namespace Jux;

/// <summary>
/// Counts how long each service has been silent. When the main service or that of the running game says nothing for too
/// long, the player is logged in again. How these limits go with the others of a lost line stands in
/// client/net/CConnectManager.States.cs.
/// </summary>
public sealed class ConnectTimer
{
    private const int i_MainOnTime = 70;
    private const int i_GameOnTime = 20;
    private const int i_AcitvityOnTime = 20;
    private const double f_ONE_SECOND = 1;

    /// <summary>Watched services, the main one in front.</summary>
    private readonly List<ServerConnectTimeData> m_listServerConnectTimeData = [];
    private double m_fTime;
    private TimeSpan? m_dtPauseBefore;

    public enum EServerType
    {
        Game,
        Main,
        Activity,
        None,
    }

    public void addServerToConnectTime(int serviceCode)
    {
        if (Find(serviceCode) is { } known)
        {
            known.g_iConnectTime = 0;
            return;
        }
        var added = new ServerConnectTimeData(serviceCode, TypeOf(serviceCode));
        var place = added.g_eServerType == EServerType.Main ? 0 : m_listServerConnectTimeData.Count;
        m_listServerConnectTimeData.Insert(place, added);
    }

    public void removeServerFromConnectTime(int serviceCode) =>
        m_listServerConnectTimeData.RemoveAll(data => data.g_iServerCode == serviceCode);

    /// <summary>The service has spoken.</summary>
    public void resetServerCountConnectTime(int serviceCode)
    {
        if (Find(serviceCode) is { } known)
            known.g_iConnectTime = 0;
    }

    /// <summary>Until now no service could speak, and each gets its full time again.</summary>
    public void OnReconnected() => m_listServerConnectTimeData.ForEach(data => data.g_iConnectTime = 0);

    public void Clear() => m_listServerConnectTimeData.Clear();

    /// <summary>A service is silent, or owes an answer, for too long: the player is told, and logged in again.</summary>
    public static void RenewLogin()
    {
        if (XMain.instance is not { } root || root.getIsDisconnectFromServer)
            return;
        root.setDisconnectFromConnectTimer();
        root.loadingMgr.Reset();
        root.LogoutAndAutoLogin();
        UIMsgBox.Show(EMessageType.ERROR, ZibUtility.GetSystemMsg(12062));
    }

    /// <summary>Each frame; however long the frame was, it counts as one second at most.</summary>
    public void countTime()
    {
        if (XMain.instance is { IsServerStuck: true })
            OnReconnected();
        if (Time.UnscaledNow - m_fTime >= f_ONE_SECOND)
        {
            m_fTime = Time.UnscaledNow;
            Add(1);
        }
        CheckTimeOut();
    }

    public void onApplicationPause(bool paused, bool passCorrectTime)
    {
        if (passCorrectTime)
            return;
        if (paused)
        {
            m_dtPauseBefore = Stage.Clock.Elapsed;
            return;
        }
        if (m_dtPauseBefore is not { } before)
            return;
        Add((int)(Stage.Clock.Elapsed - before).TotalSeconds);
        CheckTimeOut();
    }

    private static EServerType TypeOf(int serviceCode) =>
        serviceCode == CConnectManager.SERVICE_MAIN || serviceCode == CConnectManager.MISSION_SERVICE ? EServerType.Main
        : serviceCode == CConnectManager.ACTIVITY_SERVICE ? EServerType.Activity
        : EServerType.Game;

    private static int LimitOf(EServerType type) =>
        type switch
        {
            EServerType.Main => i_MainOnTime,
            EServerType.Activity => i_AcitvityOnTime,
            _ => i_GameOnTime,
        };

    private ServerConnectTimeData? Find(int serviceCode) =>
        m_listServerConnectTimeData.Find(data => data.g_iServerCode == serviceCode);

    private void Add(int seconds)
    {
        foreach (var data in m_listServerConnectTimeData)
            data.g_iConnectTime += seconds;
    }

    private void CheckTimeOut()
    {
        var late = m_listServerConnectTimeData.Find(data =>
            !data.g_bIsShowMsgBox && data.g_iConnectTime >= LimitOf(data.g_eServerType)
        );
        if (late != null)
            ShowMsgBoxToServerTimeOut(late);
    }

    private void ShowMsgBoxToServerTimeOut(ServerConnectTimeData late)
    {
        late.g_bIsShowMsgBox = true;
        if (late.g_eServerType == EServerType.Activity)
            return;
        Clear();
        RenewLogin();
    }

    private sealed class ServerConnectTimeData(int serviceCode, EServerType type)
    {
        public int g_iServerCode => serviceCode;

        public EServerType g_eServerType => type;

        /// <summary>Seconds since the service last spoke.</summary>
        public int g_iConnectTime { get; set; }

        public bool g_bIsShowMsgBox { get; set; }
    }
}
