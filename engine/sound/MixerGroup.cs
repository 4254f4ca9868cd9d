namespace Engine;

/// <summary>Where a sound enters the mix. Each has its own level; some make others give way.</summary>
public enum MixerGroup
{
    Sound,

    /// <summary>Sounds to which the others and the music give way, like the fanfare of a big win.</summary>
    DuckingSound,

    Music,

    /// <summary>Speech, to which the music gives way.</summary>
    Voice,
}
