using Communication;
using Lobby.Inbox;
using Kind = Lobby.DailyMissionType;

namespace House;

/// <summary>Six missions a day. Their points reach three thresholds, each of which puts coins into the inbox.</summary>
[LobbyFeature(0, Command)]
internal sealed class DailyMissions : HouseService
{
    private const byte Command = (byte)EMainCommand.DailyMission;
    private const byte List = 1;
    private const byte Progress = 2;
    private const string Kept = "missions.daily";
    private const int AwardText = 520191;

    /// <summary>The text of a mission is this and the number of its kind.</summary>
    private const int FirstText = 100;

    private static readonly int[] Points = [10, 10, 15, 15, 20, 30];
    private static readonly (int Points, long Coins)[] Awards = [(20, 10_000), (50, 25_000), (100, 75_000)];

    private Day day = null!;
    private Goal[] beforeRound = [];

    /// <summary>The player has their window open.</summary>
    private bool isWatched;

    public override void Joined() => FollowCalendar();

    public override void NewDay()
    {
        FollowCalendar();
        if (isWatched)
            TellList();
    }

    public override void Received(byte[] payload)
    {
        isWatched = payload is [_, _, List, ..];
        FollowCalendar();
        if (isWatched)
            TellList();
    }

    public override void RoundSettled(SettledRound round)
    {
        FollowCalendar();
        beforeRound = Array.ConvertAll(day.Goals, goal => goal with { });
        Count(Kind.GetSpin);
        Count(Kind.Bet, round.CoinsBet);
        Count(Kind.WinCoin, round.CoinsWon);
        Count(Kind.GetFreeGames, round.HasFreeGames ? 1 : 0);
        Count(Kind.GetBonusGames, round.HasBonusGame ? 1 : 0);
        Count(Kind.PlayInSpecificGameHall, day.Goals.Any(goal => goal.Game == round.Game) ? 1 : 0);
        if (!day.Played.Add(round.Game))
            return;
        Account.Keep(Kept, day);
        Count(Kind.PlayInGameHall);
    }

    /// <summary>The player has done something that a mission of today may ask for.</summary>
    public void Count(Kind kind, long times = 1)
    {
        FollowCalendar();
        if (times == 0 || Array.Find(day.Goals, goal => goal.Kind == kind && !goal.IsDone) is not { } goal)
            return;
        var before = day.Points;
        goal.Done = Math.Min(goal.Target, goal.Done + times);
        foreach (var award in Awards.Where(award => before < award.Points && award.Points <= day.Points))
        {
            day.Paid[award.Points] = Account.Scaled(award.Coins);
            Give(new Gift(EGiftIndex.Mission, day.Paid[award.Points]) { Content = $"{AwardText}" });
        }
        Account.Keep(Kept, day);
        if (!isWatched)
            return;
        var news = new 封包解析();
        news.Add_Bytes([0, Command, Progress]);
        WriteProgress(news, goal);
        SendHeld(news);
    }

    private void FollowCalendar()
    {
        day ??= Account.Recall<Day>(Kept)!;
        if (day?.Date != Today)
            Account.Keep(Kept, day = new(Today, Draw(), []));
    }

    /// <summary>
    /// Never a purchase, and nothing that this player can't do today: what he stakes is measured in his usual bet, since few
    /// make the highest of their level. The easy ones come first and pay least.
    /// </summary>
    private Goal[] Draw()
    {
        var (bet, slots) = (Account.BetForMissions, Seat.Session.House.SlotsOpenAt(Account.Level));
        List<Goal> easy = [new(Kind.PressCollect, 1), new(Kind.WinCoin, 20 * bet)];
        List<Goal> hard = [new(Kind.Bet, 80 * bet), new(Kind.GetFreeGames, 1), new(Kind.GetBonusGames, 1)];
        if (Account.Friends.Count > 0)
            easy.Add(new(Kind.Friend, 1));
        if (slots.Length > 1)
            easy.Add(new(Kind.PlayInGameHall, 2));
        if (slots.Length > 0)
            hard.Add(new(Kind.PlayInSpecificGameHall, 40) { Game = slots[Random.Next(slots.Length)] });
        if (Account.ExperienceToGo * Economy.CoinsForExperience <= 80 * bet)
            hard.Add(new(Kind.LevelUp, 1));
        Goal[] chosen = [new(Kind.GetSpin, 10 * Random.Next(2, 6)), .. Some(easy, 2), .. Some(hard, 3)];
        return [.. chosen.Select((goal, place) => goal with { Points = Points[place] })];

        IEnumerable<Goal> Some(List<Goal> goals, int count) => goals.OrderBy(_ => Random.Next()).Take(count);
    }

    private void TellList() => SendAsSeen(beforeRound, day.Goals, goals => [ListOf(goals)]);

    private 封包解析 ListOf(Goal[] goals)
    {
        var list = new 封包解析();
        list.Add_Bytes([0, Command, List, (byte)goals.Length]);
        foreach (var goal in goals)
        {
            WriteProgress(list, goal);
            list.Add_Byte((byte)goal.Game);
            list.Add_int_3(goal.Points);
            list.Add_int_3(FirstText + (int)goal.Kind);
            list.Add_String_含長度($"{goal.Target}");
            list.Add_Byte((byte)goal.Kind);
        }
        list.Add_Byte((byte)Awards.Length);
        foreach (var (points, coins) in Awards)
        {
            list.Add_Byte((byte)points);
            list.Add_ULong_6(day.Paid.GetValueOrDefault(points, Account.Scaled(coins)));
        }
        list.Add_DateTime(Clock.UtcNow.ToLocalTime());
        return list;
    }

    /// <summary>A day has one mission of a kind, so that the kind makes its number.</summary>
    private static void WriteProgress(封包解析 data, Goal goal)
    {
        data.Add_int_3((int)goal.Kind + 1);
        data.Add_Bool(goal.IsDone);
        data.Add_ULong_6(goal.Done);
        data.Add_ULong_6(goal.Target);
    }

    /// <param name="Played">The games that he has played.</param>
    private sealed record Day(DateOnly Date, Goal[] Goals, HashSet<int> Played)
    {
        /// <summary>
        /// The coins of each threshold that he has reached, by its points: a later level would bring more. Older versions
        /// didn't keep them.
        /// </summary>
        public Dictionary<int, long> Paid { get; init; } = [];

        internal int Points => Goals.Where(goal => goal.IsDone).Sum(goal => goal.Points);
    }

    private sealed record Goal(Kind Kind, long Target)
    {
        public int Game { get; init; }

        public int Points { get; init; }

        public long Done { get; set; }

        internal bool IsDone => Done >= Target;
    }
}
