using System.Collections;
using Engine;

namespace Games.Kit;

/// <summary>Ends a feature: a notice with its name tells what it has brought, and goes by itself when that has been read.</summary>
/// <param name="feature">One of the theme's words.</param>
/// <param name="light">As <see cref="Notice.Light"/>.</param>
public sealed class FeatureWin(SlotScene kit, string feature, string light = "#ffb84a")
{
    private const int ReadFrames = 110;

    private readonly TimedNotice notice = new(kit, new(feature) { Light = light, Sum = "共贏得" });

    /// <param name="win">Nobody wants to hear of 0.</param>
    public IEnumerator Tell(long win)
    {
        if (win == 0)
            yield break;
        notice.Open(win);
        yield return notice.UntilIn();
        yield return Wait.Frames(ReadFrames);
        notice.Close();
        yield return notice.UntilGone();
    }
}
