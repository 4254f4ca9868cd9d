namespace Public;

/// <summary>
/// Decides when the loading page shows. Whoever waits adds a reason and takes it back when done: the page opens with
/// the first reason, in the mode that this one asks for, and closes with the last.
/// </summary>
public sealed class LoadingMgr(Loading m_loading)
{
    public enum ELoadingType
    {
        DEFULT,
        XMAIN_TO_LOGIN,
        LOGIN_TO_LOBBY,
        LOBBY_TO_LOGIN,
        GAME_TO_LOBBY,
        LOBBY_TO_GAME,
        LOBBY_TO_TOURNAMENT,
        WAIT_FOR_FILELOAD,
        WAIT_FOR_BUNDLELOAD,
        WAIT_FOR_SDK,
        WAIT_FOR_SERVER,
        WAIT_FOR_RECONNECT,
    }

    /// <summary>The page's message where nobody sets another.</summary>
    private const int DefaultMessageText = 12285;

    private readonly List<ELoadingType> m_eListLoadingType = [];
    private Action? m_showLoadingCallBack;
    private Action? m_closeLoadingCallBack;
    private LoadingSetting m_loadingSetting;

    /// <summary>Where the bar stands. It never falls before the page closes.</summary>
    private float shown;

    /// <summary>What the present stretch of a wait fills of the bar. The page's closing sets both back.</summary>
    public float m_fMinProgress { get; private set; }

    public float m_fMaxProgress { get; set; } = 1;

    /// <summary>Whether the page shows.</summary>
    public bool IsLoading { get; private set; }

    /// <param name="showLoadingCallBack">Called each time the page opens.</param>
    /// <param name="closeLoadingCallBack">Called when the last reason is taken back.</param>
    public void Init(Action showLoadingCallBack, Action closeLoadingCallBack)
    {
        m_showLoadingCallBack = showLoadingCallBack;
        m_closeLoadingCallBack = closeLoadingCallBack;
    }

    /// <param name="hideBackground">Leaves the screen visible behind a spinner.</param>
    /// <param name="hideFromGameBackground">Shows the plain background on the way into a game too.</param>
    public void addLoadingEvent(
        ELoadingType reason,
        bool hideBackground = true,
        bool showProgress = true,
        bool hideFromGameBackground = false
    )
    {
        m_eListLoadingType.Add(reason);
        if (IsLoading)
        {
            if (!hideBackground)
                BeginStretch();
            return;
        }
        var toGame =
            reason == ELoadingType.LOBBY_TO_GAME && !hideFromGameBackground && !m_loadingSetting.g_bIsNeedTutorial;
        m_showLoadingCallBack?.Invoke();
        m_loading.ShowLoading();
        m_loading.SetLoadingDisplayMode(hideBackground, showProgress, toGame, m_loadingSetting.g_iGameNumber);
        IsLoading = true;
        if (!hideBackground && m_loading.IsLoadingMessageEmpty)
            SetLoadingMsg(Utility.ZibUtility.GetSystemMsg(DefaultMessageText));
    }

    public void cancelLoadingEvent(ELoadingType reason)
    {
        m_eListLoadingType.Remove(reason);
        if (m_eListLoadingType.Count > 0)
            return;
        CloseLoadingPage();
        m_closeLoadingCallBack?.Invoke();
    }

    /// <summary>A reply has come, which the page may not have been waiting for.</summary>
    public void EndWaitForServer() => EndWait(ELoadingType.WAIT_FOR_SERVER);

    /// <summary>Takes a reason back that may not be there.</summary>
    public void EndWait(ELoadingType reason)
    {
        if (CheckHaveKey(reason))
            cancelLoadingEvent(reason);
    }

    public bool CheckHaveKey(ELoadingType reason) => m_eListLoadingType.Contains(reason);

    /// <summary>Closes the page whoever still waits; nobody is told.</summary>
    public void Reset()
    {
        m_eListLoadingType.Clear();
        CloseLoadingPage();
    }

    /// <param name="progress">Of the present stretch, 0 to 1.</param>
    public void SetProgress(float progress, bool showPercentage = false)
    {
        var reached = m_fMinProgress + Math.Clamp(progress, 0, 1) * (m_fMaxProgress - m_fMinProgress);
        shown = Math.Max(shown, reached);
        m_loading.SetProgress(shown, showPercentage);
    }

    /// <summary>Something else is waited for now: it fills what is left of the bar.</summary>
    public void BeginStretch() => ContinueFrom(this);

    /// <summary>Takes over a wait that began on another page.</summary>
    public void ContinueFrom(LoadingMgr other)
    {
        (shown, m_fMinProgress, m_fMaxProgress) = (other.shown, other.shown, 1);
        SetProgress(0, showPercentage: true);
    }

    public void SetLoadingMsg(string message) => m_loading.SetLoadingMessage(message);

    /// <summary>Stands behind each message until another note is set.</summary>
    public void SetNote(string note) => m_loading.Note = note;

    /// <summary>Comes before <see cref="ELoadingType.LOBBY_TO_GAME"/> is added.</summary>
    public void SetLoadingToGameSetting(bool needTutorial, int gameNumber) =>
        m_loadingSetting = new(needTutorial, gameNumber);

    /// <summary>Loads the art of the way into a game.</summary>
    public void InitGameLoading() => m_loading.InitGameLoading();

    private void CloseLoadingPage()
    {
        m_loading.Close();
        IsLoading = false;
        (shown, m_fMinProgress, m_fMaxProgress) = (0, 0, 1);
    }
}
