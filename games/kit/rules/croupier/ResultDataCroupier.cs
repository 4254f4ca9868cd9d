namespace Games.Kit;

/// <summary>Deals for the games that speak <see cref="ResultMessages"/>. The data of a result are the bytes of the spin's steps.</summary>
public abstract class ResultDataCroupier : SlotCroupier
{
    public override Protocol Protocol => ResultMessages.Protocol;

    protected override byte[] WriteResult(Spin spin) =>
        ResultMessages.WriteResult(Money, spin.Win, [.. spin.Rounds.SelectMany(round => round.Cells)]);
}
