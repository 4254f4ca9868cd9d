using Communication;
using Engine;
using Games.Kit;

namespace Game67;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view.</summary>
public sealed class GameMain : ResultDataRoot<GameData>
{
    /// <summary>There only while the scene runs by itself.</summary>
    public CreateDATA? m_DataCreate { get; set; }

    private GameView Machine => (GameView)View;

    public override void backToSelector() => Machine.Close();

    /// <summary>In place of a length there is a flag, which says whether a board follows.</summary>
    protected override (int Number, int[] Cells) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        return (data.Get_UShort_2(), data.Get_UShort_2() == 0 ? [] : [.. payload.AsSpan(5, GameData.SpinLength)]);
    }

    protected override void InitMainGame(int[] cells) =>
        Machine.EnterRoom(cells.Length > 0 ? ReelStop.FromPairs(cells) : [RandomStop(0), RandomStop(1), RandomStop(2)]);

    protected override GameData ReadResult(byte[] payload, int totalBet) => GameData.Read(payload, totalBet);

    protected override string DescribeWrongCount(long server, long client) =>
        $"Error Money, Client Win Score: {client}, Server Win Score: {server}";

    protected override void RequestOffline() => Deliver(CreateDATA.Create(m_DataCreate!.TestMode, Panel.TotalBetValue));

    private static ReelStop RandomStop(int reel)
    {
        int lower;
        do lower = Maths.RandomInt(Icon.Bar1, Icon.X15);
        while (lower == Icon.BlueSeven && reel != SlotMgr.WildReel);
        return new(lower, Math.Max(0, Maths.RandomInt(-3, Icon.X15)));
    }
}
