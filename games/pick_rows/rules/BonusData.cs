namespace Games.PickRows;

public enum ELanternState
{
    GameOver = 1,

    /// <summary>The blessing, which wins all odds of its row.</summary>
    FU = 2,
    Oddes = 3,
}

/// <summary>One row of the bonus. A lantern holds <see cref="GameOver"/>, <see cref="Blessing"/>, or else odds.</summary>
/// <param name="g_iOdds">In the lantern that the player opens.</param>
/// <param name="m_iArrOdds">In the six others, from the left.</param>
public sealed record BonusData(int g_iOdds, int[] m_iArrOdds)
{
    public const int GameOver = 1;
    public const int Blessing = 2;

    /// <summary>Of a row; and there are as many rows.</summary>
    public const int MaxLanternCount = 7;

    public ELanternState g_LanterState =>
        g_iOdds is GameOver or Blessing ? (ELanternState)g_iOdds : ELanternState.Oddes;

    public int WonOdds =>
        g_iOdds switch
        {
            GameOver => 0,
            Blessing => m_iArrOdds.Where(odds => odds != GameOver).Sum(),
            _ => g_iOdds,
        };

    /// <summary>What the whole row shows once the player has opened this lantern.</summary>
    public int[] ShownAround(int opened) => [.. m_iArrOdds[..opened], g_iOdds, .. m_iArrOdds[opened..]];
}
