/*
 * Deals a whole bet at random: the paid board, the free spins it awards and, by a chance drawn
 * separately, a respin game, each packed as message bytes with its score. The feats decode those
 * bytes again through DataOf, so they judge a spin by what its message says. A deal that breaks a
 * rule is thrown away and drawn again from the start, not patched.
 */
using Games.Kit;
using static Game50.GameData;

namespace Game50;

/// <summary>Deals boards, the free spins that they award, and now and then the respin game.</summary>
public sealed class Croupier : HistoryCroupier
{
    private const double BonusChance = 1 / 130.0;

    /// <summary>That a cell of the respin game shows its warrior.</summary>
    private const double WarriorChance = 0.1;

    /// <summary>A series that goes on for longer is dealt anew.</summary>
    private const int MostFreeSpins = 40;

    /// <summary>
    /// A weight's position is its icon: these ten end with WILDICON, 9, so this deck can't give a
    /// BONUSICON, 10.
    /// </summary>
    private static readonly Deck Icons = Deck.Of(80, 80, 133, 133, 133, 133, 133, 133, 22, 18);

    /// <summary>Of the second and third reels. The fourth has a bonus icon only where all three have one.</summary>
    private static readonly Deck WithBonus = Deck.Of(80, 80, 133, 133, 133, 133, 133, 133, 22, 18, 30);

    /// <summary>
    /// Wilds, the last weight, come far more often here than on paid reels: 70 against 18.
    /// </summary>
    private static readonly Deck FreeIcons = Deck.Of(80, 80, 125, 125, 125, 125, 125, 125, 22, 70);
    private static readonly Deck[] Paid = [Icons, WithBonus, WithBonus, Icons, Icons];
    private static readonly Deck[] Free = [FreeIcons, FreeIcons, FreeIcons, FreeIcons, FreeIcons];

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>
    /// For the second warrior the count starts at the spin that ends the first round. That spin and
    /// a losing first spin of the next warrior make 2, so more than 2 means that he has won
    /// something.
    /// </summary>
    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["spreading wilds"] = spin => spin is { HasFeature: false, Win: > 0 } && HasSpread(DataOf(spin)),
            ["free games"] = spin => DataOf(spin).HasFreeGames,
            ["more free games"] = spin => DataOf(spin).m_NormalGameList.Skip(1).Any(free => free.m_iFreeGameCount > 0),
            ["bonus game"] = spin => DataOf(spin).HasBonus,
            ["second warrior"] = spin => DataOf(spin).m_BonusGameList.SkipWhile(it => !it.EndsRound).Count() > 2,
            ["locked reel"] = spin => DataOf(spin).m_BonusGameList.Any(HasLockedReel),
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var unit = totalBet / Protocol.BetUnit;
        // Decided before the board is dealt, because DealPaid has to place the icons that announce
        // the respin game.
        var hasBonus = random.NextDouble() < BonusChance;
        var paid = DealPaid(random, unit, hasBonus);
        var free = DealFree(random, unit, paid.m_iFreeGameCount);
        DealtRound[] rounds =
        [
            .. free.Prepend(paid).Select(it => new DealtRound(Messages.WriteBoard(it.m_Icons), it.m_iScore)),
        ];
        // Even without a respin game its part is written: it begins with the 255 at which
        // ReadResult stops reading boards.
        var bonus = hasBonus ? DealBonus(random, unit) : new(Messages.WriteBonus([]), 0);
        return new(totalBet, [.. rounds, bonus]) { Features = Spin.Tally(rounds[1..], hasBonus ? [bonus] : []) };
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        Messages.WriteMachine(1, DataOf(DrawPlain()).m_NormalGameList[0].m_TargetIcons);

    private static GameData DataOf(Spin spin) =>
        Messages.ReadResult(Messages.Protocol.WriteResult(0, spin), spin.TotalBet);

    private static int[] Deal(Random random, Deck[] decks) =>
        Array.ConvertAll(PayLines.NormalForm.Places, place => (int)decks[place.Column].Draw(random));

    /// <summary>No wild may cover the icons that open the respin game.</summary>
    private static NormalData DealPaid(Random random, long unit, bool hasBonus)
    {
        while (true)
        {
            var icons = Deal(random, Paid);
            if (hasBonus)
                foreach (var reel in PayLines.NormalForm.Reels[1..4])
                    icons[reel[random.Next(reel.Length)]] = BONUSICON;
            var spin = new NormalData(icons, unit);
            // Tested on the board after spreading, since a wild next to a placed icon can replace
            // it; then all five reels are dealt again.
            if (!hasBonus || PayLines.NormalForm.Reels[1..4].All(reel => reel.Any(IsBonus)))
                return spin;

            bool IsBonus(int cell) => spin.m_TargetIcons[cell] == BONUSICON;
        }
    }

    private static List<NormalData> DealFree(Random random, long unit, int won)
    {
        while (true)
        {
            var spins = new List<NormalData>();
            // Awards are added while the series runs: with 5 left, a spin that awards 5 makes 10,
            // and the step leaves 9. The loop can reach 41 spins, one too many, which is how the
            // check below knows a series that is too long. With nothing won the list stays empty.
            for (var left = won; left > 0 && spins.Count <= MostFreeSpins; left--)
            {
                spins.Add(new(Deal(random, Free), unit));
                left += spins[^1].m_iFreeGameCount;
            }
            if (spins.Count <= MostFreeSpins)
                return spins;
        }
    }

    /// <summary>The first warrior never leaves with nothing.</summary>
    private static DealtRound DealBonus(Random random, long unit)
    {
        while (true)
        {
            var warrior = WUZICON;
            // Play asks for cell 0 when a round begins, which draws the warrior that the round's
            // later cells compare against. Other cells show him or an icon from 2 to 7, so neither
            // the other warrior nor a wild turns up.
            var icons = new Supply<int>(cell =>
                cell == 0 ? warrior = random.Next(2)
                : random.NextDouble() < WarriorChance ? warrior
                : random.Next(2, FREEICON)
            );
            // Play stops after a warrior's losing first spin, so a single spin means that the
            // first one won nothing.
            if (BonusData.Play(icons, unit) is { Length: > 1 } spins)
                return new(Messages.WriteBonus(icons.Taken), spins.Sum(spin => spin.m_iScore));
        }
    }

    private static bool HasSpread(GameData data) =>
        !data.m_NormalGameList[0].m_Icons.SequenceEqual(data.m_NormalGameList[0].m_TargetIcons);

    /// <summary>
    /// The first reel is skipped because it counts as locked in every spin.
    /// </summary>
    private static bool HasLockedReel(BonusData spin) =>
        PayLines.BonusForm.Reels.Skip(1).Any(reel => reel.All(cell => spin.m_bIsLock[cell]));
}
