using Communication;
using Games.Kit;
using static Game59.Ballpark;

namespace Game59;

/// <summary>
/// The messages of the game:
/// <code>
/// result    [20][money, 6][win, 6][board, 8][free games][bonus]
/// free      [number], for each [three reels, 5][fireball]
/// bonus     [innings], for each [number of codes][the codes in half bytes]
/// machine   [111][machine number, 2][2 that don't count][a byte for each cell]
/// </code>
/// Half bytes have the low one first. What lies beyond the end reads as 0.
/// </summary>
public static class Messages
{
    private const int MachineBoardAt = 5;
    private const int ResultBoardAt = 13;
    private const int BoardBytes = 8;
    private const int SpinBytes = 5;

    public static Protocol Protocol { get; } = new();

    /// <summary>These icons are not exchanged.</summary>
    public static byte[] WriteMachine(int[] board) =>
        ResultMessages.WriteMachine([.. board.Select(icon => (byte)icon)]);

    public static (int Number, int[] Board) ReadMachine(byte[] payload)
    {
        int[] board = [.. payload.Skip(MachineBoardAt).Select(icon => (int)icon)];
        Array.Resize(ref board, Cells);
        return (new 封包解析(payload, 1).Get_UShort_2(), board);
    }

    public static byte[] WriteBoard(int[] board) => HalfBytes.Pack(board.Select(Exchange));

    public static byte[] WriteFreeGames(IReadOnlyCollection<(int[] Icons, int Fireball)> spins) =>
        [(byte)spins.Count, .. spins.SelectMany(spin => (byte[])[.. WriteBoard(spin.Icons), (byte)spin.Fireball])];

    public static byte[] WriteBonus(IReadOnlyCollection<int[]> innings) =>
        [(byte)innings.Count, .. innings.SelectMany(codes => (byte[])[(byte)codes.Length, .. HalfBytes.Pack(codes)])];

    public static GameData ReadResult(byte[] payload, int totalBet, Random random)
    {
        var amounts = new 封包解析(payload, 1);
        var (money, win) = (amounts.Get_Long(6), amounts.Get_Long(6));
        var data = new PayloadReader(payload, ResultBoardAt);
        var board = ReadBoard(data.Take(BoardBytes), Cells);
        FreeGameMission[] free = [.. data.Repeat(ReadSpin)];
        var game = new Baseball(totalBet);
        BonusGameMission[] bonus =
        [
            .. data.Repeat(ReadInning).SelectMany(codes => PitchCodes.Show(codes, random)).Select(game.Play),
        ];
        return new(win, money, board, Game59JudgeLines.JudgeCommonLine(board, totalBet), free, bonus)
        {
            HasBonus = bonus.Length > 0,
            HasFreeGames = free.Length > 0,
        };

        FreeGameMission ReadSpin() =>
            new(ReadBoard(data.Take(SpinBytes), FreeGameMission.SpinningCells), Fireball.KeyOf(data.Next()), totalBet);

        int[] ReadInning() => data.Next() is var count ? HalfBytes.Unpack(data.Take((count + 1) / 2))[..count] : [];
    }

    private static int[] ReadBoard(byte[] bytes, int cells) =>
        Array.ConvertAll(HalfBytes.Unpack(bytes)[..cells], Exchange);

    /// <summary>The wild and the bonus icon have each other's number in a result.</summary>
    private static int Exchange(int icon) =>
        icon switch
        {
            Bonus => Wild,
            Wild => Bonus,
            _ => icon,
        };
}
