/*
 * Loads the game's rules once, with 25 lines, and passes them to the base croupier.
 */
using Games.CoinBonus;

namespace Game235;

public sealed class Croupier() : CoinBonusCroupier(235, Rules, respinChance: 0.044)
{
    public static CoinBonusRules Rules { get; } = CoinBonusRules.Load(235, lineCount: 25);
}
