using Communication;
using Games.Kit;

namespace Tests.Games;

/// <summary>However rare, what a game's help pages tell of is within a player's reach.</summary>
public sealed class PromiseTests
{
    /// <summary>What is measured must have come so often that luck hardly matters.</summary>
    private const int Times = 10;

    /// <summary>He bets without a named deal, which would be drawn until it fits.</summary>
    /// <param name="spins">In so many it comes once, or more often.</param>
    [Theory]
    [InlineData(59, "fifth inning", 15_000)]
    [InlineData(222, "three wild reels", 4_000)]
    [InlineData(230, "retrigger", 11_000)]
    [InlineData(248, "top jackpot", 10_000)]
    public void What_a_game_promises_comes(int game, string feat, int spins)
    {
        var seat = new Seat();
        seat.Pay(long.MaxValue / 2);
        var croupier = Croupier.Create(game);
        croupier.Seat = seat;
        byte[] bet = [croupier.Protocol.Bet, .. 封包解析.數值轉byte_4(10_000 / croupier.Protocol.BetUnit)];
        for (var spin = 0; spin < Times * spins; spin++)
            croupier.Received(bet);
        Assert.Equal(Times * spins, seat.Rounds.Count);
        Assert.InRange(seat.Rounds.Count(round => round.Feats.Contains(feat)), Times, int.MaxValue);
    }
}
