/*
 * Checks a three-reel game with respins: the pays of the line, the reading of results, and play in
 * the scene. Rule tests score a Round directly or pass bytes through ResultMessages.WriteResult to
 * GameData.Read. The others enter as a Guest; the one for the chests silences the line, starts a
 * spin, delivers its own result and restores the line, in that order.
 */
using Engine;
using Game82;
using Games.Kit;
using Public;

namespace Tests.Games;

public sealed class Game82Tests
{
    [Theory]
    [InlineData(7, 9, 10, 6000, 0)]
    [InlineData(10, 10, 7, 9000, 2)]
    [InlineData(9, 9, 10, 3000, 3)] // wilds alone don't multiply
    [InlineData(10, 10, 10, 10_000, 3)]
    [InlineData(9, 9, 9, 8000, 3)]
    [InlineData(8, 8, 8, 5000, 3)]
    [InlineData(8, 5, 8, 500, 1)]
    [InlineData(1, 2, 3, 20, 0)]
    [InlineData(4, 4, 4, 300, 0)]
    [InlineData(4, 1, 9, 40, 0)] // the 7Bar is a bar
    [InlineData(4, 6, 7, 30, 0)] // and a seven
    [InlineData(2, 2, 2, 80, 0)]
    [InlineData(4, 1, 7, 0, 0)]
    [InlineData(10, 10, 0, 0, 2)]
    public void The_line_pays_by_its_table(int left, int middle, int right, long win, int effects)
    {
        // Three 7s are worth 1000 at this bet; a 9 doubles and a 10 triples, so 7, 9, 10 pay 1000
        // * 2 * 3 and 10, 10, 7 pay 1000 * 3 * 3. Mixed bars pay 20, and 40 with a 9.
        var round = new Round(ReelStop.OnLine(left, middle, right), Bet: 100, Odds: 1);
        Assert.Equal((win, effects), (round.Score, Enumerable.Range(0, 3).Count(round.HasEffect)));
    }

    [Theory]
    [InlineData(4, 0x21, 900)]
    [InlineData(13, 0x21, 300)] // no such multiplier
    [InlineData(4, 0x30, 900)] // the last round ends the chain, even if its line wins
    public void Chests_multiply_the_respins_and_never_the_base_spin(byte code, byte last, long total)
    {
        // After the count of 3 come one code per round and then three stops per round. The base
        // line of 4s pays its plain 300 despite code 12; the respin 3, 9, 3 adds 600 under code 4
        // and nothing under 13.
        byte[] data = [0, 3, 12, code, 1, 0x40, 0x40, 0x40, 0x30, 0x90, 0x30, 0x30, 0x30, last];
        var result = GameData.Read(ResultMessages.WriteResult(0, 0, data), 100);
        Assert.Equal((total, total), (result.m_lTotalWin_Client, result.Winners.Sum(round => round.Score)));
    }

    [Fact]
    public void A_result_without_a_round_is_not_taken() =>
        Assert.Throws<InvalidDataException>(() =>
            GameData.Read(ResultMessages.WriteResult(0, 0, [0, 0, 0x70, 0x70]), 100)
        );

    [Fact]
    public void A_tester_floods_the_server_with_a_bet_every_second_frame_while_the_reels_rest()
    {
        using var guest = new Guest(GameBook.Find(82)!);
        guest.SignIn();
        XMain.instance!.localSetting.NeedShowLogMessage = true;
        guest.Enter();
        var (flood, coins) = (Scenes.Current.GetBelow<QASkipSpin>().Single(), guest.Account.Coins);
        // What was won is taken off the balance, so that the difference moves by stakes alone.
        var before = coins.Balance - coins.Won;
        flood.onClick();
        guest.Frames(10);
        flood.onClick();
        guest.Frames(30);
        Assert.Equal(4L * guest.Panel.TotalBetValue, before - (coins.Balance - coins.Won));
        Assert.False(guest.IsPlaying);
        Assert.Empty(guest.Errors);
    }

    [Theory]
    [InlineData("plain", false, new[] { 0, 15, 30 })]
    [InlineData("ready hand", false, new[] { 0, 15, 75 })]
    [InlineData("ready hand", true, new[] { 0, 0, 60 })]
    public void Two_wilds_hold_the_last_reel_even_against_the_stop_button(string deal, bool presses, int[] ticks)
    {
        using var guest = new Guest(GameBook.Find(82)!);
        guest.Enter();
        var root = Scenes.Current.GetBelow<Game82Root>().Single();
        // Ticks count from the first stop. Two wilds keep the last reel running for 60 after the
        // second instead of 15; the button brings the second stop forward but leaves those 60.
        Assert.Equal(ticks, guest.TicksOfStops(deal, presses, () => root.Result!.Rounds[0].IsReadyHand));
    }

    [Fact]
    public void Each_respin_that_wins_empties_the_next_chest()
    {
        using var guest = new Guest(GameBook.Find(82)!);
        guest.Enter();
        guest.SilenceLine();
        ((GameControlPanelWidget)guest.Panel).TestClickPlayOrStopButton();
        guest.Frames(2);
        byte[] data = [0, 5, 1, 2, 3, 4, 1, .. Enumerable.Repeat<byte>(0x70, 12), 0x21, 0x21, 0x21];
        Scenes.Current.GetBelow<Game82Root>().Single().Deliver(ResultMessages.WriteResult(0, 0, data));
        guest.RestoreLine();
        var worlds = Scenes.Current.GetBelow<Worlds>().Single();
        guest.Until(() => worlds.Current.Name == "night", "the night");
        guest.Until(() => worlds.Current.Name == "", "the day");
        var chests = Scenes.Current.GetBelow<BoxAnim>().Single().Node.Children.Where(node => node.Name == "Chest");
        Assert.Equal(
            ["chest_empty", "chest_empty", "chest_empty", "chest", "chest", "island"],
            chests.Select(chest => chest.GetBelow<Sprite>().Single().SpriteName)
        );
        // Three 7s pay 10 times the bet in four rounds: once for the base spin, then times 2, 2.5
        // and 3 by the codes 2, 3 and 4. The fifth round loses, so three respins win and three
        // chests are empty.
        Assert.Equal(10 * guest.Panel.TotalBetValue * (1 + 2 + 2.5 + 3), guest.Panel.ScoreValue);
    }
}
