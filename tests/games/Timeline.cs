using Engine;
using Games.Kit;
using House;
using Lobby;
using Public;

namespace Tests.Games;

/// <summary>
/// Plays a game's named deals and prints what a player sees and hears of them, one thing a line, with its frame since the
/// press of the button. It is a program of its own: see <c>./timeline</c>.
/// </summary>
internal sealed class Timeline : Component
{
    private const string Sound = "【Audio】";

    /// <summary>A sound was to be stopped that did not play, or the stopped ones are summed up.</summary>
    private static readonly string[] Silent = ["沒有找到", "共停止"];

    /// <summary>From the scene's beginning to the first deal.</summary>
    private const int FramesToSettle = 600;

    private readonly Dictionary<string, string> seen = [];
    private long start;

    private static IEnumerable<(string What, string State)> Picture
    {
        get
        {
            var scene = Scenes.Current;
            yield return ("money", $"{BasicInfo.Money}");
            foreach (var panel in scene.GetBelow<GameControlPanel>())
                yield return ("win", $"{panel.ScoreValue}");
            foreach (var sign in scene.GetBelow<FreeSpinSign>())
                yield return ("free games", FiguresOn(sign.Node));
            foreach (var show in scene.GetBelow<ASuperWinControl>())
                yield return ("great win", $"{show.nowWinType}");
            yield return ("notices", List(scene.GetBelow<Panel>().Where(IsForNotices).SelectMany(OpenNotices)));
            yield return ("reels", string.Concat(scene.GetBelow<Reel>().Select(StateOf)));
            yield return ("icons", List(scene.GetBelow<SymbolAnimation>().Select(IconAndPlace).Order()));
            yield return ("lines", List(scene.GetBelow<LineDrawer>().SelectMany(ShownLines)));
            if (Environment.GetEnvironmentVariable("PICTURES") != null)
                yield return ("pictures", List(scene.GetBelow<Sprite>().Where(IsOnStage).Select(NameAndPlace).Order()));
        }
    }

    public static int Play(string[] names)
    {
        Log.ConsoleFrom = LogLevel.Missing;
        if (GameBook.All.FirstOrDefault(game => $"game{game.Number:00}" == names[0]) is not { } game)
        {
            Console.Error.WriteLine($"There is no game '{names[0]}'.");
            return 2;
        }
        Print(game);
        return 0;
    }

    private static void Print(IGame game)
    {
        using var guest = new Guest(game);
        guest.SignIn();
        guest.Account.Coins.Pay(1_000_000_000);
        // the way into a game takes now longer, now shorter: from here on all is the same each time
        var entered = 0L;
        Scenes.Changed.Add(_ => (Maths.Dice, entered) = (new(Casino.Seed), Time.Frame));
        guest.Enter();
        guest.Until(() => Time.Frame == entered + FramesToSettle, "the first deal");
        guest.Wait(HouseServer.TickTime);
        var timeline = new Node(nameof(Timeline), Stage.Persistent).Add<Timeline>();
        foreach (var deal in Croupier.Create(game.Number).Deals)
        {
            timeline.Begin($"game {game.Number}, {deal}");
            guest.Spin(deal);
            guest.UntilRoundEnds();
            // long enough for some lines to be shown one by one
            guest.Frames(5 * Time.Rate);
        }
    }

    protected override void OnCreated()
    {
        AudioPlayer._instance!.m_bDebug = true;
        Log.Written += Hear;
    }

    protected override void OnLateUpdate()
    {
        foreach (var (what, state) in Picture)
        {
            if (seen.GetValueOrDefault(what, "") != state)
                Write($"{what}: {state}");
            seen[what] = state;
        }
    }

    protected override void OnDestroyed() => Log.Written -= Hear;

    private static bool IsForNotices(Panel layer) => layer.Node.Name == nameof(SlotScene.Notices);

    private static IEnumerable<string> OpenNotices(Panel layer) =>
        layer.Node.Children.Where(notice => notice.Active).Select(notice => $"{notice.Name} {FiguresOn(notice)}");

    /// <summary>Numbers are rows of sprites, each named by its figure.</summary>
    private static string FiguresOn(Node node) =>
        string.Concat(
            node.GetBelow<AbstractSpriteNumber>()
                .SelectMany(number => number.Node.GetBelow<Sprite>())
                .Select(figure => figure.SpriteName.LastOrDefault())
                .Where(char.IsDigit)
        );

    private static char StateOf(Reel reel) =>
        reel.IsStop ? '.'
        : reel.IsReBound ? '_'
        : '|';

    private static string IconAndPlace(SymbolAnimation symbol) =>
        $"{symbol.Icon} at {symbol.Node.LocalPosition.X:0},{symbol.Node.LocalPosition.Y:0}";

    private static IEnumerable<string> ShownLines(LineDrawer drawer) =>
        drawer.m_listShowLine.Where(line => line.Node.ActiveInTree).Select(line => line.Node.Name);

    /// <summary>Neither scenery, which moves all the time, nor the icons on the reels.</summary>
    private static bool IsOnStage(Sprite sprite) =>
        sprite.SpriteName != ""
        && sprite.FinalAlpha > 0.01f
        && sprite.Node.GetAbove<Reel>() == null
        && !sprite.Node.Path.Contains($"/{nameof(SlotScene.Scenery)}/", StringComparison.Ordinal);

    private static string NameAndPlace(Sprite sprite) =>
        $"{sprite.SpriteName} at {sprite.Node.Position.X:0},{sprite.Node.Position.Y:0}";

    private static string List(IEnumerable<string> things) => string.Join("; ", things);

    /// <summary>The dice of the picture fall alike, whatever has been played before.</summary>
    private void Begin(string title)
    {
        Console.WriteLine($"\n{title}");
        Maths.Dice = new(Casino.Seed);
        start = Time.Frame;
    }

    private void Hear(LogLevel level, string text)
    {
        var isHeard = text.StartsWith(Sound, StringComparison.Ordinal) && !Array.Exists(Silent, text.Contains);
        if (level >= LogLevel.Missing || isHeard)
            Write(text.Replace(Sound, "sound: "));
    }

    private void Write(string what) => Console.WriteLine($"{Time.Frame - start, 6} {what}");
}
