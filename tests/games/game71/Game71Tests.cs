/*
 * Checks which sound precedes the coins on machine 71 and when the solo of the gold warriors
 * appears. The first test delivers fixed icons and reads two cues, the second plays whole rounds
 * as a Guest and watches the scene while they run.
 */
using Engine;
using Game71;
using Games.Kit;

namespace Tests.Games;

public sealed class Game71Tests
{
    [Theory]
    [InlineData(0x11, 1, "line@0 coin@90")]
    [InlineData(0x10, 2, "win_small@0 coin@90")]
    [InlineData(0x33, 5, "win_medium@0 coin@90")]
    [InlineData(0x44, 4, "perform@0 coin@288")]
    public void A_line_or_the_solo_comes_before_the_coins(byte left, byte right, string cues)
    {
        var sheet = new CueSheet(71);
        Machine.TakeHouse();
        // the reels start without a sound
        Tween
            .Sequence()
            .Wait(0.1f)
            .Call(() => Machine.All<GameMain>().Single().Deliver(ResultMessages.WriteResult(0, 0, [left, right])));
        sheet.Spin();
        // The expected text also names the cue to start from: "line@0 coin@90" is cut at the first
        // @ to "line".
        Assert.Equal(cues, sheet.From(cues[..cues.IndexOf('@')], 2));
    }

    [Theory]
    [InlineData("gold warriors", 100, true)]
    [InlineData("any weapons", 3, false)]
    [InlineData("plain", 0, false)]
    public void Only_three_gold_warriors_bring_his_solo_and_only_a_win_flashes(string deal, int times, bool hasSolo)
    {
        using var guest = new Guest(GameBook.Find(71)!);
        guest.Enter();
        var (solo, flashes) = (false, 0);
        guest.Panel.onFlashScoreEnd.Add(() => flashes++);
        guest.Spin(deal);
        // The solo is looked for during the whole wait, and |= keeps a single sighting until the
        // end.
        guest.Until(
            () => !guest.IsPlaying,
            "the end",
            () => solo |= Scenes.Current.GetBelow<IndependenceAniMgr>().Any()
        );
        // Math.Sign turns the payout into the expected flashes: one for 100 or 3 times, none for
        // 0.
        Assert.Equal(
            (times * guest.Panel.TotalBetValue, hasSolo, Math.Sign(times)),
            (guest.Panel.ScoreValue, solo, flashes)
        );
        Assert.Empty(guest.Errors);
    }
}
