namespace Games.Kit;

/// <summary>Deals for a machine with a history board, whose bonus games are the spins with the feat "bonus game".</summary>
public abstract class HistoryCroupier : SlotCroupier
{
    protected MachineHistory History => field ??= new(Seat);

    /// <summary>The login tells the rounds between bonus games, in place of the history's message.</summary>
    protected virtual bool HasGapsInLogin => false;

    public override void Tick() => History.Tick();

    protected override void SitDown()
    {
        base.SitDown();
        History.Send(hasGaps: !HasGapsInLogin);
    }

    protected override Spin Complete(Spin spin)
    {
        History.Count(spin, Feats["bonus game"](spin));
        return spin;
    }
}
