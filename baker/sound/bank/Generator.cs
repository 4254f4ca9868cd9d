namespace Baker.Sounds;

/// <summary>
/// What a bank can say of a recording, by its numbers there. Times are in 1200ths of a doubling, levels in tenths of a
/// decibel. A second envelope opens the filter and bends the pitch.
/// </summary>
internal enum Generator
{
    OpeningToPitch = 7,
    Cutoff = 8,
    Resonance = 9,
    OpeningToCutoff = 11,
    OpeningDelay = 25,
    OpeningAttack = 26,
    OpeningHold = 27,
    OpeningDecay = 28,
    OpeningSustain = 29,
    OpeningRelease = 30,
    Delay = 33,
    Attack = 34,
    Hold = 35,
    Decay = 36,
    Sustain = 37,
    Release = 38,
    HoldByKey = 39,
    DecayByKey = 40,
    Instrument = 41,
    Keys = 43,
    Touches = 44,
    Attenuation = 48,
    HalfTones = 51,
    Cents = 52,
    Sample = 53,
    Looping = 54,
    CentsByKey = 56,
    RootKey = 58,
    Count = 61,
}
