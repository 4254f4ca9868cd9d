/*
 * Pins Game67: the pay of its single line, the respins after a wild, the ready-made rounds of the
 * offline modes and the behaviour of lever, reels and alarm. A spin is six bytes, two for each
 * reel; the icon, the second of them, is on the line only if the first is 0. GameData.Read decides
 * from the icons how many spins a message must hold. The last two tests play whole rounds in the
 * running scenes and compare them with the result.
 */
using Engine;
using Game67;
using Games.Kit;
using Public;

namespace Tests.Games;

public sealed class Game67Tests
{
    /// <summary>
    /// 13 is the wild and 0 a gap. 8 to 12 multiply the bet and need no line: 9 and 11 give 2 × 8 =
    /// 16 times, three 12s 15 × 15 × 15 = 3,375 times. The bet counts in whole hundreds, so the 99
    /// is lost.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 5, 10_000)]
    [InlineData(13, 5, 13, 10_000)]
    [InlineData(13, 13, 13, 20_000)]
    [InlineData(7, 13, 7, 5_000)]
    [InlineData(6, 6, 6, 1_000)]
    [InlineData(4, 4, 4, 500)]
    [InlineData(3, 3, 3, 200)]
    [InlineData(2, 2, 2, 100)]
    [InlineData(1, 1, 1, 80)]
    [InlineData(5, 6, 7, 50)]
    [InlineData(4, 13, 6, 50)]
    [InlineData(1, 4, 3, 20)]
    [InlineData(3, 4, 5, 0)]
    [InlineData(0, 5, 5, 0)]
    [InlineData(0, 13, 0, 0)]
    [InlineData(8, 0, 0, 100)]
    [InlineData(9, 0, 11, 1_600)]
    [InlineData(13, 9, 1, 200)]
    [InlineData(12, 12, 12, 337_500)]
    public void The_line_pays_in_hundredths_of_the_bet(int left, int middle, int right, long hundredths) =>
        Assert.Equal(hundredths * 10_000, GameData.CheckSlotGame([left, middle, right], totalBet: 1_000_099));

    [Fact]
    public void Respins_follow_a_wild_for_as_long_as_they_win()
    {
        byte[] wild = [0, 1, 0, 13, 0, 7];
        byte[] bars = [0, 1, 0, 2, 0, 3];
        // The wild opens the respins without a win of its own. Both bars win 20 and go on, the
        // second wild wins nothing and ends them, and the last spin is not read.
        Assert.Equal([0, 20, 20, 0], Scores([.. wild, .. bars, .. bars, .. wild, .. bars]));
        Assert.Equal([20], Scores([.. bars, .. bars]));
        // neither the wild nor the crown is on the line
        Assert.Equal([0], Scores([3, 12, 2, 13, 0, 5]));
        // The bars win, so another respin is due, but the data ends.
        Assert.ThrowsAny<ArgumentException>(() => Scores([.. wild, .. bars]));
        // what follows the spins is no respin
        byte[] message = [.. ResultMessages.WriteResult(0, 0, wild), .. wild];
        Assert.ThrowsAny<ArgumentException>(() => GameData.Read(message, 100));

        static long[] Scores(byte[] data) =>
            [.. GameData.Read(ResultMessages.WriteResult(0, 0, data), 100).Rounds.Select(round => round.Score)];
    }

    [Theory]
    [InlineData(3, 1000, 1, 100_000)]
    [InlineData(5, 100, 1, 337_500)]
    [InlineData(7, 100, 2, 22_500)]
    [InlineData(8, 100, 6, 24_100)]
    public void The_offline_modes_bring_their_rounds(int mode, int bet, int spins, long win)
    {
        // 337,500 at a bet of 100 is the 3,375 times of three 12s; Create and Read must be given
        // the same bet.
        var result = GameData.Read(CreateDATA.Create(mode, bet), bet);
        Assert.Equal((spins, win), (result.Rounds.Length, result.Win));
    }

    [Theory]
    [InlineData(new[] { 0, 5, 0, 13, 0, 5 }, true, "012")]
    [InlineData(new[] { 0, 5, 0, 6, 0, 5 }, false, "0")]
    [InlineData(new[] { 7, 5, 0, 5, 0, 5 }, false, "12")]
    [InlineData(new[] { 0, 1, 0, 11, 1, 12 }, true, "1")]
    [InlineData(new[] { 0, 10, 0, 13, 0, 12 }, true, "2")]
    [InlineData(new[] { 0, 8, 1, 9, 0, 9 }, false, "")]
    public void Promising_reels_hold_the_third_back_and_jolt_the_machine(int[] bytes, bool holds, string jolts)
    {
        var stops = ReelStop.FromPairs(bytes);
        // Reels are numbered from 0 in the expected text. In the third case the first 5 is off the
        // line, so only reels 1 and 2 swing.
        var jolting = Enumerable.Range(0, 3).Where(reel => SlotMgr.Swings(stops, reel));
        Assert.Equal((holds, jolts), (SlotMgr.IsExpect(stops), string.Concat(jolting)));
    }

    [Fact]
    public void The_lever_starts_a_round_but_does_not_stop_the_reels()
    {
        using var guest = new Guest(GameBook.Find(67)!);
        guest.Enter();
        var lever = Touch.On(Scenes.Current.GetBelow<Lever>().Single().Node);
        var button = Scenes.Current.GetBelow<PlayController>().Single();
        lever.Click.Call(lever.Node);
        // The second pull proves something only while the reels can be stopped, so the test waits
        // for that state first.
        guest.Until(() => button.State == PlayController.EState.CanStop, "the stop button");
        lever.Click.Call(lever.Node);
        Assert.Equal(PlayController.EState.CanStop, button.State);
        guest.UntilRoundEnds();
        guest.AssertMoney("the lever's round");
    }

    [Fact]
    public void The_alarm_lasts_through_the_respins_and_the_reels_rest_where_the_last_one_ends()
    {
        using var guest = new Guest(GameBook.Find(67)!);
        guest.Enter();
        var (root, worlds) = (Scenes.Current.GetBelow<GameMain>().Single(), Scenes.Current.GetBelow<Worlds>().Single());
        var reels = Scenes.Current.GetBelow<SlotBarUnit>().ToArray();
        guest.Spin("five respins");
        var spins = new List<string>();
        // Until the answer arrives Result is null, which no score equals, so the loop cannot end
        // early. It needs both the full win on the panel and the plain world, whose name is empty.
        for (
            var wasIdle = true;
            guest.Panel.ScoreValue != root.Result?.Win || worlds.Current.Name != "";
            guest.Frames(1)
        )
        {
            // The step of the third reel from idle to running marks a new spin, so each spin adds
            // the world's name just once.
            if (wasIdle && !reels[2].IsIdle)
                spins.Add(worlds.Current.Name);
            wasIdle = reels[2].IsIdle;
            Assert.Empty(guest.Errors);
        }
        guest.UntilRoundEnds();
        Assert.Equal(["", .. root.Result!.Rounds[1..].Select(_ => Vault.Alarm)], spins);
        foreach (var (reel, stop) in reels.Zip(root.Result.Rounds[^1].Stops))
        {
            // Within 100 of the middle lie the icon and the one above it. A 0 is a gap without a
            // sprite, so it is left out of the expected names.
            var beside = reel
                .Icons.Where(icon => Math.Abs(icon.Node.LocalPosition.Y) < 100)
                .Select(icon => icon.SpriteName);
            Assert.Equal(((int[])[stop.Above, stop.Icon]).Where(icon => icon > 0).Select(SymbolNames.Of), beside);
        }
        guest.AssertMoney("the respins");
    }
}
