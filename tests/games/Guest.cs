using Engine;
using Games.Kit;
using House;
using Lobby;
using Public;
using Tests.House;

namespace Tests.Games;

/// <summary>
/// A player at one machine, from his window to the house and back, stepped by hand as fast as it goes. Every frame is
/// built as the window would, and the game's bot answers what the game asks him.
/// </summary>
internal sealed partial class Guest : IDisposable
{
    private const int BlinkFrames = 20;

    /// <summary>Rounds with many free games take 20,000.</summary>
    private const int MostFrames = 100_000;

    /// <summary>In frames, between a payment and the coin that is found after it.</summary>
    private const int Soon = 10;

    private string folder = MemoryFolder.Create();
    private readonly ManualClock houseClock = new();
    private readonly ShiftedClock houseDate;
    private readonly IGame game;
    private readonly AssetServer assets = Casino.Serve();
    private readonly Line line;
    private readonly Painter painter = new();
    private readonly Random whim = new(Casino.Seed);
    private int frames;
    private TaskCompletionSource? stall;
    private int stalled;
    private long balance;
    private int coinDue;
    private string botScene = "";
    private bool makesChoices = true;
    private bool hasBaked;

    public Guest(IGame game)
    {
        (this.game, houseDate) = (game, new(houseClock));
        House = OpenHouse();
        line = new Line(() => House.Port);
        MyMainController.Hosts = [$"127.0.0.1:{line.Port}"];
        PathMgr.ServerAddress = assets.Address;
        Device.DataFolder = Path.Combine(folder, "data");
        GameControlPanel.HasSpinnedCount = 0; // those of the guests before him would bring him the survey
        Downloads.Lend();
        Log.Written += Hear;
        assets.BeforeSending = Stall;
        StartProgram();
    }

    public HouseServer House { get; private set; }

    /// <summary>The errors in the log, and what it reports as missing.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>The daily bonus and the banners greet him in the hall; otherwise they are left out.</summary>
    public bool MeetsOffers { get; set; }

    /// <summary>Only together with <see cref="MeetsOffers"/>.</summary>
    public bool MeetsOldPlayerTutorial { get; set; }

    /// <summary>The seven envelopes and the rating open by themselves.</summary>
    public bool MeetsReminders { get; set; }

    /// <summary>
    /// Shortly after each payment, while its coins still fly or its round is shown, comes one more coin: no sum in the bar may
    /// be lost by that, or count twice.
    /// </summary>
    public bool FindsCoins { get; set; }

    /// <summary>Downloads stop half way, and time goes on for those who wait. Otherwise it stands still meanwhile.</summary>
    public bool HoldsDownloads
    {
        get => stall != null;
        set
        {
            if (value == (stall != null))
                return;
            stall?.SetResult();
            (stall, stalled) = (value ? new() : null, 0);
        }
    }

    /// <summary>Looks at the picture three times a second.</summary>
    public Action? Watch { get; set; }

    /// <summary>Whoever plays for hours looks at less: building the picture takes a third of the time.</summary>
    public int FramesPerPicture { get; init; } = 1;

    /// <summary>Since he came, whatever he has restarted.</summary>
    public TimeSpan Elapsed => houseClock.Elapsed;

    /// <summary>The deal of the next spin.</summary>
    public string? Deal { get; set; }

    public Account Account => House.Accounts.All.Single();

    public GameControlPanel Panel => Scenes.Current.GetBelow<GameControlPanel>().Single();

    public bool IsPlaying => Bot.IsPlaying;

    /// <summary>For the game on the stage, since he may have gone on to another.</summary>
    private Bot Bot
    {
        get
        {
            if (field != null && botScene == Scenes.Current.Name)
                return field;
            botScene = Scenes.Current.Name;
            var shown = GameBook.All.FirstOrDefault(each => GameBook.SceneName(each.Number) == botScene) ?? game;
            return field = shown.Traits.Bot;
        }
    }

    private static XMain Root => XMain.instance!;

    public void StartProgram() => Casino.StartProgram();

