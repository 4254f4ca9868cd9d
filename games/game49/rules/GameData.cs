using Games.Kit;

namespace Game49;

/// <summary>A whole round. Its win is counted here: the game does not look at the server's.</summary>
/// <param name="Free">The boards of the free games, down to the skull that ends them.</param>
/// <param name="Chain">The rounds of the chain of pearls, down to their skull.</param>
/// <param name="Money">The player's, after the round.</param>
public sealed record GameData(CMissionList Main, CMissionList[] Free, ChainRound[] Chain, long ChainWin, long Money)
    : RoundResult(Main.Win + Free.Sum(board => board.Win) + ChainWin);
