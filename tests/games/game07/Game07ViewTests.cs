/*
 * Plays handwritten scripts in the scene of game 7 and looks at the light, the frames, the score
 * and the wallet. SpinTo starts a spin with the line silenced and hands the script to the game as
 * if it were the server's result. The tests then wait until the wallet shows 777, the money in
 * that result, before they check the final score.
 */
using Engine;
using Game07;
using Games.Kit;

namespace Tests.Games;

public sealed class Game07ViewTests
{
    private static Game07Center Root => Scenes.Current.GetBelow<Game07Center>().Single();

    [Fact]
    public void The_light_stops_on_the_sign_that_pays_and_the_wallet_takes_the_servers_money()
    {
        using var guest = new Guest(GameBook.Find(7)!);
        guest.Enter();
        SpinTo(guest, "5");
        guest.Until(() => Lobby.BasicInfo.Money == 777, "the server's money");
        // Sign 5 has the lamps 11 and 25, and the light may rest on either.
        Assert.Contains(Scenes.Current.GetBelow<LampRing>().Single().Place, Zodiac.LampsOf(5));
        Assert.Equal(Zodiac.PayOf(6, 1, guest.Panel.TotalBetValue), guest.Panel.ScoreValue);
        Assert.Empty(guest.Errors);
    }

    [Fact]
    public void A_jackpot_without_an_amount_pays_nothing_and_the_round_goes_on()
    {
        using var guest = new Guest(GameBook.Find(7)!);
        guest.Enter();
        // The text after 七 is not a number. The chase before it still pays, the jackpot adds
        // nothing, and exactly one error is reported.
        SpinTo(guest, "5七seven");
        guest.Until(() => Lobby.BasicInfo.Money == 777, "the server's money");
        Assert.Equal(Zodiac.PayOf(6, 1, guest.Panel.TotalBetValue), guest.Panel.ScoreValue);
        Assert.Contains("Jackpot分數【seven】解析失敗", Assert.Single(guest.Errors));
    }

    [Fact]
    public void The_arm_stops_the_goddesss_frames_early()
    {
        using var guest = new Guest(GameBook.Find(7)!);
        guest.Enter();
        SpinTo(guest, "0拉1230");
        var frames = Scenes.Current.GetBelow<Public.FrameUnit>().ToArray();
        guest.Until(() => frames[2].IsSpinning, "the goddess's frames");
        var arm = Scenes.Current.GetBelow<Button>().Single(button => button.Node.Name == "BarPull");
        guest.Until(() => arm.Interactable, "the arm");
        // Proves that the frames are still running when the arm can be used; otherwise the stop
        // below would show nothing.
        Assert.All(frames, frame => Assert.True(frame.IsSpinning));
        // The frames must stand as soon as the call returns, with no frame of the game in between.
        // Stopping early may not change the icons, which remain the 1 2 3 of the script.
        arm.Click.Call();
        Assert.All(frames, frame => Assert.False(frame.IsSpinning));
        guest.Until(() => Lobby.BasicInfo.Money == 777, "the server's money");
        Assert.Equal([1, 2, 3], frames.Select(frame => frame.Icon));
        // Without a goddess in the frames nothing is won.
        Assert.Equal(0, guest.Panel.ScoreValue);
    }

    /// <summary>Plays a script that the house has not dealt; afterwards the player has 777 coins.</summary>
    private static void SpinTo(Guest guest, string script)
    {
        guest.SilenceLine();
        guest.Spin();
        // Sign 5 has the first multiplier, 6, which is the one the tests pass to PayOf.
        var payload = Messages.WriteResult([6, 8, 10, 12, 15, 20, 25, 40], [0, 0], 777, script);
        Root.NetworkHandle(ref payload);
    }
}
