using Engine;
using Game71;
using Games.Kit;

namespace Tests.Games;

public sealed class Game71Tests
{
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
        guest.Until(
            () => !guest.IsPlaying,
            "the end",
            () => solo |= Scenes.Current.GetBelow<IndependenceAniMgr>().Any()
        );
        Assert.Equal(
            (times * guest.Panel.TotalBetValue, hasSolo, Math.Sign(times)),
            (guest.Panel.ScoreValue, solo, flashes)
        );
        Assert.Empty(guest.Errors);
    }
}
