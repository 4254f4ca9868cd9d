/*
 * Plays the meter games in a running scene and checks the meter, the score and the picture. With a
 * Guest the house deals, keeps the meter between visits and follows a clock that the test can
 * move. With OpenAlone the test writes the Outcome itself, so it can send values that do not fit
 * together. Play takes such a spin to its end, while Spin leaves the test to stop midway.
 * Collector gives the meter of the scene that is open, so it is read anew after each Enter.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;
using Games.WeeklyMeter;
using static Tests.Games.MeterMachine;

namespace Tests.Games;

/// <summary>The meter and the bonuses, with a house and with results that no house would send.</summary>
public sealed class CoinMeterRoundTests
{
    /// <summary>
    /// Game 225 empties its meter after seven days, so six keep it and eight do not. Game 228 still
    /// has it after 400.
    /// </summary>
    [Theory]
    [InlineData(225, 6, true)]
    [InlineData(225, 8, false)]
    [InlineData(228, 400, true)]
    public void The_house_keeps_the_meter_until_its_time_is_up(int game, int days, bool isKept)
    {
        using var guest = new Guest(GameBook.Find(game)!);
        guest.Enter();
        guest.Spin("coins");
        guest.UntilRoundEnds();
        var meter = Collector.Meter;
        Assert.InRange(meter.Amount, 1, 24);
        // A coin adds one percent of the total bet to the award.
        Assert.Equal(meter.Amount * guest.Panel.TotalBetValue / 100, meter.Award);

        guest.Leave();
        // The time passes while the guest is away, so the house has to notice it at the next
        // entry.
        guest.Now += TimeSpan.FromDays(days);
        guest.Enter();
        Assert.Equal(isKept ? meter : meter.Emptied(), Collector.Meter);
    }

    [Theory]
    [InlineData(225)]
    [InlineData(228)]
    public void A_bonus_empties_the_meter_on_both_sides(int game)
    {
        using var guest = new Guest(GameBook.Find(game)!);
        guest.Enter();
        guest.Spin("bonus game");
        guest.UntilRoundEnds();
        // This is the meter that the scene shows. The check after entering again sees what the
        // house has kept.
        Assert.Equal(0, Collector.Meter.Amount);
        guest.Leave();
        guest.Enter();
        Assert.Equal((0, 0), (Collector.Meter.Amount, Collector.Meter.Award));
    }

    [Theory]
    [InlineData(225, 0)]
    [InlineData(225, 2)]
    [InlineData(228, 2)]
    [InlineData(230, 6)]
    public void The_meter_ends_on_the_servers_value_however_many_coins_fly(int game, int coins)
    {
        var root = OpenAlone(game);
        // The board's coins do not match the meter, and 777 follows from no count of them. The
        // sent meter must replace what the flying coins have added up, also when none flies.
        Play(root, new(0, new(4, 10, 777), [], [BoardWith(13, coins)]));
        Assert.Equal(new(4, 10, 777), Collector.Meter);
    }

    [Fact]
    public void The_flowers_are_counted_once_though_free_games_follow_and_the_garden_is_picked_bare()
    {
        var root = OpenAlone(228);
        byte[] picks = [.. Enumerable.Repeat((byte)2, 20)];
        Play(root, new(0, new(0, 10, 1000), picks, [BoardWith(11, 5), .. Enumerable.Repeat(BoardWith(0, 0), 5)]));
        // The picks are added to a multiplier that starts at one: 1000 * (1 + 20 * 2) = 41,000.
        // Counting the bonus again after the five free games would give more.
        Assert.Equal(41_000, root.Panel.ScoreValue);
    }

    [Theory]
    [InlineData(225)]
    [InlineData(230)]
    public void The_herd_stops_with_the_label_that_makes_the_multiplier(int game)
    {
        var root = OpenAlone(game);
        Spin(root, new(0, new(0, 10, 1500), [2], [BoardWith(0, 0)]));
        Node? flyer = null;
        // The flyer exists only for part of the bonus, so the scene is stopped in the frame in
        // which it is first found.
        Until(() =>
            (flyer = Scenes.Current.GetBelow<ClipPlayer>().FirstOrDefault(it => it.Node.Name == "Flyer")?.Node) != null
        );
        Assert.Equal(
            ["digit_x", "digit_2"],
            flyer!.GetBelow<Sprite>().Select(it => it.SpriteName).Where(name => name != "").OrderDescending()
        );
        var herd = Scenes.Current.GetBelow<MooseMgr>().Single().Node;
        Assert.InRange(herd.ToLocal(flyer.Position).X, -80, 80);
        Until(root.Panel.IsGameIdle);
        // The label x2 is added to the one that the multiplier starts with: 1500 * (1 + 2) = 4500.
        Assert.Equal(4500, root.Panel.ScoreValue);
    }

    [Fact]
    public void The_countdown_empties_the_meter_and_none_starts_from_zero()
    {
        OpenAlone(225);
        var log = (WeeklyCollector)Collector;
        // Zero comes first, while no countdown is running: four seconds later the 4 coins are
        // still there. Two seconds run out within the same wait and leave none.
        foreach (var (seconds, left) in ((int, int)[])[(0, 4), (2, 0)])
        {
            log.SetCoinAmount(new(4, 10, 100));
            log.InitTimer(seconds);
            Machine.Steps(4 * Time.Rate);
            Assert.Equal(left, log.Meter.Amount);
        }
    }

    [Theory]
    [InlineData(225)]
    [InlineData(228)]
    public void Lines_lie_over_the_icons_in_a_win_and_under_them_between_spins(int game)
    {
        var root = OpenAlone(game);
        var icons = Scenes.Current.GetBelow<SymbolLayer>().Single().Symbols;
        var lines = Scenes.Current.GetBelow<global::Game.Tool.DrawLine>().Single().Node;
        // The second spin starts with the lines already moved back under the icons, so the change
        // has to work more than once.
        for (var spin = 0; spin < 2; spin++)
        {
            Spin(root, new(0, new(0, 10, 0), [], [BoardWith(10, 3)]));
            // The icons are still shown when the spin begins. Without this wait the next one would
            // end at once, before the reels have turned.
            Until(() => !icons[0].Shown);
            Until(() => icons[0].Shown);
            Assert.True(lines.SiblingIndex > icons[^1].Node.SiblingIndex);
            Until(root.Panel.IsGameIdle);
            Machine.Steps(3 * Time.Rate);
            Assert.Equal(icons[0].Node.SiblingIndex - 1, lines.SiblingIndex);
        }
    }

    [Fact]
    public void A_coin_keeps_the_worth_of_its_own_bet_when_the_bet_is_changed()
    {
        using var guest = new Guest(GameBook.Find(228)!);
        guest.Enter();
        var award = 0L;
        foreach (var bet in (int[])[1000, 5000])
        {
            var before = Collector.Meter.Amount;
            guest.Panel.TotalBetValue = bet;
            guest.Spin("coins");
            guest.UntilRoundEnds();
            // Only the coins of this spin count at this bet. Three coins at 1000 and two at 5000
            // would make 30 + 100 = 130, not 5 * 50 = 250.
            award += (Collector.Meter.Amount - before) * bet / 100;
            Assert.Equal(award, Collector.Meter.Award);
        }
    }

    [Fact]
    public void The_box_of_a_final_score_goes_with_the_next_spin()
    {
        var root = OpenAlone(228);
        var box = Scenes.Current.GetBelow<CWinShowMgr>().Single().m_container;
        ((MeterView)root.View).ShowFinalScore(1234);
        // The box needs some frames to appear. It has to be fully visible first, or the last check
        // would prove nothing.
        Machine.Steps(20);
        Assert.Equal(1, box.Alpha);
        Play(root, new(0, new(0, 10, 0), [], [BoardWith(0, 0)]));
        Assert.Equal(0, box.Alpha);
    }
}
