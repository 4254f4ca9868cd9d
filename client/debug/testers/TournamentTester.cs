/*
 * Builds the tournament's messages from fixed sample values and passes them to the ParsePacket of
 * the page and of the board, whichever of them the scene has. OnStart gives both the same
 * BasicInfo, calls their Init, and only then sends the initial data, the prizes and the ranking.
 * Later messages come from the buttons in Draw and from the page's history click. The fields rank
 * and score feed both the initial data and the own-rank message; they are taken from the player's
 * entry in rankDatas and can be typed over in Draw.
 */
using Engine;
using Game251;
using Public;

/// <summary>Feeds the tournament's page and its board in a game with the messages that its server would send.</summary>
public sealed class TournamentTester : Component
{
    /// <summary>The others in the list are robots.</summary>
    private const string Player = "玩家";

    private static readonly ushort[] Games = [17, 240, 243];
    /// <summary>
    /// Paired with Games by position. Zip stops at the shorter list, so a game added without a
    /// prize here gets no prize message.
    /// </summary>
    private static readonly long[] GamePrizes = [500_000, 2_500_000, 9_000_000];
    /// <summary>
    /// TestHistoryData also indexes this by a game's position in Games, so it must be at least as
    /// long as Games.
    /// </summary>
    private static readonly long[] prizes =
    [
        5_000_000,
        3_000_000,
        1_500_000,
        800_000,
        500_000,
        300_000,
        200_000,
        100_000,
    ];

    private static readonly string[] Names =
    [
        "龍門小虎",
        "月下狐仙",
        Player,
        "黃金海豚",
        "雷霆戰士",
        "糖果女王",
        "竹林隱士",
    ];
    private static readonly WinData[] winDatas = [new(2, 150_000), new(12, 5_000)];

    /// <summary>
    /// The position in Names sets rank and score: Player stands third and gets rank 3 and 9_800_000
    /// / 3 = 3_266_666.
    /// </summary>
    private readonly GameRankData[] rankDatas = [.. Names.Select(Entry)];
    private string playerName = Player;
    private int rank;
    private long score;

    // set by the scene; a scene may have only one of the two screens

    public Game251Main? gameMain { get; set; }

    public Game251GameControl? tournamentGameControl { get; set; }

    public TimeSpan startTime { get; set; } = TimeSpan.Zero;

    public TimeSpan endTime { get; set; } = new(23, 30, 0);

    public static void SwitchToTournamentStyle() => XMain.instance?.lobby?.SetIsInTournament(true);

    public static void SwitchToNormalStyle() => XMain.instance?.lobby?.SetIsInTournament(false);

    /// <summary>
    /// The position in Games serves as the age in days: game 17 is today with rank 1, 240 yesterday
    /// with rank 5, 243 two days ago with rank 9.
    /// </summary>
    public void TestHistoryData() =>
        ToPage(
            TournamentMessages.History([
                .. Games.Select(
                    (game, days) =>
                        new HistoryData(game, (byte)(1 + 4 * days), prizes[days], DateTime.Today.AddDays(-days))
                ),
            ])
        );

    public void TestWinData() => ToPage(TournamentMessages.Wins(winDatas));

    public void TestSelfRankAndScore()
    {
        // The rank travels as one byte, so only 0 to 255 arrive as typed.
        var own = TournamentMessages.OwnRank((byte)rank, score);
        ToPage(own);
        tournamentGameControl?.ParsePacket(own);
    }

    protected override void OnStart()
    {
        var lobbyBasicInfo = Node.Add<Lobby.BasicInfo>();
        lobbyBasicInfo.SetLevelWithoutUI(1);
        lobbyBasicInfo.SetNameWithoutUI(playerName);
        // Must come before InitialData below, which would otherwise carry rank 0 and score 0.
        TakeOwnEntry();
        gameMain?.BasicInfo = lobbyBasicInfo;
        tournamentGameControl?.BasicInfo = lobbyBasicInfo;
        if (gameMain?.tournamentLobby is { } page)
        {
            (page.OnClickHistory, page.OnEnterGame) = (TestHistoryData, game => Log.Info($"進入Game{game:00}"));
            page.Init();
        }
        tournamentGameControl?.Init();
        // The two times are offsets from today's midnight; the defaults run from 00:00 to 23:30
        // today.
        ToPage(
            TournamentMessages.InitialData(
                Games,
                DateTime.Today + startTime,
                DateTime.Today + endTime,
                (byte)rank,
                score
            )
        );
        foreach (var (game, prize) in Games.Zip(GamePrizes))
            ToPage(TournamentMessages.GamePrize(game, prize));
        tournamentGameControl?.ParsePacket(TournamentMessages.RankList([.. rankDatas]));
        tournamentGameControl?.ParsePacket(TournamentMessages.RankPrizes(prizes));
    }

    /// <summary>The values and messages that a developer sets and sends by hand.</summary>
    public void Draw(GuiColumn column)
    {
        Lobby.BasicInfo.Level = column.Number("level", Lobby.BasicInfo.Level);
        var name = column.Text(nameof(playerName), playerName);
        // Only a changed name takes over an entry's values; doing so at each drawing would
        // overwrite a rank or score typed by hand.
        if (name != playerName)
        {
            playerName = name;
            TakeOwnEntry();
        }
        (rank, score) = (column.Number(nameof(rank), rank), column.Number(nameof(score), score));
        column.Button(nameof(TestSelfRankAndScore), TestSelfRankAndScore);
        column.Button(nameof(TestWinData), TestWinData);
    }

    /// <summary>
    /// The place counts from 0. Robots carry the name head in QueryName only, so DisplayName stays
    /// plain for the lookup in TakeOwnEntry.
    /// </summary>
    private static GameRankData Entry(string name, int place) =>
        new()
        {
            rank = (byte)(place + 1),
            score = 9_800_000 / (place + 1),
            QueryName = name == Player ? name : PlayerData.robotNameHead + name,
            ImageIndex = (byte)(place * 5 + 1),
            DisplayName = name,
        };

    /// <summary>The player's rank and score are those of the entry with his name.</summary>
    private void TakeOwnEntry()
    {
        // Typing a robot's plain name takes over its place: the second name gives rank 2 and score
        // 4_900_000.
        if (Array.Find(rankDatas, entry => entry.DisplayName == playerName) is { } own)
            (rank, score) = (own.rank, own.score);
    }

    /// <summary>
    /// ParsePacket gets this parameter by ref, so the caller's variable stays as it was and
    /// TestSelfRankAndScore can hand the same array to the board.
    /// </summary>
    private void ToPage(byte[] message) => gameMain?.ParsePacket(ref message);
}
