namespace Games.Kit;

/// <summary>Deals for the games that speak <see cref="BoardMessages"/>. A round of several boards can be resumed.</summary>
public abstract class BoardsCroupier : SlotCroupier
{
    public override Protocol Protocol => BoardMessages.Protocol;

    /// <summary>The client goes on behind the first board, and does not count that one again.</summary>
    protected override long? WinOnResume(Spin spin) => spin.Rounds.Count > 1 ? spin.Win - spin.Rounds[0].Win : null;

    protected override byte[] WriteMachine(Spin? unfinished) =>
        BoardMessages.WriteMachine(
            unfinished is { } spin
                ? new(BoardsOf(spin), spin.TotalBet, spin.Rounds[0].Win, WinOnResume(spin) ?? 0)
                : new MachineState(BoardsOf(DrawPlain()))
        );

    private static byte[][] BoardsOf(Spin spin) => [.. spin.Rounds.Select(round => round.Cells)];
}
