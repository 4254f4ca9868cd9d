using Communication;
using Step = NewPlayerStep;

namespace House;

/// <summary>Keeps how far a new player's tutorial has come, and pays for its end once.</summary>
[LobbyFeature(0, Command)]
public sealed class Tutorial : HouseService
{
    private const byte Command = (byte)EMainCommand.TutorialFinishedMoney;
    private const long Reward = 150_000;
    private const string FirstDeal = "good win";

    /// <summary>Gives a new account its tutorial. Tests, pictures and the way straight into a game do without.</summary>
    public static void Enrol(Account account) => account.TutorialStep = (int)Step.Default;

    /// <summary>The spin that the guide asks for wins, because he praises it afterwards. Any other is left to chance.</summary>
    internal static string? DealFor(Account account, IReadOnlyCollection<string> deals) =>
        account is { TutorialStep: not (int)Step.Finished, Career.Spins: 0 } && deals.Contains(FirstDeal)
            ? FirstDeal
            : null;

    public override void Received(byte[] payload)
    {
        var (step, isDue) = ((Step)payload.ElementAtOrDefault(2), Account.TutorialStep != (int)Step.Finished);
        if (step == Step.End)
            Finish(isDue ? Reward : 0);
        else if (step < Step.End && isDue)
            Account.TutorialStep = Math.Max(Account.TutorialStep, (int)step);
    }

    private void Finish(long reward)
    {
        Account.TutorialStep = (int)Step.Finished;
        Account.Coins.Pay(reward);
        Send([0, Command, .. 封包解析.數值轉byte_6(reward)]);
    }
}
