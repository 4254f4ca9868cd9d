using Communication;
using Game251;
using Games.Kit;

namespace Cascades;

/// <summary>
/// A result. It holds no boards, only the icons in the order in which they are needed, so the client replays every
/// cascade to know where they go. Each code takes half a byte, the lower half first.
/// <code>
/// result   [20][money, 6][win, 6][codes of the base game][255][codes of the bonus games]
/// machine  [111][machine, 2][unused, 2][board, a byte for each cell, bottom row first]
/// </code>
/// </summary>
/// <param name="PlayerMoney_Server">After the whole result.</param>
/// <param name="m_RoundDataList">The boards of the base game; the reels stop on the first.</param>
public sealed record NewGameData(long PlayerMoney_Server, long GameScore_Server, List<NormalGameData> m_RoundDataList)
    : RoundResult(GameScore_Server)
{
    /// <summary>In a bonus game these two come before an icon, and give its cell a multiplier.</summary>
    private const int BaseX2Index = 12;
    private const int BaseX3Index = 13;
    private const int Unchanged = 14;
    private const int Filler = 15;
    private const byte EndOfBaseGame = 0xFF;
    private const int CodesAt = 13;
    private const int BoardAt = 5;

    public static Protocol Protocol { get; } = new();

    /// <exception cref="FormatException">The codes run out before the last board is full.</exception>
    public static NewGameData Read(byte[] payload, int totalBet)
    {
        var end = Array.IndexOf(payload, EndOfBaseGame, CodesAt + 1) is >= 0 and var mark ? mark : payload.Length;
        var icons = new Supply<Face>(HalfBytes.Unpack(payload[CodesAt..end]).Select(icon => new Face(icon)));
        var bonusIcons = new Supply<Face?>(ReadFaces(payload[end..]));
        var unit = totalBet / Protocol.BetUnit;

        var boards = Step.Play(icons.Next, faces => new NormalGameData(faces, unit));
        var shown = boards[^1].Faces;
        foreach (var board in boards.Where(board => board.StartsBonus))
        {
            // the first round that wins nothing is the last
            do board.m_Bonus.Add(Step.Play(cell => bonusIcons.Next() ?? shown[cell], JudgeBonus));
            while (board.m_Bonus[^1].Count > 1);
        }
        var data = new 封包解析(payload, 1);
        return new(data.Get_Long(6), data.Get_Long(6), boards) { HasBonus = boards.Exists(board => board.StartsBonus) };

        BonusGameData JudgeBonus(Face[] faces)
        {
            shown = faces;
            return new(faces, unit);
        }
    }

    /// <summary>What follows the amounts in a result.</summary>
    public static byte[] WriteCodes(IEnumerable<Face> icons, IEnumerable<Face> bonusIcons) =>
        [.. Pack(icons), EndOfBaseGame, .. Pack(bonusIcons)];

    public static byte[] WriteMachine(int machine, Face[] board) =>
        [
            Heads.Machine,
            .. 封包解析.數值轉byte_2(machine),
            0,
            0,
            .. Step.m_IconsIndex.Select(cell => (byte)board[cell].Icon),
        ];

    /// <summary>Cells that are not told count as icon 0: the board that is made up for a tournament is two bytes short.</summary>
    public static (int Machine, Face[] Board) ReadMachine(byte[] payload)
    {
        var board = new Face[Step.CellCount];
        var icons = new byte[Step.CellCount];
        payload.Skip(BoardAt).Take(icons.Length).ToArray().CopyTo(icons, 0);
        icons = TournamentBoards.Mixed(icons);
        foreach (var (place, cell) in Step.m_IconsIndex.Index())
            board[cell] = new(icons[place]);
        return (new 封包解析(payload, 1).Get_UShort_2(), board);
    }

    /// <summary>None where a cell goes on showing what it showed last.</summary>
    private static IEnumerable<Face?> ReadFaces(byte[] bytes)
    {
        var factor = 1;
        foreach (var code in HalfBytes.Unpack(bytes).Where(code => code != Filler))
        {
            if (code is BaseX2Index or BaseX3Index)
            {
                factor = code == BaseX2Index ? 2 : 3;
                continue;
            }
            yield return code == Unchanged ? null : new(code, factor);
            factor = 1;
        }
    }

    private static int[] CodesOf(Face face) =>
        face.Base switch
        {
            2 => [BaseX2Index, face.Icon],
            3 => [BaseX3Index, face.Icon],
            _ => [face.Icon],
        };

    private static IEnumerable<byte> Pack(IEnumerable<Face> faces) =>
        faces
            .SelectMany(CodesOf)
            .Chunk(2)
            .Select(pair => (byte)(pair[0] | (pair is [_, var high] ? high : Filler) << 4));
}
