/*
 * Plays the cues of game 73 through one SoundHolder and controls how loud the music is under them.
 * Create has to come first, since it fills kit and Player, which the other calls read. Single cues
 * and loops go straight to Player, while a loop is faded out through the shared AudioPlayer.
 * PlayOverMusic and Duck share one routine that lowers the music and brings it back. Counting
 * picks a cue by the size of the amount and leaves the rest to Looping.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game73;

/// <summary>The game's cues, and their names in the theme.</summary>
public static class SoundType
{
    public const string ngBgm = "music";
    public const string dgBgm = "market";
    public const string ngGet = "collect";
    public const string ngGold1 = "coin";
    public const string ngGold2 = "coins_end";
    public const string ngStart = "oar";
    public const string ngRoll = "reel";
    public const string ngStop = "plop";
    public const string ngForecast = "drum_roll";
    public const string ngLine = "line";
    public const string ngIcon = "fruit";
    public const string ngIcon01 = "win_medium";
    public const string ngIcon02 = "win_small";
    public const string ngIcon03 = "horn";
    public const string ngIcon04 = "jackpot";
    public const string ngIcon05 = "free_intro";
    public const string ngPoint01 = "count";
    public const string ngPoint02 = "count_high";
    public const string ngWin = "count_end";
    public const string dgBtn01 = "ask";
    public const string dgBtn02 = "pick";
    public const string dgBtn03 = "offer";
    public const string dgBtn04 = "nudge";
    public const string dgBtn05 = "reveal";
    public const string dgInto = "bonus_intro";
    public const string dgOut = "bonus_end";
    public const string dgWin = "win_large";
    public const string dgDraw = "even";
    public const string dgLose = "reveal_bad";
    public const string dgLine = "multiplier";
    public const string dgIcon02 = "wild";
    public const string dgPoint = "coins";
    public const string dgPoint2 = "count_down";
}

/// <summary>Plays the cues, and holds the music down under the long ones.</summary>
public sealed class SoundMgr : Component
{
    private const int DuckedTenths = 5;

    /// <summary>From so many times the bet on, a count has the brighter sound.</summary>
    private const int HighCount = 10;

    private SlotScene kit = null!;
    /// <summary>
    /// The routine that now sets the music volume; null until the first Duck.
    /// </summary>
    private Routine? ducking;

    public SoundHolder Player { get; private set; } = null!;

    public static SoundMgr Create(SlotScene kit) =>
        kit.Root.Add<SoundMgr>(sounds => (sounds.kit, sounds.Player) = (kit, new(kit)));

    public void PlaySound(string cue, float delay = 0) => Player.PlaySound(cue, delay: delay);

    public void PlayLoop(string cue) => Player.PlaySound(cue, loop: true);

    /// <summary>
    /// Does nothing while there is no AudioPlayer instance.
    /// </summary>
    public void FadeOutLoop(string cue) => AudioPlayer._instance?.FadeOutSound(kit.FindSound(cue));

    /// <summary>The music plays at half its volume until the cue is over.</summary>
    public void PlayOverMusic(string cue)
    {
        PlaySound(cue);
        // A cue that the kit can't find counts as zero seconds, so the music dips and climbs back
        // at once.
        Duck(Wait.Seconds(kit.FindSound(cue)?.Seconds ?? 0));
    }

    public void Duck(Wait until)
    {
        // Two routines would set the volume against each other, so the old one is stopped first.
        // The new wait replaces the old one, even if it is shorter.
        ducking?.Stop();
        ducking = Run(DuckAndFadeIn(until));
    }

    /// <summary>Sounds for as long as an amount runs up.</summary>
    public IEnumerator Counting(long score, IEnumerator count) =>
        Looping(score < (long)HighCount * kit.Panel.TotalBetValue ? SoundType.ngPoint01 : SoundType.ngPoint02, count);

    /// <summary>
    /// The cue stops when meanwhile has run to its end, so its length needn't be known beforehand.
    /// </summary>
    public IEnumerator Looping(string cue, IEnumerator meanwhile)
    {
        PlayLoop(cue);
        yield return meanwhile;
        Player.StopSound(cue);
    }

    private static IEnumerator DuckAndFadeIn(Wait until)
    {
        // The first pass sets 0.5 and holds it until the wait is over; the next ones step through
        // 0.6, 0.7, 0.8 and 0.9 to 1. Counting in whole tenths makes the last value exactly 1.
        for (var tenths = DuckedTenths; tenths <= 10; tenths++)
        {
            SoundHolder.SetMusicVol(tenths / 10f);
            yield return tenths == DuckedTenths ? until : null;
        }
    }
}
