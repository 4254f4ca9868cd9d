using Games.Kit;

namespace Game78;

/// <summary>
/// A spin as both sides count it. Each round travels in five bytes: nine cells of half a byte, and in the base round's
/// last half the number of free rounds.
/// </summary>
/// <param name="AllRound">The base round first.</param>
public sealed record GameData(Round[] AllRound, long? Win = null, long Money = 0) : RoundResult(Win)
{
    /// <summary>What the house and the offline maker give for the owls.</summary>
    public const int FreeRounds = 10;

    private const int RoundBytes = 5;

    public long TotalMoney => AllRound.Sum(round => round.RoundScore);

    /// <summary>Throws if the data are too short for the rounds that they announce.</summary>
    public static Round[] Read(byte[] data, int totalBet) =>
        [
            .. data[..(RoundBytes * (1 + (data[RoundBytes - 1] >> 4)))]
                .Chunk(RoundBytes)
                .Select(bytes => new Round([.. HalfBytes.Unpack(bytes)[..Round.CellCount].Cast<Icon>()], totalBet)),
        ];

    /// <param name="deal">Gives a board: that of the base round for true.</param>
    public static GameData Deal(Func<bool, Icon[]> deal, int totalBet)
    {
        var first = new Round(deal(true), totalBet);
        return new([
            first,
            .. Enumerable.Range(0, first.HasFreeGame ? FreeRounds : 0).Select(_ => new Round(deal(false), totalBet)),
        ]);
    }

    public byte[] Write() =>
        [
            .. AllRound.SelectMany(
                (round, index) =>
                    HalfBytes.Pack([.. round.RoundGrids.Cast<int>(), index == 0 ? AllRound.Length - 1 : 0])
            ),
        ];
}
