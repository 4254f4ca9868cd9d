/*
 * Turns spins into bytes for the player's side and back into round data. The croupier builds
 * rounds and pairs, joins them with WriteBlock and wraps the block in a result or machine message;
 * the Parse methods read the same fields in the same order. Fields have no names or lengths, so a
 * change to a writer needs the same change in its reader. Wins of single boards are not sent: the
 * reader works them out again with GameData's rules, for which it needs the total bet.
 */
using Communication;
using Games.Kit;

namespace Game222;

/// <summary>
/// The game's messages. A board has a byte for each cell.
/// <code>
/// result   [20][money, 6][win, 6][block]
/// money    [22][money, 6][win, 6]
/// machine  [111][board][0]
///          [111][board][start type][bet / 100, 2][first win, 6][win, 6][block]
/// block    [rounds], for each [boards][board]..., [pairs], for each [reward][coins]
/// </code>
/// Readers throw when a message is too short or holds what can't be shown.
/// </summary>
public static class Messages
{
    public static Protocol Protocol { get; } = new();

    /// <summary>
    /// Each read makes a new array, so these have to be compared by content, as the croupier does.
    /// </summary>
    public static byte[] StartFreegame => [Heads.SpecialGame, 0];

    public static byte[] StartBonusgame => [Heads.SpecialGame, 1];

    /// <summary>
    /// The casts lose nothing, as icons go up to 13 and boards up to 4.
    /// </summary>
    public static byte[] WriteRound(int[][] boards) =>
        [(byte)boards.Length, .. boards.SelectMany(board => board).Select(icon => (byte)icon)];

    public static byte[] WritePairs(IReadOnlyList<(int Reward, int Coins)> pairs) =>
        [(byte)pairs.Count, .. pairs.SelectMany(pair => (byte[])[(byte)pair.Reward, (byte)pair.Coins])];

    /// <param name="parts">The rounds, and last the pairs.</param>
    public static byte[] WriteBlock(IReadOnlyList<byte[]> parts) =>
        [(byte)(parts.Count - 1), .. parts.SelectMany(part => part)];

    public static byte[] WriteResult(long money, long win, byte[] block) =>
        [Protocol.Result, .. Amounts(money, win), .. block];

    public static byte[] WriteMoney(long money, long win) => [Heads.SpecialGame, .. Amounts(money, win)];

    public static byte[] WriteMachine(byte[] board) => [Heads.Machine, .. board, (byte)InitialStartGameType.Normal];

    /// <summary>
    /// The bet travels in units, at most 65535 of them; a larger one is capped and doesn't wrap
    /// round. The reader multiplies again, so a bet comes back exact only if it is a whole number
    /// of units within that limit.
    /// </summary>
    public static byte[] WriteMachine(
        byte[] board,
        InitialStartGameType start,
        int totalBet,
        long firstWin,
        long win,
        byte[] block
    ) =>
        [
            Heads.Machine,
            .. board,
            (byte)start,
            .. 封包解析.數值轉byte_2(ushort.CreateSaturating(totalBet / Protocol.BetUnit)),
            .. Amounts(firstWin, win),
            .. block,
        ];

    public static Gamedata ParseNewGameData(byte[] payload, int totalBet)
    {
        // Reading starts behind the head byte. Each Get moves on, so the order of the calls is the
        // layout of the message.
        var data = new 封包解析(payload, 1);
        var (money, win) = (data.Get_Long(6), data.Get_Long(6));
        return ProcessByteToRoundData(data, totalBet) with { playerMoney = money, Win = win };
    }

    public static Gamedata PareeUpdateMoney(byte[] payload, Gamedata round)
    {
        var data = new 封包解析(payload, 1);
        // The copy keeps the boards and coins of the round and replaces just the two amounts,
        // money first.
        return round with { playerMoney = data.Get_Long(6), Win = data.Get_Long(6) };
    }

    public static (int[] Board, Gamedata? Unfinished, int TotalBet) ParseInitialDataToBoard(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var (board, start) = (ReadBoard(data), (InitialStartGameType)data.Get_Byte());
        // A normal start ends the message here, so nothing more may be read.
        if (start == InitialStartGameType.Normal)
            return (board, null, 0);
        // The bet has to be known before the block is read, as the boards are scored with it.
        var (bet, firstWin, win) = (data.Get_UShort_2() * Protocol.BetUnit, data.Get_Long(6), data.Get_Long(6));
        return (
            board,
            ProcessByteToRoundData(data, bet) with
            {
                Win = win,
                startType = start,
                g_lFirstRoundScore = firstWin,
            },
            bet
        );
    }

    private static byte[] Amounts(long first, long second) =>
        [.. 封包解析.數值轉byte_6(first), .. 封包解析.數值轉byte_6(second)];

    private static Gamedata ProcessByteToRoundData(封包解析 data, int totalBet)
    {
        var rounds = new RoundData[ReadIn(data, 1, byte.MaxValue, "number of rounds")];
        for (var i = 0; i < rounds.Length; i++)
        {
            var boards = ReadIn(data, 1, GameData.MostBoards, "number of boards");
            // The spread runs the lazy query at once, so the boards are read one after another
            // before the next round's count.
            rounds[i] = new([
                .. Enumerable.Range(0, boards).Select(_ => GameData.CreateBoardData(ReadBoard(data), totalBet)),
            ]);
        }
        // Pairs (0, 3) and (2, 1) give the coins [3, 0, 1], a total of 4 and a score of 3 × 1 + 1
        // × 3 = 6 total bets. A reward without coins below the highest one keeps its 0, and those
        // above it are cut off.
        var (coins, total, steps) = (new int[GameData.BonusRewardCount], 0, 0);
        for (int pairs = data.Get_Byte(); pairs > 0; pairs--)
        {
            var reward = ReadIn(data, 0, GameData.BonusRewardCount - 1, "reward");
            total += coins[reward] = data.Get_Byte();
            steps = Math.Max(steps, reward + 1);
        }
        // The bonus is not among these rounds, so more than one already means free games, where
        // the croupier's steps need more than two.
        return new(null, rounds, coins[..steps], total, GameData.BonusScore(coins, totalBet))
        {
            HasBonus = total > 0,
            HasFreeGames = rounds.Length > 1,
        };
    }

    private static int[] ReadBoard(封包解析 data) =>
        [.. Enumerable.Range(0, GameData.Cells).Select(_ => ReadIn(data, 0, GameData.Wild_Index, "icon"))];

    /// <summary>
    /// Takes one byte in any case. The limits also keep later lookups by icon and reward inside
    /// their tables.
    /// </summary>
    private static int ReadIn(封包解析 data, int least, int most, string what) =>
        data.Get_Byte() is var value && value >= least && value <= most
            ? value
            : throw new FormatException($"{value} is no {what}");
}
