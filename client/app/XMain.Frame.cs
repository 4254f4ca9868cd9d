using Engine;
using Utility;

/// <summary>What the root does all the time: the network's thread, each frame, the back key, pauses and the end.</summary>
public sealed partial class XMain
{
    private static readonly TimeSpan NetworkStep = TimeSpan.FromMilliseconds(20);

    private Thread? m_thread;

    /// <summary>The system asks for memory. When that is not enough the player has to log in again.</summary>
    public void MemoryWarningIOS(string message)
    {
        ReleaseMemory();
        OnDisconnect("Memory is not enough!");
    }

    protected override void OnUpdate()
    {
        rewardedAdMgr?.CheckState();
        GotoLoginCheck();
        DoAndroidBackButtonFnc();
        GraphicUpdate();
        Preferences.SaveChanges();
    }

    protected override void OnPause(bool paused)
    {
        controller?.OnApplicationPause(paused);
        Lobby.GameSelectHandler.OnApplicationPause(paused);
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused)
            return;
        ReleaseMemory();
        // back from the store's page: what is installed by now is another program
        if (m_bIsUpdateAppNeedQuitApp)
            Device.Quit();
    }

    protected override void OnDestroyed()
    {
        Scenes.Changed.Remove(OnSceneChanged);
        AtlasRegisterManager.Clear();
        isDestroy = true;
        localSetting.Save();
        DestroyController();
        Lobby.GameSelectHandler.Destroy();
        instance = null;
    }

    private void CreateThread()
    {
        // under a clock that is moved by hand the network steps with the frames
        if (m_thread != null || Stage.Clock is not SystemClock)
            return;
        Log.Info("Start Thread");
        m_thread = new Thread(onRun) { Name = "Thread_Quorvane", IsBackground = true };
        m_thread.Start();
    }

    private void onRun()
    {
        while (!isDestroy)
        {
            Thread.Sleep(NetworkStep);
            controller?.Update();
        }
    }

    private void GraphicUpdate()
    {
        if (m_thread == null)
            controller?.Update();
        if (isLoadingScene)
            return;
        SendDelayPackets();
        controller?.GraphicThreadTick();
    }

    private void DoAndroidBackButtonFnc()
    {
        if (!Input.GetKeyDown(Key.Escape))
            return;
        if (UIMsgBox.HasNext)
        {
            UIMsgBox.Back();
            return;
        }
        if (StandInSheet.Current is { } sheet)
        {
            sheet.Back();
            return;
        }
        if (loadingMgr.IsLoading || lobby?.Tutorials.InTutorial == true || m_adBox.bIsOpen)
            return;
        if (ScreenMgr.HasScreenEvent)
        {
            ScreenMgr.DoScreenEvent();
            // it has left the scene, and closed no mere window
            if (loadingMgr.IsLoading)
                Input.ForgetPress();
        }
        else
            UIMsgBox.Show(
                EMessageType.NORMAL,
                ZibUtility.GetSystemMsg(12008),
                _ => Device.Quit(),
                buttons: MsgBoxType.MsgBoxType_OK_CANCEL
            );
    }
}
