namespace Games.Kit;

/// <summary>
/// The house's side of a table game for one player: he looks at the list of tables, or sits at one of them. A game derives
/// from it to read his requests; the rounds are the tables' own.
/// </summary>
public abstract class TableCroupier<TTable> : Croupier
    where TTable : HouseTable
{
    public const int TableCount = 2;

    /// <summary>Tables have no messages in common.</summary>
    public sealed override Protocol Protocol { get; } = new();

    /// <summary>The same for all players of the game.</summary>
    protected IReadOnlyList<TTable> Tables { get; private set; } = [];

    /// <summary>None while he looks at the list.</summary>
    protected TTable? Table { get; private set; }

    protected TablePlayer? Player { get; private set; }

    private ITableSeat House => (ITableSeat)Seat;

    public sealed override void Joined()
    {
        Tables = House.Room(OpenTables);
        Tick();
        foreach (var table in Tables)
            table.CountChanged += OnCountChanged;
        TellList();
    }

    public sealed override void Tick()
    {
        foreach (var table in Tables)
            table.RunUntil(Seat.Clock.Elapsed);
    }

    public sealed override void Left()
    {
        foreach (var table in Tables)
            table.CountChanged -= OnCountChanged;
        StandUp();
    }

    /// <summary>Called once for each table of the house.</summary>
    protected abstract TTable CreateTable(int index);

    /// <summary>Sends the list of tables; the first thing that he hears.</summary>
    protected abstract void TellList();

    /// <summary>While he looks at the list, somebody has come to a table (1) or left it (-1).</summary>
    protected abstract void TellCount(int index, int change);

    /// <summary>False when there is no such table, it is full, or he sits already. The table greets him.</summary>
    protected bool SitDown(int index, bool withBills)
    {
        if (Table != null || Tables.ElementAtOrDefault(index) is not { Players.Count: < HouseTable.Seats } table)
            return false;
        (House.PaysWithBills, Table) = (withBills, table);
        Player = table.Seat(House.Player, House);
        return true;
    }

    /// <summary>Back to the list, of which he is told nothing yet.</summary>
    protected void StandUp()
    {
        if (Player != null)
            Table!.Unseat(Player);
        (Table, Player) = (null, null);
    }

    /// <summary>None when the bets are taken, which the table tells.</summary>
    /// <param name="bets">An amount for each area.</param>
    protected Refusal? Place(long[] bets) => Player == null ? Refusal.Late : Table!.Place(Player, bets);

    private void OnCountChanged(HouseTable table, int change)
    {
        if (Table == null)
            TellCount(table.Index, change);
    }

    private TTable[] OpenTables()
    {
        var tables = Enumerable.Range(0, TableCount).Select(CreateTable).ToArray();
        // nobody sits at two tables
        for (var i = 0; i < TableCount; i++)
            tables[i].Open(i, House.Crowd.Where((_, n) => n % TableCount == i), Seat.Random, Seat.Clock.Elapsed);
        return tables;
    }
}
