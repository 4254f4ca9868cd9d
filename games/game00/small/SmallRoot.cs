/*
 * Ties the small slot to the kit's round flow, as reader of its results and as their offline
 * source. RequestOffline draws the boards and delivers them as one message, in the layout that
 * SmallResult.Read takes apart.
 */
using Engine;
using Games.Kit;

namespace Games.Samples;

/// <summary>Reads the boards. The sample has no house, so it draws them as well.</summary>
public sealed class SmallRoot : RoundFlow<SmallResult>, IOfflineSource
{
    private const int Icons = 13;

    protected override Protocol Protocol { get; } = new();

    public override void gameInitialData(byte[] payload) { }

    protected override SmallResult ReadResult(byte[] payload, int totalBet) => SmallResult.Read(payload, totalBet);

    protected override void OnStart() => ((SmallView)View).EnterRoom(DrawBoard());

    protected override void RequestOffline()
    {
        List<int[]> boards = [DrawBoard()];
        // Only the first board grants free games: three crowns there make 4 boards in all.
        for (var left = SmallResult.FreeGamesOf(boards[0]); left > 0; left--)
            boards.Add(DrawBoard());
        // The reader skips the first byte and cuts the rest into boards of 19 cells.
        Deliver([Protocol.Result, .. boards.SelectMany(board => board).Select(icon => (byte)icon)]);
    }

    private static int[] DrawBoard() => [.. SmallResult.Form.Places.Select(_ => Maths.RandomInt(0, Icons))];
}
