using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>
/// The whole game as a picture's scene: "play" begins at the login, "play/N" goes on into game N, "lobby" begins when a
/// new guest stands there, "gameN" when he sits at the machine. Client and servers talk over real sockets, but their time
/// is the picture's own and runs as fast as they answer. In a window it is the real time.
/// </summary>
internal sealed class RealGame : IDisposable
{
    private const string Name = "play";

    /// <summary>In frames: half an hour at the machine.</summary>
    private const int LongestPlay = 108_000;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly LocalHouse house = new();
    private readonly Stopwatch waiting = new();
    private readonly string data = Directory.CreateTempSubdirectory("casino-look").FullName;

    /// <param name="opensAllGames">The hall lets the guest into every game, whatever his level.</param>
    public RealGame(LookOptions options, bool opensAllGames = false)
    {
        Device.DataFolder = data;
        List<string> words = [];
        var page = FindPage(options.Scene);
        if (options.Scene != Name && page == null)
            words.AddRange(["--game", options.Scene[(Name.Length + 1)..]]);
        if (options.Deal != null)
            words.AddRange(["--deal", options.Deal]);
        if (page?.Event != null)
            words.AddRange(["--event", page.Event]);
        var parsed = PlayOptions.Parse([.. words]);
        Assets.BakeRequired();
        Assets.Load(Play.Shipped);
        Play.Register();
        house.Furnish = servers =>
        {
            if (options.Scene != Name)
                servers.Accounts.Prepare = page?.Prepare;
            Calendar = servers.Calendar;
            if (page?.Event == null)
                servers.Calendar.Run();
        };
        house.Open(parsed);
        Play.Begin(parsed, house);
        if (opensAllGames)
            house.LiftLevelLimit();
        if (page == null)
            return;
        EnterLobby(page.MeetsOffers);
        page.Show?.Invoke(this);
    }

    public static IEnumerable<string> Names => [Name, $"{Name}/N", .. SceneBook.InLobby.Select(page => page.Name)];

    /// <summary>The guest, as the servers know him.</summary>
    public House.Account Player => house.Accounts!.All.Single();

    public House.EventCalendar Calendar { get; private set; } = null!;

    /// <summary>The servers' date, in UTC.</summary>
    public DateTime Now
    {
        set => house.Date.UtcNow = value;
    }

    public static bool Plays(LookOptions options) =>
        options.Scene == Name || options.Scene.StartsWith(Name + "/") || FindPage(options.Scene) != null;

    /// <summary>
    /// Gives the other side a moment to answer before the next step; the picture's time stands while it bakes, or looks for a
    /// rare deal: a client that hears nothing for some seconds gives up its line.
    /// </summary>
    public void Listen()
    {
        Thread.Sleep(1);
        house.AwaitStep();
        if (house.WaitForBaking())
            waiting.Restart();
    }

    /// <summary>Lets the time pass until something has happened.</summary>
    public void Until(Func<bool> done)
    {
        for (waiting.Restart(); !done(); Listen())
        {
            var step = TimeSpan.FromSeconds(Time.UnscaledDelta);
            if (Stage.Clock is ManualClock clock)
                clock.Advance(step);
            else
                Thread.Sleep(step);
            Stage.Step();
            Stage.EndFrame();
            if (waiting.Elapsed > Patience)
                throw new TimeoutException($"The game never went on from the scene '{Scenes.Current.Name}'.");
        }
    }

    public void Dispose()
    {
        Stage.Begin();
        house.Dispose();
        Directory.Delete(data, recursive: true);
    }

    /// <exception cref="FormatException">The hall has no such game.</exception>
    public void EnterGame(int number)
    {
        if (Utility.ZibUtility.GameStreet?.gameLogoDatas.Any(game => game.gameID == number) == false)
            throw new FormatException($"The hall knows no game {number}: it needs a row in content/tables/games.txt.");
        house.LiftLevelLimit();
        XMain.instance!.LoadSceneWithLoading(Games.Kit.GameBook.SceneName(number));
        Until(() => GameFramework.isChangedToGame && !XMain.instance!.loadingMgr.IsLoading);
    }

    /// <summary>In a table game, goes on from the list to a table.</summary>
    public void TakeSeat()
    {
        if (!Bot!.IsSeated)
            Bot.Choose(new(1));
        Until(() => Bot.IsSeated);
    }

    /// <summary>Answers whatever the game that he plays waits for.</summary>
    public void Answer(Random luck)
    {
        // the bot knows the game's buttons, and not that of a new level
        XMain.instance!.localSetting.IfAutoCloseLevelUpPanel = true;
        Bot?.Choose(luck);
    }

    /// <summary>Plays the machine that he sits at, round after round.</summary>
    public void PlayUntil(Func<bool> done)
    {
        var (bot, whim, last) = (Bot!, new Random(1), Time.Frame + LongestPlay);
        while (!done())
        {
            if (Time.Frame > last)
                throw new TimeoutException(
                    "What was played for never came. On the screen: "
                        + string.Join(", ", Stage.Persistent.GetBelow<Overlay>().Select(it => it.Node.Name))
                );
            if (!bot.IsPlaying)
                bot.Bet();
            Answer(whim);
            var next = Time.Frame + 20;
            Until(() => Time.Frame >= next || done());
        }
    }

    /// <summary>Of the game that he sits in.</summary>
    private static Games.Kit.Bot? Bot => Games.Kit.GameBook.Find(XMain.instance!.GameID)?.Traits.Bot;

    private static LobbyPage? FindPage(string scene) => SceneBook.InLobby.FirstOrDefault(page => page.Name == scene);

    /// <summary>As a new guest.</summary>
    private void EnterLobby(bool meetsOffers)
    {
        var root = XMain.instance!;
        Until(() => Utility.ZibUtility.GetAppVerInScene() != "");
        Assets.Install();
        Until(() => root.login.IsAlive() && !root.loadingMgr.IsLoading);
        root.login!.OnClickInstantLoginButton();
        Until(() => root.lobby?.CanReceive == true);
        root.lobby!.SkipOldPlayerTutorial();
        root.lobby!.SkipReminders();
        if (!meetsOffers)
            root.lobby!.SkipOffers();
        Until(() => (root.IsInLobby || GameFramework.isChangedToGame) && !root.loadingMgr.IsLoading);
    }
}
