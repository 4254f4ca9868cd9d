using Engine;

namespace FG;

/// <summary>A reel that gains the same speed each frame.</summary>
public sealed class Reel : Games.Kit.Reel
{
    /// <summary>Set by the scene.</summary>
    public int m_iSlotIconTypeCount { get; set; }

    protected override int DrawFiller() => Maths.RandomInt(0, m_iSlotIconTypeCount);
}
