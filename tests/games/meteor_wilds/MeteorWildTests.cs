/*
 * Checks the meteor games 227, 238 and 242. Evaluate scores a short board by the simple table in
 * Rules; cells are given row by row and kept column by column. Codes 21 and 22 mark wilds of the
 * first shower, 31 and 32 those of the second; they end as wild 12 or, for 22 and 32, as super
 * wild 13. SeriesMachine plays whole spins in each game, and its Finish gives the score to
 * compare.
 */
using Game.Tool;
using Games.Kit;
using Games.MeteorWilds;
using static Games.MeteorWilds.EMeteorType;

namespace Tests.Games;

public sealed class MeteorWildTests
{
    /// <summary>The top row alone; from three on, a run pays its length and ten times its icon.</summary>
    private static readonly GameData Rules = new(
        [
            [0, 3, 6, 9, 12],
        ],
        [.. Enumerable.Range(0, 14).Select(icon => new[] { 10 * icon + 5, 10 * icon + 4, 10 * icon + 3, 0, 0 })]
    )
    {
        DrawMoment = () => During_Spin,
    };

    /// <summary>
    /// Cells 0 to 4 are the top row, so the first column is cells 0, 5 and 10: 1, 6, 0. The meteor
    /// 21 in the last cell ends as 12.
    /// </summary>
    [Fact]
    public void A_board_is_turned_into_columns_and_its_meteors_into_wilds() =>
        Assert.Equal(
            [1, 6, 0, 2, 7, 11, 3, 8, 12, 4, 9, 13, 5, 10, 12],
            Evaluate(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 0, 11, 12, 13, 21).g_iArrIcons
        );

    [Theory]
    [InlineData(227)]
    [InlineData(238)]
    [InlineData(242)]
    public void No_shower_falls_in_vain(int game)
    {
        var croupier = (SlotCroupier)Croupier.Create(game);
        for (var seed = 0; seed < 50; seed++)
            Assert.True(croupier.Draw(new(seed), 10_000, "meteors").Rounds[0].Win > 0);
    }

    [Theory]
    // the first cells of a board; what it wins at 100 a line, and its free games
    [InlineData(new byte[] { 12, 12, 7, 12, 3 }, 7400, 0)]
    [InlineData(new byte[] { 12, 13, 5, 5, 5 }, 5500, 0)]
    [InlineData(new byte[] { 12, 11, 12, 12, 12 }, 0, 0)]
    [InlineData(new byte[] { 5, 12, 13, 11, 5 }, 5300, 0)]
    [InlineData(new byte[] { 21, 31, 32, 12, 12 }, 13_500, 0)]
    [InlineData(new byte[] { 1, 2, 11, 11, 22 }, 1000, 8)]
    [InlineData(new byte[] { 1, 2, 11, 11, 11, 11 }, 2000, 12)]
    [InlineData(new byte[] { 1, 2, 11, 11, 11, 11, 13, 13 }, 5000, 20)]
    public void Lines_and_scatters_pay(byte[] cells, long win, int freeGames)
    {
        // Four of icon 7, wilds included, pay 74 * 100 in the first case. An 11 is not replaced by
        // a wild and cuts the run. A super wild counts as a scatter too: two 11s and the 22 make
        // three for 8 free games, four 11s and two 13s make six for 20.
        var round = Evaluate(cells);
        Assert.Equal((win, freeGames), (round.g_lScore, round.g_iFreeGameCount));
        Assert.Equal(win > 0, round.g_bArrAnimatingStatus.Contains(true));
    }

    [Theory]
    [InlineData(new byte[] { 21, 31 }, During_Spin, During_Spin)]
    [InlineData(new byte[] { 21, 32 }, During_Spin, After_Stop)]
    [InlineData(new byte[] { 22, 31 }, After_Stop, After_Stop)]
    [InlineData(new byte[] { 31 }, Close, During_Spin)]
    [InlineData(new byte[] { 12, 13 }, Close, Close)]
    public void A_super_wild_and_all_behind_it_fall_after_the_stop(byte[] cells, EMeteorType first, EMeteorType second)
    {
        // A super wild delays its own shower, and one in the first delays the second as well: 22
        // with 31 moves both, 21 with 32 the second alone. A shower without meteors is Close.
        var round = Evaluate(cells);
        Assert.Equal((first, second), (round.FirstMeteors.Type, round.SecondMeteors.Type));
    }

