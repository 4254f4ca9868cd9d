using System.Collections;
using Engine;
using Games.Kit;

namespace Games.CoinBonus;

/// <summary>What free games and coin bonus have in common: a notice before and after, a world, and the panel's sign.</summary>
public partial class NormalView
{
    /// <summary>The player has started a feature on its notice, and the server hears of it.</summary>
    /// <param name="setBoard">Called while the curtain hides the board.</param>
    private IEnumerator BeginFeature(EGameType feature, TimedNotice notice, Action showSign, Action? setBoard = null)
    {
        m_soundMgr.OnFeatureButton(feature);
        showSign();
        Flow.Send(Heads.SpecialGame);
        return ChangeWorld(feature, notice, setBoard);
    }

    /// <summary>The player has read what a feature has won, and goes back to the game.</summary>
    private IEnumerator EndFeature(TimedNotice notice, Action? setBoard = null)
    {
        yield return ChangeWorld(EGameType.Normal, notice, setBoard);
        m_soundMgr.OnFeatureOver();
    }

    /// <summary>Ends when the notice has gone and the new world is in full view.</summary>
    private IEnumerator ChangeWorld(EGameType type, TimedNotice notice, Action? setBoard)
    {
        yield return Kit.Worlds.GoTo(type.World(), setBoard);
        yield return notice.UntilGone();
    }

    private void ShowSign(string caption, int count)
    {
        Panel.m_freeSpinSign.Caption = caption;
        Panel.setFreeSpinCount(count);
    }

    /// <summary>Ends when it has gone.</summary>
    private IEnumerator CloseSign()
    {
        Panel.closeFreeSpinSign();
        return Wait.While(() => Panel.m_freeSpinSign.m_positionAnimation.Enabled);
    }
}
