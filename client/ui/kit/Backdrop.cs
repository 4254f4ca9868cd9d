using Engine;

/// <summary>Lets a picture cover the whole window: a larger one shows more of it, and only beyond its size it grows.</summary>
public sealed class Backdrop : Component
{
    private Sprite picture = null!;

    protected override void OnCreated()
    {
        picture = Node.Need<Sprite>();
        Screen.Resized.Add(Cover);
        Cover();
    }

    protected override void OnDestroyed() => Screen.Resized.Remove(Cover);

    private void Cover()
    {
        if (picture.Info is not { } info)
            return;
        var scale = Math.Max(1, Math.Max(Screen.CanvasWidth / info.Width, Screen.CanvasHeight / info.Height));
        picture.SetSize((int)MathF.Ceiling(info.Width * scale), (int)MathF.Ceiling(info.Height * scale));
    }
}
