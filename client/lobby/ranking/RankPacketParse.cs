/*
 * Connects the leaderboards to the lobby: sends the requests and hands each ranking packet to the
 * reader for its command. Attach hooks into the lobby and the scene changes, and RegisterRank
 * later supplies the window; until then a period packet is kept and other packets are dropped.
 * OpenRankPanel only notes the wish in m_bNeedOpenRank and asks for the data; ShowLists opens the
 * window when the last list is in. Results of an ended period wait in SetEndRankResult until a
 * scene change, the end of the greetings or the countdown releases them.
 */
using Communication;
using Engine;
using Lobby;

namespace Rank;

/// <summary>The leaderboards: asks for the period and the player's standing, and feeds the window and the notices.</summary>
public sealed partial class RankPacketParse : LobbyFeature
{
    /// <summary>
    /// The comparison is strict, so a player with exactly this sum still follows the lucky board.
    /// </summary>
    private const long OneBillion = 1_000_000_000;

    /// <summary>
    /// Shared by the wait for the lists and the wait for the history; ShowLists and ReadHistory
    /// stop it.
    /// </summary>
    private readonly EventWatchdog watchdog = new();

    private RankMgr? m_rankMgr;

    /// <summary>The period, when it came before the window.</summary>
    private byte[]? tempRankData;

    private bool m_bNeedOpenRank;
    private bool m_bFirstInGame = true;

    /// <summary>Such a player follows the rich board, any other the lucky one.</summary>
    public static bool IsMoneyOverOneBillion => BasicInfo.Money > OneBillion;

    /// <summary>
    /// Null once XMain is destroyed, so the tests below answer false and calls through it are
    /// skipped.
    /// </summary>
    private static XMain? Shell => XMain.isDestroy ? null : XMain.instance;

    private static Lobby.Lobby? LobbyObject => Shell?.lobby;

    private static bool IsInGame => Shell is { IsInGame: true };

    private static bool IsInLobby => Shell is { IsInLobby: true };

    private static bool IsComeFromLogin => Shell is { IsComeFromLogin: true };

    /// <summary>
    /// Usable only after RegisterRank. ReceiveRankData turns packets away before that, so the
    /// readers need no test; code reached by another way must make its own.
    /// </summary>
    private RankMgr Window => m_rankMgr!;

    public override void Register() => Template.Register("JuxRank", RankMgr.Build);

    public override void Attach(Lobby.Lobby lobby)
    {
        lobby.Hear(EMainCommand.Rank, ReceiveRankData);
        lobby.g_lobbyReadyServerEventMgr.RegisterEvent(Greetings.Ranking, RequestRankData);
        lobby.g_dOnStartHintEvent.Add(OnBannerAllClose);
        Shell?.registerOnChangeSceneOfInGame(OnChangeScene);
    }

    public override void Detach()
    {
        Shell?.UnregisterOnChangeSceneOfInGame(OnChangeScene);
        // This event belongs to GameFramework and not to the lobby, so a handler still waiting
        // there would be called after the detach.
        GameFramework.onLoadGameCompleted.Remove(CheckNeedShowWillCloseTip);
    }

    public void RegisterRank(Node window)
    {
        m_rankMgr = window.Need<RankMgr>();
        // Must come before the kept period is read, since ReadPeriod uses the window at once.
        m_rankMgr.Init(SaveRankData, RequestRankHistoryData, OnEndTimeOut, OnClickPrize, OnOpenPlayerInfo);
        if (tempRankData is not { } kept)
            return;
        tempRankData = null;
        ReceiveRankData(ref kept);
    }

    public bool ReceiveRankData(ref byte[] payload)
    {
        // The command stands behind two leading bytes, as in Request, and the fields begin at 3. A
        // payload that is too short gives 0 here instead of throwing.
        var command = (RankCommand)payload.ElementAtOrDefault(2);
        if (m_rankMgr == null)
        {
            // Kept as a copy, so later changes to the caller's array don't reach it. A newer
            // period replaces the one that waits.
            if (command == RankCommand.RANK_DATA)
                tempRankData = [.. payload];
            return true;
        }
        Action<封包解析>? read = command switch
        {
            RankCommand.RANK_END => ReadRankEnd,
            RankCommand.RANK_START => ReadRankStart,
            RankCommand.RANK_PLAYERDATA => ConvertPlayerData,
            RankCommand.LAST_RANK => ReadLastRank,
            RankCommand.RANK_NOTIFY => ReadNotify,
            RankCommand.HISTORY_DATA => ReadHistory,
            RankCommand.RANK_DATA => ReadPeriod,
            _ => null,
        };
        if (read == null)
            Log.Warn($"ReceiveRankData, Data doesn't define : {command}");
        // A reader that fails halfway is logged and what it has set so far stays. The packet still
        // counts as handled, for the result depends only on whether the command is known.
        try
        {
            read?.Invoke(new 封包解析(payload, 3));
        }
        catch (Exception error)
        {
            Log.Error(error, $"Reading {command}");
        }
        return read != null;
    }

