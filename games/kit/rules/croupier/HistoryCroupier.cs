namespace Games.Kit;

/// <summary>Deals for a machine with a history board, whose bonus games are the spins with the feat "bonus game".</summary>
public abstract class HistoryCroupier : SlotCroupier
{
    private MachineHistory History => field ??= new(Seat);

    public override void Tick() => History.Tick();

    protected override void SitDown()
    {
        base.SitDown();
        History.Send();
    }

    protected override Spin Complete(Spin spin)
    {
        History.Count(spin, Feats["bonus game"](spin));
        return spin;
    }
}
