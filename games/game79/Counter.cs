using Engine;

namespace Game79;

/// <summary>Of the stand: the keeper stands behind it, and a bought card is scratched on it.</summary>
public static class Counter
{
    /// <summary>As wide as the widest window, and reaching below it.</summary>
    /// <param name="y">Of the worktop.</param>
    public static void AddCounter(this Node parent, float y)
    {
        AddRow("panelling", y - 20, 300);
        AddRow("worktop", y + 20, 60);

        void AddRow(string sprite, float top, int height)
        {
            var row = parent.AddSprite(sprite, 0, top, 2560, height, Scene.Art);
            (row.Kind, row.Pivot) = (SpriteKind.Tiled, Pivot.Top);
        }
    }
}
