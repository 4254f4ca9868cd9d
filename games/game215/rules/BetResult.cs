using Games.Kit;

namespace Game215;

/// <summary>All that a bet brings.</summary>
/// <param name="Money">The player's, after it.</param>
/// <param name="ByCoin">The free games that the paid board's choose game opens. They come before those of its icons.</param>
public sealed record BetResult(long? Win, long Money, Round Paid, FreeRun? ByCoin, FreeRun? ByIcons) : RoundResult(Win)
{
    /// <summary>All boards, in their order.</summary>
    public IEnumerable<Round> Rounds => [Paid, .. ByCoin?.Rounds ?? [], .. ByIcons?.Rounds ?? []];

    /// <summary>Plays a bet. The house draws what this asks for and notes it; the client reads it from the message.</summary>
    /// <param name="nextBoard">Gets whether it is one of the free games; tells too whether a choose game follows.</param>
    public static BetResult Play(
        int totalBet,
        Func<bool, (List<GameResultAnalyser.Result> Steps, bool OpensPick)> nextBoard,
        Func<CoinType> nextCoin
    )
    {
        var paid = PlayBoard(isFree: false, multiplier: 1);
        var byCoin = paid.Coin is { } coin
            ? PlayFreeGames(Paytable.GetWinFreeGameCount(coin), Paytable.GetWinMultiplier(coin))
            : null;
        var byIcons = paid.FreeGames > 0 ? PlayFreeGames(paid.FreeGames, multiplier: 1) : null;
        return new(paid.Win + (byCoin?.Win ?? 0) + (byIcons?.Win ?? 0), 0, paid, byCoin, byIcons)
        {
            HasFreeGames = byCoin != null || byIcons != null,
        };

        Round PlayBoard(bool isFree, int multiplier)
        {
            var (boards, opensPick) = nextBoard(isFree);
            var steps = boards.Select(
                (board, step) => new Step(board, (long)(totalBet * board.winRatio), isFree ? multiplier + step : 1)
            );
            return new(
                [.. steps],
                opensPick ? nextCoin() : null,
                Paytable.GetWinFreeGameCount(boards[^1].continuousFreeGameIconCount, isFree)
            );
        }

        FreeRun PlayFreeGames(int count, int multiplier)
        {
            var run = new FreeRun(count, multiplier, []);
            for (var left = count; left > 0; left--)
            {
                var round = PlayBoard(isFree: true, multiplier);
                run.Rounds.Add(round);
                multiplier = round.Steps[^1].Multiplier;
                left += round.FreeGames + (round.Coin is { } coin ? Paytable.GetWinFreeGameCount(coin) : 0);
            }
            return run;
        }
    }
}
