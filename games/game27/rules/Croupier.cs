/*
 * Turns a player's packets into actions at a DiceTable and sends back what concerns him alone.
 * Received picks the action by the first byte; sitting down, betting and standing up go through
 * the base class, and an accepted bet is answered by the table's BetPlaced. Refusals are answered
 * here.
 */
using Communication;
using Games.Kit;
using static Game27.EDiceCommand;

namespace Game27;

/// <summary>Answers one player of the dice game.</summary>
public sealed class Croupier : TableCroupier<DiceTable>
{
    public override IReadOnlyCollection<string> Deals => [.. DiceTable.Deals.Keys];

    /// <summary>A bet on big: no area without adds returns more.</summary>
    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var dice = Throw.Roll(random);
        // With 10,000 bet, 5-5-1 makes 11 and brings 20,200; 4-4-4 makes 12 but brings 0, since a
        // triple loses on big.
        return new(totalBet, [new(dice.Bytes, Area.All[Area.Big].WinOf(totalBet, dice, 0))]);
    }

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            // The byte after the index is optional: only a 1 there turns withBills off. A packet
            // without an index matches no case and is ignored.
            case [(byte)LoginTable, var index, .. var currency]:
                if (!SitDown(index, withBills: currency is not [1, ..]))
                    Seat.Send(Messages.Of(LoginTableFailed));
                break;
            case [(byte)Bet, ..]:
                // A request that can't be read is placed as an empty list of bets.
                if (Place(Messages.ReadRequest(payload) ?? []) is { } refusal)
                    Refuse(refusal);
                break;
            case [(byte)LeaveTable, ..] when Table != null:
                StandUp();
                TellMoney();
                TellList();
                break;
        }
    }

    protected override DiceTable CreateTable(int index) => new();

    /// <summary>
    /// One byte for each table, in the order of Tables.
    /// </summary>
    protected override void TellList() =>
        Seat.Send(Messages.Of(TablePlayerNumber, [.. Tables.Select(table => (byte)table.Players.Count)]));

    protected override void TellCount(int index, int change) =>
        Seat.Send(Messages.Of(change > 0 ? TableListPlayerIn : TableListPlayerOut, (byte)index));

    private void Refuse(Refusal refusal)
    {
        var reason = refusal switch
        {
            Refusal.NotCovered => BetFailure.NoMoney,
            Refusal.Late => BetFailure.Late,
            Refusal.OverLimit => BetFailure.AreaLimit,
            _ => BetFailure.Other,
        };
        Seat.Send(Messages.Of(BetFail, (byte)reason));
        // a client that had no answer when betting closed has charged itself
        TellMoney();
    }

    private void TellMoney() => Seat.Send(Messages.Of(FinalMoney, 封包解析.數值轉byte_6(Seat.Money)));
}
