using System.Buffers.Binary;
using Games.Kit;
using static Game39.Island;

namespace Game39;

/// <summary>
/// The game's messages, for both of its sides:
/// <code>
/// machine  [11][machine, 2][unused, 2][a byte for each cell]
/// result   [20][money, 6][win, 6][spin][255][walk][clocks][free spins, each [spin][respin]]; it may end after the spin
/// spin     [20 cells, 10][columns of the genius][icon of the totem or 15][1 and the cannons, 12, or 0]
/// cannons  3 numbers of 7 digits to the base of 21: what 16 cells hide, and the 3 that are hit
/// walk     [laps][8 places and the princess, 5, for each lap][steps][energy][princess's free spins][genius]
/// clocks   [count][a byte for each: sign, right and left number in decimal]
/// respin   [count][unused, 4][icons]; the count alone if it is 0
/// end      [23]
/// </code>
/// Half bytes have the low one first, and lists of them begin with their count. What lies beyond the end reads as 0.
/// </summary>
public static class Messages
{
    private const byte HasWalk = 255;
    private const byte NoTotem = 15;
    private const int SpecialIcons = 20;
    private const int BoneBase = 21;
    private const int BoneDigits = 7;

    /// <summary>The places of the ring whose worth travels.</summary>
    private static readonly int[] WorthyPlaces = [1, 2, 4, 5, 6, 7, 8, 11];

    public static Protocol Protocol { get; } = new();

    public static byte[] WriteMachine(int[] icons) => [11, 0, 1, 0, 0, .. icons.Select(icon => (byte)icon)];

    public static (int Number, int[] Icons) ReadMachine(byte[] payload)
    {
        var data = new Reader(payload, 1);
        var number = data.Next() << 8 | data.Next();
        data.Take(2);
        return (number, [.. data.Take(Cells).Select(icon => (int)icon)]);
    }

    public static byte[] WriteSpin(ResultsData spin) =>
        [
            .. HalfBytes.Pack(
                spin.mainResult.Select((icon, cell) => SpecialCells.Contains(cell) ? icon - SpecialIcons : icon)
            ),
            (byte)spin.changeSlotRow.Sum(column => 1 << column),
            (byte)(spin.targetIconIndex ?? NoTotem),
            .. spin.Bone == null ? [0] : WriteBone(spin.Bone),
        ];

    public static byte[] WriteFreeSpin(ResultsData spin) =>
        [
            .. WriteSpin(spin),
            (byte)spin.Respin.Length,
            .. spin.Respin.Length == 0 ? [] : (byte[])[0, 0, 0, 0, .. HalfBytes.Pack(spin.Respin)],
        ];

    public static byte[] WriteWalk(MaryGameGameData walk) =>
        [
            HasWalk,
            (byte)walk.roundIconNumData.Count,
            .. walk
                .roundIconNumData.Zip(
                    walk.princessStopIndex,
                    (ring, stop) => (byte[])[.. HalfBytes.Pack(WorthyPlaces.Select(place => ring[place])), (byte)stop]
                )
                .SelectMany(lap => lap),
            .. WriteList(walk.Steps),
            .. WriteList(walk.addEnergy),
            .. WriteList(walk.addFS),
            .. WriteList(walk.isFairy.Select(joins => joins ? 1 : 0)),
            (byte)walk.miniGameMission.Count,
            .. walk.miniGameMission.Select(clocks =>
                (byte)(clocks.rateValue1 - 1 + 10 * (clocks.rateValue2 - 1) + 100 * clocks.sign)
            ),
        ];

    public static ResultsData ReadSpin(byte[] spin) => ReadSpin(new Reader(spin, 0));

    public static MaryGameGameData ReadWalk(byte[] walk) => ReadWalk(new Reader(walk, 1));

