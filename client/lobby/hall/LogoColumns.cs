using Engine;

namespace Lobby;

/// <summary>Lays the hall's columns out side by side; a column is as wide as its logos.</summary>
public sealed class LogoColumns : Component
{
    private const int Gap = 4;

    /// <summary>The node lies in the middle of a first column of small logos.</summary>
    public const int Left = -125;

    /// <summary>All columns together.</summary>
    public int Width { get; private set; }

    public void Reposition()
    {
        Width = 0;
        foreach (var column in Node.Children.Where(column => column.Active))
        {
            var width = column.Need<Widget>().Width;
            column.LocalPosition = new(Left + Width + width / 2f, 0, 0);
            Width += width + Gap;
        }
    }

    /// <summary>The columns in view swing up into their places, one after the other.</summary>
    public void Arrive()
    {
        const float depth = -46;
        var delay = 0f;
        foreach (var column in Node.Children.Where(column => Math.Abs(column.Position.X) < Screen.CanvasWidth / 2))
        {
            Move(depth);
            Tween.Value(depth, 0, 0.45f, Move).Ease(Ease.OutBack).Delay(delay).Bind(this);
            delay += 0.06f;

            void Move(float y) => column.LocalPosition = column.LocalPosition with { Y = y };
        }
    }
}
