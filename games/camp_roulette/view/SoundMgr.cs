/*
 * Turns the moments of a game into the theme's sounds. The methods that play or stop a sound all
 * ask getSound for the clip and do nothing when it gives null, so callers need not know which
 * moments a theme leaves out.
 */
using Engine;
using Games.Kit;

namespace Games.CampRoulette;

/// <summary>The moments at which a game may sound.</summary>
public enum ESound
{
    NORMAL_GAME_BGM,
    BONUS_GAME_BGM,
    FREE_GAME_BGM,
    ROLLING,
    STOP_SLOT_WITH_NORMAL_ICON,
    STOP_SLOT_WITH_BONUS_ICON,
    NORMAL_ICON_ANI,
    JACKPOT_ICON_ANI,
    BONUS_ICON_ANI,
    CAMP_SLATE_ENTER,
    CLICK_CAMP_SLATE_SUN,
    CLICK_CAMP_SLATE_MOON,
    ROULETTE_ENTER,
    ROULETTE_EXIT,
    MAIN_ROULETTE_SPIN,
    MAIN_ROULETTE_ROLL,
    MAIN_ROULETTE_END,
    SUB_ROULETTE_SPIN,
    SUB_ROULETTE_ROLL,
    SUB_ROULETTE_END,
    SHOW_FREE_GAME_MSG,
    SHOW_JACKPOT_MSG,
    CLICK_MSG_BTN,
}

/// <param name="cues">The theme's sound for each moment. The game is silent at those that it leaves out.</param>
public sealed class SoundMgr(SlotScene kit, IReadOnlyDictionary<ESound, string> cues) : SoundsByName(kit)
{
    public void playMusic(ESound music, bool fade)
    {
        if (getSound(music) is { } clip)
            Player?.PlayMusic(clip, true, fade);
    }

    public void playSound(ESound sound, bool loop = false)
    {
        if (getSound(sound) is { } clip)
            Player?.PlaySound(clip, loop);
    }

    public void stopSound(ESound sound)
    {
        if (getSound(sound) is { } clip)
            Player?.StopSound(clip);
    }

    /// <summary>
    /// Gives null without a player, without a cue, or when no clip is found under the cue's name.
    /// Only the last is logged, since a missing cue is a theme's free choice.
    /// </summary>
    private Sound? getSound(ESound sound)
    {
        if (Player == null || !cues.TryGetValue(sound, out var name))
            return null;
        var clip = Find(name);
        if (clip == null)
            Log.Error($"[{Kit.Bundle}]音樂音效轉換失敗：{sound}");
        return clip;
    }
}
