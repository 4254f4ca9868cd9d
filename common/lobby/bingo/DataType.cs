using Communication;

namespace Lobby.Bingo;

/// <summary>What the server tells of bingo.</summary>
public static class DataType
{
    public const int MAX_STAGE = 6;

    /// <summary>From here on the collector counts as full, and sends the player to the page.</summary>
    public const int BALL_MAX_QUANTITY = 50;

    /// <summary>Spins bring no more while a player holds so many: a long evening's, for who opens the page once a day.</summary>
    public const int MostBalls = 200;

    private static int[] getIntArr(封包解析 data) => [.. (data.Get_Bytes_含長度() ?? []).Select(number => (int)number)];

    /// <param name="iArrItemNumber">Row by row.</param>
    /// <param name="iArrSelectedItem">All that were drawn on this board.</param>
    public sealed record BingoCardData(int[] iArrItemNumber, int[] iArrHasRewardNumber, int[] iArrSelectedItem)
    {
        public static BingoCardData None { get; } = new([], [], []);

        public static BingoCardData Read(封包解析 data) => new(getIntArr(data), getIntArr(data), getIntArr(data));
    }

    public sealed record InitialData
    {
        /// <summary>0 when all are cleared.</summary>
        public int iStage { get; init; }

        public bool bIsAllClear => iStage == 0;

        public long[] lStageClearReward { get; init; } = [];

        public int iBingoBalls { get; init; }

        public DateTime dtNowTime { get; init; }

        public DateTime dtEndTime { get; init; }

        /// <summary>The boards of this stage after the present one.</summary>
        public int iLeftCard { get; init; }

        public BingoCardData bingoCardData { get; init; } = BingoCardData.None;

        public long lTotalReward { get; init; }

        public float progress { get; init; }

        /// <summary>The numbers that would complete a line.</summary>
        public int[] iArrBingoNumber { get; init; } = [];

        public static InitialData Read(封包解析 data) =>
            data.Get_Byte() is > 0 and var stage
                ? new()
                {
                    iStage = stage,
                    lStageClearReward = [.. Enumerable.Range(0, MAX_STAGE).Select(_ => data.Get_Long(6))],
                    iBingoBalls = data.Get_int_2(),
                    dtEndTime = data.Get_DateTime(),
                    iLeftCard = data.Get_Byte(),
                    bingoCardData = BingoCardData.Read(data),
                    lTotalReward = data.Get_Long(6),
                    progress = data.Get_Byte() / 100f,
                    iArrBingoNumber = getIntArr(data),
                }
                : new() { dtEndTime = data.Get_DateTime(), lTotalReward = data.Get_Long(6) };
    }

    /// <summary>One draw.</summary>
    public sealed record PlayBingoData
    {
        public int iBingoNumber { get; init; }

        public int iBingoBalls { get; init; }

        public float progress { get; init; }

        public bool bIsBingo { get; init; }

        public int iItemRewardQuantity { get; init; }

        public long lStageRewardQuantity { get; init; }

        public bool bIsAllClear { get; init; }

        /// <summary>The numbers that would complete a line.</summary>
        public int[] iArrBingoNumber { get; init; } = [];

        /// <summary>The next board, after a bingo.</summary>
        public BingoCardData bingoCardData { get; init; } = BingoCardData.None;

        public static PlayBingoData Read(封包解析 data)
        {
            var draw = new PlayBingoData
            {
                iBingoNumber = data.Get_Byte(),
                iBingoBalls = data.Get_int_2(),
                progress = data.Get_Byte() / 100f,
                bIsBingo = data.Get_Byte() == 1,
                iItemRewardQuantity = data.Get_int_3(),
                lStageRewardQuantity = data.Get_Long(6),
                bIsAllClear = data.Get_Byte() == 1,
                iArrBingoNumber = getIntArr(data),
            };
            return draw is { bIsBingo: true, bIsAllClear: false }
                ? draw with
                {
                    bingoCardData = BingoCardData.Read(data),
                }
                : draw;
        }
    }
}