    /// <summary>The window opens when the lists have arrived.</summary>
    public void OpenRankPanel()
    {
        if (m_rankMgr == null)
            return;
        if (m_bFirstOpenRank)
        {
            Stamp(RankFirstOpenKey, m_dOpenTime);
            m_bFirstOpenRank = false;
            LobbyObject?.g_BottomBar?.SetRankingEffect(false);
        }
        // When this action runs, the wish is dropped, so lists that come later don't open the
        // window unasked.
        watchdog.Start(() => m_bNeedOpenRank = false);
        SetNeedOpenRank();
        // he was quicker than the greetings, which ask for the boards
        if (m_rankPlayerDataSet.Count == 0)
            Request(RankCommand.RANK_DATA);
        // ReadRankEnd and ReadRankStart both empty the rows and set the action for the batch, so
        // the standing is asked for ahead of the lists.
        Request(RankCommand.RANK_END);
        Request(RankCommand.RANK_PLAYERDATA);
    }

    public void SkipWillCloseTip() => m_bFirstInGame = false;

    public void SetNeedOpenRank() => m_bNeedOpenRank = true;

    private static void Request(RankCommand command)
    {
        byte[] request = [0, (byte)EMainCommand.Rank, (byte)command];
        Shell?.send(request);
        if (command is not (RankCommand.RANK_PLAYERDATA or RankCommand.RANK_NOTIFY))
            FakeServer.Instance?.Send(request);
    }

    private static void RequestRankData()
    {
        Request(RankCommand.RANK_DATA);
        // Ends this greeting without waiting for the answer, so the period may arrive while later
        // greetings are running.
        LobbyObject?.g_lobbyReadyServerEventMgr.OnEventEnd();
    }

    private static void OnOpenPlayerInfo(string queryName) => LobbyObject?.OpenPlayerInfo(queryName);

    private void RequestRankHistoryData()
    {
        // Nothing has to be undone if the history fails to come, because no flag was set for it.
        watchdog.Start(() => { });
        Request(RankCommand.HISTORY_DATA);
    }

    private void ReadHistory(封包解析 data)
    {
        var entries = new List<HistoryData>();
        for (int left = data.Get_Byte(); left > 0; left--)
        {
            var (type, open, close) = ((RankType)data.Get_Byte(), data.Get_DateTime(), data.Get_DateTime());
            // Inserting at the front turns the order round: A, B, C are shown as C, B, A. The byte
            // and the reward are read here, after both dates.
            entries.Insert(0, new(new(type, data.Get_Byte(), RewardData.Read(data)), open, close));
        }
        watchdog.Stop();
        Window.OpenHisotry(entries);
    }

    /// <summary>The wait that the server named is over: asks for the news.</summary>
    private void OnEndTimeOut()
    {
        // Set before the request, because ReadRankEnd looks at it to show the results at once, and
        // then clears it.
        m_bNeedShowHint = true;
        Request(RankCommand.RANK_END);
        if (Window.Active)
            Request(RankCommand.RANK_PLAYERDATA);
        Request(RankCommand.RANK_NOTIFY);
    }

    private void OnClickPrize()
    {
        if (Window.g_bFirstPrize)
            Stamp(RankFirstOpenPrize, m_dOpenTime);
        Window.g_bFirstPrize = false;
    }

    private void OnChangeScene(int gameID)
    {
        if (IsComeFromLogin)
            return;
        // Removed before it may be added, so repeated scene changes don't pile up handlers, and
        // leaving before the game has loaded cancels the tip.
        GameFramework.onLoadGameCompleted.Remove(CheckNeedShowWillCloseTip);
        if (IsInGame && m_rankMgr != null && m_bFirstInGame)
            GameFramework.onLoadGameCompleted.Add(CheckNeedShowWillCloseTip);
        // With nothing waiting the call does nothing, and it empties the field before showing, so
        // the results appear once.
        if (m_bFirstOpenEndRank || m_bFirstOpenLastEndRank)
            ShowEndRankResult();
        if (!IsInLobby)
            hintDatas.Clear();
    }

    private void CheckNeedShowWillCloseTip()
    {
        // Nothing sets the flag again, so later scene changes don't register this handler any
        // more.
        SkipWillCloseTip();
        Window.CheckNeedShowWillCloseTip();
    }
}
