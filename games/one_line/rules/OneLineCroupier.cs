using Games.Kit;

namespace Games.OneLine;

/// <summary>Deals three icons. There is no feature, and nothing to resume.</summary>
/// <param name="game">Whose reels it deals from.</param>
/// <param name="winNames">Its deals, by status.</param>
public abstract class OneLineCroupier(int game, params string[] winNames) : ResultDataCroupier
{
    private readonly ReelStrips reels = ReelStrips.Load(game, "reels.txt");

    /// <summary>The least win is three times the bet.</summary>
    public override IReadOnlyCollection<string> Deals => [.. base.Deals.Except(["small win"])];

    protected override IReadOnlyDictionary<string, Func<Spin, bool>> Feats { get; } =
        winNames.Index().ToDictionary(win => win.Item, win => (Func<Spin, bool>)(spin => StatusOf(spin) == win.Index));

    protected override Spin DrawSpin(Random random, int totalBet)
    {
        var icons = new int[ReelStop.Reels];
        reels.Deal(random, rows: 1, icons);
        var win = GameLogic.getGameAnswer(icons, totalBet).lScore;
        return new(totalBet, [new(Array.ConvertAll(icons, icon => (byte)icon), win)]);
    }

    protected override byte[] WriteResult(Spin spin) => Messages.WriteResult(Money, spin.Win, spin.Rounds[0].Cells);

    protected override byte[] WriteMachine(Spin? unfinished) =>
        ResultMessages.WriteMachine(DrawPlain().Rounds[0].Cells);

    private static int StatusOf(Spin spin) =>
        GameLogic.getGameAnswer([.. spin.Rounds[0].Cells], spin.TotalBet).WinningStatus;
}
