using Engine;
using Games.Kit;

namespace Game67;

/// <summary>The game's cues by their names in the theme, and the sound of the running reels.</summary>
public sealed class SoundMgr(SlotScene kit) : SoundsByName(kit)
{
    public const string NormalMusic = "music";
    public const string RespinMusic = "alarm";
    public const string Lever = "lever";
    public const string Landing = "click";
    public const string Anticipation = "anticipation";
    public const string Wild = "wild";
    public const string Banner = "free_intro";
    public const string Siren = "siren";
    public const string Fire = "torch";
    public const string Hinge = "hinge";

    /// <summary>Rings once with the wild, and on and on for a great win.</summary>
    public const string Bell = "bell";

    public const string Count = "count";
    public const string CountEnd = "count_end";

    private const float fadeAudioTime = 0.33f;

    private string currentRollSound = "dial_1";

    public void PlaySound(string cue) => Play(cue);

    public void PlayLoopSound(string cue) => Play(cue, loop: true);

    public void StopSound(string cue) => Stop(cue);

    public void FadeOutSound(string cue) => Player?.FadeOutSound(Find(cue), fadeAudioTime);

    public void FadeInMusic(string music) =>
        Player?.PlayMusic(Find(music), _bFade: true, _fFadeInTime: fadeAudioTime, _fFadeOutTime: fadeAudioTime);

    /// <param name="type">1 to 3, each higher than the one before.</param>
    public void PlayWobble(int type) => Play($"scatter_{type}");

    public void PlayRollSound(bool isRespin) =>
        Play(currentRollSound = isRespin ? "dial_alarm" : $"dial_{Maths.RandomInt(1, 4)}");

    public void StopAnyRollSound() => Stop(currentRollSound);
}
