using Engine;
using Public;

namespace Desktop;

/// <summary>
/// Bakes what the lobby needs and opens the servers while the loading page shows how far it is, then lets the client begin.
/// </summary>
internal sealed class Preparation : Component
{
    /// <summary>What a first start fills of the bar. The client's own downloads follow.</summary>
    private const float Share = 0.8f;

    private LoadingMgr page = null!;
    private Task[] work = [];
    private volatile float progress;

    public PlayOptions Options { get; set; } = null!;

    public LocalHouse House { get; set; } = null!;

    /// <summary>Why the game can't begin; none if it can.</summary>
    public Exception? Fault { get; private set; }

    protected override void OnCreated() =>
        work = [
            Task.Run(Play.Register),
            Task.Run(() => House.OpenGames(Options)),
            Task.Run(Assets.Kitchen.LeaveCard),
            Task.Run(() =>
            {
                Assets.BakeRequired(share => progress = share);
                House.OpenAssets(Options);
            }),
        ];

    protected override void OnStart()
    {
        page = new LoadingMgr(Loading.Build(Node)) { m_fMaxProgress = Share };
        Node.Add<ArrivalNote>(note => note.Page = page);
        page.SetLoadingMsg("正在準備遊戲");
        page.addLoadingEvent(LoadingMgr.ELoadingType.XMAIN_TO_LOGIN, hideBackground: false);
        // where there is no graphics card, drawing would take a fifth of the cores
        Screen.FrameLimit = 20;
    }

    protected override void OnUpdate()
    {
        page.SetProgress(progress, true);
        // where one has failed, the player need not wait for the others
        var failed = Array.Find(work, task => task.IsFaulted);
        if (failed == null && !Array.TrueForAll(work, task => task.IsCompleted))
            return;
        Enabled = false;
        Screen.FrameLimit = Screen.NoFrameLimit;
        try
        {
            failed?.GetAwaiter().GetResult();
            Play.Begin(Options, House);
            XMain.instance!.loadingMgr.ContinueFrom(page);
            Node.Destroy();
        }
        catch (Exception error)
        {
            Fault = error;
            Device.Quit();
        }
    }
}
