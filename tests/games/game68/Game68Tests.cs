/*
 * Checks the payouts, messages and stage play of machine 68. The first three tests work on a
 * GameData alone and compare its scores, its win type and its bytes. The last two let a Guest
 * enter the machine and follow reels, wheel and error box over many frames. Spin serves both
 * kinds: it makes the results whose payouts are checked and also the one that is handed to the
 * running machine.
 */
using Engine;
using Game68;
using Games.Kit;
using Public;

namespace Tests.Games;

public sealed class Game68Tests
{
    [Theory]
    [InlineData(2, 2, 2, 20)]
    [InlineData(1, 3, 3, 30)]
    [InlineData(0, 1, 2, 2000)]
    [InlineData(0, 0, 8, 6)] // two equal wilds count as one
    [InlineData(0, 2, 8, 3)]
    [InlineData(2, 5, 4, 1)]
    [InlineData(5, 7, 8, 1)]
    [InlineData(2, 3, 8, 0)]
    [InlineData(5, 5, 5, 8)]
    [InlineData(0, 0, 0, 500)]
    [InlineData(1, 1, 1, 300)]
    [InlineData(0, 1, 0, 1000)]
    [InlineData(1, 1, 0, 900)]
    [InlineData(6, 1, 7, 2)] // a wild makes no mixed bars
    [InlineData(9, 9, 1, 2)]
    [InlineData(1, 0, 10, 100)]
    [InlineData(9, 9, 9, 0)]
    public void The_middle_row_pays_to_the_coin(int left, int middle, int right, long times)
    {
        // A bet of 150 pays as 100: 2, 2, 2 gives 20 * 100 = 2000, not 3000. The second bet ends
        // in two zeros and counts whole.
        Assert.Equal(times * 100, Spin(left, middle, right, 150).LineScore);
        // more figures than a float holds
        Assert.Equal(times * 123_456_700, Spin(left, middle, right, 123_456_700).LineScore);
    }

    [Theory]
    [InlineData(0x3F, 9, 8)]
    [InlineData(0x3F, 10, 80)]
    [InlineData(0x04, 9, 24)]
    [InlineData(0x04, 10, 2400)]
    [InlineData(0x52, 9, 24)]
    [InlineData(0xF0, 10, 0)]
    public void The_wheel_pays_the_product_of_its_turns(byte turns, int third, long times)
    {
        // Each byte carries two cells, high half first, and the ninth cell has the fifth byte to
        // itself. The cells run reel by reel, so the middle row is cells 1, 4 and 7, here 9, 9 and
        // the third icon.
        byte[] data = [0x29, 0x34, 0x95, (byte)(0x60 | third), 7, turns];
        var spin = GameData.Read(data, 30_000_000);
        Assert.Equal([2, 9, 3, 4, 9, 5, 6, third, 7], spin.Cells);
        Assert.Equal(times * 30_000_000, spin.TotalMoney);
        Assert.Equal(times > 0 ? [0, 1, 2] : [], spin.CelebratingReels);
        Assert.Equal(data, spin.Write());
    }

    /// <summary>
    /// The thresholds are multiples of the bet and have to be exceeded. 2, 2, 2 pays 20 times,
    /// which passes 10 but not 30, so it is a BigWin.
    /// </summary>
    [Theory]
    [InlineData(6, 6, enuWinType.None)]
    [InlineData(4, 4, enuWinType.None)] // just the threshold
    [InlineData(2, 2, enuWinType.BigWin)]
    [InlineData(1, 2, enuWinType.SuperWin)]
    [InlineData(0, 2, enuWinType.SuperWin)]
    public void Each_threshold_below_a_win_raises_its_type(int first, int others, enuWinType type) =>
        Assert.Equal(type, Spin(first, others, others, 100).WinType([10, 30, 50]));

    [Fact]
    public void Pinwheels_hold_the_reels_back_and_the_wheel_stops_on_what_is_paid()
    {
        using var guest = new Guest(GameBook.Find(68)!);
        guest.Enter();
        var reels = Machine.All<SlotBar>().ToArray();
        var root = Machine.All<GameMain>().Single();
        List<long> stops = [];
        foreach (var reel in reels)
            reel.m_funOnStop.Add(() => stops.Add(Time.Frame));
        guest.Spin("respin");
        // Rest alone is not enough, as the gaps below need all three stop frames. Arrival times of
        // six to nine frames differ by up to 3, hence 60 frames give or take 3.
        guest.Until(() => reels.All(reel => !reel.isRun()) && stops.Count == 3, "the reels' rest");
        // a reel takes six to nine frames to bring its icons in
        Assert.All(stops.Zip(stops.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 57, 63));
        Assert.True(AudioPlayer._instance!._bIsMusicPlaying);

        guest.UntilRoundEnds();
        // A sail's angle is relative to the wheel, so only the sum of both tells which sail points
        // up when the wheel rests.
        var wheel = root.Node.Find("Bonus/Panel/Roulette")!;
        var top = wheel.Children.Single(sail => sail.Name == "Sail" && (sail.LocalAngle + wheel.LocalAngle) % 360 == 0);
        Assert.EndsWith($"_{root.Result!.Turns[1]}", top.Children[0].Need<Sprite>().SpriteName);
        Assert.Equal(root.Result.Win, guest.Panel.ScoreValue);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_result_that_is_counted_otherwise_keeps_the_reels_running_behind_the_error_box()
    {
        using var guest = new Guest(GameBook.Find(68)!);
        guest.Enter();
        guest.SilenceLine();
        ((GameControlPanelWidget)guest.Panel).TestClickPlayOrStopButton();
        guest.Frames(2);
        // The message says 1 where its cells 2, 3, 8 pay 0, and this contradiction is what the
        // machine has to notice.
        var result = ResultMessages.WriteResult(0, 1, Spin(2, 3, 8, 100).Write());
        Machine.All<GameMain>().Single().NetworkHandle(ref result);
        guest.Frames(200);
        Assert.All(Machine.All<SlotBar>(), reel => Assert.True(reel.isRun()));
        Assert.Contains(
            Stage.Persistent.GetBelow<Label>(),
            label => label.Text == Utility.ZibUtility.GetSystemMsg(259)
        );
    }

    private static GameData Spin(int left, int middle, int right, int bet) =>
        new([0, left, 0, 0, middle, 0, 0, right, 0], [GameData.NoTurn, GameData.NoTurn], bet);
}
