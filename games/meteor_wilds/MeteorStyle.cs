using Engine;

namespace Games.MeteorWilds;

/// <summary>How a game's meteors look and fall. Its theme draws "meteor", head down, "impact", "crater" and "debris".</summary>
/// <param name="Light">Of their fire.</param>
/// <param name="Gloom">Of the sky while they fall.</param>
public sealed record MeteorStyle(string Light, string Gloom)
{
    /// <summary>A meteor starts so many frames' fall above its cell.</summary>
    public int FallFrames { get; init; } = 13;

    /// <summary>The symbol is there from the impact on; otherwise only when its picture has turned.</summary>
    public bool OpensOnImpact { get; init; } = true;

    /// <summary>One of the lights of the atlas "ui", which the storm drives across the window.</summary>
    public string StormSprite { get; init; } = "streak";

    public FloatRange StormSize { get; init; } = new(0.4f, 1.3f);

    public float StormAngle { get; init; } = 240;
}
