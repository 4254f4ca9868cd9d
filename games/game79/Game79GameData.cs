using Engine;
using Utility;

namespace Game79;

/// <summary>The cards there are, and those that are on sale.</summary>
public sealed class Game79GameData
{
    private readonly List<ScratchCardData> cards = [];

    /// <summary>Reads the downloaded table. The first of two cards with the same art counts.</summary>
    public Game79GameData()
    {
        foreach (var card in ZibUtility.listScratchCardData)
        {
            if (cards.Exists(known => known.iClientTypeNum == card.iClientTypeNum))
                Log.Error("刮刮樂卡片資料的ClientNumber重複!!!");
            else
                cards.Add(card);
        }
    }

    /// <summary>In the order of the table.</summary>
    public IReadOnlyList<ScratchCardData> OnSale { get; private set; } = [];

    /// <param name="serverTypes">Those that the table doesn't have are left out.</param>
    public void SetNewCardSequence(IReadOnlyCollection<int> serverTypes) =>
        OnSale = cards.FindAll(card => serverTypes.Contains(card.iServerTypeNum));
}
