using Games.Kit;

namespace Game215;

/// <summary>
/// Plays a board until nothing bursts any more. Ways begin on the first reel; a cell of the lying reel belongs to the one
/// below it. Wilds stand for every symbol but the free-game icon, and begin no way.
/// </summary>
public static class GameResultAnalyser
{
    private static readonly Icon[] payingIcons = [.. Enum.GetValues<Icon>().Where(icon => icon < Icon.Wild)];

    /// <summary>One board of a cascade.</summary>
    /// <param name="winRatio">As a multiple of the total bet.</param>
    /// <param name="Bursting">The cells that have won.</param>
    /// <param name="continuousFreeGameIconCount">The reels from the first on that hold a free-game icon.</param>
    /// <param name="FreeGameIcons">One on each of these reels, to celebrate.</param>
    public sealed record Result(
        BoardForm Form,
        Icon[] icons,
        decimal winRatio,
        bool[] Bursting,
        int continuousFreeGameIconCount,
        Place[] FreeGameIcons
    )
    {
        /// <summary>The wilds that have come with this board. Each sends a coin to the pot.</summary>
        public Place[] NewWilds { get; init; } = [];

        public Icon IconAt(Place place) => icons[Form.NumberOf(place)];

        /// <summary>The rows of a reel that burst.</summary>
        public int[] BurstingRows(int reel) =>
            [.. Enumerable.Range(0, Form.Heights[reel]).Where(row => Bursting[Form.NumberOf(new(reel, row))])];
    }

    public static List<Result> AnalyseGameData(GameData board) =>
        AnalyseGameData(board.Form, new Supply<Icon>([.. board.icons, .. board.replenishIcons]).Next);

    /// <returns>The last one wins nothing.</returns>
    /// <param name="next">Fills a cell: first all of the board, then the gaps, reel by reel from the top.</param>
    public static List<Result> AnalyseGameData(BoardForm form, Func<int, Icon> next)
    {
        var falling = new Cascade(
            [.. form.Reels.Select(reel => reel.Reverse().ToArray())],
            [.. Enumerable.Range(0, form.Count)]
        );
        var steps = falling.Play(next, icons => Analyse(form, icons), step => step.Bursting);
        for (var i = 0; i < steps.Count; i++)
        {
            var entered = i == 0 ? form.Places : form.Places.Where(IsNew);
            steps[i] = steps[i] with { NewWilds = [.. entered.Where(place => steps[i].IconAt(place) == Icon.Wild)] };

            bool IsNew(Place place) => place.Row < steps[i - 1].BurstingRows(place.Column).Length;
        }
        return steps;
    }

    private static Result Analyse(BoardForm form, Icon[] icons)
    {
        var reels = ReelsWithLyingCells(form);
        var (ratio, bursting) = (0m, new bool[form.Count]);
        foreach (var icon in payingIcons.Where(icon => reels[0].Any(cell => icons[cell] == icon)))
        {
            var ways = new SymbolWays(reels, cell => icons[cell] == icon ? 1 : 0, WildAt);
            var pay = Paytable.GetPayRatio(icon, ways.Length);
            if (pay == 0)
                continue;
            ratio += pay * ways.Count;
            foreach (var cell in ways.Cells)
                bursting[cell] = true;
        }
        int[] chain =
        [
            .. reels
                .Select(reel =>
                    Array.FindIndex(reel, cell => icons[cell] == Icon.FreeGame) is >= 0 and var at ? reel[at] : -1
                )
                .TakeWhile(cell => cell >= 0),
        ];
        return new(form, icons, ratio, bursting, chain.Length, [.. chain.Select(cell => form.Places[cell])]);

        int WildAt(int cell) => icons[cell] == Icon.Wild && cell >= reels[0].Length ? 1 : 0;
    }

    private static int[][] ReelsWithLyingCells(BoardForm form)
    {
        var reels = form.Reels;
        foreach (var (lyingCell, cell) in reels[GameData.horizontalDataIndex].Index())
            reels[GameData.ReelUnder(lyingCell)] = [.. reels[GameData.ReelUnder(lyingCell)], cell];
        return reels[..GameData.verticleReelCount];
    }
}
