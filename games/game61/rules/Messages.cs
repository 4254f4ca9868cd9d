using Communication;
using Engine;
using Games.Kit;
using static Game61.Rules;

namespace Game61;

/// <summary>
/// The game's messages, for both of its sides:
/// <code>
/// machine  [11][machine, 3][61, 2][unused][a byte for each symbol]
/// result   [20][money, 6][win, 6][spin][count][cells of thrown wilds][0]
///          [20][money, 6][win, 6][spin][count][cells of thrown wilds][1][3 dice: face | feature][blocks]
/// blocks   [0][rounds][six treasures of two bits and the die, 2 bytes each]   [1][5 spins]   [2][5 spins]
/// end      [23]
/// </code>
/// A spin has half a byte for each symbol, the low half first. What lies beyond the end of a result reads as 0.
/// </summary>
public static class Messages
{
    public const int SpinBytes = Cells / 2;

    private const int SpinAt = 13;

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteMachine(int[] icons) =>
        [11, 0, 0, 1, 0, Cells + 1, 0, .. icons.Select(icon => (byte)icon)];

    public static (int Number, int[] Icons) ReadMachine(byte[] payload) =>
        (
            new 封包解析(payload, 1).Get_int_3(),
            [.. Enumerable.Range(7, Cells).Select(at => (int)payload.ElementAtOrDefault(at))]
        );

    public static int[] ReadSpin(byte[] bytes)
    {
        var icons = HalfBytes.Unpack(bytes[..SpinBytes]);
        return icons.Max() <= DICE_ICON ? icons : throw new FormatException($"There is no symbol {icons.Max()}");
    }

    /// <summary>All that stands between the win and the blocks.</summary>
    public static byte[] WriteNormalSpin(int[] icons, int[] wilds, SDiceData[] dice) =>
        [
            .. HalfBytes.Pack(icons),
            (byte)wilds.Length,
            .. wilds.Select(cell => (byte)cell),
            (byte)(dice.Length > 0 ? 1 : 0),
            .. dice.Select(die => (byte)(die.DiceNumber << 4 | (int)die.GameType)),
        ];

    public static byte[] WriteBonus(CBonusData bonus) =>
        [
            (byte)Feature.Bonus,
            (byte)bonus.m_listGameData.Count,
            .. from round in bonus.m_listGameData
            let bits = round.SlotIcons.Select((icon, bar) => icon << 2 * bar).Sum() | round.IDiceNum << 12
            from part in (int[])[bits, bits >> 8]
            select (byte)part,
        ];

    /// <summary>Throws at a symbol that there is not; wilds thrown outside the boards are dropped.</summary>
    public static CGameData ReadResult(byte[] payload, int baseBet)
    {
        var data = new PayloadReader(payload, SpinAt);
        var icons = ReadSpin(data.Take(SpinBytes));
        int[] wilds =
        [
            .. data.Take(data.Next()).Select(cell => (int)cell).Where(cell => cell < Cells).Distinct().Order(),
        ];
        var normal = Count(enuGameType.Normal, icons, baseBet, wilds);
        var dice =
            data.Next() == 1
                ? Array.ConvertAll(data.Take(3), die => new SDiceData((Feature)(die & 0xF), die >> 4))
                : [];
        var (bonus, free, super) = ((CBonusData?)null, new List<FreeGameData>(), new List<SuperWildData>());
        while (dice.Length > 0 && data.HasMore)
        {
            var block = (Feature)data.Next();
            if (block == Feature.Bonus)
                bonus = ReadBonus(data.Take(2 * data.Next()));
            else if (block == Feature.Free)
                free.AddRange(Spins(enuGameType.Free).Select(spin => new FreeGameData(spin)));
            else if (block == Feature.SuperWild)
                super.AddRange(Spins(enuGameType.SuperWild).Select(spin => new SuperWildData(spin)));
        }
        var lines = normal.IWinMoney + free.Sum(spin => spin.IWinMoney) + super.Sum(spin => spin.IWinMoney);
        return new(lines + (bonus?.m_lWinMoney ?? 0) * baseBet * Protocol.BetUnit, normal, wilds)
        {
            m_listDiceData = dice,
            m_BonusData = bonus,
            m_listFreeGames = free,
            m_listSWGames = super,
            HasBonus = bonus != null,
            HasFreeGames = free.Count > 0,
        };

        NormalGameData[] Spins(enuGameType type) =>
            [
                .. data.Take(FeatureSpins * SpinBytes)
                    .Chunk(SpinBytes)
                    .Select(spin => Count(type, ReadSpin(spin), baseBet)),
            ];
    }

    private static CBonusData ReadBonus(byte[] rounds)
    {
        var bonus = new CBonusData();
        foreach (var bits in rounds.Chunk(2).Select(pair => pair[0] | pair[1] << 8))
            bonus.Add([.. Enumerable.Range(0, CBonusData.Treasures).Select(bar => bits >> 2 * bar & 3)], bits >> 12);
        if (bonus.LivesLeft != 0)
            Log.Warn($"[Game61.CBonusData] Life Error!! :{bonus.LivesLeft}");
        return bonus;
    }
}
