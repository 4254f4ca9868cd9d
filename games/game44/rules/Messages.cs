using Communication;
using Games.Kit;
using TwinWindows;
using static Game44.GameRules;

namespace Game44;

/// <summary>
/// The game's messages, for both of its sides. A spin has half a byte for each cell, the high half first.
/// <code>
/// machine  [11][unused][machine, 3][unused, 2][a byte for each icon]
/// result   [20][money, 6][win, 6][base spin, 40][its hunt][free spins, 40 each, with their hunts]
/// hunt     for each spin [middle cells, 6][levels of the jars, 4], and after the last one [duel won, 1]
/// </code>
/// </summary>
public static class Messages
{
    private const int SpinBytes = TwinBoard.Cells / 2;
    private const int HuntBytes = (HuntCells + Stages) / 2;

    /// <summary>The client knows no refusal of its own; without one the bet would not come back.</summary>
    public static Protocol Protocol { get; } = new();

    public static byte[] WriteMachine(int[] icons) => [11, 0, 0, 0, 1, 0, 0, .. icons.Select(icon => (byte)icon)];

    /// <summary>Cells that a short message leaves out show icon 0.</summary>
    public static (int Number, int[] Icons) ReadMachine(byte[] payload) =>
        (
            payload[2] << 16 | payload[3] << 8 | payload[4],
            [.. Enumerable.Range(7, TwinBoard.Cells).Select(at => (int)payload.ElementAtOrDefault(at))]
        );

    public static byte[] WriteSpin(int[] icons) => HalfBytes.PackHighFirst(icons);

    public static byte[] WriteHunt(IEnumerable<BonusGameData> spins, bool isWon) =>
        [
            .. spins.SelectMany(spin =>
                HalfBytes.PackHighFirst([
                    .. spin.IconsData[TwinBoard.LeftRows..(TwinBoard.LeftRows + HuntCells)],
                    .. spin.m_aryLevelNum,
                ])
            ),
            (byte)(isWon ? 1 : 0),
        ];

    /// <summary>Throws at an icon that there is not, and at a spin that is cut short.</summary>
    public static GameData ReadResult(byte[] payload, int baseBet)
    {
        var data = new 封包解析(payload, 1);
        var (money, win) = (data.Get_Long(6), data.Get_Long(6));
        var spins = ReadSpins(payload[data.取得指標()..], baseBet);
        return new(win, money, spins)
        {
            HasBonus = spins.Any(spin => spin.m_BonusGameList.Length > 0),
            HasFreeGames = spins.Length > 1,
        };
    }

    /// <summary>The base spin and what follows it.</summary>
    public static MainGameData[] ReadSpins(byte[] body, int baseBet)
    {
        var spins = new List<MainGameData>();
        for (var at = 0; at < body.Length || spins.Count == 0; )
        {
            var icons = HalfBytes.UnpackHighFirst(body[at..(at += SpinBytes)], TwinBoard.Cells);
            if (icons.Max() >= TwinBoard.IconCount)
                throw new FormatException($"There is no icon {icons.Max()}");
            var spin = CalGameMoney(icons, baseBet, isFree: spins.Count > 0);
            spins.Add(Rules.IsBonusGame(icons) ? WithHunt(spin, body, ref at, baseBet) : spin);
        }
        return [.. spins];
    }

    /// <summary>The hunt ends with its second demon king; one that ends with the message has no duel.</summary>
    private static MainGameData WithHunt(MainGameData spin, byte[] body, ref int at, int baseBet)
    {
        var hunt = new List<BonusGameData>();
        while (at < body.Length)
        {
            var cells = HalfBytes.UnpackHighFirst(body[at..(at += HuntBytes)], HuntCells + Stages);
            hunt.Add(new(WithTalismans(cells[..HuntCells]), cells[HuntCells..]));
            if (!IsBonusGameOver(hunt[^1]))
                continue;
            var isWon = body[at++] != 0;
            return spin with { m_BonusGameList = [.. hunt], BonusOverWinMoney = isWon ? DuelPrize * baseBet : 0 };
        }
        return spin with { m_BonusGameList = [.. hunt] };
    }

    /// <summary>Puts a reel of talismans on either side of the middle cells.</summary>
    public static int[] WithTalismans(int[] middle)
    {
        var reel = Enumerable.Repeat(BonusGameWildIconIndex, TwinBoard.LeftRows);
        return [.. reel, .. middle, .. reel];
    }
}
