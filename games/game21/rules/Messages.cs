using Communication;
using Games.Kit;

namespace Game21;

/// <summary>What a bet brings besides the board's own win.</summary>
public readonly record struct SpecialBonusInfo(int type, long bonus);

/// <summary>All that one bet has brought.</summary>
/// <param name="Money">The player's, after the round.</param>
/// <param name="FrameScore">What the board wins.</param>
/// <param name="KillPots">The pots of the hunt as the round has found them: for ten animals down to six.</param>
/// <param name="TotemPot">The pot that has been filled, and what it pays; null if there is none.</param>
public sealed record Round(
    long? Win,
    long Money,
    long FrameScore,
    GameData Board,
    long[] KillPots,
    (int Number, long Win)? TotemPot,
    HuntResult? Hunt
) : RoundResult(Win);

public sealed record Machine(int Number, int[] Icons, TotemPots Totems, long[] KillPots);

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet       [21][total bet / 8, 4]
/// result    [21][total bet / 8, 4][kill pots, 5 x 6][money, 6][frames, 9][lines, 8][the board's win, 6][specials]
/// special   [type][amount, 6]; 231 to 233 a totem's pot, 243 to 245 a shot at an animal, 246 to 250 a kill pot
/// refusal   [20]
/// end       [22]
/// growth    [24], asked when a totem has landed; answered by [24][pot][its value, 3]
/// pot       [22][pot][totems in it][its value, 6]
/// machine   [111][number, 2][frames, 9][totems in the pots, 3][their values, 3 x 6][kill pots, 5 x 6]
/// </code>
/// </summary>
public static class Messages
{
    public const byte GameEndPacket = 22;
    public const byte RenewRpmPacket = 22;
    public const byte UpdateBonusPacket = 24;

    private const int FirstPot = 231;
    private const int FirstShot = 243;
    private const int FirstKillPot = 246;
    private const int LastKillPot = FirstKillPot + HuntResult.KillPots - 1;
    private const int SpecialBytes = 7;

    public static Protocol Protocol { get; } = new(Bet: 21, Result: 21, Refusal: 20, BetUnit: Pays.BetParts);

    public static SpecialBonusInfo TotemPot(int pot, long win) => new(FirstPot + pot, win);

    public static SpecialBonusInfo Shot(Shot shot) => new(FirstShot + shot.Animal, shot.Score);

    public static SpecialBonusInfo KillPot(int pot, long win) => new(LastKillPot - pot, win);

    public static byte[] WriteResult(
        int totalBet,
        long[] killPots,
        long money,
        byte[] frames,
        long frameScore,
        IEnumerable<SpecialBonusInfo> specials
    ) =>
        [
            Protocol.Result,
            .. 封包解析.數值轉byte_4(totalBet / Protocol.BetUnit),
            .. killPots.SelectMany(封包解析.數值轉byte_6),
            .. 封包解析.數值轉byte_6(money),
            .. frames,
            .. Pays.Judge(frames).WriteLines(),
            .. 封包解析.數值轉byte_6(frameScore),
            .. specials.SelectMany(special => (byte[])[(byte)special.type, .. 封包解析.數值轉byte_6(special.bonus)]),
        ];

    public static Round ReadResult(byte[] payload)
    {
        var data = new 封包解析(payload, 5);
        var killPots = ReadAmounts(data, HuntResult.KillPots);
        var money = data.Get_Long(6);
        var board = new GameData(ReadBytes(data, GameData.Frames), ReadBytes(data, GameData.g_iarrLineIndex.Length));
        var frameScore = data.Get_Long(6);
        SpecialBonusInfo[] specials =
        [
            .. payload[data.取得指標()..]
                .Chunk(SpecialBytes)
                .Where(bytes => bytes.Length == SpecialBytes)
                .Select(bytes => new SpecialBonusInfo(bytes[0], new 封包解析(bytes, 1).Get_Long(6))),
        ];
        // a pot that a totem has filled comes alone
        (int Number, long Win)? totemPot = specials is [{ type: >= FirstPot and < FirstPot + GameData.Totems } pot, ..]
            ? (pot.type - FirstPot, pot.bonus)
            : null;
        var hunt = totemPot == null && specials.Length > 0 ? ReadHunt(specials) : null;
        var win = frameScore + (totemPot?.Win ?? 0) + (hunt?.Shots.Sum(shot => shot.Score) ?? 0) + (hunt?.PotWin ?? 0);
        return new(win, money, frameScore, board, killPots, totemPot, hunt) { HasBonus = specials.Length > 0 };
    }

    public static byte[] WriteMachine(byte[] frames, TotemPots totems, long[] killPots) =>
        [
            Heads.Machine,
            0,
            1,
            .. frames,
            .. totems.All.Select(pot => (byte)pot.Count),
            .. totems.All.SelectMany(pot => 封包解析.數值轉byte_6(pot.Value)),
            .. killPots.SelectMany(封包解析.數值轉byte_6),
        ];

    public static Machine ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var number = data.Get_UShort_2();
        int[] icons = [.. ReadBytes(data, GameData.Frames).Select(frame => frame % 10)];
        var counts = ReadBytes(data, GameData.Totems);
        var values = ReadAmounts(data, GameData.Totems);
        var totems = new TotemPots([.. counts.Zip(values, (count, value) => new TotemPots.Pot(count, value))]);
        return new(number, icons, totems, ReadAmounts(data, HuntResult.KillPots));
    }

    public static byte[] WriteGrowth(int pot, long value) =>
        [UpdateBonusPacket, (byte)pot, .. 封包解析.數值轉byte_6(value)[^3..]];

    public static (int Pot, long Value) ReadGrowth(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        return (data.Get_Byte(), data.Get_Long(3));
    }

    public static byte[] WritePot(int pot, TotemPots.Pot content) =>
        [RenewRpmPacket, (byte)pot, (byte)content.Count, .. 封包解析.數值轉byte_6(content.Value)];

    public static (int Pot, TotemPots.Pot Content) ReadPot(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        return (data.Get_Byte(), new(data.Get_Byte(), data.Get_Long(6)));
    }

    /// <exception cref="FormatException">Something else is among the shots.</exception>
    private static HuntResult ReadHunt(SpecialBonusInfo[] specials)
    {
        var last = specials[^1];
        var hasPot = last.type is >= FirstKillPot and <= LastKillPot;
        var shots = hasPot ? specials[..^1] : specials;
        if (shots.Length == 0 || shots.Any(shot => shot.type is < FirstShot or >= FirstKillPot))
            throw new FormatException($"A hunt with the types {string.Join(' ', specials.Select(it => it.type))}");
        return new(
            [.. shots.Select(shot => new Shot(shot.type - FirstShot, shot.bonus))],
            hasPot ? LastKillPot - last.type : null,
            hasPot ? last.bonus : 0
        );
    }

    private static long[] ReadAmounts(封包解析 data, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => data.Get_Long(6))];

    private static byte[] ReadBytes(封包解析 data, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => (byte)data.Get_Byte())];
}
