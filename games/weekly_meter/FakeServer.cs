using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Games.WeeklyMeter;

/// <summary>Answers in place of the house when the scene runs by itself. It opens with an unfinished spin.</summary>
public sealed class FakeServer : Component, IOfflineSource
{
    // set by the scene

    public GameRoot Root { get; set; } = null!;

    public Func<Outcome> NextUnfinished { get; set; } = null!;

    public Func<Outcome> NextResult { get; set; } = null!;

    /// <summary>Each row is full of its icon.</summary>
    public static byte[] Rows(params int[] icons) =>
        [.. icons.SelectMany(icon => Enumerable.Repeat((byte)icon, GameData.Width))];

    protected override void OnStart()
    {
        Root.OnOfflineRequest = SendResult;
        // after the panel, which sets its own bet when it starts
        Later(0, SendInitialData);
    }

    private void SendInitialData()
    {
        var machine = new InitialData(
            NextUnfinished(),
            GameData.BetUnit,
            ResetSeconds: WeeklyCroupier.START_TIMER_TIME
        );
        Root.gameInitialData(Root.Messages.WriteInitialData(machine));
    }

    private void SendResult() => Root.Deliver(Root.Messages.WriteResult(money: 0, NextResult()));
}
