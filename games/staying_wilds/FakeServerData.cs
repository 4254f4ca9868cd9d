using Engine;
using Game.Tool;

namespace Games.StayingWilds;

/// <summary>Test boards for the scene when it runs by itself: a whole spin for each press, free games included.</summary>
public abstract class FakeServerData(GameData rules) : Component, IFakeData
{
    private const int IconCount = GameData.CellCount;

    /// <summary>The second free game always wins more of them.</summary>
    private const int RetriggerGame = 1;
    private const int ForcedIcons = 5;

    // set by the scene

    /// <summary>The kind of the first board; see <see cref="CreateBoardData"/>.</summary>
    public int m_iType { get; set; }

    public int m_iIconTotalType { get; set; } = 14;

    /// <summary>The first board of kind 0.</summary>
    public byte[] bytearrSetData { get; set; } = new byte[IconCount];

    /// <summary>An icon that is on no board.</summary>
    protected int? NoNeedIcon { get; init; }

    private int Special_Wild => rules.SpecialWild;

    private int Normal_FreeIcon => rules.FREE_GAME_ICON[0];

    private int Special_FreeIcon => rules.FREE_GAME_ICON[1];

    public byte[] GetInitBoardAfterBoardData() => [];

    public virtual byte[] GetSpecialBoardData()
    {
        var boards = new List<byte>();
        var staying = new bool[IconCount];
        var freeGames = Add(CreateBoardData());
        for (var game = 0; game < freeGames; game++)
        {
            var forced = game == RetriggerGame ? ForcedIcons : 0;
            var board = new int[IconCount];
            for (var i = 0; i < IconCount; i++)
                board[i] =
                    staying[i] ? Special_Wild
                    : forced-- > 0 ? Normal_FreeIcon
                    : GetRangeIconType(Special_Wild);
            freeGames += Add(board);
        }
        return [.. boards];

        int Add(int[] board)
        {
            var round = rules.createRoundData(board);
            boards.AddRange(board.Select(icon => (byte)icon));
            for (var i = 0; i < IconCount; i++)
                staying[i] |= round.g_barrSpecialFreeGameIcon[i];
            return round.g_iAddFreeGameCount;
        }
    }

    private int[] CreateBoardData() =>
        m_iType switch
        {
            1 => Fill([], [], Special_Wild),
            2 => Fill([], [], Special_Wild, Normal_FreeIcon, Special_FreeIcon),
            3 => Fill([], [0, 1, 2, 3, 4, 5], Special_Wild, Normal_FreeIcon),
            4 => Fill([0, 1, 2, 3, 4, 5], [], Special_Wild, Special_FreeIcon),
            // a special icon behind a gap does not count
            5 => Fill([0, 1, 2], [5, 6, 7, 9], Special_Wild, Normal_FreeIcon, Special_FreeIcon),
            _ => Array.ConvertAll(bytearrSetData, icon => (int)icon),
        };

    /// <summary>Free-game icons in the given cells, and anything but the unwanted icons in the others.</summary>
    private int[] Fill(int[] plain, int[] special, params int[] unwanted) =>
        [
            .. Enumerable
                .Range(0, IconCount)
                .Select(cell =>
                    plain.Contains(cell) ? Normal_FreeIcon
                    : special.Contains(cell) ? Special_FreeIcon
                    : GetRangeIconType(unwanted)
                ),
        ];

    private int GetRangeIconType(params int[] unwanted)
    {
        int icon;
        do icon = Maths.RandomInt(0, m_iIconTotalType);
        while (icon == NoNeedIcon || unwanted.Contains(icon));
        return icon;
    }
}
