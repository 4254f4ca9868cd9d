using Engine;
using Games.CoinBonus;
using Games.Kit;
using Public;

namespace Tests.Games;

/// <summary>Rounds that a house would hardly ever deal, shown by a scene that runs by itself.</summary>
public sealed class CoinBonusRoundTests
{
    private const int Bet = 1000;
    private const byte Coin = 21;
    private const int MostFrames = 20_000;

    private static readonly byte[] Plain = [0, 1, 2, 3, 4, 5, 6, 7, 8, 0, 1, 2, 3, 4, 5, 6, 7, 8, 0, 1];
    private static readonly byte[] FullOfCoins = [.. Enumerable.Repeat(Coin, 20)];

    public CoinBonusRoundTests() => Stage.Begin(new ManualClock());

    public static TheoryData<int, string, byte[][], int> Rounds
    {
        get
        {
            var rounds = new TheoryData<int, string, byte[][], int>();
            foreach (var game in GameBook.All.OfType<CoinBonusGame>())
            {
                rounds.Add(game.Number, "full from the start", [FullOfCoins, FullOfCoins], 20);
                rounds.Add(game.Number, "coins without worth", [With(20, 6), With(20, 7)], 0);
                rounds.Add(game.Number, "bonus in free games", [With(9, 3), Plain, With(Coin, 6), With(Coin, 8)], 8);
                rounds.Add(
                    game.Number,
                    "bonus and free games",
                    [
                        [.. With(Coin, 6)[..17], 9, 9, 9],
                        With(Coin, 7),
                    ],
                    7
                );
            }
            return rounds;
        }
    }

    [Theory]
    [MemberData(nameof(Rounds))]
    public void Ends_with_every_coin_paid(int number, string _, byte[][] boards, int coins)
    {
        var (panel, others) = Spin(number, boards);
        for (var i = 0; i < MostFrames && !panel.IsGameIdle(); i++)
        {
            if (i % 20 == 0)
                foreach (var notice in Scenes.Current.GetBelow<AnimationEvnetObject>().ToArray())
                    notice.OnClickButton();
            Steps(1);
        }
        Assert.True(panel.IsGameIdle(), "the round never ends");
        Assert.Equal(others + coins * Bet, panel.ScoreValue);
    }

    [Theory]
    [InlineData(223)]
    [InlineData(235)]
    [InlineData(241)]
    [InlineData(244)]
    public void Jackpot_symbols_celebrate_though_no_line_wins(int number)
    {
        Spin(number, [With(9, 3), Plain]);
        var celebrating = 0;
        for (var i = 0; i < 300 && celebrating == 0; i++)
        {
            Steps(1);
            celebrating = Scenes
                .Current.GetBelow<SymbolAnimation>()
                .Count(symbol => symbol is { Shown: true, Icon: 9 });
        }
        Assert.Equal(3, celebrating);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void Auto_play_walks_through_features_by_itself(int mode)
    {
        GameBook.Find(241)!.BuildScene(Scenes.Current);
        var root = Scenes.Current.GetBelow<GameRoot>().Single();
        (root.m_bRendomMode, root.m_iMode) = (false, mode);
        Steps(5);
        var panel = Scenes.Current.GetBelow<GameControlPanelWidget>().Single();
        panel.m_PlayController.OnClickCountButton(2);
        Assert.True(GameControlPanel.IsAutoPlay);
        // nothing is left to come once the second spin has begun
        for (var i = 0; i < MostFrames && GameControlPanel.IsAutoPlay; i++)
            Steps(1);
        Assert.False(GameControlPanel.IsAutoPlay, "the first spin waits for somebody");
    }

    /// <summary>Starts a spin and hands over its boards; tells what they win without the coins.</summary>
    private static (GameControlPanelWidget Panel, long Win) Spin(int number, byte[][] boards)
    {
        GameBook.Find(number)!.BuildScene(Scenes.Current);
        Steps(5);
        var panel = Scenes.Current.GetBelow<GameControlPanelWidget>().Single();
        var view = Scenes.Current.GetBelow<NormalView>().Single();
        var rules = new GameData(CoinBonusRules.Load(number, lineCount: 20));
        rules.setBetValue(Bet);
        view.setCallBacks(_ => { }, _ => { }, () => { }, () => 0, () => { });
        panel.TestClickPlayOrStopButton();
        Steps(2);
        rules.parseNewGameData([20, .. new byte[12], .. boards.SelectMany(board => board)]);
        var win = rules.getRoundData().Sum(round => round.g_lLineScore + round.g_lJpScore);
        view.receiveData(rules.getRoundData());
        return (panel, win);
    }

    /// <summary>A board with so many of a cell, none of them in a row that pays.</summary>
    private static byte[] With(byte cell, int count)
    {
        byte[] board = [.. Plain];
        for (var i = 0; i < count; i++)
            board[i * 2 + 1] = cell;
        return board;
    }

    private static void Steps(int count)
    {
        for (var i = 0; i < count; i++)
        {
            Stage.Step();
            Stage.EndFrame();
        }
    }
}
