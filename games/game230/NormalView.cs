using System.Collections;
using Engine;
using Games.CoinMeter;

namespace Game230;

/// <summary>Draws no lines but boxes round the winning cells; each ticket is punched as soon as the one before is.</summary>
public sealed class NormalView : Games.WeeklyMeter.NormalView
{
    /// <summary>Lies where a coin was.</summary>
    private const int Track = 14;

    /// <summary>Seconds from a ticket's first move until its number shows.</summary>
    private const float RevealSeconds = 0.7f;

    /// <summary>Seconds that a ticket takes which is a wild already.</summary>
    private const float delayFinished = 0.1f;

    protected override float animationDuration => 0.7f;

    protected override bool DrawsLines => false;

    protected override void HideCoinCell(int cell) => Board.Hide(cell, Track);

    protected override IEnumerator RevealNumbers(RoundData round)
    {
        Sounds.At(Moment.RevealBegins);
        for (var wild = 0; wild < Board.LockedCells.Count; wild++)
        {
            Sounds.At(Moment.IconRevealed);
            yield return Wait.Seconds(delayFinished);
        }
        foreach (var cell in round.FreeGameCells)
        {
            Sounds.At(Moment.IconRevealed);
            Board.Celebrate(cell, round.g_iArrIcons[cell]);
            yield return Wait.Seconds(RevealSeconds);
            Board.ShowNumber(cell, round.g_iArrFreeGameLocations[cell]);
        }
    }

    protected override bool WaitsForWilds(RoundData round) => base.WaitsForWilds(round) || Board.LockedCells.Count > 0;

    protected override void OnBonusGameStarted()
    {
        base.OnBonusGameStarted();
        ((CoinCollector)m_coinCollector).EnergyToDefual();
    }
}
