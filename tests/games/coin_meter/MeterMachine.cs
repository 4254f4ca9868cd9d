using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Tests.Games;

/// <summary>Plays a coin-meter game without a house, on results that a test has written.</summary>
internal static class MeterMachine
{
    public static MeterCollector Collector => Scenes.Current.GetBelow<MeterCollector>().Single();

    /// <summary>The scene by itself, after the spin with which it may open.</summary>
    public static GameRoot OpenAlone(int game)
    {
        Stage.Begin(new ManualClock());
        GameBook.Find(game)!.BuildScene(Scenes.Current);
        Machine.Steps(5);
        var root = Scenes.Current.GetBelow<GameRoot>().Single();
        Until(root.Panel.IsGameIdle);
        Collector.ResetMeter();
        return root;
    }

    /// <summary>No line pays on it; its top row begins with so many of an icon.</summary>
    public static byte[] BoardWith(byte icon, int count) =>
        [.. Enumerable.Range(0, 24).Select(cell => cell < count ? icon : (byte)(5 + cell % 6))];

    public static void Spin(GameRoot root, Outcome outcome)
    {
        var payload = root.Messages.WriteResult(0, outcome);
        root.OnOfflineRequest = () => root.NetworkHandle(ref payload);
        Until(() =>
        {
            root.Panel.TestClickPlayOrStopButton();
            return !root.Panel.IsGameIdle();
        });
    }

    public static void Play(GameRoot root, Outcome outcome)
    {
        Spin(root, outcome);
        Until(root.Panel.IsGameIdle);
    }

    public static void Until(Func<bool> holds)
    {
        var (bot, random) = (new Bot("BonusButton", "Flower"), new Random(1));
        Machine.Until(() =>
        {
            bot.Choose(random);
            return holds();
        });
    }
}
