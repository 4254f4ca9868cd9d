using System.Collections;
using Engine;

namespace Games.Kit;

/// <summary>Counts frames from when it is made, for a routine whose steps each have their frame.</summary>
public sealed class FrameCount
{
    private readonly long start = Time.Frame;

    public int Now => (int)(Time.Frame - start);

    /// <summary>No time passes if that frame has come.</summary>
    public IEnumerator At(int frame) => Wait.While(() => Now < frame);
}
