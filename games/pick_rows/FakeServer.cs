using Engine;
using Games.Kit;

namespace Games.PickRows;

/// <summary>The tester's panels when the scene runs by itself: a board to type into, and ten prepared messages.</summary>
public sealed class FakeServer : Game.Tool.FakeServer
{
    private const int Bet = 10_000;

    // set by the scene

    public PickRowsCroupier Croupier { get; set; } = null!;

    public GameDataParser Rules { get; set; } = null!;

    /// <summary>The prepared result without a feature is another board of plain icons at each press.</summary>
    public bool HasRandomPlainPreset { get; set; }

    protected override (string Caption, Action Send)[] Buttons =>
        [("傳送目前盤面", sendBoard), ("傳送初始盤面", sendInitialBoard)];

    private (string Caption, Action Send)[] Presets =>
        [
            ("初始盤面__01", () => SendMachine("plain")),
            ("初始尚未玩FG盤面__02", () => SendMachine("free games")),
            ("初始尚未玩BG盤面__03", () => SendMachine("bonus game")),
            ("NG盤__01", () => SendResult(HasRandomPlainPreset ? [RandomBoard(Board.Wild)] : Prepared("good win"))),
            ("FG盤__01", () => SendResult(Prepared("free games"))),
            ("FG盤__02", () => SendResult(Prepared("free games", seed: 2))),
            ("FG盤__03", () => SendResult(Prepared("retrigger"))),
            ("BG盤__01", () => SendResult(Prepared("bonus game"))),
            ("BG盤__02", () => SendResult(Prepared("blessing", seed: 2))),
            ("BG盤__03", () => SendResult(Prepared("top row"))),
        ];

    /// <summary>The typed board, and random ones for the free games that it wins.</summary>
    public override void sendBoard()
    {
        if (ReadBoard() is not { } board)
            return;
        var round = Rules.CreateRoundData(board, Bet);
        var freeGames = round.StartsBonus ? 0 : (int)round.g_bFG_Status;
        SendResult([board, .. Enumerable.Range(0, freeGames).Select(_ => RandomBoard(Board.FreeGame_INDEX))]);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var panel = Node.AddNode("Presets", 530, 80);
        panel.Add<Panel>(layer => layer.Depth = 50);
        foreach (var (index, (caption, send)) in Presets.Index())
            panel.AddButton("btn_blue", caption, 0, (4.5f - index) * 42, 216, 40).Click.Add(send);
    }

    private static byte[] RandomBoard(int iconsBelow) =>
        [.. Enumerable.Range(0, Board.CellCount).Select(_ => (byte)Maths.RandomInt(0, iconsBelow))];

    /// <summary>The same at each press.</summary>
    private byte[][] Prepared(string deal, int seed = 1) =>
        [.. Croupier.Draw(new Random(seed), Bet, deal).Rounds.Select(round => round.Cells)];

    private void SendMachine(string deal) =>
        m_gameRoot.gameInitialData(BoardMessages.WriteMachine(new(Prepared(deal), Bet)));

    private void SendResult(byte[][] steps)
    {
        var payload = BoardMessages.WriteResult(0, 0, steps);
        Log.Info(string.Concat(payload.Select(value => $"{value},")));
        m_gameRoot.Deliver(payload);
    }
}
