using System.Numerics;
using Engine;
using Games.Kit;
using Public;
using Utility;
using static Tests.Games.Machine;

namespace Tests.Games;

/// <summary>A game's scene without client and house, as <c>./look alone/game223</c> opens it.</summary>
[Trait("Category", "EveryGame")]
public sealed class AloneTests
{
    /// <summary>Two tables, of which only the house has a list, and a machine that stays on its first board.</summary>
    private static readonly int[] Still = [27, 79, 68];

    /// <summary>Of testers' panels. A game with such a panel waits until it sends a result.</summary>
    private static readonly string[] TesterButtons = ["測試", "加入", "送出", "傳送目前盤面"];

    /// <summary>Game 86 plays any bet, and reports those for which its tester has no board.</summary>
    private const string NoBoardForBet = "這個押注倍數沒有指定開哪個牌組";

    private static string TextFolder => Path.Combine(SourceTree.Folder, "content", "texts");

    public static TheoryData<int> Games => Casino.GamesUnderTest;

    [Theory]
    [MemberData(nameof(Games))]
    public void Plays_rounds_by_itself(int number)
    {
        var game = GameBook.Find(number)!;
        var (bot, whim) = (game.Traits.Bot, new Random(1));
        List<string> errors = [];
        Log.Written += Hear;
        try
        {
            Open(game);
            Steps(30);
            for (var round = 0; round < (Still.Contains(number) ? 0 : 2); round++)
            {
                Until(() => bot.IsPlaying, bot.Bet);
                Until(() => !bot.IsPlaying, Answer);
            }
        }
        finally
        {
            Log.Written -= Hear;
        }
        Assert.Empty(errors);

        void Answer()
        {
            bot.Choose(whim);
            foreach (var button in All<Button>().Where(IsTesters).ToArray())
                button.Click.Call();
        }

        void Hear(LogLevel level, string text)
        {
            if (level >= LogLevel.Missing && text != NoBoardForBet)
                errors.Add(text);
        }
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void Left_open_for_days_it_moves_as_on_the_first(int number)
    {
        Open(GameBook.Find(number)!);
        Steps(60);
        var moves = CountMoves();
        // twelve days in one frame
        Time.Scale = 12 * 24 * 60 * 60 * Time.Rate;
        Steps(1);
        Time.Scale = 1;
        Steps(60);
        Assert.InRange(CountMoves(), 0.8 * moves, double.MaxValue);
    }

    private static void Open(IGame game)
    {
        Stage.Begin(new ManualClock());
        Casino.Load("ui", SlotPanelScene.Art, CardPrint.Art, $"game{game.Number:00}");
        ZibUtility.initJuxSystem(string.Concat(Directory.GetFiles(TextFolder, "*.txt").Select(File.ReadAllText)));
        game.BuildScene(Scenes.Current);
    }

    /// <summary>How often a picture of the scene changes its place, its angle or its size in a second.</summary>
    private static int CountMoves()
    {
        var moves = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            var poses = All<Widget>().Select(it => (it.Node, Pose: PoseOf(it.Node))).ToArray();
            Steps(1);
            moves += poses.Count(it => PoseOf(it.Node) != it.Pose);
        }
        return moves;

        static (Vector3, Vector3, Vector3) PoseOf(Node node) => (node.LocalPosition, node.LocalAngles, node.LocalScale);
    }

    private static bool IsTesters(Button button) =>
        button.Node.GetBelow<Label>().Any(label => TesterButtons.Contains(label.Text));
}
