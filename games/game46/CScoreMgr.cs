using System.Collections;
using Engine;
using Games.Kit;

namespace Game46;

/// <summary>A win that pops up among coins. That of a free spin shows its half first, and then doubles.</summary>
public sealed class CScoreMgr
{
    private const int ShownFrames = 60;

    private readonly SoundHolder sounds;
    private readonly WinPopup popup;
    private readonly Node m_goX2;

    public CScoreMgr(SlotScene kit, SoundHolder sounds)
    {
        (this.sounds, popup) = (sounds, new(kit, sounds));
        // the coins of this game ring on one loop only
        popup.Coins.RingsTwice = false;
        m_goX2 = popup.Widget.Node.AddNumber("x2", 0, 74, 72, atlas: kit.Bundle).Node;
        m_goX2.Active = false;
    }

    public void Reset() => popup.Coins.Reset();

    /// <summary>The search has its slot where the base game has room for the amount.</summary>
    public void ResetPos(bool isBonus) => popup.Lift = isBonus ? 320 : 0;

    /// <summary>Ends when the number begins to shrink away.</summary>
    public IEnumerator PlayNumber(long amount, bool isDoubled)
    {
        Reset();
        popup.Show(isDoubled ? amount / 2 : amount);
        popup.Scale(0, 1, isDoubled ? 8 : 10);
        if (isDoubled)
            yield return Double(amount);
        else
            popup.Burst(amount);
        yield return Wait.Frames(ShownFrames);
        CWidgetTween.PlayScale(popup.Widget, 1, 0, 5, _ => popup.Coins.MoveToTarget());
    }

    private IEnumerator Double(long amount)
    {
        m_goX2.Active = true;
        sounds.PlaySound("multiplier");
        yield return Wait.Frames(18);
        popup.Scale(1, 1.5f, 3);
        CWidgetTween.PlayAlpha(popup.Widget, 1, 0, 3);
        popup.Burst(amount);
        yield return Wait.Frames(3);
        m_goX2.Active = false;
        popup.Show(amount);
        popup.Scale(1.5f, 1, 5);
        CWidgetTween.PlayAlpha(popup.Widget, 0, 1, 5);
    }
}
