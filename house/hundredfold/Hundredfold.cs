using Communication;
using static HundredfoldActivity.HundredfoldMessages;

namespace House;

/// <summary>
/// Seven rewards, one a day, to be had within two weeks from the first login, and again from the first one after four
/// weeks: whoever was away longer has his two weeks too.
/// </summary>
[LobbyFeature(0, (byte)EMainCommand.HundredfoldActivity)]
internal sealed class Hundredfold : HouseService
{
    private const string Kept = "hundredfold";
    private const int OpenDays = 14;
    private const int CycleDays = 28;

    /// <summary>What a beginner gets on the first day.</summary>
    private const long FirstCoins = 5_000;

    /// <summary>In parts of the first reward.</summary>
    private static readonly long[] Folds = [1, 2, 5, 10, 20, 40, 100];

    private Run Current
    {
        get
        {
            var run = Account.Recall<Run>(Kept);
            return run != null && Today < run.Start.AddDays(CycleDays) ? run : Keep(new(Today, 0, Today));
        }
    }

    private bool IsOpen => Current.Taken < RewardCount && Today < Current.Start.AddDays(OpenDays);

    public override void NewDay() => TellState();

    public override void Received(byte[] payload)
    {
        if (payload is [_, _, State, ..])
            TellState();
        else if (payload is [_, _, GetGift, ..])
            Pay();
    }

    private static 封包解析 Reply(byte kind)
    {
        var reply = new 封包解析();
        reply.Add_Bytes([0, (byte)EMainCommand.HundredfoldActivity, kind]);
        return reply;
    }

    private DateTime Midnight(DateOnly day) => BeginningOf(day).ToLocalTime();

    private Run Keep(Run run)
    {
        Account.Keep(Kept, run);
        return run;
    }

    /// <summary>The panel writes whole millions, so that is what is paid, and the last is a hundred times the first.</summary>
    private long Reward(int index)
    {
        const long tenThousand = 10_000;
        var first = Account.Scaled(FirstCoins);
        if (first >= tenThousand)
            first = (first + tenThousand / 2) / tenThousand * tenThousand;
        return first * Folds[index] is var coins && coins < 1_000_000 ? coins : coins - coins % 1_000_000;
    }

    private void TellState()
    {
        var (run, reply) = (Current, Reply(State));
        reply.Add_Byte(
            (byte)(
                !IsOpen ? 0
                : run.Next <= Today ? 1
                : 2
            )
        );
        if (IsOpen)
        {
            reply.Add_DateTime(Midnight(run.Next));
            reply.Add_DateTime(Clock.UtcNow.ToLocalTime());
            reply.Add_DateTime(Midnight(run.Start));
            reply.Add_DateTime(Midnight(run.Start.AddDays(OpenDays)));
            for (var i = 0; i < RewardCount; i++)
                reply.Add_ULong_6(i < run.Taken ? 0 : Reward(i));
        }
        Send(reply);
    }

    /// <summary>A refusal pays 0.</summary>
    private void Pay()
    {
        var (run, coins) = (Current, 0L);
        if (IsOpen && run.Next <= Today)
        {
            Account.Coins.Pay(coins = Reward(run.Taken));
            run = Keep(new(run.Start, run.Taken + 1, Today.AddDays(1)));
        }
        var reply = Reply(GetGift);
        reply.Add_ULong_6(coins);
        reply.Add_DateTime(Midnight(run.Next));
        Send(reply);
    }

    /// <param name="Next">The day on which the next reward falls due.</param>
    private sealed record Run(DateOnly Start, int Taken, DateOnly Next);
}
