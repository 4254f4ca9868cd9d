/*
 * Checks the big road, derived roads and ask road of a baccarat record against small text
 * pictures. Record turns letters into result codes for RoadRecord.Of, and Draw turns a grid back
 * into text through a letter function. That function takes the second character of an enum name,
 * so ePlayer is drawn as P.
 */
using Game43;

namespace Tests.Games;

/// <summary>Roads that were drawn by hand. A grid is written row by row, with a dot for an empty cell.</summary>
public sealed class RoadTests
{
    private const string Shoe = "BBB P BB T PP B PPPP BB P";

    /// <summary>
    /// In the third case eight B fill the first column and run two cells right along the bottom;
    /// seven P then have five rows left and bend there, and six B have four. The limit of 4 columns
    /// cuts off the last B.
    /// </summary>
    [Theory]
    [InlineData(Shoe, "BPBPBPBP/B.BP.PB./B....P../.....P..")]
    [InlineData("BBBBBBB P", "BP/B./B./B./B./BB")]
    [InlineData("BBBBBBBB PPPPPPP BBBBBB", "BPB./BPB./BPB./BPBB/BPPP/BBB.", 4)]
    [InlineData("TT B T B", "B/B")]
    public void The_big_road_runs_down_and_bends_into_tails(string hands, string grid, int columns = 8) =>
        Assert.Equal(grid, Draw(Record(hands).BigRoad, mark => mark?.ResultType.ToString()[1], columns));

    /// <summary>The streaks are 3, 1, 2, 2, 1, 4, 2 and 1 long.</summary>
    [Theory]
    [InlineData(0, "BRBRBRB/BRBR.../B......")]
    [InlineData(1, "RBRBRB/.B...B/.B...B/.B....")]
    [InlineData(2, "RBRBRBR/..R...R")]
    public void The_derived_roads_compare_the_streaks(int road, string grid) =>
        Assert.Equal(grid, Draw(Record(Shoe).DerivedRoads[road], mark => mark == 0 ? null : mark.ToString()[1], 9));

    [Fact]
    public void The_ask_road_answers_for_either_winner_once_there_is_a_streak_to_compare()
    {
        // After streaks of 2 and 1, another P brings the second streak level with its neighbour,
        // which is red; a B would open a new column beside unequal streaks, which is blue.
        Assert.Equal("eRed eNone eNone", Ask("BB P", eResultType.ePlayer));
        Assert.Equal("eBlue eNone eNone", Ask("BB P", eResultType.eBanker));
        Assert.Equal("eRed eRed eBlue", Ask(Shoe, eResultType.ePlayer));
        Assert.Equal("eBlue eBlue eRed", Ask(Shoe, eResultType.eBanker));
        Assert.Equal("eNone eNone eNone", Ask(Shoe, eResultType.eTie));

        static string Ask(string hands, eResultType next) =>
            string.Join(' ', Enumerable.Range(0, 3).Select(road => Record(hands).getAskRoadResult(next, road)));
    }

    [Fact]
    public void Ties_leave_their_pairs_on_the_entry_before_or_on_the_first_win()
    {
        // Hundreds give the winner, tens the pair and units the points: 128 is a player win with 8
        // and pair 2, and the tie 215 before it adds pair 1, which makes both.
        var record = RoadRecord.Of([215, 128, 7, 214, 223]);
        Assert.Equal(new(eResultType.ePlayer, ePairType.eBoth, 8), record.BigRoad[0, 0]);
        Assert.Equal(new(eResultType.eBanker, ePairType.eBoth, 7), record.BigRoad[1, 0]);
        Assert.Equal([1, 1, 3, 2, 2], record.Counts);
        Assert.Equal([215, 128, 7, 214, 223], record.BeadRoad.Select(hand => (int)hand.Code));
    }

    private static RoadRecord Record(string hands) =>
        RoadRecord.Of(hands.Replace(" ", "").Select(hand => (byte)(100 * "BPT".IndexOf(hand))));

    /// <summary>
    /// Rows without a letter are dropped, so expected grids list only the rows in use.
    /// </summary>
    private static string Draw<T>(RoadGrid<T> grid, Func<T?, char?> letter, int columns) =>
        string.Join(
            '/',
            Enumerable
                .Range(0, 6)
                .Select(row =>
                    string.Concat(
                        Enumerable
                            .Range(0, Math.Min(columns, grid.ColumnCount))
                            .Select(i => letter(grid[i, row]) ?? '.')
                    )
                )
                .Where(row => row.Any(char.IsLetter))
        );
}
