namespace Public;

/// <summary>
/// When a higher bet has opened, its button moves at each of the next spins that don't use it. The player bar counts the
/// spins, so that the count goes on in the next game.
/// </summary>
internal sealed class MaxBetReminder
{
    private const int Spins = 10;
    private bool isArmed;

    private static Lobby.BasicInfo? Bar => XMain.instance?.lobby?.basicInfo;

    public void Begin() => isArmed = Bar is { SpinTimeAfterMaxBetChanged: < Spins };

    public void OnMaxBetChanged()
    {
        if (Bar is not { } bar)
            return;
        bar.SpinTimeAfterMaxBetChanged = 0;
        isArmed = true;
    }

    /// <summary>Whether the button moves during this spin.</summary>
    public bool OnSpin(bool useMaxBet)
    {
        if (isArmed && Bar is { } bar)
            isArmed = ++bar.SpinTimeAfterMaxBetChanged <= Spins;
        return isArmed && !useMaxBet;
    }
}
