using Games.Kit;
using static Game60.Farm;

namespace Game60;

/// <summary>
/// The data of the game's results; see <see cref="ResultMessages"/> for what surrounds it.
/// <code>
/// data      [both boards, 12][free games][1 and the contest, or 0]
/// free      [rounds][3 animals, from the lowest row up][8 for each round]; the count alone if it is 0
/// contest   4 times [length, 2, low byte first][a byte for each meal], then [which is the player's][prize of the wheel]
/// meal      speed in the low half, food in the high one
/// </code>
/// Half bytes have the low one first. What lies beyond the end reads as 0.
/// </summary>
public static class Messages
{
    private const int BoardBytes = 12;
    private const int RoundBytes = 8;
    private const byte HasBonus = 1;

    public static Protocol Protocol => ResultMessages.Protocol;

    public static byte[] WriteMachine(int[] board, int[] food) =>
        ResultMessages.WriteMachine([.. board.Concat(Sent(food)).Select(icon => (byte)icon)]);

    public static (int Number, int[] Board, int[] Food) ReadMachine(byte[] payload)
    {
        var (number, cells) = ResultMessages.ReadMachine(payload);
        Array.Resize(ref cells, Cells + FoodCells);
        return (number, cells[..Cells], Shown(cells[Cells..]));
    }

    public static byte[] WriteBoards(int[] board, int[] food) => HalfBytes.Pack(board.Concat(Sent(food)));

    public static byte[] WriteFreeGames(AnimalType[] animals, IReadOnlyCollection<int[]> boards) =>
        [
            (byte)boards.Count,
            .. animals.Select(animal => (byte)(FreeGameMission.FirstAnimal + animal)),
            .. boards.SelectMany(HalfBytes.Pack),
            0,
        ];

    public static byte[] WriteBonus(PacketInfo contest) =>
        [
            0,
            HasBonus,
            .. contest.Dramas.SelectMany(meals => (byte[])[(byte)meals.Length, (byte)(meals.Length >> 8), .. meals]),
            (byte)contest.PlayerIndex,
            (byte)contest.WheelID,
        ];

    public static byte[] WriteResult(long money, Spin spin) =>
        ResultMessages.WriteResult(
            money,
            spin.Win,
            [.. spin.Rounds.SelectMany(round => round.Cells), .. spin.HasFeature ? [] : (byte[])[0, 0]]
        );

    public static Round ReadResult(byte[] payload, int totalBet)
    {
        var (money, win, bytes) = ResultMessages.ReadResult(payload);
        var data = new PayloadReader(bytes);
        var cells = HalfBytes.Unpack(data.Take(BoardBytes));
        var (board, food) = (cells[..Cells], Shown(cells[Cells..]));
        AnimalType[] animals = [];
        var free = new FreeGameMission[data.Next()];
        if (free.Length > 0)
            animals = [.. data.Take(3).Select(icon => FreeGameMission.AnimalOf(icon))];
        for (var round = 0; round < free.Length; round++)
            free[round] = new(ReadRound(data.Take(RoundBytes)), totalBet);
        // a contest without any data can't be held
        var bonus = data.Next() == HasBonus && data.HasMore ? ReadBonus(data) : null;
        var main = Game60JudgeLines.JudgeLine(board, food, totalBet);
        return new(win, money, board, food, main, animals, free, bonus)
        {
            HasBonus = bonus != null,
            HasFreeGames = free.Length > 0,
        };
    }

    /// <summary>The last of the fifteen cells has a byte for itself.</summary>
    private static int[] ReadRound(byte[] bytes) => [.. HalfBytes.Unpack(bytes[..^1]), bytes[^1]];

    /// <summary>Throws if none of the four is the player's, or the wheel lacks the prize.</summary>
    private static PacketInfo ReadBonus(PayloadReader data)
    {
        var dramas = new byte[BonusData.Animals][];
        for (var i = 0; i < dramas.Length; i++)
            dramas[i] = data.Take(data.Next() | data.Next() << 8);
        var (player, wheel) = (data.Next(), data.Next());
        if (player >= dramas.Length)
            throw new FormatException($"The player has animal {player} of {dramas.Length}");
        if (BonusData.GetWheelUnit(wheel) == EWheelUnit.NONE)
            throw new FormatException($"The wheel has no prize {wheel}");
        return new(dramas, player, wheel);
    }

    private static IEnumerable<int> Sent(int[] food) => food.Select(icon => icon - GoldenApple);

    private static int[] Shown(int[] food) => Array.ConvertAll(food, icon => icon + GoldenApple);
}
