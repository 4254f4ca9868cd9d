using Games.Kit;
using Xunit.Abstractions;

namespace Tests.Games;

/// <summary>What the slots give back to their players. The figures are printed with the test.</summary>
public sealed class OddsTests(ITestOutputHelper output)
{
    private const int Spins = 400_000;

    public static TheoryData<int> Slots =>
        new(GameBook.All.Where(game => game.CreateCroupier() is SlotCroupier).Select(game => game.Number));

    [Theory]
    [MemberData(nameof(Slots))]
    public void Slots_are_fair_and_lively(int number)
    {
        var odds = Simulator.Run(() => (SlotCroupier)GameBook.Find(number)!.CreateCroupier(), Spins);
        output.WriteLine($"Game {number}: {odds}");
        Assert.InRange(odds.Return, 0.85, 0.99);
        Assert.InRange(odds.HitRate, 0.2, 0.6);
        Assert.InRange(odds.FeatureRate, 1 / 300.0, 1 / 20.0);
    }
}
