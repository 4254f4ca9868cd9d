namespace Game240;

/// <summary>Where the sound manager keeps what the view plays.</summary>
public readonly record struct SoundSetting(
    int g_iNgBgm,
    int g_iFgBgm,
    int g_iReelStopSound,
    int g_iLineSound,
    int g_iFgSound,
    int g_iFgInSound,
    int g_iGetFgSound,
    int g_iFgOutSound
);
