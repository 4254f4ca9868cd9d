namespace Games.CupWheels;

/// <summary>The tester's panel of a scene that runs by itself. A spin waits until one of its buttons sends a result.</summary>
public abstract class FakeServer : Game.Tool.FakeServer
{
    /// <summary>The last four tiles of the test's level.</summary>
    protected static readonly bool[] LastTiles =
    [
        .. Enumerable.Range(0, Rules.Cells).Select(cell => cell is 8 or 13 or 18 or 19),
    ];

    /// <summary>Wins ten free games, with special icons in the cells 6, 7 and 9.</summary>
    protected static readonly byte[] Trigger =
    [
        .. (byte[])[10, 10, 10, 2, 0, 11],
        .. (byte[])[11, 11, 0, 11, 1, 4],
        .. (byte[])[6, 0, 8, 1, 0, 8],
        .. (byte[])[0, 0, 8, 2, 1, 0],
    ];

    private const int TestBet = 3_000_000;

    private static readonly byte[] Unfinished =
    [
        .. (byte[])[0, 0, 0, 0, 0, 0],
        .. (byte[])[0, 0, 8, 0, 0, 0],
        .. (byte[])[0, 7, 0, 0, 0, 0],
        .. (byte[])[5, 6, 0, 0, 0, 0],
    ];

    protected override (string Caption, Action Send)[] Buttons =>
        [("傳送初始盤面", sendInitialBoard), ("傳送目前盤面", sendBoard), ("程式碼盤面", SendCodeBoard)];

    /// <summary>The wheel records of the unfinished round.</summary>
    protected abstract byte[] InitialWheel { get; }

    public void Join(GameRoot game) => (m_gameRoot, showTestGUI, m_iBoardWidth, m_iBoardHeight) = (game, true, 6, 4);

    public override void sendInitialBoard() =>
        m_gameRoot.gameInitialData(
            Messages.WriteMachine(
                new byte[Rules.Cells],
                cupLevel: 2,
                Array.ConvertAll(LastTiles, stands => !stands),
                Messages.WriteUnfinished(TestBet, 0, 0, [.. InitialWheel, .. Unfinished])
            )
        );

    /// <summary>A wheel game and free games.</summary>
    public abstract void SendCodeBoard();

    /// <summary>The test's login starts a wheel game, so it waits for its button.</summary>
    protected override void OnStart() { }
}
