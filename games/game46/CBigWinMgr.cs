/*
 * Shows the headline of a very great win on a node that is built once and reused. Play turns it on
 * and swells it from nothing; FadeOut turns it off once it has faded.
 */
using Engine;
using Games.Kit;

namespace Game46;

/// <summary>The headline that comes before the number of a very great win.</summary>
public sealed class CBigWinMgr
{
    private readonly Sprite m_Widget;

    public CBigWinMgr(SlotScene kit)
    {
        m_Widget = kit.Notices.AddNode("BigWin").Add<Sprite>();
        var node = m_Widget.Node;
        node.Active = false;
        node.AddRays(0, 40, 900);
        Character.Create(node, kit.Bundle, "hero", 260, 0, 30);
        node.AddSprite("plaque", 0, -50, 640, 260, kit.Bundle);
        kit.AddWord(node, "大獲全勝", 0, -50, 130, 520);
    }

    /// <summary>
    /// Alpha goes back to 1 because FadeOut leaves it at 0.
    /// </summary>
    public void Play()
    {
        (m_Widget.Node.Active, m_Widget.Alpha) = (true, 1);
        CWidgetTween.PlayScale(m_Widget, 0, 1, 10);
    }

    public void FadeOut() => CWidgetTween.PlayAlpha(m_Widget, 1, 0, 5, node => node.Active = false);
}
