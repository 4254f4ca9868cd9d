/*
 * Feeds hand-made results to the message reader, the pay rules and a running scene of Game08, and
 * compares what they count and show. Read wraps a text in the bytes of a message and has it
 * parsed, which is enough for the rules. The scene tests enter as a guest; SpinTo starts a spin
 * and hands the scene a message of its own, after which they wait for the server's money. The
 * jackpot is left to the house to deal.
 */
using System.Text;
using Engine;
using Game08;
using Games.Kit;

namespace Tests.Games;

public sealed class Game08Tests
{
    [Theory]
    [InlineData("456457458", 1, 40)] // the middle row is a line too, but only the first one counts
    [InlineData("A5695B458", 2, 30)]
    [InlineData("126346786", 3, 20)]
    [InlineData("712374567", 4, 15)]
    [InlineData("128384856", 5, 10)]
    [InlineData("912934956", 1, 5)]
    [InlineData("1A23A45A6", 2, 3)]
    [InlineData("B12B34B56", 1, 0)]
    [InlineData("444555666", 0, 0)] // a reel is no line
    public void The_first_line_of_three_pays(string round, int line, int times)
    {
        var won = Rules.GetWinLine(Read("F" + round).Rounds.Single());
        Assert.Equal((line, times), (won.Line, (int)Rules.TimesOf(won.Icon)));
    }

    /// <summary>
    /// One sign for the show comes first, then nine for a round. Of the three signs behind a round
    /// the middle one is the fire, so x7x and 070 both give 7, and another round may follow them.
    /// </summary>
    [Theory]
    [InlineData("D123456789", 13, 0, 1, false)]
    [InlineData("1123456789x7x123456789", 1, 7, 2, false)]
    [InlineData("1123456789070", 1, 7, 1, false)]
    [InlineData("E123456789123456789123", null, 0, 2, true)]
    [InlineData("?123456789", null, 0, 1, false)]
    public void The_text_tells_the_show_and_the_rounds(string text, int? fight, int fire, int rounds, bool isBonus)
    {
        var result = Read(text);
        Assert.Equal(
            (fight, fire, rounds, isBonus),
            (result.Fight, result.Fire, result.Rounds.Length, result.HasBonus)
        );
        Assert.All(result.Rounds, round => Assert.Equal(Enumerable.Range(1, 9), round));
    }

    [Fact]
    public void The_reels_stop_in_turn_on_the_result_and_a_fire_without_a_next_round_keeps_its_win()
    {
        using var guest = new Guest(GameBook.Find(8)!);
        guest.Enter();
        // The 9s in the top row pay 5 times the bet, which agrees with the win in the message; 070
        // is a fire of 7 with no board behind it.
        SpinTo(guest, "1912934956070", times: 5);
        var reels = Scenes.Current.GetBelow<CBarUnit>().ToArray();
        guest.Frames(2);
        Assert.Equal([25, 35, 45], reels.Select(reel => reel.m_iAutoStopTick));

        guest.Until(() => Lobby.BasicInfo.Money == 777, "the server's money");
        var shown = reels.SelectMany(reel => Enumerable.Range(0, 3).Select(row => reel.UnitAt(row).getIconIndex()));
        Assert.Equal([9, 1, 2, 9, 3, 4, 9, 5, 6], shown);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void At_the_slow_pace_a_fire_ends_on_its_second_round_whose_line_is_shown_again_between_spins()
    {
        using var guest = new Guest(GameBook.Find(8)!);
        guest.Enter();
        var manager = Scenes.Current.GetBelow<CBarManager>().Single();
        manager.SetGameSpeed(new());
        // the top row wins, and after the fire the middle one
        SpinTo(guest, "1912934956020" + "1A23A45A6", times: 8);
        var reels = Scenes.Current.GetBelow<CBarUnit>().ToArray();
        guest.Frames(2);
        Assert.Equal([90, 100, 110], reels.Select(reel => reel.m_iAutoStopTick));

        // The told win of 8 bets is 5 for the 9s of the first round and 3 for the As of the
        // second.
        guest.Until(() => Lobby.BasicInfo.Money == 777, "the server's money");
        guest.Until(() => manager.IsRun, "the line between spins");
        var marked = Scenes.Current.GetBelow<SymbolAnimation>().Where(symbol => symbol.Shown);
        // Height 0 is the middle row, where 1A2 3A4 5A6 has its line, so the top row of the first
        // round is no longer marked.
        Assert.Equal([0, 0, 0], marked.Select(symbol => symbol.Node.LocalPosition.Y));
        Assert.All(reels, reel => Assert.Equal(10, reel.UnitAt(1).getIconIndex()));
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void The_panel_shows_what_the_lines_pay_and_the_wallet_what_the_server_says()
    {
        using var guest = new Guest(GameBook.Find(8)!);
        guest.Enter();
        SpinTo(guest, "F912934956", times: 1);
        guest.Until(() => Lobby.BasicInfo.Money == 777, "the server's money");
        // The message tells a win of one bet, but the 9s pay 5. The panel shows the client's own
        // count, the wallet takes the told 777, and the disagreement is the single error below.
        Assert.Equal(5L * guest.Panel.TotalBetValue, guest.Panel.ScoreValue);
        Assert.Single(guest.Errors);
    }

    [Fact]
    public void A_jackpot_pays_the_share_of_the_bet_and_its_plate_shows_the_pool_that_the_house_has_filled_up()
    {
        using var guest = new Guest(GameBook.Find(8)!);
        guest.Enter();
        guest.Spin("jackpot 3");
        guest.UntilRoundEnds();
        var result = Scenes.Current.GetBelow<Game08Main>().Single().Result!;
        var highestBet = global::House.Economy.TopBet(guest.Account.Level);
        // A bet below the highest wins the same part of the third pool: half the highest bet would
        // win half of it.
        var share = result.Pools[2] * guest.Panel.TotalBetValue / highestBet;
        Assert.InRange(result.Win!.Value, share - 1, share + 1);
        // The win is taken out of the pool, but the plate shows no less than the floor,
        // JackpotTimes[2] highest bets.
        var left = $"{Math.Max(Game08.Croupier.JackpotTimes[2] * highestBet, result.Pools[2] - result.Win.Value):N0}";
        Assert.Contains(Scenes.Current.GetBelow<Label>(), label => label.Text == left && label.Enabled);
    }

    /// <summary>Plays a result that the house has not dealt; afterwards the player has 777 coins.</summary>
    /// <param name="times">The win that the server tells, as a multiple of the bet.</param>
    private static void SpinTo(Guest guest, string text, int times)
    {
        guest.SilenceLine();
        guest.Spin();
        var payload = Payload(text);
        // Overwrites the start of the payload and leaves the text behind it alone. The bet can be
        // read from the panel because the spin has already begun.
        Messages.WriteResult([0, 0, 0], (long)times * guest.Panel.TotalBetValue, 777, 0, []).CopyTo(payload, 0);
        Scenes.Current.GetBelow<Game08Main>().Single().NetworkHandle(ref payload);
    }

    /// <summary>
    /// The text starts at byte 32, behind the leading 20 and 31 empty bytes, and takes two bytes a
    /// sign.
    /// </summary>
    private static byte[] Payload(string text) => [20, .. new byte[31], .. Encoding.Unicode.GetBytes(text)];

    private static SpinResult Read(string text) => Messages.ReadResult(Payload(text));
}
