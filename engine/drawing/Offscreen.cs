namespace Engine;

/// <summary>Draws the stage into a picture, with or without a display.</summary>
public static class Offscreen
{
    /// <summary>The stage as it stands now, as a PNG.</summary>
    public static byte[] Capture() => throw new NotImplementedException();
}