    public void SignIn()
    {
        Until(() => Root.login.IsAlive() && !Root.loadingMgr.IsLoading || Root.IsInLobby, "the login scene");
        if (!Root.IsInLobby)
            Root.login!.OnClickInstantLoginButton();
        // a tutorial may begin in a game
        Until(() => (Root.IsInLobby || GameFramework.isChangedToGame) && !Root.loadingMgr.IsLoading, "the lobby");
        Downloads.Note();
        Root.localSetting.IfAutoCloseLevelUpPanel = true; // or every few rounds would wait for a click
    }

    /// <summary>Signs in, and sits down at the machine.</summary>
    public void Enter()
    {
        SignIn();
        (House.IsLevelLimitLifted, Lobby.GameSelectHandler.AnnouncesLimit) = (true, false);
        Downloads.Recall(AssetMgr.FormatAssetBundleName(GameBook.SceneName(game.Number)));
        Root.LoadSceneWithLoading(GameBook.SceneName(game.Number));
        UntilSeated();
    }

    public void UntilSeated() =>
        Until(() => GameFramework.isChangedToGame && !Root.loadingMgr.IsLoading && Bot.IsSeated, "the machine's login");

    /// <summary>Lets time pass in the house alone.</summary>
    public void Wait(TimeSpan time) => houseClock.Advance(time);

    public void Leave()
    {
        if (Scenes.Current.GetBelow<GameFramework>().SingleOrDefault() is { } machine)
            machine.OnClickBack();
        else
        {
            makesChoices = Bot is not TableBot; // or he would sit down again
            // from a table or a card first to the list of them
            Until(() => Root.loadingMgr.IsLoading, "the way out", () => Root.lobby!.basicInfo!.OnClickBack(null));
        }
        Until(() => Root.IsInLobby && !Root.loadingMgr.IsLoading, "the lobby after the game");
        makesChoices = true;
    }

    /// <summary>Makes a bet.</summary>
    public void Spin(string? deal = null)
    {
        Deal = deal;
        Until(() => !IsPlaying, "the machine is free");
        // it covers the machine, and the next round would wait for its OK
        if (UIMsgBox.IsShow)
            PressOk();
        Until(() => IsPlaying, "the start of the round", Bot.Bet);
    }

    /// <summary>Lets the machine play by itself, and touches nothing.</summary>
    public void PlayByItself(int spins, string firstDeal)
    {
        Deal = firstDeal;
        Until(() => !IsPlaying, "the machine is free");
        Scenes.Current.GetBelow<PlayController>().Single().OnClickCountButton(spins);
        makesChoices = false;
        Until(() => !PlayController.IsAutoPlay, "the end of auto play");
        // it ends as the last spin begins, whose notices wait for the player again
        makesChoices = true;
        UntilRoundEnds();
    }

    public void UntilRoundEnds() => Until(() => !IsPlaying, "the end of the round");

    public void HurryToRoundEnd() => Until(() => !IsPlaying, "the end of the hurried round", Bot.Hurry);

    /// <summary>The player sees what the house has for him.</summary>
    public void AssertMoney(string after)
    {
        // news of a coin that has just been found is still on the line
        if (frames - coinDue is >= 0 and < Soon)
            Frames(Soon);
        Assert.Equal($"{after}: {Account.Coins.Balance}", $"{after}: {BasicInfo.Money}");
    }

    /// <summary>At a table the house's news comes out with the end of a round, whether he has bet in it or not.</summary>
    public void UntilTableHasToldMoney()
    {
        if (Bot is TableBot)
            Until(
                () => Account.TableStakes.Count == 0 && BasicInfo.Money == Account.Coins.Balance,
                "the table's money"
            );
    }

    /// <summary>Answers the message box.</summary>
    public static void PressOk() =>
        Stage
            .Persistent.GetBelow<Button>()
            .First(button => button.Node.GetBelow<Label>().Any(label => label.Text == "確定"))
            .Click.Call();

    /// <summary>From now on nothing gets through, and nobody is told.</summary>
    public void SilenceLine() => line.IsDead = true;

