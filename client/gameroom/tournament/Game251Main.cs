using Communication;
using Engine;
using Jux;
using static Public.LoadingMgr;

namespace Game251;

/// <summary>
/// The tournament: for a while three games are played for a rank. It has a service of its own, on which its games are
/// played too.
/// </summary>
public sealed class Game251Main : Component
{
    public const byte gameID = 251;

    /// <summary>The head of every spin of a tournament's game.</summary>
    public const byte BetHead = 13;

    private static readonly byte[] askHistoryPacket = [30];
    private static readonly byte[] leaveTournamentGamePacket = [12];
    private static bool isInTournamentGame;

    private GameLifePacket? gameLifePacket;
    private byte rank;
    private long score;

    /// <summary>Of a tournament that ended while the player was in its game; 0 once he has been told.</summary>
    private byte finalRank;

    public static Game251Main? Instance { get; private set; }

    /// <summary>The tournament ended while one of its games ran.</summary>
    public static bool IsTournamentTimeOut { get; set; }

    /// <summary>A game is played in the tournament: bets cost what they count, and much of the lobby stays away.</summary>
    public static bool IsInTournamentGame
    {
        get => isInTournamentGame;
        set
        {
            isInTournamentGame = value;
            XMain.instance?.lobby?.basicInfo?.SetIsInTournametGame(value);
        }
    }

    public TournamentLobby tournamentLobby { get; set; } = null!;

    public Lobby.BasicInfo? BasicInfo { get; set; }

    private static XMain? Shell => XMain.instance;

    public void Init()
    {
        GameNetworkMgr.OnRcvNetworkData.Add(ParsePacket);
        GameNetworkMgr.OnDistroied.Clear();
        GameNetworkMgr.OnDistroied.Add(OnTournamentServerDisconnected);
        GameNetworkMgr.InitData(gameID);
        tournamentLobby.OnClickHistory = RequestHistoryData;
        tournamentLobby.OnEnterGame = EnterGame;
        tournamentLobby.BasicInfo = BasicInfo;
        tournamentLobby.Init();
        Shell?.lobby?.SetIsInTournament(true);
        Shell?.loadingMgr.cancelLoadingEvent(ELoadingType.LOBBY_TO_GAME);
        gameLifePacket = new(GameNetworkMgr.SendLifePacket);
        AddBackEvent();
        tournamentLobby.Node.Active = true;
    }

    public void ParsePacket(ref byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        switch (payload)
        {
            case [80, ..]:
                RecvInitialData(data);
                break;
            case [15, ..]:
                tournamentLobby.SetPrize(data.Get_UShort_2(), data.Get_Long(6));
                break;
            case [26, ..]:
                RecvWins(data);
                break;
            case [28, ..]:
                (rank, score) = (data.Get_Byte(), data.Get_Long(6));
                // the last word on his place may come when he has left already
                if (finalRank > 0)
                    finalRank = rank;
                ShowRank();
                break;
            case [30, ..]:
                tournamentLobby.ShowHistory(HistoryData.Read(data));
                Shell?.loadingMgr.cancelLoadingEvent(ELoadingType.WAIT_FOR_SERVER);
                break;
            case [251, ..]:
                gameLifePacket?.recvServerLifePacket(payload);
                break;
        }
    }

    public void EnterGame(ushort gameNumber)
    {
        IsInTournamentGame = true;
        IsTournamentTimeOut = false;
        Lobby.GameSelectHandler.EnterGame251(gameNumber);
    }

    public void RequestHistoryData()
    {
        Shell?.loadingMgr.addLoadingEvent(ELoadingType.WAIT_FOR_SERVER);
        GameNetworkMgr.Current.send(askHistoryPacket);
    }

    /// <summary>One of the tournament's games has been left.</summary>
    public void BackToTournamentLobby()
    {
        IsInTournamentGame = false;
        finalRank = IsTournamentTimeOut ? rank : (byte)0;
        tournamentLobby.Node.Active = true;
        ShowRank();
        if (Shell is not { } shell)
            return;
        shell.LoadSceneWithLoading("Lobby");
        if (shell.lobby is { } lobby)
            lobby.g_onLobbyReady += OnBackToLobbyReady;
        GameNetworkMgr.Current.send(leaveTournamentGamePacket);
    }

    public void HideTournamentLobby() => tournamentLobby.Node.Active = false;

    public void DisconnectTournamentServer()
    {
        tournamentLobby.Node.Active = false;
        Shell?.removeService(GameNetworkMgr.ServiceOf(gameID));
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnUpdate() => gameLifePacket?.countTimeToSendServerLifePacket();

    protected override void OnDestroyed()
    {
        GameNetworkMgr.OnDistroied.Clear();
        GameNetworkMgr.Destroy();
        IsInTournamentGame = IsTournamentTimeOut = false;
        Instance = null;
    }

    private void RecvInitialData(封包解析 data)
    {
        ushort[] games = [data.Get_UShort_2(), data.Get_UShort_2(), data.Get_UShort_2()];
        var (start, end) = (data.Get_DateTime(), data.Get_DateTime());
        (rank, score) = (data.Get_Byte(), data.Get_Long(6));
        tournamentLobby.SetInitialDatas(games, start, end);
        ShowRank();
        // a prize would have come before the next tournament
        if (finalRank > 0)
            UIMsgBox.Show(EMessageType.NORMAL, $"這場錦標賽結束囉！\n您的名次：第 {finalRank} 名");
        finalRank = 0;
    }

    private void RecvWins(封包解析 data)
    {
        var wins = new Queue<WinData>();
        while (data.HasNextByte)
        {
            var win = new WinData(data.Get_Byte(), data.Get_Long(6));
            if (win is { rank: > 0, prize: > 0 })
                wins.Enqueue(win);
            else
                Log.Warn($"得獎資料有問題，排名：{win.rank}，金幣：{win.prize}");
        }
        if (wins.Count == 0)
            return;
        tournamentLobby.SetWinData(wins);
        finalRank = 0; // the prize tells his place
        if (IsInTournamentGame)
            return;
        // after a lost line the lobby may have told the coins with the prize already: the promise would count it again
        Shell?.AskForMoney();
        tournamentLobby.ShowWinPanelIfNeed();
    }

    /// <summary>In a game the board there sees to it.</summary>
    private void ShowRank()
    {
        if (IsInTournamentGame)
            return;
        BasicInfo?.SetTournamentRank(rank);
        BasicInfo?.SetTournamentScore(score);
    }

    private void OnBackToLobbyReady()
    {
        // the player may have chosen a game of the hall before the page lay over it
        if (!tournamentLobby.Node.Active)
            return;
        AddBackEvent();
        Shell?.lobby?.SetIsInTournament(true);
        tournamentLobby.ShowWinPanelIfNeed();
    }

    private void AddBackEvent() => BasicInfo?.addGameBackEvent(tournamentLobby.Node, DisconnectTournamentServer);

    private void OnTournamentServerDisconnected()
    {
        IsInTournamentGame = IsTournamentTimeOut = false;
        finalRank = 0;
        ScreenMgr.CancelScreenEvent(DisconnectTournamentServer);
        Lobby.BasicInfo.BackEnabled = false;
        tournamentLobby.winPanel.Coins?.Redeem(playSound: false);
        Shell?.lobby?.SetIsInTournament(false);
        tournamentLobby.Node.Active = false;
    }
}
