using System.Numerics;
using Engine;

namespace Lobby;

/// <summary>
/// Lets the panel on its node show as much as the program's window does, whatever size that takes. What stood at the left
/// edge stays there.
/// </summary>
public sealed class HallWindow : Component
{
    protected override void OnCreated()
    {
        ShowAll();
        Screen.Resized.Add(Fit);
    }

    protected override void OnDestroyed() => Screen.Resized.Remove(Fit);

    private void Fit()
    {
        var before = Node.Need<Panel>().BaseClip.Width;
        ShowAll();
        if (Node.Get<ScrollView>() is not { } view)
            return;
        view.MoveRelative(new((before - Screen.CanvasWidth) / 2, 0));
        view.RestrictWithinBounds(true);
    }

    private void ShowAll() =>
        Node.Need<Panel>().BaseClip = Rect.Around(Vector2.Zero, new(Screen.CanvasWidth, Screen.CanvasHeight));
}