    /// <summary>Throws at a walk that asks for more than was sent, and at cannons that fire at no cell.</summary>
    public static Round ReadResult(byte[] payload)
    {
        var data = new Reader(payload, 1);
        var (money, win) = (data.Number(6), data.Number(6));
        var main = ReadSpin(data);
        MaryTurn[] walk = [];
        if (data.HasMore && data.Next() == HasWalk)
        {
            var notes = ReadWalk(data);
            var rules = new MaryWalk(notes);
            walk = [.. notes.Steps.SelectMany(rules.Land)];
        }
        var free = new List<ResultsData>();
        while (data.HasMore)
        {
            var spin = ReadSpin(data);
            if (data.Next() is > 0 and var count)
            {
                data.Take(4);
                spin.SetReSpinData(data.HalfBytes(count));
            }
            free.Add(spin);
        }
        return new(win, money, main, walk, [.. free])
        {
            HasBonus = walk.Length > 0 || free.Count > 0,
            HasFreeGames = free.Count > 0,
        };
    }

    private static byte[] WriteList(IEnumerable<int> values)
    {
        int[] list = [.. values];
        return [(byte)list.Length, .. HalfBytes.Pack(list)];
    }

    private static byte[] WriteBone(BoneData bone)
    {
        int[] digits =
        [
            .. RegularCells.Select(cell => bone.allBoneRate[cell]),
            .. bone.selectboneRateIconIndex.Select(cell => Array.IndexOf(RegularCells, cell)),
            0,
            0,
        ];
        var bytes = new byte[13];
        bytes[0] = 1;
        foreach (var (word, part) in digits.Chunk(BoneDigits).Index())
            BinaryPrimitives.WriteInt32LittleEndian(
                bytes.AsSpan(1 + 4 * word),
                part.Reverse().Aggregate(0, (value, digit) => value * BoneBase + digit)
            );
        return bytes;
    }

    private static ResultsData ReadSpin(Reader data)
    {
        var board = data.HalfBytes(Cells);
        foreach (var cell in SpecialCells)
            board[cell] += SpecialIcons;
        var (genius, totem, hasBone) = (data.Next(), data.Next(), data.Next() == 1);
        return new(
            board,
            [.. Enumerable.Range(0, Columns).Where(column => (genius >> column & 1) == 1)],
            totem == NoTotem ? null : totem,
            hasBone ? ReadBone(data.Take(12)) : null
        );
    }

    private static BoneData ReadBone(byte[] words)
    {
        var digits = new int[3 * BoneDigits];
        for (var word = 0; word < 3; word++)
        {
            var value = BinaryPrimitives.ReadInt32LittleEndian(words.AsSpan(4 * word));
            for (var digit = 0; digit < BoneDigits; digit++, value /= BoneBase)
                digits[word * BoneDigits + digit] = value % BoneBase;
        }
        var rates = new int[Cells];
        foreach (var (cell, rate) in RegularCells.Zip(digits))
            rates[cell] = rate;
        return digits[16..19].Max() < RegularCells.Length
            ? new(rates, [.. digits[16..19].Select(digit => RegularCells[digit])])
            : throw new FormatException("A cannon fires at no cell");
    }

    private static MaryGameGameData ReadWalk(Reader data)
    {
        var walk = new MaryGameGameData();
        for (var lap = data.Next(); lap > 0; lap--)
        {
            var ring = new int[MaryWalk.Places];
            foreach (var (place, worth) in WorthyPlaces.Zip(data.HalfBytes(WorthyPlaces.Length)))
                ring[place] = worth;
            walk.roundIconNumData.Add(ring);
            walk.princessStopIndex.Add(data.Next());
        }
        walk.Steps.AddRange(data.HalfBytes(data.Next()));
        walk.addEnergy.AddRange(data.HalfBytes(data.Next()).Select(energy => energy >= 10 ? energy - 10 : energy));
        walk.addFS.AddRange(data.HalfBytes(data.Next()));
        walk.isFairy.AddRange(data.HalfBytes(data.Next()).Select(joins => joins == 1));
        walk.miniGameMission.AddRange(
            data.Take(data.Next())
                .Select(clocks => new MiniGameMission(clocks % 10 + 1, clocks / 10 % 10 + 1, clocks / 100))
        );
        return walk;
    }

    private sealed class Reader(byte[] bytes, int at) : PayloadReader(bytes, at)
    {
        public int[] HalfBytes(int count) => Games.Kit.HalfBytes.Unpack(Take((count + 1) / 2))[..count];
    }
}
