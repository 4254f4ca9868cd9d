namespace Game222;

/// <summary>The tester's panel of the scene when it runs by itself. A board that is typed in comes as a spin of its own.</summary>
public sealed class FakeServer : Game.Tool.FakeServer
{
    private static readonly byte[] NoPairs = [0];

    public override void sendInitialBoard()
    {
        if (ReadBoard() is { } board)
            m_gameRoot.gameInitialData(Messages.WriteMachine(board));
    }

    public override void sendBoard()
    {
        if (ReadBoard() is { } board)
            m_gameRoot.Deliver(
                Messages.WriteResult(
                    0,
                    0,
                    Messages.WriteBlock([
                        [1, .. board],
                        NoPairs,
                    ])
                )
            );
    }
}
