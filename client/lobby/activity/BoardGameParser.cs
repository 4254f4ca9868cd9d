using Communication;
using Engine;

namespace Lobby;

/// <summary>The parser of an event that is played on a board: it holds the page, and watches the requests that lock it.</summary>
/// <param name="id">What its requests begin with.</param>
public abstract class BoardGameParser<TPage>(EActivity id) : AActivityPacketParse
    where TPage : ActivityGameRoot
{
    private const byte State = 1;

    private int m_iGameID;

    /// <summary>Another event runs: nobody would answer.</summary>
    private bool isOver;

    /// <summary>None while it is closed.</summary>
    protected TPage? Page { get; private set; }

    protected EventWatchdog Watchdog { get; } = new();

    protected bool HasPlaceForCollector => !isOver && CheckIsAtValidGameId(m_iGameID) && !IsNeedNewPlayerTutorial;

    public sealed override void RecvActivityData(byte[] payload)
    {
        // the progress of a spin is held back until its end, when the next event may have begun
        if (!IsOwn((EActivity)payload.ElementAtOrDefault(2)))
            return;
        try
        {
            Receive(payload[3], new(payload, 4));
        }
        catch (Exception error)
        {
            Log.Error(error.ToString());
            Log.Error("rcv packet_" + string.Join(',', payload));
        }
    }

    public override void RegisterActivity(Node page)
    {
        // a double click loads it twice
        if (Page != null)
        {
            page.Destroy();
            return;
        }
        Page = page.Need<TPage>();
        Bind(Page);
        Page.Init(onGameDestory);
        AwaitState();
    }

    public override void OnActivityCreate(int gameID) => m_iGameID = gameID;

    public sealed override void OnChangeSceneOfInGame(int gameID)
    {
        m_iGameID = gameID;
        ShowOrCloseCollector();
    }

    public override void OnActivityChange()
    {
        isOver = true;
        Watchdog.Stop();
        ShowOrCloseCollector();
        Page?.OnActivityChange(ShowActivityEndMessage);
    }

    /// <summary>Asks how the game stands, behind the waiting screen. Without an answer the page closes.</summary>
    public void AwaitState(bool hidesBackground = true)
    {
        Watch(() => Page?.DestroyGame(), showsLoading: true, hidesBackground);
        RequestState();
    }

    public virtual void RequestState() => Send(State);

    protected abstract void Receive(byte kind, 封包解析 data);

    protected abstract void Bind(TPage page);

    protected abstract void ShowOrCloseCollector();

    /// <summary>Sends a move, for whose answer the page is locked. Without one it starts over from the server's state.</summary>
    protected void Play(params ReadOnlySpan<byte> request)
    {
        Page?.AwaitsMove = true;
        Watch(StartOver, showsLoading: false);
        Send(request);

        void StartOver()
        {
            Page?.AwaitsMove = false;
            AwaitState();
        }
    }

    /// <summary>A state has come. False while the page awaits a move: that state is older than the move.</summary>
    protected bool TakesState()
    {
        if (Page is { AwaitsMove: true })
            return false;
        Watchdog.Stop();
        return true;
    }

    /// <summary>A move has been answered. False when the page no longer waits for that.</summary>
    protected bool TakesMove()
    {
        if (Page is not { AwaitsMove: true })
            return false;
        Page.AwaitsMove = false;
        Watchdog.Stop();
        return true;
    }

    protected void Send(params ReadOnlySpan<byte> request)
    {
        if (!isOver)
            SendRequestToServer([0, (byte)EActivityCommand.ActivityData, (byte)id, .. request]);
    }

    private bool IsOwn(EActivity sender) =>
        sender == id
        || XMain.instance?.lobby?.g_activityFramework is not { } events
        || sender == events.GetNowAcitvity();

    /// <summary>Not after the event: its end is told to the player already.</summary>
    protected void Watch(Action onTimeOut, bool showsLoading, bool hidesBackground = true)
    {
        if (!isOver)
            Watchdog.Start(onTimeOut, showsLoading, hidesBackground);
    }

    private void onGameDestory()
    {
        Page = null;
        Watchdog.Stop();
        g_onDestory?.Invoke();
    }
}
