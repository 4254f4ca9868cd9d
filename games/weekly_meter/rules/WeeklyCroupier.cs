using Games.CoinMeter;

namespace Games.WeeklyMeter;

/// <summary>Deals the games whose meter is emptied every seven days, and whose free-game icons carry numbers.</summary>
/// <param name="freeGames">What an icon may carry, each with the same chance.</param>
/// <param name="labels">What the bonus may add to its multiplier of 1, each with the same chance.</param>
public abstract class WeeklyCroupier(int game, int capacity, byte[] freeGames, byte[] labels)
    : MeterCroupier(game, new GameData(game), new Messages(), capacity)
{
    /// <summary>Seven days.</summary>
    public const int START_TIMER_TIME = 604800;

    private const string ResetKey = "meter reset";

    protected override byte[] DrawPicks(Random random) => random.GetItems(labels, 1);

    /// <summary>Icons get their numbers only when there are enough of them.</summary>
    protected override void Finish(Random random, byte[] board)
    {
        if (board.Count(icon => GameData.IsFreeGameIcon(icon)) < GameData.FreeGameIcons)
            return;
        foreach (ref var cell in board.AsSpan())
        {
            if (!GameData.IsFreeGameIcon(cell))
                continue;
            var kind = cell == GameData.FREE_GAME_INDEX ? GameData.SilverBase : GameData.GoldBase;
            cell = (byte)(kind + freeGames[random.Next(freeGames.Length)]);
        }
    }

    /// <summary>One week follows the other without a gap, as they do in a client that stays open.</summary>
    protected override long CheckCountdown()
    {
        var now = Seat.Clock.UtcNow;
        var end = Seat.Recall<DateTime?>(ResetKey) ?? now;
        if (end <= now)
            KeptMeter = KeptMeter.Emptied();
        while (end <= now)
            end = end.AddSeconds(START_TIMER_TIME);
        // the clock was set back
        if (end > now.AddSeconds(START_TIMER_TIME))
            end = now.AddSeconds(START_TIMER_TIME);
        Seat.Keep<DateTime?>(ResetKey, end);
        return (long)Math.Ceiling((end - now).TotalSeconds);
    }

    protected override void ResetMeter()
    {
        base.ResetMeter();
        Seat.Drop(ResetKey);
        CheckCountdown();
    }
}
