namespace Game215;

/// <summary>One board of a cascade, and what it wins with the factor of its time.</summary>
public sealed record Step(GameResultAnalyser.Result Board, long Score, int Multiplier)
{
    public long Win => Score * Multiplier;
}

/// <summary>A board with all that comes of it.</summary>
/// <param name="Coin">What its choose game finds, if it opens one.</param>
/// <param name="FreeGames">Won by its free-game icons.</param>
public sealed record Round(Step[] Steps, CoinType? Coin, int FreeGames)
{
    public long Win => Steps.Sum(step => step.Win);

    /// <summary>The coins that go into the pot.</summary>
    public int NewWilds => Steps.Sum(step => step.Board.NewWilds.Length);
}

/// <summary>Free games from their opening to their end.</summary>
/// <param name="Count">With which they begin; boards may add more.</param>
/// <param name="Multiplier">With which they begin.</param>
public sealed record FreeRun(int Count, int Multiplier, List<Round> Rounds)
{
    public long Win => Rounds.Sum(round => round.Win);
}
