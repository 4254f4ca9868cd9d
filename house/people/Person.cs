namespace House;

/// <summary>
/// A made-up player. All about him follows from his number and the clock, so that he is the same in every list and after
/// every restart, and nothing needs to be stored.
/// </summary>
/// <param name="Image">Never 0, which stands for a photo.</param>
public sealed record Person(int Number, string Name, int Image)
{
    private const int Countries = 30;

    private static readonly DateOnly Opening = new(2026, 1, 1);

    /// <summary>Eight digits; those of accounts have ten.</summary>
    public string UserId { get; } = $"{20_000_000 + Number * 300_000 + Chance(Number, "id").Next(300_000)}";

    /// <summary>Half of them live where new accounts do.</summary>
    public int Country { get; } = Math.Max(0, Chance(Number, "country").Next(-Countries, Countries));

    /// <summary>How much he plays, from 0 to 1; most play little.</summary>
    public double Zeal { get; } = Math.Pow(Chance(Number, "zeal").NextDouble(), 2);

    /// <summary>Chance that always falls the same way for this person and topic: his badges, his score of a day.</summary>
    public Random Chance(string topic, int occasion = 0) => Chance(Number, topic, occasion);

    private static Random Chance(int number, string topic, int occasion = 0)
    {
        // a string's own hash differs from run to run, and generators of neighbouring seeds begin alike
        var seed = 14695981039346656037;
        foreach (var letter in $"{number} {occasion} {topic}")
            seed = (seed ^ letter) * 1099511628211;
        return new((int)(seed >> 32 ^ seed));
    }

    /// <summary>He rises as the days go by, ever more slowly.</summary>
    public int LevelOn(DateOnly day) =>
        3 + (int)(Zeal * (90 + 4 * Math.Sqrt(Math.Max(0, day.DayNumber - Opening.DayNumber))));

    public bool IsOnlineAt(DateTime now) => OfflineFor(now) == TimeSpan.Zero;

    /// <summary>
    /// How long ago he left; zero while he is online. He has his own hours, four to ten of them, and keeps them roughly.
    /// </summary>
    public TimeSpan OfflineFor(DateTime now)
    {
        var hours = (now - DateTime.UnixEpoch).TotalHours + Chance("hours").NextDouble() * 24;
        var day = (int)(hours / 24);
        var sinceComing = hours % 24 - LateOn(day);
        if (sinceComing < 0)
            sinceComing = hours % 24 + 24 - LateOn(day - 1);
        return TimeSpan.FromHours(Math.Max(0, sinceComing - 4 - 6 * Zeal));

        double LateOn(int occasion) => Chance("late", occasion).NextDouble() * 2;
    }
}
