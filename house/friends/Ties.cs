namespace House;

/// <summary>What goes on between a player and the made-up ones, by their user ids. Times are in UTC.</summary>
public sealed class Ties
{
    /// <summary>Nobody takes longer to answer.</summary>
    internal static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(2);

    /// <summary>Who has invited him, and until when.</summary>
    public Dictionary<string, DateTime> Invitations { get; init; } = [];

    /// <summary>Whom he has invited, and when that one makes up his mind.</summary>
    public Dictionary<string, DateTime> Invited { get; init; } = [];

    /// <summary>Whom he has asked for help today.</summary>
    public List<string> Asked { get; init; } = [];

    /// <summary>Whose help is on its way, and when it arrives.</summary>
    public Dictionary<string, DateTime> Helping { get; init; } = [];

    /// <summary>The last day whose invitation, gifts and asks he has got.</summary>
    public DateOnly? Day { get; set; }

    public bool KnowsTheWindow { get; set; }
}
