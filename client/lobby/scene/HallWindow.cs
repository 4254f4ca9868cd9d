using System.Numerics;
using Engine;

namespace Lobby;

/// <summary>Lets the panel on its node show as much as the program's window does, whatever size that takes.</summary>
public sealed class HallWindow : Component
{
    protected override void OnCreated()
    {
        Screen.Resized.Add(Fit);
        Fit();
    }

    protected override void OnDestroyed() => Screen.Resized.Remove(Fit);

    private void Fit()
    {
        Node.Need<Panel>().BaseClip = Rect.Around(Vector2.Zero, new(Screen.CanvasWidth, Screen.CanvasHeight));
        if (Node.Get<ScrollView>() is { } view)
            view.RestrictWithinBounds(true);
    }
}
