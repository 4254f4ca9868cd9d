using System.Collections;
using Engine;

namespace Games.CoinMeter;

/// <summary>Lets a routine wait for several times that are all counted from the moment when the watch was made.</summary>
public sealed class Watch
{
    private readonly double start = Time.Now;

    /// <summary>No frame passes if the time has come already.</summary>
    public IEnumerator Until(float seconds) =>
        Wait.While(() => !FrameTime.HasReached((float)(Time.Now - start), seconds));
}
