using Engine;

namespace Games.Kit;

/// <summary>Builds the box in which a win stays to be read after it has been counted.</summary>
public static class WinBoxScene
{
    public static CWinShowMgr AddWinBox(this Node parent, float y)
    {
        var box = parent.AddSprite("panel_dark", 0, y, 400, 84);
        var amount = box.Node.AddNumber("", 0, 2, 54);
        return box.Node.Add<CWinShowMgr>(win =>
            (win.m_container, win.m_Number, win.m_bNeedComma) = (box, amount, true)
        );
    }
}
