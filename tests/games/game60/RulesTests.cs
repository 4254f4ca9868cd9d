/*
 * Pins the rules of Game60: barn and food lines, the escape of the animals in the free games, the
 * feeding contest with its wheel, and the bytes that carry them. The 15 cells of the barn and the
 * 9 of the crate run column by column, three to each. An Escape changes with every call, and each
 * round must break out, move and then meet the board, in that order. One test runs that sequence
 * over dealt rounds to show that the house stops when the client does.
 */
using Game60;
using Games.Kit;

namespace Tests.Games.Game60Tests;

public sealed class RulesTests
{
    /// <summary>
    /// A full board of icon 0, the best case for the lines, not an empty board.
    /// </summary>
    private static readonly int[] Zeros = new int[15];
    /// <summary>
    /// Food icons start at 20. No line of the crate has three alike here, so wins come from the
    /// barn alone.
    /// </summary>
    private static readonly int[] PoorFood = [20, 21, 22, 23, 24, 20, 21, 22, 23];

    /// <summary>Lines of the barn and of the crate, the win for a bet of 100, and what it is multiplied to.</summary>
    public static TheoryData<int[], int[], int[], long, long> Boards =>
        new()
        {
            { [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 2, 0, 1, 10, 3], PoorFood, [], 0, 0 },
            { [10, 5, 2, 8, 8, 1, 8, 7, 6, 8, 8, 1, 9, 1, 2], PoorFood, [4, 11, 14], 860, 0 },
            { Zeros, PoorFood, [.. Enumerable.Range(0, 15)], 7_500, 0 },
            { Zeros, [.. Enumerable.Repeat(20, 9)], [.. Enumerable.Range(0, 15)], 7_500, 240_000 },
            // only the food wins: five lines of golden apples
            { [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 2, 0, 1, 10, 3], [.. Enumerable.Repeat(20, 9)], [], 100, 0 },
        };

    [Theory]
    [MemberData(nameof(Boards))]
    public void Food_lines_double_what_the_barn_wins(int[] board, int[] food, int[] lines, long win, long multiplied)
    {
        // Each of the five food lines doubles a barn win: 7,500 × 2 × 2 × 2 × 2 × 2 = 240,000. The
        // food pays for itself only where the barn wins nothing; then the multiplied win is 0.
        var judged = Game60JudgeLines.JudgeLine(board, food, totalBet: 100);
        Assert.Equal(lines, judged.Lines.Select(line => line.g_iLineIndex));
        Assert.Equal((win, multiplied), (judged.m_lWinScore, judged.m_lWinAdditionScore));
    }

    /// <summary>
    /// The wild is 8 here, and five of them pay on their own. It does not stand for 10: four wilds
    /// before a 10 pay nothing, while three before a 7 count as four sevens.
    /// </summary>
    [Theory]
    [InlineData(new[] { 8, 3, 3, 3, 8 }, 5, 3.5f)]
    [InlineData(new[] { 3, 8, 3, 1, 3 }, 3, 0.7f)]
    [InlineData(new[] { 8, 8, 8, 8, 8 }, 5, 5)]
    [InlineData(new[] { 8, 8, 8, 8, 10 }, 0, 0)]
    [InlineData(new[] { 8, 8, 8, 7, 1 }, 4, 0.2f)]
    [InlineData(new[] { 9, 9, 9, 9, 9 }, 0, 0)]
    public void A_wild_stands_for_what_follows_it(int[] icons, int length, float pay)
    {
        // The filler 10 wins nothing, so at most the middle row is listed; a second line would
        // make SingleOrDefault throw.
        var line = Game60JudgeLines.JudgeLine(OnMiddle(icons, filler: 10), PoorFood, 1).Lines.SingleOrDefault();
        Assert.Equal((length, pay), (line?.g_iListLinePosition.Length ?? 0, line?.g_fLineScore ?? 0));
    }

