using Engine;
using Public;
using Utility;

/// <summary>
/// Watches one request at a time: a page that asks a server something starts it, the reply stops it, and after eight
/// seconds without one it gives up.
/// </summary>
public sealed class ConnectionInterrupter : Component
{
    private const LoadingMgr.ELoadingType Reason = LoadingMgr.ELoadingType.WAIT_FOR_SERVER;

    private Action? timeOutHandles;
    private string? timeOutMessage;
    private float elapsedTime;
    private bool autoClear;
    private bool needShowMessage;
    private bool needShowLoading = true;

    /// <summary>Seconds.</summary>
    public uint delayCancellationSeconds { get; set; } = 8;

    public bool IsStart { get; set; }

    /// <summary>A reply that comes now is too late: the page has already turned to something else.</summary>
    public bool HasTimeOut => elapsedTime >= delayCancellationSeconds;

    /// <param name="autoClear">Close the waiting screen at the time-out; otherwise the time-out's action has to.</param>
    public void StartConnect(
        Action? timeOutHandles,
        bool autoClear,
        bool showProgress,
        bool hideBackGround,
        bool needShowMessage,
        bool needShowLoading
    )
    {
        if (IsStart)
        {
            Log.Error("計時器已經啟動了");
            return;
        }
        timeOutMessage ??= ZibUtility.GetSystemMsg(520157);
        this.autoClear = autoClear;
        this.needShowMessage = needShowMessage;
        this.needShowLoading = needShowLoading;
        if (needShowLoading)
        {
            XMain.instance!.loadingMgr.SetLoadingMsg(" ");
            XMain.instance.loadingMgr.addLoadingEvent(Reason, hideBackGround, showProgress);
        }
        elapsedTime = 0;
        this.timeOutHandles = timeOutHandles;
        Log.Info("計時器啟動");
        IsStart = true;
    }

    public void StopConnect()
    {
        if (!IsStart)
        {
            Log.Info("計時器本就沒開");
            return;
        }
        Log.Info("計時器關閉");
        IsStart = false;
        if (needShowLoading)
            XMain.instance!.loadingMgr.cancelLoadingEvent(Reason);
    }

    protected override void OnUpdate()
    {
        if (!IsStart)
            return;
        elapsedTime += Time.Delta;
        if (!HasTimeOut)
            return;
        Log.Info("計時器倒數時間到");
        if (autoClear)
            StopConnect();
        if (needShowMessage && !string.IsNullOrEmpty(timeOutMessage))
            UIMsgBox.Show(EMessageType.NORMAL, timeOutMessage);
        IsStart = false;
        timeOutHandles?.Invoke();
    }
}
