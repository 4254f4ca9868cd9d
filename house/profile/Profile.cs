using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Communication;
using Rank;

namespace House;

/// <summary>What the player's window shows of somebody, be he an account or made up.</summary>
internal sealed record Profile(string UserId, string Name, int Level, int Image, int Country, int Badge, Career Career)
{
    /// <summary>The level that brings a made-up player a badge: drawing it takes long, and lists of friends are full of them.</summary>
    private static readonly ConcurrentDictionary<(int Person, int Badge), int> BadgeLevels = [];

    public string SocialId { get; init; } = "";

    public long Coins { get; init; }

    public long Bills { get; init; }

    public AvatarFrame Frame { get; init; } = AvatarFrame.None;

    /// <summary>He is asked for by his id, which a new name doesn't change.</summary>
    public string Names => $"{UserId}\t{SocialId}\t{Name}";

    public static Profile Of(Account account) =>
        new(account.UserId, account.Name, account.Level, account.Image, account.Country, account.Badge, account.Career)
        {
            SocialId = account.SocialId,
            Coins = account.Coins.ToTell,
            Bills = account.Bills.Balance,
            Frame = account.Frame,
        };

    /// <summary>His figures go with his level; now and then he wears a frame for a day.</summary>
    /// <param name="stake">
    /// Of the leaderboards on which the player has met him: on no day has he won more there than in all his life.
    /// </param>
    public static Profile Of(Person person, DateOnly day, long stake = 0)
    {
        var level = person.LevelOn(day);
        var bet = Economy.TopBet(level);
        var luck = person.Chance("career");
        var spins = level * level * 2 + luck.Next(40, 200);
        var career = new Career
        {
            Spins = spins,
            Winnings = Math.Max(
                (long)(spins * (0.3 + luck.NextDouble() / 4) * bet) / 10 * 10,
                Rivals.ScoreOf(RankType.TotalWin, spins, stake)
            ),
            BestWin = Math.Max((long)bet * luck.Next(8, 16 + level * 2), Rivals.ScoreOf(RankType.TopWin, spins, stake)),
        };
        foreach (var next in Achievement.All.Where(one => one.Needs < 0 || career.Reached.Contains(one.Needs)))
            if (level >= LevelOf(next))
                career.Reached.Add(next.Id);
        luck.Shuffle(CollectionsMarshal.AsSpan(career.Reached));
        var today = person.Chance("today", day.DayNumber);
        var (frame, end) = (today.Next(1, 24), Days.StartOf(day.AddDays(1)));
        return new(person.UserId, person.Name, level, person.Image, person.Country, career.LatestBadges.First(), career)
        {
            Coins = (long)bet * today.Next(3000, 60_000) / 100,
            Bills = Economy.StartBills,
            Frame = frame <= 3 ? new((byte)frame, end, frame == 1, end) : AvatarFrame.None,
        };

        int LevelOf(Achievement badge) =>
            badge.Counts == "level"
                ? badge.Target
                : BadgeLevels.GetOrAdd((person.Number, badge.Id), _ => person.Chance("badge", badge.Id).Next(160) + 1);
    }

    public void WriteHeader(封包解析 to, bool mayRename)
    {
        to.Add_String_含長度(Names);
        to.Add_String_含長度(UserId);
        to.Add_Bool(SocialId != "");
        to.Add_int_4(Badge);
        to.Add_Bool(mayRename);
    }

    /// <param name="isOwn">Others are not told of what is only begun, nor of coins that wait.</param>
    public void WriteBody(封包解析 to, byte friendStatus, bool isOwn, Rank.Standing ranking)
    {
        to.Add_int_3(Level);
        to.Add_int_4((int)Bills);
        to.Add_ULong_6(Coins);
        to.Add_Bytes([(byte)Image, (byte)Country, friendStatus]);
        to.Add_int_4(Career.Spins);
        to.Add_ULong_6(Career.Winnings);
        to.Add_ULong_6(Career.BestWin);
        Frame.WriteTo(to);
        to.Add_String_含長度(string.Join('\t', Career.LatestBadges));
        to.Add_String_含長度(string.Join('\t', Progress(isOwn)));
        to.Add_Byte((byte)ranking.Type);
        to.Add_UShort_2((ushort)ranking.Rank);
    }

    private IEnumerable<string> Progress(bool isOwn)
    {
        foreach (var one in Achievement.All)
        {
            if (Career.Reached.Contains(one.Id))
                yield return $"{one.Id}\t{one.Target}\t{(isOwn && Career.Waiting.Contains(one.Id) ? one.Coins : 0)}";
            else if (isOwn && Career.Counts.TryGetValue(one.Id, out var count))
                // one that is full and waits for another is told as one short: the client takes a full count for reached
                yield return $"{one.Id}\t{Math.Min(count, one.Target - 1)}\t0";
        }
    }
}
