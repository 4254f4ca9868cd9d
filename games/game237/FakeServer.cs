/*
 * Answers the test panel's requests with prepared results, delivered straight to the game root:
 * sendBoard sends the fixed board, SendCodeBoard the trigger followed by free game boards.
 */
using Engine;
using Games.CupWheels;

namespace Game237;

/// <summary>Both results are fixed: the typed board is not sent.</summary>
public sealed class FakeServer : Games.CupWheels.FakeServer
{
    private const long UnreadMoney = 0xDB3C_BC1D_CABE;
    private const int FreeBoards = 20;

    private static readonly byte[] Board = [9, 5, 1, 1, 4, 6, 6, 3, 4, 10, 9, 3, 0, 9, 3, 2, 0, 14, 8, 3, 14, 0, 11, 3];

    protected override byte[] InitialWheel => [1, 0, 3, 10];

    public override void sendBoard() =>
        m_gameRoot.Deliver(
            Messages.WriteResult(UnreadMoney, 19_500_000, [.. Board.Select(_ => true)], 2, [3, 6, .. Board])
        );

    public override void SendCodeBoard()
    {
        // One flat run of cells for all 20 boards. The remainder gives the place within a board,
        // so places 6, 7 and 9 are wild on each of them and the rest are drawn at random.
        var freeBoards = Enumerable
            .Range(0, FreeBoards * Rules.Cells)
            .Select(cell =>
                (byte)(
                    cell % Rules.Cells is 6 or 7 or 9 ? Rules.Special_Wild : Maths.RandomInt(0, Rules.Normal_FreeIcon)
                )
            );
        m_gameRoot.Deliver(Messages.WriteResult(0, 0, LastTiles, 3, [3, 12, .. Trigger, .. freeBoards]));
    }
}
