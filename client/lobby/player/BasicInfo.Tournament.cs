/*
 * SetIsTournamentStyle switches the bar between two layouts: it moves the coin display, mirrors
 * its parts and swaps the tournament's nodes with those it covers. The remaining methods pass rank
 * and score to labels and the time to tournamentTimeShower, and do nothing where that part of the
 * bar is not set.
 */
using System.Numerics;
using Engine;
using Game251;

namespace Lobby;

/// <summary>In a tournament the bar also tells rank, score and the time that is left.</summary>
public sealed partial class BasicInfo
{
    private static readonly Vector3 m_v3CoinBgOriginPosition = new(291, 4, 0);
    private static readonly Vector3 m_v3CoinBgTouramentPosition = new(6, 4, 0);

    public Node? m_tfCoinBackgound { get; set; }

    public Node? m_tfCoinIcon { get; set; }

    public Node? m_tfCoinLabel { get; set; }

    /// <summary>Shown only in a tournament.</summary>
    public Node? tournamentObjects { get; set; }

    /// <summary>Hidden in a tournament, which needs the room.</summary>
    public List<Node> objectsOutsideTournament { get; } = [];

    public Label? tournamentRank { get; set; }

    public Label? tournamentScore { get; set; }

    public TournamentTimeShower? tournamentTimeShower { get; set; }

    public bool isTournamentStyle { get; private set; }

    /// <summary>
    /// Without a clock the comparison with null gives false, so the time doesn't count as up.
    /// </summary>
    public bool IsTournamentTimeUp => tournamentTimeShower?.ShowTime <= TimeSpan.Zero;

    public void SetIsTournamentStyle(bool on)
    {
        // FlipPosition negates x, so a repeated call with the same value would mirror the icon and
        // label back to the wrong side.
        if (isTournamentStyle == on)
            return;
        isTournamentStyle = on;
        if (m_tfCoinBackgound != null)
            m_tfCoinBackgound.LocalPosition = on ? m_v3CoinBgTouramentPosition : m_v3CoinBgOriginPosition;
        BasicInfoMoneyAni.FlipPosition(m_tfCoinIcon);
        BasicInfoMoneyAni.FlipPosition(m_tfCoinLabel);
        m_aniCoin?.SetIsFlip(on);
        if (tournamentObjects != null)
            tournamentObjects.Active = on;
        objectsOutsideTournament.ForEach(covered => covered.Active = !on);
        // nobody has counted the time of double experience meanwhile
        if (!on)
            m_expMgr?.RequestTime();
    }

    /// <summary>Nothing left stops the clock.</summary>
    public void SetTournamentRemainTime(TimeSpan left)
    {
        if (left > TimeSpan.Zero)
            tournamentTimeShower?.StartShowCountDownTime(left);
        else
            tournamentTimeShower?.ResetTime();
    }

    public void SetTournamentRank(int rank) => Write(tournamentRank, rank, "0");

    public void SetTournamentScore(long score) => Write(tournamentScore, score, "N0");

    public void RegisterOnTournamentTimeout(Action timeUp) => tournamentTimeShower?.SetTimeUpEvent(timeUp);

    public void UnRegisterOnTournamentTimeout() => tournamentTimeShower?.ClearTimeUpEvent();

    /// <summary>
    /// Ignored while the tournament's nodes are hidden, so the style has to be switched on first.
    /// </summary>
    public void SetIsInTournametGame(bool inGame)
    {
        if (tournamentObjects is { Active: true })
            tournamentTimeShower?.SetIsInGame(inGame);
    }

    /// <summary>
    /// Values below 1 leave the label blank: rank 0 shows nothing, rank 3 shows "3". The "N0" of
    /// the score adds group separators.
    /// </summary>
    private static void Write(Label? label, long value, string format)
    {
        if (label != null)
            label.Text = value < 1 ? "" : value.ToString(format);
    }
}
