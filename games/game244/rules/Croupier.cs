/*
 * Loads the rules of game 244 with 40 lines into a static property, which can therefore be passed
 * to the base constructor.
 */
using Games.CoinBonus;

namespace Game244;

public sealed class Croupier() : CoinBonusCroupier(244, Rules, respinChance: 0.044)
{
    public static CoinBonusRules Rules { get; } = CoinBonusRules.Load(244, lineCount: 40);
}
