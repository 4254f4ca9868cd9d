namespace Lobby;

/// <summary>Spins that cost nothing, given by the server and good in every slot game.</summary>
public sealed class ExtraSpinPacketParser
{
    private AExtraSpin? badge;

    public int ExtraSpinCount { get; private set; }

    public bool CheckHasExtraSpin => ExtraSpinCount > 0;

    public bool checkCanUseExtraSpin() => CheckHasExtraSpin && !Game251.Game251Main.IsInTournamentGame;

    /// <summary>The badge on the spin button shows the count.</summary>
    public void registerExtraSpin(AExtraSpin shownOn)
    {
        badge = shownOn;
        badge.setExtraSpinShowOrClose(ExtraSpinCount > 0);
        badge.setExtraSpinTimes(ExtraSpinCount);
    }

    public void UnRegisterExtraSpin() => badge = null;

    public void SetExtraSpin(int count)
    {
        ExtraSpinCount = count;
        badge?.setExtraSpinTimes(count);
        badge?.setExtraSpinShowOrClose(count > 0);
    }
}
