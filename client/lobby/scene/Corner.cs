using Engine;

namespace Lobby;

/// <summary>Marks at the corners of buttons.</summary>
internal static class Corner
{
    /// <summary>The red point at the corner of a button, with room for a number.</summary>
    public static (Node Point, Label Number) AddRedPoint(this Node button, float x = 24, float y = 20)
    {
        var point = button.AddSprite("badge_red", x, y, 30, 30).Node.Beating();
        return (point, point.AddLabel("", 0, 1, 16, TextStyle.Outlined, 26));
    }
}
