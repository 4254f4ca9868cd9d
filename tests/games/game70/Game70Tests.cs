/*
 * Checks machine 70, which has three reels and one line. The payout table and the message reader
 * are called directly, and the sounds are compared on a CueSheet. The last test plays as a Guest
 * and counts how long each reel runs, with and without a press of the stop button.
 */
using Engine;
using Games.Kit;
using Games.OneLine;
using Public;

namespace Tests.Games;

public sealed class Game70Tests
{
    /// <summary>
    /// Three alike give their own icon number as status. Mixed lines of 0, 1 and 2 give 7, and 6,
    /// 6, 3 gives 8. Status 9 is a loss.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 4)]
    [InlineData(1, 1, 1, 1, 5)]
    [InlineData(2, 2, 2, 2, 10)]
    [InlineData(3, 3, 3, 3, 40)]
    [InlineData(4, 4, 4, 4, 100)]
    [InlineData(5, 5, 5, 5, 20)]
    [InlineData(6, 6, 6, 6, 10)]
    [InlineData(2, 2, 0, 7, 3)]
    [InlineData(1, 0, 2, 7, 3)]
    [InlineData(6, 6, 3, 8, 5)]
    [InlineData(0, 1, 3, 9, 0)] // the groups don't mix
    [InlineData(3, 4, 3, 9, 0)] // the lion is in none
    [InlineData(4, 4, 3, 9, 0)]
    [InlineData(7, 7, 7, 9, 0)] // no such icon, though there is such a status
    public void The_line_pays_for_three_of_a_kind_or_of_a_group(int left, int middle, int right, int status, int times)
    {
        // 100 times this bet is 5,000,000,000, more than an int holds, so the product below is
        // made as a long.
        const int bet = 50_000_000;
        var answer = GameLogic.getGameAnswer([left, middle, right], bet);
        Assert.Equal((status, (long)times * bet), (answer.WinningStatus, answer.lScore));
    }

    [Fact]
    public void Icons_travel_in_half_bytes_and_an_empty_machine_shows_dogs()
    {
        // The win has its high byte first: 1 * 256 + 44 = 300. Icons come low half first, so 0x21
        // is 1, 2 and 0xF0 gives the 0, its upper half being left over. The machine message
        // instead has a count and then a whole byte for each icon.
        var (win, icons) = Messages.ReadResult([120, 9, 9, 9, 9, 9, 9, 0, 0, 0, 0, 1, 44, 0xFF, 0xFF, 0x21, 0xF0]);
        Assert.Equal(300, win);
        Assert.Equal([1, 2, 0], icons);
        Assert.Equal([1, 2, 3], Messages.ReadMachine([11, 9, 9, 0, 3, 1, 2, 3]));
        Assert.Equal([0, 0, 0], Messages.ReadMachine([11, 9, 9, 0, 0]));
    }

    [Fact]
    public void Dogs_bark_for_their_win_and_its_coins_ring_until_they_fly()
    {
        var sheet = new CueSheet(70);
        // a loss comes first
        sheet.Spin();
        // Seven cues are expected but 30 are asked for below, so any further sound after the dog
        // would show up.
        sheet.Spin();
        const string coins = "coin@0 collect@0 coins@1 coins@35 coins_end@70 count_end@70";
        Assert.Equal($"dog@0 {coins}", sheet.From("dog", 30));
    }

    [Theory]
    [InlineData(false, new[] { 39, 48, 57 })]
    [InlineData(true, new[] { 1, 1, 1 })]
    public void The_reels_stop_in_turn_or_together_at_a_press_and_show_the_result(bool presses, int[] frames)
    {
        using var guest = new Guest(GameBook.Find(70)!);
        guest.Enter();
        var button = Scenes.Current.GetBelow<PlayController>().Single();
        var reels = Scenes.Current.GetBelow<SlotBarUnit>().ToArray();
        guest.Spin("zebras");
        guest.Until(() => button.State == PlayController.EState.CanStop, "the stop button");
        if (presses)
            button.OnPressDownPlayButton();
        // Each pass counts the reels still running and then moves on one frame. After a press all
        // three are counted once and have stopped by the next look.
        var ran = new int[3];
        while (reels.Any(reel => reel.IsRunning))
        {
            for (var i = 0; i < 3; i++)
                ran[i] += reels[i].IsRunning ? 1 : 0;
            guest.Frames(1);
        }
        Assert.Equal(frames, ran);
        guest.UntilRoundEnds();
        Assert.All(reels, reel => Assert.Equal(SymbolNames.Of(2), reel.Icons[1].SpriteName));
        // Three zebras are icon 2, which pays 10 times.
        Assert.Equal(10L * guest.Panel.TotalBetValue, guest.Panel.ScoreValue);
        Assert.Equal(1, Scenes.Current.GetBelow<CWinShowMgr>().Single().m_container.Alpha);
        Assert.Empty(guest.Errors);
    }
}
