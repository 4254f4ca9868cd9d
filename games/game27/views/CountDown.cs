using Engine;

namespace Game27;

/// <summary>The clock that counts the seconds left to bet.</summary>
public sealed class CountDown
{
    private readonly Node m_sprCountDown;
    private readonly AbstractSpriteNumber digits;

    public CountDown(Node parent, float x, float y)
    {
        m_sprCountDown = parent.AddSprite("clock", x, y, atlas: Scene.Art).Node;
        m_sprCountDown.LocalScale = new(0.72f, 0.72f, 1);
        digits = m_sprCountDown.AddNumber("0", 0, 0, 50, Align.Center, Scene.Art);
        hide();
    }

    /// <summary>More than two digits are ignored.</summary>
    public void setNumber(int seconds)
    {
        if (seconds is < 0 or > 99)
            return;
        m_sprCountDown.Active = true;
        digits.SetNumber(seconds);
    }

    public void hide() => m_sprCountDown.Active = false;
}
