using Engine;

namespace Lobby;

/// <summary>Lays the hall's columns out side by side; a column is as wide as its logos.</summary>
public sealed class LogoColumns : Component
{
    public const int Gap = 14;

    /// <summary>All columns together.</summary>
    public int Width { get; private set; }

    public void Reposition()
    {
        Width = 0;
        foreach (var column in Node.Children)
        {
            var width = column.Need<Widget>().Width;
            column.LocalPosition = new(Width + width / 2f, 0, 0);
            Width += width + Gap;
        }
    }
}