    [Fact]
    public void The_reels_stop_without_the_wilds_that_meteors_bring()
    {
        var icons = NormalView.generateMockIcon(Evaluate(21, 32, 12));
        // Index 0, 3 and 6 are the tops of the first three columns. The 21 gives way to an
        // ordinary icon and the 32 to a scatter, while the 12 that no meteor brought stays.
        Assert.InRange(icons[0], 0, 10);
        Assert.Equal((11, 12), (icons[3], icons[6]));
    }

    [Theory]
    [InlineData(227)]
    [InlineData(238)]
    [InlineData(242)]
    public void The_stop_button_hurries_the_reels_and_loses_no_meteor(int number)
    {
        var machine = new SeriesMachine<RoundData>(number);
        ((GameData)machine.Root.m_gameData).DrawMoment = () => During_Spin;
        machine.Spin(machine.Board((4, 31)));
        Machine.Steps(20);
        machine.Root.Panel.TestClickPlayOrStopButton();
        // The press after 20 steps leaves the first two gaps near 9 and cuts the last two to about
        // 0, each within 3 steps.
        Assert.All(
            machine.LandingGaps().Zip([9, 9, 0, 0]),
            gap => Assert.InRange(gap.First, gap.Second - 3, gap.Second + 3)
        );
        Machine.Until(() => Machine.All<Meteor>().Any());
        Assert.Equal(0, machine.Finish());
    }

    [Theory]
    [InlineData(227)]
    [InlineData(238)]
    [InlineData(242)]
    public void The_testers_spin_is_played_and_can_be_resumed(int number)
    {
        var machine = new SeriesMachine<RoundData>(number);
        var server = Machine.All<FakeServer>().Single();
        machine.Spin([.. server.m_iFakeData!.GetSpecialBoardData().Chunk(15)]);
        Assert.Equal([8, 8, 0, 0, 0, 0], machine.Root.Result!.Rounds.Select(round => round.g_iFreeGameCount));
        Assert.Equal(machine.Root.Result.Rounds.Sum(round => round.g_lScore), machine.Finish());

        // The server sends its board again, and the panel must be busy with the same six rounds
        // without another press.
        server.sendInitialBoard();
        Assert.False(machine.Root.Panel.IsGameIdle());
        Assert.Equal([8, 8, 0, 0, 0, 0], machine.Root.Result.Rounds.Select(round => round.g_iFreeGameCount));
    }

    [Theory]
    [InlineData(
        227,
        "music reel_stop scatter_2 shower_1 hit shower_2 hit win_medium scatter_5 free_intro free "
            + "reel_stop scatter_2 win_medium scatter_5 multiplier "
            + "reel_stop free_end music"
    )]
    [InlineData(
        238,
        "spin reel_stop shower_1 hit shower_2 hit win_medium scatter_5 free_intro pick free "
            + "reel_stop win_medium scatter_5 free_intro "
            + "reel_stop free_end pick"
    )]
    [InlineData(
        242,
        "music reel_stop scatter_2 shower_1 hit shower_2 hit win_medium scatter_5 free_intro free "
            + "reel_stop scatter_2 win_medium scatter_5 multiplier "
            + "reel_stop free_end"
    )]
    public void Each_game_has_its_own_cues(int number, string cues)
    {
        var machine = new SeriesMachine<RoundData>(number, isHeard: true);
        var scatters = machine.Board((2, 11), (3, 11), (4, 11));
        // The 22 and 32 count as scatters beside the 11, so the first board has both showers and
        // wins free games; the second wins more with three 11s, the last none.
        Assert.Equal(cues, machine.Listen(machine.Board((2, 11), (3, 22), (4, 32)), scatters, machine.Board()));
    }

    /// <summary>
    /// Missing cells are filled with 0 to 4 in turn. From the sixth cell on, the filler lies below
    /// the one line of Rules and can't win. More than 15 cells would make the count of Range
    /// negative, and it would throw.
    /// </summary>
    private static RoundData Evaluate(params byte[] cells) =>
        Rules.createRoundData(
            [.. cells, .. Enumerable.Range(cells.Length, 15 - cells.Length).Select(cell => (byte)(cell % 5))],
            100
        );
}
