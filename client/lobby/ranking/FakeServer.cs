/*
 * Stands in for the ranking server inside the program. Requests arrive at Send and key presses in
 * OnUpdate; both are answered with bytes built by RankMessages, which Push hands straight to
 * rankPacketParse, so the parser runs as it would on real replies. OnCreated publishes the
 * instance and registers rankMgr with the parser, so rankMgr must be set before that.
 */
using Engine;
using Lobby;

namespace Rank;

/// <summary>Lets the window be tried without a server: A opens a period, S brings the results of the one before.</summary>
public sealed class FakeServer : Component
{
    private static readonly RankType[] Types = [RankType.GetFG, RankType.GetBG];
    private static readonly TimeSpan FiveMinutes = TimeSpan.FromMinutes(5);

    public static FakeServer? Instance { get; private set; }

    public RankPacketParse rankPacketParse { get; } = new();

    public Node rankMgr { get; set; } = null!;

    /// <summary>
    /// Chooses the answer to RANK_END: final places with a reward and a five-minute span, or a
    /// period with five seconds left.
    /// </summary>
    public bool IsRankingEnd { get; set; }

    /// <summary>
    /// The command is the third byte, so a request needs at least three. Commands other than
    /// HISTORY_DATA and RANK_END are only logged.
    /// </summary>
    public void Send(byte[] request)
    {
        Log.Info("Server get_" + string.Join(',', request));
        if (request[2] == (byte)RankCommand.HISTORY_DATA)
            SendRankHistory();
        if (request[2] != (byte)RankCommand.RANK_END)
            return;
        Push(
            IsRankingEnd
                ? RankMessages.Ended([new(Types[0], 61, 1000), new(Types[1], 62, 1000)], 10_000_000, FiveMinutes)
                : RankMessages.Running(TimeSpan.FromSeconds(5), [new(Types[0], 1, 5000), new(Types[1], 1, 6000)])
        );
        Push(RankMessages.Rows(Types[0], [Row(1000, "Rookie"), .. Others(0, 19, 200)], moreFollow: true));
        // The second type comes in two batches of 20 rows, which tries the joining of lists.
        // Scores keep falling across them: 10,000, then 40 to 22, then 20 to 1.
        Push(RankMessages.Rows(Types[1], [Row(10_000, "Rookie"), .. Others(20, 19, 60)], moreFollow: true));
        Push(RankMessages.Rows(Types[1], [.. Others(0, 20, 20)], moreFollow: false));
    }

    public void SendRankData()
    {
        var now = Stage.Clock.UtcNow.ToLocalTime();
        // Set before the period is pushed, so the parser already knows it when it reads the
        // packet.
        rankPacketParse.SetNeedOpenRank();
        Push(RankMessages.Period(now, now + FiveMinutes, FiveMinutes, Types, RewardOf));
    }

    public void SendLastRankEndData() =>
        Push(
            RankMessages.LastResults(
                20_000_000,
                from type in (int[])[5, 6]
                select new RankResult((RankType)type, type, new(type * 100_000, 80, 120, 20, PlayerFrame.金))
            )
        );

    protected override void OnCreated()
    {
        Instance = this;
        rankPacketParse.RegisterRank(rankMgr);
    }

    protected override void OnUpdate()
    {
        if (Input.GetKeyDown(Key.A))
            SendRankData();
        else if (Input.GetKeyDown(Key.S))
            SendLastRankEndData();
        // Checked apart from A and S, so it also works in a frame where one of them is pressed.
        if (Input.GetKeyUp(Key.Space))
            RankNotices.ShowWillCloseTip(TimeSpan.FromSeconds(5));
    }

    protected override void OnDestroyed()
    {
        // A newer instance may have taken the place already and must not be cleared by the older
        // one's end.
        if (Instance == this)
            Instance = null;
    }

    /// <summary>
    /// The first matching line wins: places 4 and 5 get 4,000,000, places 6 to 10 get 2,400,000,
    /// and those beyond get 1,600,000 times the type's number.
    /// </summary>
    private static RewardData RewardOf(RankType type, int place) =>
        place switch
        {
            1 => new(20_000_000, 0, 0, 30, PlayerFrame.金, true),
            2 => new(16_000_000, 0, 0, 25, PlayerFrame.金, true),
            3 => new(8_000_000, 0, 0, 20, PlayerFrame.金, true),
            <= 5 => new(4_000_000, ExtraSpins: 10),
            <= 10 => new(2_400_000, ExtraSpins: 5),
            _ => new(1_600_000 * (int)type, ExtraSpins: 3),
        };

    private static RankPlayerData Row(long score, string name) => new() { lScore = score, DisplayName = name };

    /// <summary>
    /// The number lowers the score as it rises: Others(20, 19, 60) runs from NPC20 with 40 to NPC38
    /// with 22.
    /// </summary>
    private static IEnumerable<RankPlayerData> Others(int first, int count, int score) =>
        Enumerable.Range(first, count).Select(number => Row(score - number, $"NPC{number}"));

    /// <summary>
    /// One entry per type, each over the same fixed five days; the type's number is also used as
    /// the result's second value and as the frame.
    /// </summary>
    private void SendRankHistory()
    {
        var start = new DateTime(2020, 6, 10);
        var entries =
            from type in Types
            let reward = new RewardData(1_000_000, 80, 12, 10, (PlayerFrame)type, true)
            select new HistoryData(new(type, (int)type, reward), start, start.AddDays(5));
        Push(RankMessages.History([.. entries]));
    }

    /// <summary>
    /// The parser takes its argument by ref, and the parameter serves as that variable, so callers
    /// can pass a fresh array directly.
    /// </summary>
    private void Push(byte[] reply) => rankPacketParse.ReceiveRankData(ref reply);
}
