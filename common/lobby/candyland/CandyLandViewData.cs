using Communication;
using Engine;

namespace Lobby.CandyLand;

/// <summary>How the game stands. Parser and page share one, into which each turn of the wheel is read.</summary>
public sealed class CandyLandViewData
{
    /// <summary>A player can hold so many turns of the wheel.</summary>
    public const int MAX_QUANTITY = 5;

    /// <summary>The boards have no end: those after these pay less.</summary>
    public const int RICH_BOARDS = 12;

    public enum ERewardType
    {
        None,
        FreeSpinReward,
        CoinReward,
        PumpkinTurn,
        PumpkinExtraSpin,
        Pinata50PercentOff,
        Pinata20PercentOff,
    }

    public enum EColor
    {
        Yellow,
        Green,
        Red,
        Blue,
        Orange,
    }

    public bool bIsFirstEntryGame { get; private set; }

    public bool bIsFinishedStage { get; private set; }

    public long lClearReward { get; private set; }

    public DateTime nowTime { get; private set; }

    public DateTime endTime { get; private set; }

    /// <summary>Of the cells 1 to 25.</summary>
    public List<RewardData> listGridReward { get; } = [];

    public bool HasPinata =>
        listGridReward.Exists(cell =>
            cell.eRewardItem is ERewardType.Pinata50PercentOff or ERewardType.Pinata20PercentOff
        );

    /// <summary>Reached and not yet collected.</summary>
    public RewardData rewardData { get; private set; }

    public bool bHasRotaryTimes { get; private set; }

    /// <summary>Where the wheel has to stop.</summary>
    public EColor eColor { get; private set; }

    /// <summary>The piece's cell before the turn.</summary>
    public int iCurrentIndex { get; private set; }

    /// <summary>The cell that it walks to.</summary>
    public int iRotaryTargetIndex { get; private set; }

    /// <summary>The cell where it ends, after a ladder or slide; 0 before the first turn.</summary>
    public int iTargetIndex { get; private set; }

    public int iRotaryTimes { get; set; }

    public int iCanWatchAdTimes { get; private set; }

    /// <summary>1 is a full bar.</summary>
    public float fCollectorProgress { get; set; }

    public static CandyLandViewData parseInitViewData(封包解析 data)
    {
        var state = new CandyLandViewData
        {
            bIsFirstEntryGame = data.Get_Byte() == 1,
            iCurrentIndex = data.Get_Byte(),
            fCollectorProgress = data.Get_Byte() / 100f,
            iRotaryTimes = data.Get_Byte(),
            rewardData = new(createRewardItem(data.Get_Byte()), data.Get_Long(6)),
            lClearReward = data.Get_Long(6),
            nowTime = data.Get_DateTime(),
            endTime = data.Get_DateTime(),
        };
        (state.bIsFinishedStage, state.bHasRotaryTimes) = (
            state.iCurrentIndex == GridDatas.Castle,
            state.iRotaryTimes > 0
        );
        long quantity = 0;
        for (var cell = 1; cell <= GridDatas.Castle; cell++)
        {
            var type = (ERewardType)data.Get_Byte();
            if (Enum.IsDefined(type))
                quantity = type == ERewardType.CoinReward ? data.Get_Long(6) : data.Get_Byte();
            state.listGridReward.Add(new(createRewardItem((int)type), quantity));
        }
        state.iCanWatchAdTimes = data.Get_Byte();
        return state;
    }

    public void parseUpdateViewData(封包解析 data)
    {
        bHasRotaryTimes = data.Get_Byte() == 1;
        rewardData = new(createRewardItem(data.Get_Byte()), data.Get_Long(6));
        (iCurrentIndex, iRotaryTargetIndex, iTargetIndex) = (data.Get_Byte(), data.Get_Byte(), data.Get_Byte());
        (bIsFinishedStage, iRotaryTimes) = (iTargetIndex == GridDatas.Castle, data.Get_int_2());
        // the castle without its cell's reward was reached by a colour that has no cell left; the server doesn't say which
        var passed = GridDatas.PassedColours(iCurrentIndex);
        var isByPassed =
            passed > 0 && iRotaryTargetIndex >= GridDatas.Castle && rewardData.eRewardItem == ERewardType.None;
        eColor = isByPassed ? (EColor)Maths.RandomInt(0, passed) : GridDatas.ColorOf(iRotaryTargetIndex);
    }

    private static ERewardType createRewardItem(int type) =>
        Enum.IsDefined((ERewardType)type) ? (ERewardType)type : ERewardType.None;

    /// <param name="lQuantity">Coins, spins, turns, or the hours of a discount.</param>
    public readonly record struct RewardData(ERewardType eRewardItem, long lQuantity);
}
