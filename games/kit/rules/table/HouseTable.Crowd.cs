namespace Games.Kit;

/// <summary>The made-up players.</summary>
public abstract partial class HouseTable
{
    private const int BeatsPerSecond = 4;

    /// <summary>Made-up players leave the last seconds alone, so that their chips have landed when betting closes.</summary>
    private const int QuietSeconds = 3;

    private const double SecondsBetweenVisits = 12;

    /// <summary>Those who may come to this table.</summary>
    private Patron[] crowd = [];

    /// <summary>So many made-up players sit here, give or take a few.</summary>
    protected virtual int UsualCrowd => Index == 0 ? 16 : 9;

    private void MoveCrowd(int secondsLeft, int seconds)
    {
        if (secondsLeft <= QuietSeconds)
            return;
        var undecided = players.FindAll(player => player.Habit != null && player.TotalBet == 0);
        // nine in ten have bet by the end, most of them early
        var eagerness = 2.3 / ((seconds - QuietSeconds) * BeatsPerSecond);
        foreach (var player in undecided.Where(_ => Random.NextDouble() < eagerness))
            Lay(player, player.Habit!.Choose(this, player, Random));

        if (Random.NextDouble() * SecondsBetweenVisits * BeatsPerSecond >= 1)
            return;
        if (players.Count(player => player.Habit != null) < UsualCrowd + Random.Next(-4, 6))
            LetOneIn();
        else if (undecided.Where(player => player.TotalBet == 0).MaxBy(player => player.LostInARow) is { } unlucky)
            Unseat(unlucky);
    }

    private void LetOneIn()
    {
        // clients tell players apart by their names
        var absent = Array.FindAll(crowd, patron => !players.Exists(player => player.Name == patron.Name));
        if (absent.Length > 0)
            Seat(absent[Random.Next(absent.Length)], null);
    }
}