    [Theory]
    [InlineData(5, 0)]
    [InlineData(15, 2)]
    public void Halves_are_rounded_to_the_even_neighbour(int totalBet, long win)
    {
        // Only cells 0, 3 and 6 make a food line, and the barn wins nothing. The line pays a tenth
        // of the bet, so 5 gives 0.5, rounded to 0, and 15 gives 1.5, rounded to 2.
        int[] food = [21, 20, 22, 21, 23, 24, 21, 24, 23];
        int[] board = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 2, 0, 1, 10, 3];
        Assert.Equal(win, Game60JudgeLines.JudgeLine(board, food, totalBet).Win);
    }

    /// <summary>Runaways are 7 to 10, the scarecrow 6, the farmers 11 and 12.</summary>
    [Theory]
    [InlineData(new[] { 0, 7, 0, 8, 5 }, 1_100)]
    [InlineData(new[] { 6, 7, 6, 6, 10 }, 2_250)]
    [InlineData(new[] { 6, 6, 6, 6, 6 }, 500)]
    [InlineData(new[] { 6, 6, 12, 0, 0 }, 0)]
    [InlineData(new[] { 7, 6, 8, 11, 0 }, 0)]
    [InlineData(new[] { 1, 1, 11, 1, 1 }, 0)]
    [InlineData(new[] { 11, 1, 1, 1, 1 }, 0)]
    public void Runaways_add_up_their_factors(int[] icons, long win) =>
        Assert.Equal(win, new FreeGameMission(OnMiddle(icons, filler: 12), totalBet: 100).Win);

    [Fact]
    public void An_animal_breaks_out_when_the_others_are_about_to_get_away()
    {
        // Animals wait on reel 5, just off the board, and run towards reel 0. The first is on 4
        // after its first round and on 0 after the fifth; in the sixth the second breaks out
        // before the first moves on to -1.
        var escape = new Escape([AnimalType.Cow, AnimalType.Pig, AnimalType.Chicken]);
        // five steps across the board, and the sixth to freedom, in which the next one starts
        Assert.Equal([0, null, null, null, null, 1], Rounds(5, 0, 0, 0, 0, 0));
        Assert.Equal([(AnimalState.RunAwaySuccess, -1), (AnimalState.Running, 4), (AnimalState.Wait, 5)], States());
        // locked in, so the last one follows; the farmer's wife sends it home and frees the other
        Assert.Equal([null, 2], Rounds(12, 11));
        // The farmer (12) stopped the pig on reel 3, and it stood there for a round. The wife (11)
        // then let it run again and put the chicken, which had just reached 4, back on 5.
        Assert.Equal([(AnimalState.Running, 3), (AnimalState.Running, 5)], States()[1..]);
        Assert.False(escape.IsOver);
        // Both runners are on the board now, so a single farmer stops them all and nobody is left
        // to break out.
        Assert.Equal([null], Rounds(12));
        Assert.True(escape.IsOver);

        int?[] Rounds(params int[] farmers) => [.. farmers.Select(Play)];

        int? Play(int farmer)
        {
            // The order is part of the rule: an animal that breaks out also moves in the same
            // round, and the farmer meets it only where it has arrived.
            var next = escape.BreakOut()?.Level;
            escape.MoveForward();
            escape.Meet(new([farmer, .. new int[14]], 1));
            return next;
        }

        (AnimalState, int)[] States() => [.. escape.Animals.Select(animal => (animal.State, animal.Reel))];
    }

    [Fact]
    public void The_house_ends_the_escape_with_the_round_in_which_the_client_does()
    {
        var random = new Random(60);
        for (var i = 0; i < 300; i++)
        {
            var dealt = Pasture.Deal(random, 5_000);
            // The twelve zero bytes stand for barn and crate; the dealt cells follow as the free
            // game part of the message.
            var round = Read([.. new byte[12], .. dealt.Cells]);
            var escape = new Escape(round.Animals);
            foreach (var mission in round.FreeGames)
            {
                // Checked before each mission and again after the last, so the house may deal
                // neither a round too many nor one too few.
                Assert.False(escape.IsOver);
                escape.BreakOut();
                escape.MoveForward();
                // This has to come before Meet, which changes the animals: the board must show
                // each runner on the very cell that the client worked out for it.
                Assert.All(
                    escape.Animals.Where(animal => animal.IsOnBoard),
                    animal => Assert.Equal(FreeGameMission.FirstAnimal + (int)animal.Type, mission.Board[animal.Cell])
                );
                escape.Meet(mission);
            }
            Assert.True(escape.IsOver);
            Assert.Equal(dealt.Win, round.FreeGames.Sum(mission => mission.Win));
        }
    }

    [Fact]
    public void Meals_take_their_time_and_the_full_fall_asleep()
    {
        // three pumpkins are one too many; the golden apple after the sleep takes longer than any other meal
        var actions = DramaSolver.GetActionInfo([0x72, 0x71, 0x70, 0x00, 0x11], betUnit: 2);
        // The high half of a byte names the food and the low half only changes the time: 0x72,
        // 0x71 and 0x70 score alike but last 172, 200 and 1,270.
        Assert.Equal([172, 200, 1270, 267 + 75 + 50, 200], actions.Select(action => action.iTime));
        // Each 7 adds 35, so the third would make 105 and is held at 100. The meal after the sleep
        // is back at 0, and 0x11 adds 5.
        Assert.Equal([35, 70, 100, 0, 5], actions.Select(action => action.iNowSatiety));
        Assert.Equal([2_000, 4_000, 6_000, 6_200, 6_400], actions.Select(action => action.iNowScore));
        Assert.Equal(300, DramaSolver.GetActionInfo([0x72, 0x72, 0x72], 1)[^1].iTime);
        Assert.Equal(0, DramaSolver.GetActionInfo([0x83], 1).Single().iNowScore);
    }

    [Theory]
    [InlineData(4, 2_000)]
    [InlineData(8, 100_000)]
    [InlineData(9, 2_000)]
    [InlineData(0, 2_000)]
    [InlineData(3, 1_200)]
    [InlineData(10, 0)]
    public void The_wheel_adds_the_scores_that_it_names(int wheel, long win)
    {
        long[] scores = [500, 1_000, 200, 300];
        var ranks = DramaSolver.GetRankByScore(scores);
        // Ranks count from 0 for the highest score and are listed by animal, so the player, animal
        // 1, has rank 0.
        Assert.Equal([1, 0, 3, 2], ranks);
        ResultInfo[] results = [.. scores.Select((score, animal) => new ResultInfo(ranks[animal], score, animal == 1))];
        // The wheel number is first turned into a unit by the ranks, then the unit picks from the
        // results. Wheel 3 gives 1,000 + 200 = 1,200, the player's own score and the lowest.
        var result = DramaSolver.GetWheelResultInfo(DramaSolver.GetWheelUnit(wheel, ranks), results);
        Assert.Equal((1, 0, win), (result.iPlayer, result.iRank, result.lTotalWin));
    }

    [Fact]
    public void The_player_gets_his_drama_whichever_animal_he_chooses()
    {
        // The four dramas differ in length, so a length tells which one an animal got. The
        // player's is number 3, the one with four meals.
        var contest = new PacketInfo(
            [
                [0x11],
                [0x21, 0x21],
                [0x31, 0x31, 0x31],
                [0x41, 0x41, 0x41, 0x41],
            ],
            3,
            4
        );
        for (var animal = 0; animal < 4; animal++)
        {
            var game = DramaSolver.GetGameInfo(contest, 100, animal, new Random(animal));
            Assert.Equal(4, game.drama[animal].Length);
            // The other animals share the remaining dramas in any order, but none may be lost or
            // doubled.
            Assert.Equal([1, 2, 3, 4], game.drama.Select(meals => meals.Length).Order());
            Assert.Equal((animal, 4_000), (game.wheelResultInfo.iPlayer, game.wheelResultInfo.lTotalWin));
        }
        // Equal scores share a rank and the next rank is left out: two animals at 1, then 3.
        Assert.Equal([1, 0, 1, 3], DramaSolver.GetRankByScore([500, 900, 500, 100]));
    }

    [Fact]
    public void Results_are_read_as_the_servers_write_them()
    {
        // 0 to 8, 9, 10 and so on, two cells in a byte with the low half first
        var boards = Convert.FromHexString("1032547698A0103254103214");
        // The 15 cells and 9 foods fill the twelve bytes without a gap, so byte 0x32, the eighth,
        // holds the last cell, 2, and the first food, 3, which is read as 23. The two zeros say
        // that neither free games nor a bonus follow.
        var plain = Read([.. boards, 0, 0]);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 0, 10, 0, 1, 2], plain.Board);
        Assert.Equal([23, 24, 25, 20, 21, 22, 23, 24, 21], plain.Food);
        Assert.False(plain.HasBonus || plain.HasFreeGames);

        byte[] round = [0x1C, 0x30, 0x30, 0x06, 0x36, 0x11, 0x31, 0x08];
        // One free game, the three animals by their icons (7 is the cow), then 15 cells in eight
        // bytes; the high half of 0x08 is left over.
        var free = Read([.. boards, 1, 8, 10, 7, .. round, 0]);
        Assert.Equal([AnimalType.Pig, AnimalType.Chicken, AnimalType.Cow], free.Animals);
        Assert.Equal([12, 1, 0, 3, 0, 3, 6, 0, 6, 3, 1, 1, 1, 3, 8], free.FreeGames.Single().Board);

        // Each drama has its length in two bytes before its meals, so 0, 0 is an animal without a
        // meal. The player and the wheel close the message.
        var bonus = Read([.. boards, 0, 1, 1, 0, 0x11, 0, 0, 2, 0, 0x72, 0x00, 0, 0, 2, 9]).Bonus!;
        Assert.Equal(
            [
                [0x11],
                [],
                [0x72, 0x00],
                [],
            ],
            bonus.Dramas
        );
        Assert.Equal((2, 9), (bonus.PlayerIndex, bonus.WheelID));
        // A bonus that is announced but has no bytes is read as none.
        Assert.Null(Read([.. boards, 0, 1]).Bonus);
    }

    private static Round Read(byte[] data) => Messages.ReadResult(ResultMessages.WriteResult(0, 0, data), 5_000);

    /// <summary>The middle row holds these, and all else wins nothing.</summary>
    private static int[] OnMiddle(int[] icons, int filler)
    {
        // The middle cell of a column is column × 3 + 1. The filler fills both other rows, so it
        // must be an icon that wins nothing in the game at hand.
        int[] board = [.. Enumerable.Repeat(filler, 15)];
        foreach (var (column, icon) in icons.Index())
            board[column * 3 + 1] = icon;
        return board;
    }
}
