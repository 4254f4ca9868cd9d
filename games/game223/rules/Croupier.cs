/*
 * Hands the shared croupier this game's number, its rules for 50 lines and its respin chance.
 */
using Games.CoinBonus;

namespace Game223;

public sealed class Croupier() : CoinBonusCroupier(223, Rules, respinChance: 0.047)
{
    public static CoinBonusRules Rules { get; } = CoinBonusRules.Load(223, lineCount: 50);
}
