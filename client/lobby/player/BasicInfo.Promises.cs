using Engine;

namespace Lobby;

/// <summary>
/// The house knows what the player has. The bar shows what it has told last, less the prizes that are still on their way;
/// bets and counted wins change only what is shown, until the house tells again.
/// </summary>
public sealed partial class BasicInfo
{
    private readonly List<CoinPromise> promises = [];
    private long toldCoins;

    /// <summary>The house has told them since the latest round began.</summary>
    private bool hasNews;

    /// <summary>Prizes are on their way to the bar.</summary>
    public static bool IsExpectingCoins => Bar is { promises.Count: > 0 };

    /// <summary>Where rounds are played for coins.</summary>
    private static BasicInfo? CoinBar => XMain.coinType == XMain.Coins ? Bar : null;

    private long PromisedCoins => promises.Sum(promise => promise.Coins);

    /// <summary>For a prize that the house has paid, or pays at the request that has just been sent.</summary>
    /// <param name="shownBy">If this goes away, the coins come without it.</param>
    public static CoinPromise Promise(long coins, Component? shownBy = null) => new(Bar, coins, shownBy);

    /// <summary>For a reply that tells only what the player has together with his prize.</summary>
    public static CoinPromise PromiseUpTo(long total, Component? shownBy = null) =>
        Promise(Math.Max(0, total - (Bar?.toldCoins ?? money)), shownBy);

    /// <summary>What is still on its way comes now: however long a prize waits to be shown, one can play with its coins.</summary>
    public static void RedeemPromises()
    {
        foreach (var promise in Bar?.promises.ToArray() ?? [])
            promise.Redeem(playSound: false);
    }

    /// <param name="bet">Leaves the shown money at once.</param>
    public static void BeginRound(long bet)
    {
        RedeemPromises();
        Charge(bet);
        Bar?.hasNews = false;
    }

    /// <summary>The house has refused the bet. Coins that it has told since are told without it.</summary>
    public static void ReturnBet(long bet)
    {
        if (CoinBar is not { hasNews: true })
            Charge(-bet);
    }

    /// <summary>Called after each round. If neither its result nor the house has told the coins, the player has what he sees.</summary>
    public static void EndRound()
    {
        if (CoinBar is { hasNews: false } bar)
            bar.toldCoins = bar.m_lPlayerCoins + bar.PromisedCoins;
    }

    /// <summary>A round is over. What else the house has told since it began is newer than the total of its result.</summary>
    public static void EndRound(long total)
    {
        if (CoinBar is { } bar)
            bar.SetToldCoins(bar.hasNews ? bar.toldCoins : total);
        else
            Money = total;
    }

    /// <summary>The house has told the player's coins.</summary>
    public void SetToldCoins(long total, bool countsUp = false)
    {
        (toldCoins, hasNews) = (total, true);
        var due = total - PromisedCoins;
        if (countsUp && due > m_lPlayerCoins)
            PlayAddCoinAnimation(due);
        else
            setCoins(due);
    }

    private static void Charge(long bet)
    {
        Money -= bet;
        CoinBar?.toldCoins -= bet;
    }

    protected override void OnUpdate() => promises.Find(promise => promise.IsAbandoned)?.Redeem(playSound: false);

    /// <summary>
    /// Coins that the house has paid and the bar doesn't show yet: they fly, or wait for a button. Whoever shows a prize takes
    /// this when the reply comes, and redeems it when they arrive.
    /// </summary>
    public sealed class CoinPromise
    {
        private readonly BasicInfo? bar;

        internal CoinPromise(BasicInfo? bar, long coins, Component? shownBy)
        {
            (this.bar, Coins, IsDue, ShownBy) = (bar, coins, coins > 0, shownBy);
            if (bar == null || coins == 0)
                return;
            bar.toldCoins += coins;
            bar.promises.Add(this);
        }

        public long Coins { get; }

        /// <summary>The bar doesn't show the coins yet.</summary>
        public bool IsDue { get; private set; }

        public Component? ShownBy { get; set; }

        internal bool IsAbandoned => ShownBy is { Running: false };

        public void Redeem() => Redeem(playSound: true);

        /// <summary>Only the first time brings the coins.</summary>
        /// <param name="onFinished">Called when the bar has counted them up.</param>
        public void Redeem(bool playSound, OnCoinChanged? onFinished = null)
        {
            var due = IsDue ? Coins : 0;
            IsDue = false;
            if (bar == null)
                money += due;
            else if (bar.promises.Remove(this))
            {
                bar.PlayAddCoinAnimation(bar.m_lPlayerCoins + due, playSound, onFinished);
                return;
            }
            onFinished?.Invoke();
        }
    }
}
