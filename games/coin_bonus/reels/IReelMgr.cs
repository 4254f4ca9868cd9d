namespace Games.CoinBonus;

/// <summary>What the view asks of the reels, be it those of the game or of the coin bonus. Cells count row by row.</summary>
public interface IReelMgr
{
    void SetMgrActive(bool active);

    /// <summary>The other reels: from the game to its bonus, and back.</summary>
    IReelMgr ChangeModel();

    void SetGameModel(EGameType type);

    void PlayReel(int column);

    void StopReel(int column);

    void SetStopType(EReelStopType type);

    /// <summary>Hides the marked cells; the others stay as they are.</summary>
    void DisEnableSloat(bool[] cells);

    void EnableSloat(int cell);

    /// <summary>Shows a board at once.</summary>
    void SetIcon(int[] board, IReadOnlyDictionary<int, string> coins);

    /// <summary>What the coins are worth that only run by.</summary>
    void SetRandownCoinValue(string[] texts);

    /// <summary>The board on which the reels will stop.</summary>
    void SetSlotTarget(int[] board, IReadOnlyDictionary<int, string> coins);

    /// <summary>Any symbols that win nothing, and no coins.</summary>
    void SetRandomIcon();

    void OpenEnable();
}
