/*
 * Checks a three-reel game with free spins: line pays, stop effects, the bit-packed bananas and
 * the timing in the scene. GameAniFormat scores one spin, and GameData.Read makes a list of them
 * from a packet, base spin first. Scene tests play as a Guest, by named deals or through
 * PlayFreeGames, which starts a spin and delivers its own result. TicksOfStops then gives the
 * stops, counted from the first.
 */
using Engine;
using Game86;
using Games.Kit;
using Public;

namespace Tests.Games;

public sealed class Game86Tests
{
    /// <summary>
    /// The fifth case wins 2,500 times its bet, 5,000,000,000, which does not fit into 32 bits.
    /// </summary>
    [Theory]
    [InlineData(1, 9, 12, 100, 15_000)]
    [InlineData(4, 4, 7, 100, 50)]
    [InlineData(4, 1, 5, 100, 0)]
    [InlineData(8, 8, 8, 100, 2000)]
    [InlineData(12, 12, 12, 2_000_000, 5_000_000_000)]
    [InlineData(1, 2, 10, 25, 60)] // a float would give 59
    [InlineData(4, 8, 4, 100, 500)]
    [InlineData(6, 6, 6, 100, 200)]
    [InlineData(8, 9, 13, 100, 0)]
    [InlineData(8, 9, 0, 100, 0)]
    public void The_line_pays_by_its_table(int left, int middle, int right, int bet, long win) =>
        Assert.Equal(win, new GameAniFormat(ReelStop.OnLine(left, middle, right), bet).ResultMoney);

    [Theory]
    [InlineData(1, 9, 2, 0, "012")]
    [InlineData(1, 3, 9, 0, "0")]
    [InlineData(5, 9, 13, 0, "2")]
    [InlineData(8, 2, 5, 1, "1")]
    [InlineData(8, 8, 8, 3, "")]
    public void Reels_land_with_a_bang_while_the_line_promises_much(
        int left,
        int middle,
        int right,
        int bananas,
        string reels
    )
    {
        var spin = new GameAniFormat(ReelStop.OnLine(left, middle, right), 100, bananas);
        // The string lists the reels that bang by their index, so an empty one means none, as for
        // the line of 8s with three bananas.
        Assert.Equal(reels, string.Concat(Enumerable.Range(0, 3).Where(spin.HasStopEffect)));
    }

    [Theory]
    [InlineData(0x07, 0x00, new[] { 0, 3, 0, 0, 0, 0 })]
    [InlineData(0xC0, 0x01, new[] { 0, 0, 0, 3, 0, 0 })]
    [InlineData(0x28, 0xC0, new[] { 0, 0, 2, 0, 0, 1 })]
    public void Each_free_spin_has_three_bits_for_its_bananas(byte low, byte high, int[] bananas)
    {
        // Bits are taken from the low byte up, three per free spin, and the set ones are counted.
        // 0x28 sets bits 3 and 5, so the second free spin gets 2; 0xC0 as the high byte sets 14,
        // which belongs to the fifth, and 15, which belongs to none.
        byte[] data = [0x53, 0x90, 0xD0, 0x10, low, high, .. Enumerable.Repeat<byte>(0x80, 15)];
        var spins = GameData.Read(ResultMessages.WriteResult(0, 0, data), 100).m_AniFormat;
        Assert.Equal(bananas, spins.Select(spin => spin.dkBanana));
        Assert.Equal([new(5, Above: 3), new(9), new(13)], spins[0].Stops);
    }

    [Theory]
    [InlineData("plain", false, new[] { 0, 9, 18 })]
    [InlineData("forecast", false, new[] { 0, 9, 59 })]
    [InlineData("forecast", true, new[] { 0, 0, 51 })]
    public void Two_wilds_make_the_last_reel_race(string deal, bool presses, int[] ticks)
    {
        using var guest = new Guest(GameBook.Find(86)!);
        guest.Enter();
        var root = Scenes.Current.GetBelow<Game86Main>().Single();
        // The last reel stops 50 ticks after the second when two wilds are out, 9 otherwise; the
        // button stops the second at once but leaves the race about as long.
        Assert.Equal(ticks, guest.TicksOfStops(deal, presses, () => root.Result!.m_AniFormat[0].expectWin));
    }

    [Theory]
    [InlineData("plain", true)]
    [InlineData("good win", true)]
    [InlineData("mega win", false)]
    public void A_round_ends_once_with_or_without_the_show_of_a_great_win(string deal, bool hasShow)
    {
        using var guest = new Guest(GameBook.Find(86)!);
        guest.Enter();
        var ends = 0;
        guest.Panel.onRunScoreEnd.Add(() => ends++);
        if (!hasShow)
            guest.Panel.superWinControl = null;
        guest.Spin(deal);
        guest.UntilRoundEnds();
        // The frames go on after the end so that a second report of it would be counted.
        guest.Frames(5 * Time.Rate);
        Assert.Equal(1, ends);
        guest.AssertMoney(deal);
    }

    [Fact]
    public void Free_games_without_a_win_end_with_their_total_too()
    {
        using var guest = PlayFreeGames(bananas: 0);
        var popUp = Scenes.Current.GetBelow<NewWinShowMgr>().Single();
        guest.Until(() => popUp.m_container.Alpha == 1, "the total");
        Assert.Equal(0, popUp.m_Number.Value);
    }

    [Theory]
    [InlineData(0, new[] { 0, 7, 14 })]
    [InlineData(1, new[] { 0, 31, 38 })]
    [InlineData(2, new[] { 0, 57, 98 })]
    [InlineData(3, new[] { 0, 57, 108 })]
    public void Bananas_stop_reels_one_by_one(int bananas, int[] ticks)
    {
        using var guest = PlayFreeGames(bananas);
        var drums = Scenes.Current.GetBelow<Drum>().ToArray();
        var worlds = Scenes.Current.GetBelow<Worlds>().Single();
        guest.Until(() => worlds.Current.Name == Club.DanceFloor, "the ape");
        // The scene changes before the reels turn, so the count waits until all run; otherwise it
        // would not be sure to begin with the first free spin.
        guest.Until(() => drums.All(drum => drum.Bar.IsRunning), "the first free spin");
        Assert.Equal(ticks, guest.TicksOfStops());
    }

    /// <summary>No spin wins.</summary>
    /// <param name="bananas">In the first free spin.</param>
    private static Guest PlayFreeGames(int bananas)
    {
        var guest = new Guest(GameBook.Find(86)!);
        guest.Enter();
        guest.SilenceLine();
        ((GameControlPanelWidget)guest.Panel).TestClickPlayOrStopButton();
        guest.Frames(2);
        // One low bit per banana: 2 gives binary 11, within the three bits of the first free spin.
        var flags = (byte)((1 << bananas) - 1);
        byte[] data = [0x50, 0x60, 0xD0, 0x10, flags, 0, .. Enumerable.Repeat<byte>(0x21, 15)];
        Scenes.Current.GetBelow<Game86Main>().Single().Deliver(ResultMessages.WriteResult(0, 0, data));
        guest.RestoreLine();
        return guest;
    }
}
