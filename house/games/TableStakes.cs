using Games.Kit;

namespace House;

/// <summary>A bet at a table that is charged, and whose win is drawn but not paid yet.</summary>
/// <param name="Due">In UTC: by then its round is over.</param>
public sealed record TableStake(Guid Key, int Game, bool IsInBills, long Bet, long Win, DateTime Due);

/// <summary>
/// Pays bets at tables. A stake lies in the player's account beside his money, so it is paid exactly once: by its table
/// with the result, or here when it is due, if he has left, lost the line, or the house has started anew.
/// </summary>
[LobbyFeature]
internal sealed class TableStakes : HouseService
{
    /// <summary>A stake that is due later than this was made before the clock was set back.</summary>
    private static readonly TimeSpan LongestRound = TimeSpan.FromMinutes(5);

    private DateTime steppedAt;

    public static void Pay(HouseService player, Guid key)
    {
        var account = player.Account;
        if (account.TableStakes.Find(stake => stake.Key == key) is not { } stake)
            return;
        account.TableStakes.Remove(stake);
        var wallet = account.WalletOf(stake.IsInBills);
        wallet.Pay(stake.Win);
        wallet.CountWin(stake.Win);
        player.Settle(new(stake.Game, stake.Bet, stake.Win) { IsInBills = stake.IsInBills });
    }

    public override void Joined() => steppedAt = Clock.UtcNow;

    public override void Received(byte[] payload) { }

    public override void Tick()
    {
        var passed = Clock.UtcNow - steppedAt;
        steppedAt = Clock.UtcNow;
        // the machine has slept, and his table stood still, or the clock was set: paying now would tell him the result
        // before he sees it
        if (passed.Duration() > HouseTable.ShortestSleep)
            for (var i = 0; i < Account.TableStakes.Count; i++)
                Account.TableStakes[i] = Account.TableStakes[i] with { Due = Account.TableStakes[i].Due + passed };
        while (Account.TableStakes.Find(IsDue) is { } stake)
        {
            var isWatching = Find<RoundEnds>() is { IsRoundUnseen: true };
            Pay(this, stake.Key);
            if (isWatching)
                continue;
            // he may be in a game by now, whose next round can be far away
            Find<RoundEnds>()?.Forget();
            Find<PlayerNews>()?.TellCoinsAtOnce();
        }
    }

    private bool IsDue(TableStake stake) => stake.Due <= Clock.UtcNow || stake.Due > Clock.UtcNow + LongestRound;
}
