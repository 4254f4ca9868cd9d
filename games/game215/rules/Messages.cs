using System.Text;
using Communication;
using Games.Kit;

namespace Game215;

/// <summary>
/// The game's messages.
/// <code>
/// bet      [20][total bet, 4]
/// result   [20][win, 6][money, 6][game][number of free games][game]...[number of coins][coin]...
/// refusal  [21][text]
/// machine  [111][coins in the pot][coins that fill it][1][board]
///          [111][coins in the pot][coins that fill it][0]
/// game     [board][icons][1 if it opens a choose game]
/// board    [icons] for each of the seven reels
/// icons    [number][icon]...
/// </code>
/// Readers throw when a message is too short or holds what can't be shown.
/// </summary>
public static class Messages
{
    public static Protocol Protocol { get; } = new(BetUnit: 1);

    public static byte[] WriteBoard(BoardForm form, Icon[] icons) =>
        [.. form.Reels.SelectMany(reel => WriteIcons([.. reel.Select(cell => icons[cell])]))];

    public static byte[] WriteGame(GameData game) =>
        [
            .. WriteBoard(game.Form, game.icons),
            .. WriteIcons(game.replenishIcons),
            game.isTriggerChooseGame ? (byte)1 : (byte)0,
        ];

    /// <param name="games">The paid one first.</param>
    public static byte[] WriteResult(long win, long money, IReadOnlyList<byte[]> games, byte[] coins) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_6(win),
            .. 封包解析.數值轉byte_6(money),
            .. games[0],
            (byte)(games.Count - 1),
            .. games.Skip(1).SelectMany(game => game),
            (byte)coins.Length,
            .. coins,
        ];

    public static BetResult ReadResult(byte[] payload, int totalBet)
    {
        var data = new 封包解析(payload, 1);
        var (win, money) = (data.Get_Long(6), data.Get_Long(6));
        var paid = ReadGame(data);
        var free = new Supply<GameData>(ReadMany(data, ReadGame));
        var coins = new Supply<CoinType>(ReadMany(data, ReadCoin));
        return BetResult.Play(totalBet, NextBoard, () => coins.Next()) with { Win = win, Money = money };

        (List<GameResultAnalyser.Result>, bool) NextBoard(bool isFree)
        {
            var game = isFree ? free.Next() : paid;
            return (GameResultAnalyser.AnalyseGameData(game), game.isTriggerChooseGame);
        }
    }

    public static string ReadRefusal(byte[] payload) => Encoding.Unicode.GetString(payload.AsSpan(1));

    /// <summary>
    /// A byte tells no more coins than 255; the house keeps the others. Behind the board stands what they have cost, which a
    /// house may leave out.
    /// </summary>
    /// <param name="board">None leaves it to the client.</param>
    public static byte[] WriteMachine(Pot pot, byte potCapacity, byte[]? board) =>
        [
            Heads.Machine,
            byte.CreateSaturating(pot.Coins),
            potCapacity,
            board == null ? (byte)0 : (byte)1,
            .. board ?? [],
            .. 封包解析.數值轉byte_6(pot.Stake),
        ];

    public static (Pot Pot, byte PotCapacity, Icon[][]? Board) ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var (coins, capacity) = (data.Get_Byte(), data.Get_Byte());
        var board = data.Get_Bool() ? ReadBoard(data) : null;
        return (data.HasNextByte ? new(coins, data.Get_Long(6)) : Pot.OfAnyBets(coins), capacity, board);
    }

    private static byte[] WriteIcons(IReadOnlyCollection<Icon> icons) =>
        [(byte)icons.Count, .. icons.Select(icon => (byte)icon)];

    private static GameData ReadGame(封包解析 data)
    {
        var reels = ReadBoard(data);
        return new(
            new([.. reels.Select(reel => reel.Length)]),
            [.. reels.SelectMany(reel => reel)],
            ReadMany(data, ReadIcon),
            data.Get_Bool()
        );
    }

    private static Icon[][] ReadBoard(封包解析 data)
    {
        Icon[][] reels = [.. Enumerable.Range(0, GameData.reelCount).Select(_ => ReadMany(data, ReadIcon))];
        var isWhole =
            reels[^1].Length == GameData.LyingCells
            && reels[..^1].All(reel => reel.Length is >= GameData.LeastCells and <= GameData.MostCells);
        return isWhole ? reels : throw new FormatException("A reel has too few or too many cells.");
    }

    private static T[] ReadMany<T>(封包解析 data, Func<封包解析, T> read)
    {
        var items = new T[data.Get_Byte()];
        for (var i = 0; i < items.Length; i++)
            items[i] = read(data);
        return items;
    }

    private static Icon ReadIcon(封包解析 data) => (Icon)ReadUpTo(data, (int)Icon.FreeGame);

    private static CoinType ReadCoin(封包解析 data) => (CoinType)ReadUpTo(data, (int)CoinType.RedCoin);

    private static int ReadUpTo(封包解析 data, int most) =>
        data.Get_Byte() is var value && value <= most ? value : throw new FormatException($"{value} is above {most}.");
}
