using Engine;
using Games.Kit;

namespace Game215;

/// <summary>Plays the server while the scene runs by itself: each spin brings the deal that was chosen last.</summary>
public sealed class Game215Tester : Component, IOfflineSource
{
    private const byte potCapacity = 20;
    private const int level = 200;
    private const long money = 180_000_000;

    private readonly Croupier croupier = new();
    private string testPreset = "bonus game";

    // set by the scene

    public GameRoot gameRoot { get; set; } = null!;

    /// <summary>Full from the start, so that the first choose game shows it.</summary>
    public byte initialCoinInPot { get; set; } = potCapacity;

    public void OnBet(int totalBet)
    {
        var spin = croupier.Draw(Maths.Dice, totalBet, testPreset);
        gameRoot.Deliver(Croupier.Write(spin, Lobby.BasicInfo.Money + spin.Win));
    }

    protected override void OnCreated() => (Lobby.BasicInfo.Level, Lobby.BasicInfo.Money) = (level, money);

    protected override void OnStart()
    {
        gameRoot.gameInitialData(Messages.WriteMachine(Pot.OfAnyBets(initialCoinInPot), potCapacity, board: null));
        GuiColumn.On(Node, nameof(Game215Tester), Draw);
    }

    private void Draw(GuiColumn column)
    {
        foreach (var deal in croupier.Deals)
            column.Button(deal == testPreset ? $"> {deal}" : deal, () => testPreset = deal);
        foreach (var rate in (int[])[30, 60])
            column.Button($"FPS上限：{rate}", () => Time.Rate = rate);
    }
}
