using System.Text;
using Games.Kit;

namespace Game07;

/// <summary>Deals the scripts of a <see cref="ScriptWriter"/>. Those that win a pool get its amount at their end.</summary>
public sealed class Croupier() : JackpotCroupier(JackpotTimes)
{
    /// <summary>As <see cref="Jackpot"/> counts them.</summary>
    public static readonly int[] JackpotTimes = [200, 1000];

    /// <summary>Of the signs without a fixed one. They change places in every round.</summary>
    public static IReadOnlyList<byte> Multipliers { get; } = [6, 8, 10, 12, 15, 20, 25, 40];

    public override Protocol Protocol => Messages.Protocol;

    /// <summary>Without her help no round wins so much.</summary>
    public override IReadOnlyCollection<string> Deals => [.. base.Deals.Except(["big win"])];

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        NameFeats(JackpotTimes.Length, spin => spin.HasFeature)
            .Concat([
                new("several signs", spin => StepsOf(spin).Exists(step => step is Pointing { HasStars: true })),
                new("fourfold", spin => StepsOf(spin).Any(step => step is SignStep { Factor: 4 })),
                new("three goddesses", spin => StepsOf(spin).Any(step => step is Pull pull && pull.Frames.Sum() == 0)),
                new(
                    "three visits",
                    spin => StepsOf(spin).Count(step => step is Pull pull && pull.Frames.Contains(Zodiac.Goddess)) >= 3
                ),
            ])
            .ToDictionary();

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var drawn = (byte[])[.. Multipliers];
        random.Shuffle(drawn);
        var writer = new ScriptWriter(random, Messages.MultipliersOf(drawn));
        var script = writer.Write();
        var steps = Script.Read(writer.Jackpot == null ? script : script + "0", writer.Multipliers, totalBet);
        List<DealtRound> rounds = [new([.. drawn, .. Encoding.Unicode.GetBytes(script)], steps.Sum(step => step.Win))];
        if (writer.Jackpot is { } pool)
            rounds.Add(Jackpot(pool, totalBet));
        return new(totalBet, rounds) { Features = steps.Exists(step => step is Pull) ? Spin.Tally(rounds) : [] };
    }

    /// <summary>The client shows the pools when the round is over, so they are told as it leaves them.</summary>
    protected override byte[] WriteResult(Spin spin) =>
        Messages.WriteResult(DrawnOf(spin), PoolsNow, Money, ScriptOf(spin));

    protected override byte[] WriteMachine(Spin? unfinished) => Messages.WriteMachine(Pools);

    private static Span<byte> DrawnOf(Spin spin) => spin.Rounds[0].Cells.AsSpan(0, Multipliers.Count);

    private static string ScriptOf(Spin spin) =>
        Encoding.Unicode.GetString(spin.Rounds[0].Cells.AsSpan(Multipliers.Count))
        + (JackpotOf(spin) == null ? "" : $"{spin.Rounds[^1].Win}");

    private static List<Step> StepsOf(Spin spin) =>
        Script.Read(ScriptOf(spin), Messages.MultipliersOf(DrawnOf(spin)), spin.TotalBet);
}
