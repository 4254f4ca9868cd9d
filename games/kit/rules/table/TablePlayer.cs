namespace Games.Kit;

/// <summary>Somebody who sits at a <see cref="HouseTable"/>, and how he has fared since he sat down.</summary>
public sealed class TablePlayer(Patron who, byte code, int areas)
{
    public string Id => who.Id;

    public string Name => who.Name;

    /// <summary>A real player may rise while he sits.</summary>
    public int Level => Seat?.Player.Level ?? who.Level;

    /// <summary>His number at this table, from 1.</summary>
    public byte Code => code;

    /// <summary>None for a made-up player.</summary>
    public ITableSeat? Seat { get; init; }

    /// <summary>On each area in this round. They stay until betting opens again.</summary>
    public long[] Bets { get; } = new long[areas];

    public long TotalBet => Bets.Sum();

    /// <summary>What the bets have brought, stakes included; 0 until the round is settled.</summary>
    public long Win { get; internal set; }

    /// <summary>Wins less bets. A game that counts them by the shoe sets them back.</summary>
    public long Earned { get; set; }

    public int Rounds { get; internal set; }

    /// <summary>The rounds that brought more than he had bet.</summary>
    public int Wins { get; internal set; }

    internal int LostInARow { get; set; }

    internal Habit? Habit { get; init; }

    internal Guid? Stake { get; set; }

    /// <summary>Does nothing for a made-up player.</summary>
    public void Send(params byte[] payload) => Seat?.Send(payload);
}
