/*
 * Turns presses on the bet buttons into steps on the bet ladder, and opens or closes the help. A
 * press stores its direction in m_iAddBet and starts betButton, which the panel's OnUpdate ticks
 * and which calls DoBtnBetEvent; AdjustBetNumber then asks the ladder for the new bet.
 */
using Engine;

namespace Public;

/// <summary>The bet buttons and the help.</summary>
public partial class GameControlPanelWidget
{
    private readonly HoldRepeat betButton;
    private GameHelp? m_helpObj;

    public GameControlPanelWidget() => betButton = new(DoBtnBetEvent);

    /// <summary>None for a game without a ladder.</summary>
    public BetAdjustment? m_BetAdjustment { get; private set; }

    /// <summary>Where the bet buttons lead: 1 up, -1 down, 0 to the highest bet.</summary>
    public int m_iAddBet { get; set; } = 1;

    public void OnBtnBetPress(CBasicBet.EButton button, bool pressed)
    {
        // Set before Press, because the step reads it; an unknown button keeps the last direction.
        m_iAddBet = button switch
        {
            CBasicBet.EButton.Add => 1,
            CBasicBet.EButton.Minus => -1,
            CBasicBet.EButton.MaxBet => 0,
            _ => m_iAddBet,
        };
        if (pressed)
            betButton.Press();
        else
            betButton.Release();
        onAdjustBet.Call();
    }

    /// <summary>The player has pressed a grey bet button. While the reels turn he knows why it is.</summary>
    public void ExplainBetLock()
    {
        if (IsGameIdle() && BetLock != null)
            LobbyObject?.g_NotifyPanel?.Answer(BetLock);
    }

    public override void OnBtnInfoClick()
    {
        OptionalSound.Play(m_soundBtnOpenInfo);
        // Help pages in the scene come first. Otherwise the button closes a help object that is
        // still alive, or loads one and remembers it for the next press.
        if (newGameHelp != null)
            newGameHelp.Show();
        else if (m_helpObj.IsAlive())
            m_helpObj.clickClose();
        else
            GameHelp.Load(GameID, Node, help => m_helpObj = help);
    }

    private void DoBtnBetEvent()
    {
        // Silent when the bet is 0 and the step leads down.
        if (TotalBetValue != 0 || m_iAddBet != -1)
            OptionalSound.Play(m_soundBtnBet);
        AdjustBetNumber(showMessages: true);
    }

    private void AdjustBetNumber(bool showMessages)
    {
        if (m_BetAdjustment is not { } ladder)
        {
            Log.Error("BetAdjustment不能是null");
            return;
        }
        // The jump to the highest bet (0) counts as at the limit from the start, since
        // GetMaxFitBetValue reports none; a held button thus stops after one jump. For 1 and -1
        // the ladder overwrites it.
        var atLimit = m_iAddBet == 0;
        TotalBetValue = m_iAddBet switch
        {
            > 0 => ladder.GetNextFitBetValue(TotalBetValue, showMessages, out atLimit, HasExtraSpin),
            < 0 => ladder.GetLastFitBetValue(TotalBetValue, showMessages, out atLimit, HasExtraSpin),
            _ => ladder.GetMaxFitBetValue(TotalBetValue, showMessages, HasExtraSpin),
        };
        if (atLimit)
            betButton.Release();
        UpdatePlayButtonStatus();
    }
}
