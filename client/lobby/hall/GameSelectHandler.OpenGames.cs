using Communication;
using Engine;
using Utility;

namespace Lobby;

/// <summary>Which games the server has opened, which open at a date, and whether levels count.</summary>
public static partial class GameSelectHandler
{
    /// <summary>Stands in the list for all games that share one service.</summary>
    private const int AllComplexGames = 899;

    private static readonly List<int> m_listEnabledGameNumber = [];
    private static readonly List<GameOpenTime> m_listYetOpenNumber = [];

    /// <summary>The last word of each kind: it often comes before the logo is there, and outlives it.</summary>
    private static readonly Dictionary<byte, byte[]> tournamentNews = [];

    public delegate void DOnGameChangeNotLimitState(bool isNotLimited);

    public delegate void DOnGameNeedBackToLobby(string message);

    public static event DOnGameChangeNotLimitState? g_OnGameChangeNotLimitState;

    /// <summary>The player may no longer play the running game; told why.</summary>
    public static event DOnGameNeedBackToLobby? g_OnGameNeedBackToLobby;

    /// <summary>Every game is open to every level.</summary>
    public static bool IsNotLimitGameState { get; private set; }

    /// <summary>Off where the limit is lifted only to go straight into a game, which the box would cover.</summary>
    public static bool AnnouncesLimit { get; set; } = true;

    /// <summary>Set by the tournament's logo: the low, the middle and the high prize.</summary>
    public static Action<long, long, long>? SetTournamentPrize { get; set; }

    public static Action<DateTime>? SetTournamentOpenTime { get; set; }

    /// <summary>A game that opens at a date.</summary>
    private readonly record struct GameOpenTime(int g_iGameNumber, DateTime g_dtOpenDate);

    public static bool RecvPacket(ref byte[] payload)
    {
        switch ((EMainCommand)payload[1])
        {
            case EMainCommand.EnabledGames:
                RecvEnabledGames(new 封包解析(payload, 2));
                break;
            case EMainCommand.NotLimitGameState:
                SetNotLimitGameState(payload is [_, _, 1, ..]);
                break;
            case EMainCommand.TournamentData:
                RecvTournamentData(payload);
                break;
        }
        return true;
    }

    public static void SendNotLimitGameSataRequest() =>
        XMain.instance?.send([0, (byte)EMainCommand.NotLimitGameState, 3]);

    /// <summary>The player has logged out.</summary>
    public static void WhenLogOutSetNotLimitGameStateFalse() => ForgetLogin();

    public static bool isGameClose(int game) =>
        game is not (0 or 1 or 2 or 25) && !m_listEnabledGameNumber.Contains(game);

    /// <summary>A date that has passed is forgotten, but only when the server's clock says so.</summary>
    public static bool isGameYetOpen(int game)
    {
        var place = FindGameNumberInListGameYetOpen(game);
        if (game is 1 or 2 or 25 || place < 0)
            return false;
        var server = XMain.instance?.lobby?.Clock.g_dateServerTime ?? default;
        var now = server != default ? server : Stage.Clock.UtcNow.ToLocalTime();
        if (m_listYetOpenNumber[place].g_dtOpenDate > now)
            return true;
        if (server != default)
            ReMoveYetOpenGameNumber(place);
        return false;
    }

    public static void AddYetOpenGameNumber(int game, DateTime opens)
    {
        if (opens != default && FindGameNumberInListGameYetOpen(game) < 0)
            m_listYetOpenNumber.Add(new(game, opens));
    }

    public static int FindGameNumberInListGameYetOpen(int game) =>
        m_listYetOpenNumber.FindIndex(opens => opens.g_iGameNumber == game);

    public static void ReMoveYetOpenGameNumber(int index)
    {
        if (index >= 0 && index < m_listYetOpenNumber.Count)
            m_listYetOpenNumber.RemoveAt(index);
    }

    public static void ClearYetOpenGameNumber() => m_listYetOpenNumber.Clear();

    public static void removeEnabledGameNumber(int game) => m_listEnabledGameNumber.Remove(game);

    /// <summary>With each answer of the server's clock: games may have opened.</summary>
    public static void UpdataTimeToOpenGame()
    {
        // an open date that has passed leaves the list on the way
        foreach (var opens in m_listYetOpenNumber.ToArray())
            g_OnGameChangeState?.Invoke(opens.g_iGameNumber);
    }

    /// <summary>The tournament's logo has been built.</summary>
    public static void RepeatTournamentNews()
    {
        foreach (var payload in tournamentNews.Values)
            TellTournament(payload);
    }

    private static void ForgetLogin()
    {
        tournamentNews.Clear();
        IsNotLimitGameState = false;
        // else the next login's list would only add to this one
        m_listEnabledGameNumber.Clear();
        // a game that still comes would be entered from the login page
        ForgetExplicitEntry();
    }

    private static void RecvEnabledGames(封包解析 data)
    {
        var before = m_listEnabledGameNumber.ToList();
        var ready = LobbyReadyCheck._Instance;
        if (ready.Has(EReadyStep.GameEnable))
            m_listEnabledGameNumber.Clear();
        var hasComplexGames = false;
        for (var count = data.Get_int_3(); count > 0 && data.HasNextByte; count--)
        {
            var game = data.Get_int_2();
            if (game == AllComplexGames)
                hasComplexGames = true;
            else
                m_listEnabledGameNumber.Add(game);
        }
        if (hasComplexGames)
            m_listEnabledGameNumber.AddRange(ZibUtility.GameStreetMgr?.GetComplexGameNumber() ?? []);
        if (!ready.Has(EReadyStep.GameEnable))
        {
            ready.Set(EReadyStep.GameEnable);
            return;
        }
        var opened = m_listEnabledGameNumber.Except(before).ToArray();
        foreach (var game in before.Except(m_listEnabledGameNumber).Concat(opened).ToArray())
            g_OnGameChangeState?.Invoke(game);
    }

    private static void SetNotLimitGameState(bool isNotLimited)
    {
        if (isNotLimited == IsNotLimitGameState)
            return;
        IsNotLimitGameState = isNotLimited;
        var message = ZibUtility.GetSystemMsg(isNotLimited ? 25603 : 25604);
        if (XMain.instance is { IsInGame: true } root && IsAboveLevel(root.GameID))
            g_OnGameNeedBackToLobby?.Invoke(message);
        else if (AnnouncesLimit)
            UIMsgBox.Show(EMessageType.NORMAL, message);
        g_OnGameChangeNotLimitState?.Invoke(isNotLimited);
    }

    private static void RecvTournamentData(byte[] payload)
    {
        tournamentNews[payload.ElementAtOrDefault(2)] = payload;
        TellTournament(payload);
    }

    private static void TellTournament(byte[] payload)
    {
        const byte prizes = 0;
        const byte openTime = 1;
        var data = new 封包解析(payload, 3);
        switch (payload.ElementAtOrDefault(2))
        {
            case prizes:
                SetTournamentPrize?.Invoke(data.Get_Long(6), data.Get_Long(6), data.Get_Long(6));
                break;
            case openTime:
                SetTournamentOpenTime?.Invoke(data.Get_DateTime());
                break;
        }
    }
}
