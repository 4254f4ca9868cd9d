using Games.Kit;
using static Game43.EBaccaratCommand;

namespace Game43;

/// <summary>Reads one player's requests. The rounds are those of the <see cref="BaccaratTable"/> that he sits at.</summary>
public sealed class Croupier : TableCroupier<BaccaratTable>
{
    private const int TableFullText = 685;

    public override IReadOnlyCollection<string> Deals => [.. BaccaratTable.Deals.Keys];

    /// <summary>The best bet there is: on the banker, at the table that takes a commission.</summary>
    protected override Spin DrawSpin(Random random, int totalBet)
    {
        // eight decks hardly miss the five cards before the next one
        var coup = Coup.Deal(() => (byte)random.Next(1, 53));
        return new(
            totalBet,
            [new(coup.Codes, (long)totalBet * coup.PercentOn(Area.Banker, takesCommission: true) / 100)]
        );
    }

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [LoginTable, var number, var currency, ..] when Table == null:
                if (!SitDown(number - 1, withBills: currency == 0))
                    Seat.Send(LoginTableFailed, TableFullText >> 8, TableFullText & 0xff);
                break;
            case [LogoutTable, ..]:
                StandUp();
                Seat.Send(LogoutTableSuccess);
                TellList();
                break;
            case [Bet, .. var units]:
                if (!TryBet(units))
                    Seat.Send(BetFailed);
                break;
            case [Life, ..]:
                Seat.Send(Life);
                break;
        }
    }

    protected override BaccaratTable CreateTable(int index) => new();

    protected override void TellList() =>
        Seat.Send([
            TableList,
            .. Tables.Select(table => (byte)((table.TakesCommission ? 0x80 : 0) | table.Players.Count)),
        ]);

    protected override void TellCount(int index, int change) =>
        Seat.Send(change > 0 ? LoginSinglePlayer : LogoutSinglePlayerNotKeep, 0, (byte)(index + 1));

    private bool TryBet(byte[] units) =>
        units is not [> 0, > 0, ..] && Place([.. units.Select(count => count * Area.BetUnit)]) == null;
}
