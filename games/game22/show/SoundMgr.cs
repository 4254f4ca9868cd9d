using Games.Kit;

namespace Game22;

/// <summary>The game's sounds by their numbers.</summary>
public sealed class SoundMgr(SlotScene kit) : SoundsByName(kit)
{
    private const int WayBack = 20;

    private static readonly string[] Sounds =
    [
        "arrive",
        "cubes_sink",
        "cubes_win",
        "cubes_win_more",
        "cubes_slide",
        "cubes_settle",
        "ring_turns",
        "second_board",
        "second_rises",
        "second_burst",
        "balls_rise",
        "balls_gather",
        "roller_there",
        "roller_winds",
        "roller_runs",
        "roller_stops",
        "roller_goes",
        "struck",
        "struck_last",
        "second_over",
        "way_back",
        "win_medium",
        "way_in",
        "",
        "",
        "logo",
        "through_water",
        "ring_lands",
        "cubes_roll",
        "cubes_stop",
        "cubes_stopped",
        "sum",
        "thunder",
    ];

    /// <summary>Two levels of the first board's music and the sound of its water, those of the second board, and weaker water.</summary>
    private static readonly string[] Music_BG = ["music", "combo", "water", "bonus", "grotto", "water_weak"];

    /// <summary>The way back has a piece of its own, which loops.</summary>
    public void PlaySound(int number)
    {
        if (number == WayBack)
            Player?.PlayMusic(Find(Sounds[number]), true, _bFade: false);
        else
            Play(Sounds[number]);
    }

    /// <summary>2, 4 and 5 are looping sounds beside the music.</summary>
    public void PlayMusic(int number)
    {
        if (number is 2 or > 3)
            Play(Music_BG[number], loop: true);
        else
            PlayMusic(Music_BG[number], fade: number != 1 || Player?.GetCurrentMusic != Find(Sounds[WayBack]));
    }

    public void StopMusic(int number)
    {
        if (number is 2 or > 3)
            Stop(Music_BG[number]);
        else
            Player?.StopMusic();
    }

    /// <summary>1 for a round with bursts, 2 for rest: they cross-fade in the same place.</summary>
    public void ChangeBackMusicLevel(int level) => PlayMusic(Music_BG[level == 1 ? 1 : 0], fade: true, keepPlace: true);

    /// <summary>Begins the waterfall anew, if something has ended it.</summary>
    public void LetWaterFall()
    {
        if (!IsHeard(2) && !IsHeard(5))
            PlayMusic(2);

        bool IsHeard(int water) => Player?.GetTargetSound(Find(Music_BG[water])) is { IsPlaying: true };
    }

    public void WaterFallMusic_Weak() => Replace(2, 5);

    public void WaterFallMusic_Normal() => Replace(5, 2);

    private void Replace(int playing, int next) =>
        Player?.ReplaceSoundWithSameTime(Find(Music_BG[next]), Find(Music_BG[playing]), loop: true);
}
