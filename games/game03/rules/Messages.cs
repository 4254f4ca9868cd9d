using System.Globalization;
using System.Text;
using Communication;
using Games.Kit;

namespace Game03;

/// <summary>A board as it is sent.</summary>
/// <param name="ServerLines">Without them no line is shown or paid.</param>
/// <param name="Won">The bounty that it brings, and its amount.</param>
public sealed record Mission(MissionObj Board, RunType Run, int[] ServerLines, (Bounty Kind, long Amount)? Won)
{
    public long LineScore => ServerLines.Length > 0 ? Board.m_nLineScore : 0;

    /// <summary>The server awaits <see cref="Messages.WinJPEndPacket"/> if this is the round's last.</summary>
    public bool IsAward => Board.IsFull || Won is { Kind: Bounty.Logo };

    public long Win => LineScore + Board.m_nScatter7Score + Board.m_nAllSameScore + (Won?.Amount ?? 0);
}

/// <summary>The three bounties, and the lines that a player has gathered for two of them.</summary>
public sealed record Bounties(long Logo, long Bell, long Cherry, int BellCount, int CherryCount);

/// <summary>All that one bet has brought.</summary>
/// <param name="Money">The player's, after the round.</param>
/// <param name="After">The bounties, after the round.</param>
public sealed record Round(long Money, Bounties After, Mission[] Missions)
    : RoundResult(Missions.Sum(mission => mission.Win));

public sealed record Machine(int Number, Bounties Bounties, int[] Icons);

/// <summary>
/// The game's messages, for both of its sides.
/// <code>
/// bet      [20][total bet, 4]
/// result   [20][money, 6][logo, 4][bell, 3][cherry, 3][bell count][cherry count][missions, UTF-16]
/// machine  [111][number, 2][logo, 4][bell count][cherry count][bell, 3][cherry, 3][icons, 9]
/// award    [45], when a full board or the logo's bounty has been shown
/// </code>
/// A mission is "1" and nine icons, the numbers of its lines, its score, and perhaps a bounty's letter and amount, all
/// parted by "-". The letter also tells how the cells of the missions after it run.
/// </summary>
public static class Messages
{
    public const byte WinJPEndPacket = 45;

    private const string Icons = "0123456789AB";

    public static Protocol Protocol { get; } = new(BetUnit: 1);

    public static byte[] WriteResult(long money, Bounties after, IEnumerable<Mission> missions) =>
        [
            Protocol.Result,
            .. MachineHistory.Field(money, 6),
            .. MachineHistory.Field(after.Logo, 4),
            .. MachineHistory.Field(after.Bell, 3),
            .. MachineHistory.Field(after.Cherry, 3),
            (byte)after.BellCount,
            (byte)after.CherryCount,
            .. Encoding.Unicode.GetBytes(string.Join('-', missions.SelectMany(Write))),
        ];

    public static Round ReadResult(byte[] payload, int totalBet)
    {
        var data = new 封包解析(payload, 1);
        var money = data.Get_Long(6);
        var (logo, bell, cherry) = (data.Get_Long(4), data.Get_Long(3), data.Get_Long(3));
        var after = new Bounties(logo, bell, cherry, data.Get_Byte(), data.Get_Byte());
        var text = Encoding.Unicode.GetString(payload.AsSpan(data.取得指標()));
        return new(money, after, [.. ReadMissions(text, totalBet)]);
    }

    public static IEnumerable<Mission> ReadMissions(string text, int totalBet)
    {
        var fields = text.Split('-');
        var run = RunType.Common;
        for (var at = 0; fields.Length - at >= 3; )
        {
            int[] icons = [.. fields[at].Skip(1).Take(MissionObj.Cells).Select(ReadIcon)];
            if (icons.Length < MissionObj.Cells)
                throw new FormatException($"A board of {icons.Length} icons");
            int[] lines = [.. fields[at + 1].Select(ReadLine)];
            // the score is for the server's own use
            at += 3;
            var token = at < fields.Length ? KindOf(fields[at]) : null;
            (Bounty, long)? won = token is { } kind ? (kind, ReadAmount(fields[at++][1..])) : null;
            yield return new(new(icons, totalBet), run, lines, won);
            run = token is { } next ? RunAfter(next) : run;
        }
    }

    public static RunType RunAfter(Bounty bounty) =>
        bounty switch
        {
            Bounty.Cherry => RunType.Sevens,
            Bounty.Bell => RunType.Bars,
            _ => RunType.AfterLogo,
        };

    public static byte[] WriteMachine(Machine machine) =>
        [
            Heads.Machine,
            .. MachineHistory.Field(machine.Number, 2),
            .. MachineHistory.Field(machine.Bounties.Logo, 4),
            (byte)machine.Bounties.BellCount,
            (byte)machine.Bounties.CherryCount,
            .. MachineHistory.Field(machine.Bounties.Bell, 3),
            .. MachineHistory.Field(machine.Bounties.Cherry, 3),
            .. machine.Icons.Select(icon => (byte)icon),
        ];

    public static Machine ReadMachine(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        var (number, logo) = (data.Get_UShort_2(), data.Get_Long(4));
        var (bells, cherries) = (data.Get_Byte(), data.Get_Byte());
        var bounties = new Bounties(logo, data.Get_Long(3), data.Get_Long(3), bells, cherries);
        return new(number, bounties, [.. Enumerable.Range(0, MissionObj.Cells).Select(_ => (int)data.Get_Byte())]);
    }

    private static IEnumerable<string> Write(Mission mission)
    {
        yield return "1" + string.Concat(mission.Board.m_nResult.Select(icon => Icons[icon]));
        yield return string.Concat(mission.ServerLines.Select(line => line + 1));
        yield return mission.Board.Score.ToString(CultureInfo.InvariantCulture);
        if (mission.Won is var (kind, amount))
            yield return string.Create(CultureInfo.InvariantCulture, $"{"LWX"[(int)kind]}{amount}");
    }

    private static int ReadIcon(char code) =>
        Icons.IndexOf(code, StringComparison.Ordinal) is >= 0 and var icon
            ? icon
            : throw new FormatException($"The icon '{code}'");

    private static int ReadLine(char digit) =>
        digit is >= '1' and <= '8' ? digit - '1' : throw new FormatException($"The line '{digit}'");

    private static Bounty? KindOf(string field) =>
        field is [var letter, ..] && "LWX".IndexOf(letter, StringComparison.Ordinal) is >= 0 and var kind
            ? (Bounty)kind
            : null;

    /// <summary>Text that is no number is worth nothing.</summary>
    private static long ReadAmount(string text) =>
        long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var amount) ? amount : 0;
}
