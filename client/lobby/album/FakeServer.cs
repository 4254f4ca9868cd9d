/*
 * Each reply is built from the properties as they stand at the call and encoded by AlbumMessages,
 * so a changed property shows in the next reply. Reward states are worked out here from whether
 * the books are complete. StateOf yields only CanGet or DontGet, so no reply carries a reward
 * state of AlreadyGet.
 */
using Engine;

namespace CollectionBook;

/// <summary>Answers the album from what is set on it, and changes nothing.</summary>
public sealed class FakeServer : Component
{
    public bool bNeedTutorial { get; set; }

    public long AllCollectReward { get; set; } = 100;

    public List<CardBookData> bookDatas { get; set; } = [];

    public string[] LastGetCard { get; set; } = [];

    public ECardRarity eCardPackage { get; set; }

    public CardData[] GetCard { get; set; } = [.. Enumerable.Repeat(new CardData("101", ECardRarity.R), 5)];

    public CardData GetSpinCard { get; set; } = new("101", ECardRarity.R);

    public bool HasNew { get; set; }

    public static bool CheckCanGetReward(CardBookData book) => book.g_bookData.IsComplete;

    /// <summary>
    /// TrueForAll holds for an empty list, so with no books the state sent is CanGet.
    /// </summary>
    public bool CheckCanGetAllReward() => bookDatas.TrueForAll(CheckCanGetReward);

    public byte[] GetMainData()
    {
        BookData[] books = [.. bookDatas.Select(page => page.g_bookData)];
        var state = StateOf(CheckCanGetAllReward());
        return AlbumMessages.MainData(bNeedTutorial, new(AllCollectReward, state, books), LastGetCard);
    }

    public byte[] GetCardBookData(int number)
    {
        // First throws when no page has this number, and takes the earlier of two with the same
        // one.
        var page = bookDatas.First(page => page.g_bookData.g_iNumber == number);
        // The state goes into a copy, so the page in bookDatas keeps its own.
        return AlbumMessages.Book(page with { g_eRewardState = StateOf(CheckCanGetReward(page)) });
    }

    public byte[] GetHasNew() => AlbumMessages.HasNew(HasNew);

    public byte[] GetGetCardPackage() => AlbumMessages.Cards(eCardPackage, GetCard);

    public byte[] GetSpinCardData() => AlbumMessages.Cards(eCardPackage, GetSpinCard);

    public byte[] GetReward() => AlbumMessages.Reward(AllCollectReward);

    private static ERewardState StateOf(bool isComplete) => isComplete ? ERewardState.CanGet : ERewardState.DontGet;
}
