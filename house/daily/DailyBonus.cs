using Communication;
using Lobby.DailyBonus;
using Lobby.Inbox;

namespace House;

/// <summary>
/// Once a day: a turn of the wheel, a step on the ladder of days in a row, and something for each friend. The prize is
/// drawn once and waits until it is collected, so that starting anew is no way to a better one.
/// </summary>
[LobbyFeature(0, Command, Ask)]
[LobbyFeature(0, Command, Take)]
internal sealed class DailyBonus : HouseService
{
    public const byte Command = (byte)EMainCommand.DailyBonus;

    private const byte Ask = 1;
    private const byte Take = 3;
    private const byte None = 0;
    private const byte WithAdvert = 1;
    private const string Kept = "daily";
    private const int MostFriends = 20;
    private const int LatePrizeText = 520198;

    private static readonly long[] Ladder = Amounts(DailyPrize.LadderText);
    private static readonly long[] Wheel = Amounts(DailyPrize.WheelText);

    /// <summary>Each prize of the wheel, as often as it comes in a hundred days.</summary>
    private static readonly long[] Lots =
    [
        .. Wheel.Zip([30, 25, 18, 12, 8, 4, 2, 1], Enumerable.Repeat).SelectMany(lots => lots),
    ];

    private Drawn? Latest => Account.Recall<Drawn>(Kept);

    /// <summary>The client draws its wheels and its ladder from these texts: only their amounts can be paid.</summary>
    public static long[] Amounts(int text) =>
        DailyPrize.Amounts(Tables.Lines("daily.txt").Single(line => line.StartsWith($"{text}\t")).Split('\t')[1]);

    public override void Received(byte[] payload)
    {
        if (payload[2] == Ask)
            Offer();
        else if (Latest is { IsCollected: false } drawn)
        {
            Account.Keep(Kept, drawn with { IsCollected = true });
            Account.Coins.Pay(drawn.Prize.Total * (payload is [_, _, _, WithAdvert, ..] ? 2 : 1));
        }
    }

    /// <summary>
    /// Who plays on in a game that he entered yesterday may not come by the wheel today: the day counts all the same, and its
    /// prize waits for him.
    /// </summary>
    public override void RoundSettled(SettledRound round) => PrizeOfToday();

    private Drawn PrizeOfToday() => Latest is { } latest && latest.Day == Today ? latest : Draw();

    private void Offer()
    {
        var drawn = PrizeOfToday();
        if (drawn.IsCollected)
        {
            Send(0, Command, None);
            return;
        }
        var reply = new 封包解析();
        reply.Add_Bytes([0, Command, Ask]);
        reply.Add_ULong_6(drawn.Prize.Wheel);
        reply.Add_ULong_6(drawn.Prize.SignIn);
        reply.Add_ULong_6(drawn.Prize.Friend);
        reply.Add_Byte((byte)Math.Min(drawn.Prize.Days, byte.MaxValue));
        Send(reply);
    }

    private Drawn Draw()
    {
        // he has seen it and not taken it, or has not come by the wheel that day
        if (Latest is { IsCollected: false } left)
            Give(new Gift(EGiftIndex.Other, left.Prize.Total) { Content = $"{LatePrizeText}" });
        var days = Latest is { } before && before.Day == Today.AddDays(-1) ? before.Prize.Days + 1 : 1;
        var friends = Math.Min(Account.Friends.Count, MostFriends) * Account.Scaled(1_000);
        var prize = new DailyPrize(
            Lots[Random.Next(Lots.Length)],
            Ladder[Math.Min(days, Ladder.Length) - 1],
            friends,
            days
        );
        var drawn = new Drawn(Today, prize, IsCollected: false);
        Account.Keep(Kept, drawn);
        return drawn;
    }

    private sealed record Drawn(DateOnly Day, DailyPrize Prize, bool IsCollected);
}
