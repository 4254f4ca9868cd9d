namespace CollectionBook;

/// <summary>Of a card; and of a package, which is white, golden or a rainbow.</summary>
public enum ECardRarity : byte
{
    R,
    SR,
    SSR,
}

public enum ECardState
{
    Noraml,
    Friend,
    New,
}

public enum ERewardState : byte
{
    DontGet,
    CanGet,
    AlreadyGet,
}

/// <summary>The third byte of a request and of its reply.</summary>
public enum EAlbumCommand : byte
{
    MainData,
    Book,
    HasNew,

    /// <summary>As a request, that of all books; as a reply, any.</summary>
    Reward,
    BookReward,
    GetCard,
    CompleteTutorial,
}

public sealed record BookData(int g_iNumber, int g_iTotalCard, int g_iCollectCard)
{
    public bool IsComplete => g_iCollectCard == g_iTotalCard;
}

/// <summary>All books, and the reward for completing them.</summary>
public sealed record TitleBookData(long g_lReward, ERewardState g_eRewardState, BookData[] g_arrBookData);

/// <param name="g_sNumber">Also the name of its sprite.</param>
/// <param name="g_iCount">How many the player owns.</param>
public sealed record CardData(
    string g_sNumber,
    ECardRarity g_eRarity,
    ECardState g_eState = ECardState.Noraml,
    int g_iCount = 0,
    bool g_bIsLimited = false
);

public sealed record CardBookData(
    long g_lReward,
    ERewardState g_eRewardState,
    BookData g_bookData,
    List<CardData> g_arrCardData
);
