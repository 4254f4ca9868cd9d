using CollectionBook;

namespace House;

/// <summary>A player's cards, and the album that they go into: eight books of five R, three SR and one SSR.</summary>
public sealed class CardCollection
{
    public const string Kept = "album";
    public const int Books = 8;
    public const int CardsInBook = 9;

    private const long RewardForAll = 5_000_000;
    private const long RewardStep = 100_000;

    /// <summary>Every so many cards is one that the first unfinished book lacks.</summary>
    private const int HelpEvery = 4;

    /// <summary>Of one card of each rarity.</summary>
    private static readonly int[] Weights = [15, 7, 4];

    private static readonly int[] All = [.. Enumerable.Range(1, Books).SelectMany(CardsOf)];

    /// <summary>By the card's number: its book times 100, and its place from 1 on.</summary>
    public Dictionary<int, int> Counts { get; init; } = [];

    /// <summary>Cards that are new since he last opened the album.</summary>
    public List<int> Unseen { get; init; } = [];

    /// <summary>The books whose reward he has had; 0 stands for all of them.</summary>
    public List<int> Paid { get; init; } = [];

    public bool HasHadTutorial { get; set; }

    public static IEnumerable<int> CardsOf(int book) => Enumerable.Range(book * 100 + 1, CardsInBook);

    public TitleBookData Overview() => new(RewardForAll, StateOf(0), [.. Enumerable.Range(1, Books).Select(Summary)]);

    public CardBookData Page(int book) =>
        new(
            book * RewardStep,
            StateOf(book),
            Summary(book),
            [
                .. CardsOf(book)
                    .Select(card => new CardData($"{card}", RarityOf(card), g_iCount: Counts.GetValueOrDefault(card))),
            ]
        );

    /// <summary>The reward of a book, or for 0 of all; no coins when it is not earned, or has been paid.</summary>
    public long Claim(int book)
    {
        if (StateOf(book) != ERewardState.CanGet)
            return 0;
        Paid.Add(book);
        return book == 0 ? RewardForAll : book * RewardStep;
    }

    /// <summary>Adds a card of at least this rarity.</summary>
    public CardData Draw(Random random, ECardRarity least = ECardRarity.R)
    {
        var choice = Array.FindAll(All, card => RarityOf(card) >= least);
        if (
            (Counts.Values.Sum() + 1) % HelpEvery == 0
            && choice.Except(Counts.Keys).ToArray() is [var first, ..] missing
        )
            choice = Array.FindAll(missing, card => card / 100 == first / 100);
        var lots = choice.SelectMany(card => Enumerable.Repeat(card, Weights[(int)RarityOf(card)])).ToArray();
        var drawn = lots[random.Next(lots.Length)];
        var isNew = (Counts[drawn] = Counts.GetValueOrDefault(drawn) + 1) == 1;
        if (isNew)
            Unseen.Add(drawn);
        return new($"{drawn}", RarityOf(drawn), isNew ? ECardState.New : ECardState.Noraml);
    }

    private static ECardRarity RarityOf(int card) =>
        (card % 100) switch
        {
            <= 5 => ECardRarity.R,
            <= 8 => ECardRarity.SR,
            _ => ECardRarity.SSR,
        };

    private BookData Summary(int book) => new(book, CardsInBook, CardsOf(book).Count(Counts.ContainsKey));

    private ERewardState StateOf(int book) =>
        Paid.Contains(book) ? ERewardState.AlreadyGet
        : (book == 0 ? All : CardsOf(book)).All(Counts.ContainsKey) ? ERewardState.CanGet
        : ERewardState.DontGet;
}
