/*
 * Shows the highest prize over the offer when the player presses close there. Once its zoom has
 * ended, the callback from initMember hides the wheel behind it; closing it ends the paid wheel.
 */
using Engine;
using Utility;

namespace Lobby.DailyBonus;

/// <summary>Names the highest prize to a player who is about to leave the paid wheel.</summary>
public sealed class TipsPage : Component
{
    private SoundMgr sound = null!;
    private Action m_onClose = null!;

    public TweenScale m_tsShowPageAni { get; set; } = null!;

    public AbstractSpriteNumber m_CSpriteNumber { get; set; } = null!;

    public void initMember(Action onClose, Action onShown, SoundMgr sounds, long highestPrize)
    {
        (m_onClose, sound) = (onClose, sounds);
        m_CSpriteNumber.SetNumber(ZibUtility.GetNumberWithComma(highestPrize));
        m_tsShowPageAni.Finished.Set(onShown);
    }

    public void showPage()
    {
        Node.Active = true;
        sound.playSound(SoundMgr.Cue.Bar);
        m_tsShowPageAni.PlayForward();
    }

    /// <summary>
    /// Also called when a turn starts, whether the page is open or not. The reset lets the next
    /// zoom start small again.
    /// </summary>
    public void closePage()
    {
        m_tsShowPageAni.ResetToBeginning();
        Node.Active = false;
    }

    public void onPressDownClose()
    {
        closePage();
        m_onClose();
    }
}
