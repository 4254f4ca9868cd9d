using Game29;
using Games.Kit;

namespace Tests.Games;

public sealed class Game29RulesTests
{
    private static readonly BoardShape Shape = new(5, 3, 1, 1);

    /// <summary>Boards are written row by row in hexadecimal digits: A to E are the wilds.</summary>
    [Theory]
    [InlineData("02357 11C44 75320", 1000, 0, 3600, WinType.Dark)] // the third demon is a wild that triples
    [InlineData("14681 050A0 86414", 0, 500, 500, WinType.Light)]
    [InlineData("14681 050A0 86414", 500, 0, 0, WinType.None)] // the same cells, read from the other side
    [InlineData("02357 1EB10 75320", 1000, 0, 24000, WinType.Great)]
    [InlineData("02357 1A000 75320", 1000, 1000, 2000, WinType.Light)] // three angels and a wild
    [InlineData("02357 11A00 75320", 1000, 1000, 2200, WinType.Both)]
    [InlineData("02357 ABCDE 75320", 1000, 0, 0, WinType.None)] // wilds alone pay nothing
    [InlineData("02357 AB911 75320", 1000, 0, 0, WinType.None)] // nor do those that run into a bonus icon
    public void Each_side_is_paid_for_its_own_icons_from_its_own_edge(
        string board,
        int dark,
        int light,
        long score,
        WinType type
    )
    {
        var shown = new MissionList(Read(board), new(dark, light));
        Assert.Equal((score, type), (shown.Score, shown.WinType));
    }

    [Fact]
    public void Wilds_that_pay_nothing_are_shown_as_a_line()
    {
        Assert.Equal(5, Assert.Single(new MissionList(Read("02357 ABCDE 75320"), new(1000, 0)).Lines).Cells.Length);
        Assert.Equal(3, Assert.Single(new MissionList(Read("02357 AB911 75320"), new(1000, 0)).Lines).Cells.Length);
    }

    /// <summary>The cells that promise something are counted column by column.</summary>
    [Theory]
    [InlineData("92357 41684 95320", 0, "0 2")]
    [InlineData("92357 41684 75329", 1, "0 14")]
    [InlineData("02957 41684 95390", 3, "2 11")]
    [InlineData("92359 49684 75320", null, "")] // the bonus is there already
    [InlineData("02357 1D684 75320", 2, "4")] // a large wild
    [InlineData("02357 1B684 75320", null, "")] // a small one
    [InlineData("92357 1D684 95320", 0, "0 2")] // bonus icons are met first
    [InlineData("92957 1D684 53290", 3, "0 11")] // the middle reel's own stays hidden
    public void The_middle_reel_waits_for_a_bonus_or_a_large_wild(string board, int? index, string cells)
    {
        var nearWin = new MissionList(Read(board), new(1000, 0)).NearWin;
        Assert.Equal(index, nearWin?.Index);
        var marked = nearWin?.Cells.Index().Where(cell => cell.Item).Select(cell => cell.Index) ?? [];
        Assert.Equal(cells, string.Join(' ', marked));
    }

    [Fact]
    public void A_result_holds_boards_and_money()
    {
        byte[] payload =
        [
            20,
            0,
            0,
            0,
            0,
            0x4C,
            0xA2,
            0,
            0,
            0,
            0,
            0,
            18,
            0,
            1,
            0x68,
            0x27,
            0x72,
            0x22,
            0x53,
            0x06,
            0xA4,
            2,
        ];
        var round = Messages.ReadResult(payload, new(1000, 1000));
        Assert.Equal(Read("68277 22253 06A42"), round.Main.Board);
        Assert.Equal((19_618, false, false), (round.Money, round.HasBonus, round.HasFreeGames));
    }

    /// <summary>The free games of a side without a bet are sent, and pay nothing.</summary>
    [Theory]
    [InlineData(1000, 1000, 5, 8)]
    [InlineData(1000, 0, 0, 8)]
    [InlineData(0, 1000, 5, 0)]
    public void Free_games_belong_to_one_side(int dark, int light, int lightGames, int darkGames)
    {
        var stakes = new Stakes(dark, light);
        // the demon wins on the dark boards, the angel on the light ones
        int[][] boards =
        [
            Read("92357 41984 95320"),
            .. Enumerable.Repeat(Read("14681 05AA0 86414"), 5),
            .. Enumerable.Repeat(Read("02357 11A44 75320"), 8),
        ];
        byte[] payload =
        [
            20,
            .. new byte[12],
            0,
            14,
            .. boards.SelectMany(Messages.WriteBoard),
            .. (byte[])[3, 11, 12, 0, 5, 108],
        ];
        var round = Messages.ReadResult(payload, stakes);
        Assert.Equal([3, 11, 12, 0], round.Awards.Select(award => award.Code));
        Assert.Equal([0, lightGames, darkGames, 0], round.Awards.Select(award => award.Games.Length));
        Assert.Equal([Side.Light, Side.Dark], round.Awards[1..3].Select(award => award.Side));
        Assert.Equal(3 * stakes.Total + lightGames * 1000 + darkGames * 1200, round.Win);
        Assert.Equal((true, true), (round.HasBonus, round.HasFreeGames));
    }

    [Fact]
    public void Every_sector_of_the_turntable_shows_one_prize()
    {
        var sectors = ((int[])[0, 1, 2, 3, 4, 5, 11, 12]).SelectMany(code => new Award(code).Sectors);
        Assert.Equal(Enumerable.Range(0, 15), sectors.Order());
        Assert.Equal([3, 7, 11, 14], new Award(7).Sectors);
    }

    private static int[] Read(string board) =>
        Shape.ToColumns([.. board.Replace(" ", "").Select(icon => Convert.ToInt32($"{icon}", 16))]);
}
