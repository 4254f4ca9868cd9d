using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Games.CoinBonus;

/// <summary>What free games and coin bonus have in common: a notice before and after, a world, and the panel's sign.</summary>
public partial class NormalView
{
    private bool isSignUp;

    private void InitMessageMgrDelegate()
    {
        m_messageMgr.g_dIsAutoPlay = () => GameControlPanel.IsAutoPlay;
        m_messageMgr.g_dCloseBottomMessage = Panel.closeFreeSpinSign;
        m_messageMgr.g_dShowBottomNumber = Panel.setFreeSpinCount;
        m_messageMgr.g_dShowCompelete = Panel.ShowFreeSpinCompletedText;
        m_messageMgr.g_dOnTweenPlayReverseEnd = () => isSignUp = false;
        Panel.m_freeSpinSign.m_positionAnimation.Finished.Add(m_messageMgr.OnTweenPlayEnd);
    }

    /// <summary>The notice of a feature stands there: the player starts it, and the server hears of it.</summary>
    /// <param name="setBoard">Called while the curtain hides the board.</param>
    private IEnumerator BeginFeature(EGameType feature, Action showSign, Action? setBoard = null)
    {
        yield return Wait.While(() => m_messageMgr.AwaitsButton);
        m_soundMgr.OnFeatureButton(feature);
        showSign();
        Flow.Send(Heads.SpecialGame);
        yield return ChangeWorld(feature, setBoard);
    }

    /// <summary>The notice of what a feature has won stands there: the player goes back to the game.</summary>
    private IEnumerator EndFeature(Action? setBoard = null)
    {
        yield return Wait.While(() => m_messageMgr.AwaitsButton);
        yield return ChangeWorld(EGameType.Normal, setBoard);
        m_soundMgr.OnFeatureOver();
    }

    /// <summary>Ends when the notice has gone and the new world is in full view.</summary>
    private IEnumerator ChangeWorld(EGameType type, Action? setBoard)
    {
        var isChanging = true;
        m_backGroundMgr.Change(type.World(), setBoard, () => isChanging = false);
        return Wait.While(() => isChanging || m_messageMgr.IsShowing);
    }

    private void ShowSign(string caption, int count)
    {
        (Panel.m_freeSpinSign.Caption, isSignUp) = (caption, true);
        m_messageMgr.ShowFgBottomMessage(count);
    }

    private IEnumerator CloseSign()
    {
        m_messageMgr.CloseBottomMessage();
        return Wait.While(() => isSignUp);
    }
}
