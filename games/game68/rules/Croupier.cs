using Games.Kit;
using static Game68.enuIconKind;

namespace Game68;

/// <summary>Deals three reels, and the turns of the wheel when the line is full of pinwheels.</summary>
public sealed class Croupier : ResultDataCroupier
{
    /// <summary>
    /// A pinwheel on either of the first reels slows the whole spin down, so the strips have few of them. One spin in so
    /// many is stopped on three in place of wherever it would.
    /// </summary>
    private const int WheelEvery = 100;

    private const int SuperEvery = 24;

    private static readonly ReelStrips Reels = ReelStrips.Load(68, "reels.txt");

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        new Dictionary<string, Func<Spin, bool>>
        {
            ["bonus game"] = spin => spin.HasFeature,
            ["respin"] = spin => DataOf(spin).Turns.Length > 1,
            ["super wheel"] = spin => DataOf(spin).IsSuperBonus,
            ["wild win"] = spin => !spin.HasFeature && DataOf(spin).CelebratingReels.Length > 0,
        };

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var byRows = new int[GameData.Reels * GameData.Rows];
        Reels.Deal(random, GameData.Rows, byRows);
        var line = byRows.AsSpan(GameData.Reels, GameData.Reels);
        if (random.Next(WheelEvery) == 0)
        {
            line.Fill((int)Bonus);
            if (random.Next(SuperEvery) == 0)
                line[2] = (int)SuperBonus;
        }
        var first = line is [(int)Bonus, (int)Bonus, >= (int)Bonus] ? Turn(random) : GameData.NoTurn;
        var data = new GameData(
            GameData.Shape.ToColumns(byRows),
            [first, first == 0 ? Turn(random) : GameData.NoTurn],
            totalBet
        );
        return new(totalBet, [new(data.Write(), data.TotalMoney)]) { Features = data.IsBonus ? [data.BonusMoney] : [] };
    }

    protected override byte[] WriteMachine(Spin? unfinished) =>
        ResultMessages.WriteMachine(Array.ConvertAll(DataOf(DrawPlain()).Cells, icon => (byte)icon));

    private static int Turn(Random random) => random.Next(GameData.BONUS_INDEX_MAX);

    private static GameData DataOf(Spin spin) => GameData.Read(spin.Rounds[0].Cells, spin.TotalBet);
}
