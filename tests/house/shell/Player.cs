using Engine;
using House;

namespace Tests.House;

/// <summary>
/// The whole client on one installation, a line that can be cut, and the house behind it. All of it is stepped by hand,
/// a frame at a time.
/// </summary>
internal sealed class Player : IDisposable
{
    private const string Texts = """
        3	try later
        7	reconnecting
        90	1
        167	確定
        12049	{0} seconds
        12062	disconnected
        12183	1
        12430	log out?
        12440	log out?
        25762	to the lobby
        """;

    private readonly Installation installation = new();
    private readonly string accounts = Directory.CreateTempSubdirectory("accounts").FullName;
    private readonly ManualClock houseClock = new();
    private readonly Action<HouseServer>? furnish;

    /// <param name="furnish">Puts services of the test's own in place of the house's.</param>
    /// <param name="prepare">Puts further files on the server.</param>
    public Player(Action<HouseServer>? furnish = null, Action<Installation>? prepare = null)
    {
        this.furnish = furnish;
        installation.Write("content/texts/start.txt", Texts);
        prepare?.Invoke(installation);
        House = OpenHouse();
        Line = new Line(() => House.Port);
        StartProgram();
    }

    public HouseServer House { get; private set; }

    public Line Line { get; }

    public Installation Installation => installation;

    public static XMain Root => XMain.instance!;

    /// <summary>The text of the message box; nothing while there is none.</summary>
    public static string Box => Installation.Box;

    /// <summary>In the lobby, with the player's data.</summary>
    public static bool Stands => Root.IsInLobby && !Root.loadingMgr.IsLoading && Lobby.BasicInfo.UserID != "";

    /// <summary>In front of the login buttons.</summary>
    public static bool Waits => Root.isInLogin && Root.login.IsAlive() && !Root.loadingMgr.IsLoading && Box == "";

    /// <summary>Ends the program, if it runs, and starts it on the same files.</summary>
    public void StartProgram()
    {
        Stage.Begin();
        ScreenMgr.ClearScreenEvent(); // the panels of the program before
        ScreenMgr.SetUnLockDoEvent(true);
        MyMainController.Hosts = [$"127.0.0.1:{Line.Port}"];
        installation.Begin();
        ShellScene.RegisterScenes();
    }

    public void RestartHouse()
    {
        House.Dispose();
        House = OpenHouse();
    }

    public void LogInAsGuest()
    {
        Until(() => Waits, "the login buttons");
        Root.login!.OnClickInstantLoginButton();
        Until(() => Stands, "the lobby");
    }

    public static void Press(string caption) =>
        Stage
            .Persistent.GetBelow<Button>()
            .First(button => button.Node.GetBelow<Label>().Any(label => label.Text == caption))
            .Click.Call();

    public void Until(Func<bool> done, string what)
    {
        var patience = new Patience();
        while (!done())
        {
            Frame();
            Assert.False(
                patience.IsOver,
                $"Never came: {what}. The scene is '{Scenes.Current.Name}', the box says '{Box}'"
            );
        }
    }

    public void Seconds(double seconds)
    {
        for (var end = Time.UnscaledNow + seconds; Time.UnscaledNow < end; )
            Frame();
    }

    public void Dispose()
    {
        Line.Dispose();
        installation.Dispose();
        House.Dispose();
        Directory.Delete(accounts, recursive: true);
    }

    private HouseServer OpenHouse()
    {
        var house = new HouseServer(houseClock, accounts);
        furnish?.Invoke(house);
        return house;
    }

    private void Frame()
    {
        // an answer that the test spoils may never end
        do installation.Server.WaitForBaking();
        while (installation.Spoil == null && !Background.Finish(within: TimeSpan.FromMilliseconds(100)));
        var frame = TimeSpan.FromSeconds(Time.UnscaledDelta);
        houseClock.Advance(frame);
        ((ManualClock)Stage.Clock).Advance(frame);
        var before = Line.Moved;
        House.Step();
        Line.Step();
        Stage.Step();
        XMain.instance?.lobby?.SkipOffers();
        XMain.instance?.lobby?.SkipReminders();
        Stage.EndFrame();
        // what the system's sockets carry takes real time, however little
        Thread.Sleep(Line.Moved == before ? 0 : 1);
    }
}
