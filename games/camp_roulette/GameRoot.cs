/*
 * Feeds the view with rounds and keeps the pools on show in step with them. gameInitialData reads
 * the first message and resumes a round left unfinished, ReadResult turns the answer to a spin
 * into a SpinResult, and OnMessage takes news of the pools between spins. They all replace the
 * pools field, from which UpdateJPTotalAward shows totals for the present bet. Slots and
 * m_JackpotAwardPool must be set before the first message arrives, since parsing and showing rely
 * on them.
 */
using Engine;
using Games.Kit;
using Public;

namespace Games.CampRoulette;

/// <summary>The root of the scene: it turns the service's messages into rounds for the view, and keeps the pools.</summary>
public sealed class GameRoot : RoundFlow<SpinResult>
{
    private readonly GameData m_gameData = GameData.Usual;
    private Pools pools = new(new long[Pools.JP_TOTAL_COUNT]);

    // set by the scene

    public RouletteSlots Slots { get; set; } = null!;

    public JackpotAwardPool m_JackpotAwardPool { get; set; } = null!;

    /// <summary>The rounds of a scene that runs by itself.</summary>
    public Func<GameBlock> NextTestRound { get; set; } = new FakeServerData().GetSpecialBoardData;

    protected override Protocol Protocol => Messages.Protocol;

    protected override bool ShowsOwnCount => true;

    private NormalView m_view => (NormalView)View;

    public override void gameInitialData(byte[] payload)
    {
        var (board, round) = Messages.ReadMachine(payload);
        Log.Info($"[Game{m_view.Game.Number}]收到初始封包，初始盤面狀態：{round?.Status ?? EPauseStatus.NORMAL_GAME}");
        m_view.RcvInitGameData(GameData.ParseBoard(board), isUnfinished: round != null);
        if (round == null)
            return;
        var result = Parse(round.Win, round.Block, round.TotalBet);
        Resume(result with { Resumed = (round.Status, round.Score) }, round.TotalBet);
        // The resumed round shows its pools at the bet it was played with, not at the one on the
        // panel.
        m_JackpotAwardPool.updatePool(PoolsAtPause(round).Totals(round.TotalBet));
    }

    /// <summary>The pools are shown as they came in: the view empties those that are won when it gets there.</summary>
    protected override SpinResult ReadResult(byte[] payload, int totalBet)
    {
        var (win, block) = Messages.ReadResult(payload);
        // Shown from the extras as received, before Parse, because parsing empties the won pools
        // in the field.
        m_JackpotAwardPool.updatePool(new Pools(block.Extras).Totals(totalBet));
        return Parse(win, block, totalBet);
    }

    protected override void OnMessage(byte[] payload)
    {
        if (payload[0] != Messages.JPExtraAwardPacket)
            return;
        pools = new(Messages.ReadPools(payload));
        UpdateJPTotalAward();
    }

    /// <summary>
    /// The canned round is written as a message with money and win of 0, and takes the same way
    /// through Deliver as one from the service.
    /// </summary>
    protected override void RequestOffline() => Deliver(Messages.WriteResult(0, 0, NextTestRound()));

    protected override string DescribeWrongCount(long server, long client) =>
        $"[Game{m_view.Game.Number}分數不對稱]Server分數：{server},Client分數：{client}";

    protected override void OnCreated()
    {
        base.OnCreated();
        Panel.onBtnBetEvent.Add(UpdateJPTotalAward);
    }

    protected override void OnStart()
    {
        // Skipped when there is a result, so that the totals for that round's bet are not replaced
        // by those for the panel's.
        if (Result == null)
            UpdateJPTotalAward();
        if (GameControlPanel.OfflineMode)
            gameInitialData(Messages.WriteMachine(FakeServerData.InitBoard));
    }

    private void UpdateJPTotalAward() => m_JackpotAwardPool.updatePool(pools.Totals(Panel.TotalBetValue));

    private SpinResult Parse(long win, GameBlock block, int totalBet)
    {
        // ParseGameData takes the won pools out of this object, so afterwards the field holds what
        // the next bet change should show.
        pools = new(block.Extras);
        var result = m_gameData.ParseGameData(block, totalBet, pools);
        // The win comes from the message and not from the count. Without a bonus there are no
        // awards to lay out, so the wheel's layout stays empty.
        return result with { Win = win, Layout = result.HasBonus ? Slots.ParseRouletteAwardData(result.Bonus) : [] };
    }

    /// <summary>Without what the player had won before he left.</summary>
    private Pools PoolsAtPause(UnfinishedRound round)
    {
        var (block, left) = (round.Block, new Pools(round.Block.Extras));
        var awards = round.Status == EPauseStatus.FREE_GAME ? block.Awards : [];
        // Called only for what it does to left: the first board empties the pools it won, and the
        // awards do so only if the free games had begun. In a pause at the bonus, pools still to
        // be won on the wheel therefore stay full.
        m_gameData.ParseGameData(block with { Boards = block.Boards[..1], Awards = awards }, round.TotalBet, left);
        return left;
    }
}
