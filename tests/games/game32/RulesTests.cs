/*
 * Checks the rules without a guest or a scene: wins of lines and full boards from Judge, the
 * ring's pay from Marry, and the reading of a result from Messages. Lines and Stops hold the rows
 * for the theories that name them.
 */
using Game32;

namespace Tests.Games.Game32Tests;

public sealed class RulesTests
{
    /// <summary>Icons of a line, and its records: icon, length, from the left, pay. The first of a row of wilds is their run.</summary>
    public static TheoryData<int[], (int Icon, int Length, bool FromLeft, long Pay)[]> Lines =>
        new()
        {
            { [1, 1, 1, 5, 6], [(1, 3, true, 0), (5, 4, true, 50)] },
            { [1, 1, 1, 1, 2], [(1, 4, true, 0), (2, 5, false, 800)] },
            { [2, 1, 1, 1, 3], [(2, 4, true, 200), (3, 4, false, 150)] },
            { [2, 2, 3, 2, 2], [] },
            { [2, 2, 2, 3, 2], [(2, 3, true, 40)] },
            { [2, 2, 1, 3, 3], [(2, 3, true, 40), (3, 3, false, 30)] },
            { [1, 1, 1, 1, 1], [(1, 5, false, 1000)] },
            { [3, 1, 1, 1, 1], [(1, 4, false, 0), (3, 5, false, 600)] },
            { [9, 8, 7, 7, 7], [(7, 3, false, 3)] },
        };

    /// <summary>What is sent for a stop, and what it pays: the hit, then the line and the end that the ring's icon joins.</summary>
    public static TheoryData<int, int, LineEnd, int> Stops =>
        new()
        {
            { 0x8000, 0, LineEnd.Left, 200 },
            { 0x0049, 40, LineEnd.Left, 30 },
            { 0x2492, 20, LineEnd.Left, 400 },
            { 0x4124, 5, LineEnd.Right, 20 },
            { 0x7053, 1, LineEnd.None, 0 },
        };

    /// <summary>
    /// Wilds serve both neighbours: in 2 1 1 1 3 the 2 takes them for a run of four from the left,
    /// and the 3 for one from the right. A run over all five cells is recorded once, with FromLeft
    /// false.
    /// </summary>
    [Theory]
    [MemberData(nameof(Lines))]
    public void A_line_pays_from_both_ends(int[] icons, (int Icon, int Length, bool FromLeft, long Pay)[] records) =>
        Assert.Equal(
            records,
            Judge.ExameLine(0, icons).Select(win => (win.destination, win.conti, win.leftCount, win.score))
        );

    /// <summary>
    /// Line wins are left out of the sum. Two icons alone don't fill a board, so the last row pays
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(new[] { 4, 5, 6, 5, 4, 5, 6, 4, 6, 5, 6, 4, 5, 4, 6 }, 200)]
    [InlineData(new[] { 7, 8, 9, 8, 7, 8, 9, 7, 9, 8, 9, 7, 8, 7, 9 }, 100)]
    [InlineData(new[] { 4, 5, 4, 5, 4, 5, 4, 5, 4, 5, 4, 5, 4, 5, 4 }, 0)]
    public void A_full_board_pays_for_all_three_of_its_icons(int[] board, long pay) =>
        Assert.Equal(pay, Judge.Examine(board).Where(win => win.full).Sum(win => win.score));

    [Theory]
    [MemberData(nameof(Stops))]
    public void The_ring_pays_its_hit_and_a_line(int sent, int hit, LineEnd end, int line)
    {
        // For 0x0049 the hit of 40 and the line of 30 must add up to 70.
        var stop = MarryByteData.Read(sent);
        Assert.Equal((sent, hit), (stop.Value, Marry.Pay(stop.marryData)));
        Assert.Equal((end, hit + line), (Marry.CheckLinewin(stop).End, Marry.PayOf(stop)));
    }

    [Fact]
    public void A_result_names_its_cells_by_half_bytes()
    {
        // The win is 3 * 256 + 232 = 1000. A cell is its half byte plus one, so 0x08 gives 1 and
        // 9; the F left over after fifteen cells is ignored.
        byte[] result = [21, 0, 0, 0, 0, 3, 232, 0x08, 0x70, 0x12, 0x34, 0x56, 0x78, 0x01, 0x2F];
        var round = Messages.ReadResult(result);
        Assert.Equal([1, 9, 8, 1, 2, 3, 4, 5, 6, 7, 8, 9, 1, 2, 3], round.Board);
        Assert.Equal((1000, false), (round.Win, round.HasBonus));

        round = Messages.ReadResult([.. result, 0x80, 0, 0x00, 0x49, 7]);
        Assert.Equal((true, 2), (round.HasBonus, round.Marry.Length));
        // One byte less cuts off the end of the board.
        Assert.Throws<FormatException>(() => Messages.ReadResult(result[..14]));
        Assert.Throws<FormatException>(() => Messages.ReadResult([.. result, 0x90, 0]));
    }
}
