using System.Collections;
using System.Globalization;
using Communication;
using Engine;
using Public;

namespace Game251;

/// <summary>The tournament's board beside a running game: the ranking, the prizes, and the end when the time is up.</summary>
public sealed class Game251GameControl : Component
{
    private Lobby.BasicInfo? basicInfo;
    private bool isLeaving;

    // set by the board's scene

    /// <summary>The board's place among the steps at a round's end.</summary>
    public int orderForBeforeAutoBetEvent { get; set; } = Lobby.RoundEndSteps.Tournament;

    public GameRankMgr gameRankMgr { get; set; } = null!;

    public RankPrizePanel rankPrizePanel { get; set; } = null!;

    public WidgetTween timeUpAnimation { get; set; } = null!;

    public Node infoPanel { get; set; } = null!;

    public float delayToExitTournament { get; set; } = 0.5f;

    // set by the game's host

    public Lobby.BasicInfo? BasicInfo
    {
        get => basicInfo;
        set => basicInfo = gameRankMgr.BasicInfo = value;
    }

    public GameControlPanelWidget? GameControlMgr { get; set; }

    /// <summary>The game's entry on the stack of open panels; it leaves the game.</summary>
    public ScreenData.OnClose? onExitGame { get; set; }

    private bool IsIdle => GameControlMgr?.IsGameIdle() != false;

    private static Lobby.EventChainMgr? EndOfSpin => XMain.instance?.lobby?.g_beforeAutoBetEventMgr;

    public void Init()
    {
        BasicInfo?.RegisterOnTournamentTimeout(OnTimeUp);
        GameControlMgr?.onRunScoreEnd.Add(gameRankMgr.Refresh);
        GameControlMgr?.onBetFail.Add(OnBetRefused);
        EndOfSpin?.RegisterEvent(orderForBeforeAutoBetEvent, OnGameRunEnd);
        gameRankMgr.Init();
    }

    public void ParsePacket(byte[] payload)
    {
        var data = new 封包解析(payload, 1);
        switch (payload[0])
        {
            case 25:
                gameRankMgr.SetAllData(GameRankData.Read(data));
                RefreshIfIdle();
                break;
            case 27:
                rankPrizePanel.SetPrizes([.. data.Get_String().Split(',').Select(ParsePrize)]);
                break;
            case 28:
                gameRankMgr.SetSelfData(new() { rank = data.Get_Byte(), score = data.Get_Long(6) });
                RefreshIfIdle();
                break;
        }
    }

    /// <summary>The tournament is over; a round that runs is played to its end. The game is left as soon as it is idle.</summary>
    public void OnTimeUp()
    {
        Game251Main.IsTournamentTimeOut = true;
        GameControlMgr?.StopAutoPlay();
    }

    public void OnGameRunEnd()
    {
        LeaveIfTimeIsUp();
        EndOfSpin?.OnEventEnd();
    }

    public void OnClickInfoButton() => infoPanel.Active = true;

    public void OnClickCloseButton() => infoPanel.Active = false;

    protected override void OnUpdate()
    {
        gameRankMgr.Node.Active = !Lobby.TakenCorner.IsShownByFeature;
        // also after a bet that was refused, which has no steps at its end
        if (IsIdle)
            LeaveIfTimeIsUp();
    }

    protected override void OnDestroyed()
    {
        BasicInfo?.UnRegisterOnTournamentTimeout();
        EndOfSpin?.UnRegisterEvent(orderForBeforeAutoBetEvent);
    }

    /// <summary>The countdown may have missed the end: it doesn't notice when the server's clock is set.</summary>
    private void OnBetRefused()
    {
        if (Game251Main.Instance is { tournamentLobby.IsOpen: false })
            OnTimeUp();
    }

    private void RefreshIfIdle()
    {
        if (IsIdle)
            gameRankMgr.Refresh();
    }

    private void LeaveIfTimeIsUp()
    {
        if (!Game251Main.IsTournamentTimeOut || isLeaving)
            return;
        isLeaving = true;
        Run(ExitGame());
    }

    private IEnumerator ExitGame()
    {
        timeUpAnimation.Node.Active = true;
        timeUpAnimation.PlayForward();
        yield return Wait.Seconds(delayToExitTournament);
        if (onExitGame != null)
            XMain.instance?.LeaveScene(onExitGame);
        Log.Info("自動回競賽館大廳");
    }

    private static long ParsePrize(string text)
    {
        if (long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var prize))
            return prize;
        Log.Error($"解讀排行獎勵資料失敗，無法解讀【{text}】");
        return 0;
    }
}