    /// <summary>Whatever is sent from now on takes so long, either way.</summary>
    public void SlowLine(double seconds) => line.Delay = (int)(seconds * Time.Rate);

    /// <summary>What was held up arrives now. An answer of the house that the test has given already is ignored.</summary>
    public void RestoreLine() => line.IsDead = false;

    /// <summary>What is on the way is lost; the next line works.</summary>
    public void CutLine()
    {
        line.Cut();
        line.IsDead = false;
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame();
    }

    /// <param name="meanwhile">What the player does a few times a second.</param>
    public void Until(Func<bool> done, string what, Action? meanwhile = null)
    {
        var patience = new Patience(MostFrames);
        for (var frame = 0; !done(); frame++)
        {
            if (frame % BlinkFrames == 0)
            {
                meanwhile?.Invoke();
                if (makesChoices)
                    Answer();
            }
            Frame();
            if (hasBaked)
                (patience, hasBaked) = (new(MostFrames), false);
            if (patience.IsOver)
                Assert.Fail($"Never came: {what}. The scene is '{Scenes.Current.Name}'. {string.Join('\n', Errors)}");
        }
    }

    /// <summary>Gives the game whatever it waits for.</summary>
    public void Answer()
    {
        if (GameFramework.isChangedToGame)
            Bot.Choose(whim);
    }

    /// <summary>Without the bot, which would answer the game's questions.</summary>
    public void UntilShown(Func<bool> done)
    {
        for (var frame = 0; !done(); frame++)
        {
            Assert.True(frame < 20_000, $"It never came. {string.Join('\n', Errors)}");
            Frame();
        }
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        HoldsDownloads = false;
        Stage.Begin();
        line.Dispose();
        assets.Dispose();
        House.Dispose();
        Downloads.TakeBack();
        Directory.Delete(folder, recursive: true);
    }

    private void Stall(Delivery delivery)
    {
        if (stall == null)
            return;
        delivery.Hold = stall.Task;
        Interlocked.Increment(ref stalled);
    }

    private void FindCoin()
    {
        if (!FindsCoins || House.Accounts.All.FirstOrDefault()?.Coins is not { } coins)
            return;
        if (coins.Balance > balance)
            coinDue = frames + Soon;
        // at a machine it is told with the end of a round
        if (frames == coinDue && !(Root.IsInGame && BasicInfo.BackEnabled))
            coins.Pay(1);
        balance = coins.Balance;
    }

    private HouseServer OpenHouse()
    {
        var house = new HouseServer(houseDate, Path.Combine(folder, "house")) { Seed = Casino.Seed };
        GameHall.Open(house, SourceTree.GameTable, TakeDeal);
        Furnish?.Invoke(house);
        return house;
    }

    private string? TakeDeal()
    {
        var deal = Deal;
        Deal = null;
        return deal;
    }

    private void Hear(LogLevel level, string text)
    {
        if (level >= LogLevel.Missing)
            lock (Errors)
                Errors.Add(text);
    }

    private void Frame()
    {
        do hasBaked |= assets.WaitForBaking();
        while (!Background.Finish(within: TimeSpan.FromMilliseconds(stalled > 0 ? 1 : 100), but: stalled));
        var frame = TimeSpan.FromSeconds(Time.UnscaledDelta);
        houseClock.Advance(frame);
        ((ManualClock)Stage.Clock).Advance(frame);
        var before = line.Moved;
        FindCoin();
        House.Step();
        line.Step();
        Stage.Step();
        if (frames % FramesPerPicture == 0)
            painter.PaintStage();
        if (frames++ % BlinkFrames == 0)
            Watch?.Invoke();
        if (!MeetsOldPlayerTutorial)
            XMain.instance?.lobby?.SkipOldPlayerTutorial();
        if (!MeetsReminders)
            XMain.instance?.lobby?.SkipReminders();
        if (!MeetsOffers)
            XMain.instance?.lobby?.SkipOffers();
        Stage.EndFrame();
        // what the system's sockets carry takes real time, however little
        Thread.Sleep(line.Moved == before ? 0 : 1);
    }
}
