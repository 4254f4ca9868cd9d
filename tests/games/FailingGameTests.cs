/*
 * Breaks the end of a round by setting the scene's Bell to null, then plays two rounds: after
 * round n exactly n errors must be logged, and the money must still agree.
 */
using Engine;
using Games.Kit;

namespace Tests.Games;

public sealed class FailingGameTests
{
    /// <summary>The game counts the round on a sign that isn't there.</summary>
    [Fact]
    public void A_round_whose_end_fails_is_logged_and_the_next_one_is_played()
    {
        using var guest = new Guest(GameBook.Find(33)!);
        guest.Enter();
        Scenes.Current.GetBelow<Game33.GameRoot>().Single().Bell = null!;
        for (var round = 1; round <= 2; round++)
        {
            guest.Spin("small win");
            guest.UntilRoundEnds();
            Assert.Equal(round, guest.Errors.Count);
        }
        guest.AssertMoney("after the rounds");
    }
}
