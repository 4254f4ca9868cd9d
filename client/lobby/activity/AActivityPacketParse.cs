using Engine;
using Game251;
using Utility;

namespace Lobby;

/// <summary>
/// What every timed event derives from: it talks to the event's server and shows the event in the hall and in games. One
/// lives from the news that its event runs to the news that another one does.
/// </summary>
public abstract class AActivityPacketParse(Action<byte[]>? sendRequest = null)
{
    private const int EventOverText = 25608;

    private Action? m_dOnClickMessageBtnEvent;

    public delegate void DCallBack();

    /// <summary>The event's page calls it when it is destroyed.</summary>
    public DCallBack? g_onDestory { get; set; }

    public Action<byte[]>? SendRequestToServerEvent { get; set; } = sendRequest;

    public DateTime EndTime { get; set; } = DateTime.MaxValue;

    /// <summary>A collector may be shown before the server has told its time.</summary>
    public static DateTime NowTime => ServerClock.BestKnownTime;

    /// <summary>Below zero once the event is over.</summary>
    public TimeSpan RemainTime => EndTime - NowTime;

    /// <summary>The next step between two spins opens a window over the game.</summary>
    public virtual bool OpensAfterSpin => false;

    protected static bool IsDoingNewPlayerTutorial => LobbyObject?.Tutorials.DoingNewPlayerTutorial ?? false;

    protected static bool IsNeedNewPlayerTutorial => LobbyObject?.Tutorials.NeedNewPlayerTutorial ?? false;

    /// <summary>Whether the event's collector should be seen.</summary>
    protected bool needShowCollector { get; set; }

    private static Lobby? LobbyObject => XMain.instance?.lobby;

    /// <param name="payload">Its fourth byte tells what it is.</param>
    public abstract void RecvActivityData(byte[] payload);

    /// <summary>The event's page has been loaded.</summary>
    public abstract void RegisterActivity(Node page);

    /// <summary>The event's collector exists.</summary>
    public abstract void RegisterGameObjectInGameHall(Node collector);

    /// <param name="gameID">0 outside games.</param>
    public abstract void OnChangeSceneOfInGame(int gameID);

    /// <summary>A step between two spins, which ends itself.</summary>
    public virtual void OnGameScoreRunEndCall() => LobbyObject?.g_beforeAutoBetEventMgr.OnEventEnd();

    /// <summary>Another event takes this one's place.</summary>
    public virtual void OnActivityChange() => Log.Info("活動改變囉");

    /// <summary>The event has begun, or the server has told of it again.</summary>
    public virtual void OnActivityCreate(int gameID) => Log.Info($"活動在 {gameID} 生成");

    /// <summary>Whether the collector has a place in this game.</summary>
    public virtual bool CheckIsAtValidGameId(int gameID) =>
        GameFramework.HasSpins(gameID) && !Game251Main.IsInTournamentGame;

    public virtual void ShowActivityEndMessage(Action? onOk)
    {
        m_dOnClickMessageBtnEvent = onOk;
        UIMsgBox.Show(EMessageType.NORMAL, ZibUtility.GetSystemMsg(EventOverText), _ => OnClickMessageBtn());
    }

    public void SendRequestToServer(byte[] payload) => SendRequestToServerEvent?.Invoke(payload);

    private void OnClickMessageBtn()
    {
        var action = m_dOnClickMessageBtnEvent;
        m_dOnClickMessageBtnEvent = null;
        action?.Invoke();
    }
}
