using Games.CoinBonus;

namespace Game241;

/// <summary>In the free games the claw drops wilds on the board, a few at least and now and then a great many.</summary>
public sealed class Croupier() : CoinBonusCroupier(241, Rules, respinChance: 0.04)
{
    private const int FewestWilds = 2;
    private const int MostWilds = 6;

    public static CoinBonusRules Rules { get; } =
        CoinBonusRules.Load(241, lineCount: 20) with
        {
            m_ilistEnableIconType = [0, 1, 2, 3],
            StacksMustWin = false,
        };

    protected override void AddToFreeGame(Random random, byte[] board)
    {
        // the lower of two draws: many wilds are rare
        var wilds = Math.Min(random.Next(FewestWilds, MostWilds + 1), random.Next(FewestWilds, MostWilds + 1));
        for (var i = 0; i < wilds; i++)
            board[random.Next(board.Length)] = GameData.Wild;
    }
}
