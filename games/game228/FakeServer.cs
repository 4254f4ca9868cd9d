using Engine;
using Games.CoinMeter;

namespace Game228;

/// <summary>The test panel of the scene when it runs by itself. It keeps a meter, so that flowers can be picked.</summary>
public sealed class FakeServer : Game.Tool.FakeServer
{
    private const int MostOfAPick = 9;

    private readonly Messages messages = new();

    /// <summary>Set by the scene.</summary>
    public Meter coinData { get; set; } = new(0, 10, 0);

    protected override (string Caption, Action Send)[] Buttons =>
        [
            ("傳送初始盤面", sendInitialBoard),
            ("傳送目前盤面", sendBoard),
            ("傳送隨機盤面", SendRandomBoard),
            ("程式碼盤面", sendSpecialBoard),
        ];

    public override void sendInitialBoard()
    {
        if (ReadBoard() is not { } board)
            return;
        var payload = messages.WriteInitialData(new(new(0, coinData, [], [board])));
        m_gameRoot.gameInitialData([.. payload[..^1], .. UnfinishedRound()]);
    }

    public override void sendBoard() => SendWithMeter(ReadBoard());

    /// <summary>It has no free-game icons.</summary>
    public override void SendRandomBoard()
    {
        int[] icons = [.. Enumerable.Range(0, iconTypeCount).Where(icon => !GameData.IsFreeGameIcon(icon))];
        SendWithMeter([.. Enumerable.Range(0, GameData.Cells).Select(_ => (byte)Maths.RandomOf(icons))]);
    }

    private static byte Draw() => (byte)Maths.RandomInt(1, MostOfAPick + 1);

    /// <summary>The coins are those of the typed board, whichever is sent.</summary>
    private void SendWithMeter(byte[]? board)
    {
        if (board == null || ReadBoard() is not { } typed)
            return;
        var amount = coinData.Amount + typed.Count(icon => icon == GameData.COIN_INDEX);
        var meter = coinData with { Amount = amount, Award = coinData.Award + amount * 100 };
        var isFull = amount >= meter.Maximum;
        coinData = isFull ? meter.Emptied() : meter;
        byte[] picks = isFull ? [.. Enumerable.Range(0, Draw()).Select(_ => Draw())] : [];
        m_gameRoot.Deliver(messages.WriteResult(money: 0, new(0, coinData, picks, [board])));
    }
}
