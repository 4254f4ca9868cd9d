/*
 * Delivers made-up results straight to the game root: sendBoard wraps a board that has been read
 * in, SendCodeBoard a fixed one with a cup upgrade.
 */
using Games.CupWheels;

namespace Game234;

public sealed class FakeServer : Games.CupWheels.FakeServer
{
    /// <summary>Of the upgrade record, for each level.</summary>
    private static readonly byte[] odds = [10, 20, 40];
    private static readonly byte[] FreeBoard =
    [
        .. (byte[])[7, 1, 2, 9, 4, 4],
        .. (byte[])[13, 13, 11, 13, 6, 9],
        .. (byte[])[3, 9, 6, 11, 10, 2],
        .. (byte[])[2, 11, 11, 8, 5, 5],
    ];

    /// <summary>The cup level that the code's board completes.</summary>
    public int RLevel { get; set; } = 1;

    protected override byte[] InitialWheel => [1, 0, 2, 5, 2, 5, 3, 10];

    public override void sendBoard()
    {
        // Without a board nothing is delivered.
        if (ReadBoard() is { } board)
            m_gameRoot.Deliver(Messages.WriteResult(0, 0, new bool[Rules.Cells], 2, [0, .. board]));
    }

    /// <summary>
    /// RLevel indexes the odds, so it must be 1 to 3: level 2 sends 20. The 24 cells of FreeBoard
    /// go out twice.
    /// </summary>
    public override void SendCodeBoard() =>
        m_gameRoot.Deliver(
            Messages.WriteResult(
                0,
                0,
                LastTiles,
                Rules.NextLevel(RLevel),
                [1, odds[RLevel - 1], 0, .. Trigger, .. FreeBoard, .. FreeBoard]
            )
        );
}
