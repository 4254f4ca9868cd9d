namespace Games.CoinBonus;

/// <summary>How a game's test boards differ.</summary>
/// <param name="WildCells">Where the board of wilds has them.</param>
/// <param name="JackpotSymbols">On the board that brings free games.</param>
/// <param name="JackpotGames">The free games that are all jackpot symbols, and so bring more of them.</param>
/// <param name="PlansWilds">The others share 50, 100 or 200 wilds.</param>
public sealed record FakeBoards(int[] WildCells, int JackpotSymbols, int[] JackpotGames, bool PlansWilds = false);
