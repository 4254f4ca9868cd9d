/*
 * Names the theme's sounds and remembers which of them were started, so that they can be silenced
 * together. PlaySound notes each name in played before it plays; StopAllSound stops those names
 * and forgets them. Music goes through ChangeMusic and is not noted, so it plays on when the reels
 * silence the rest.
 */
using Games.Kit;

namespace Game231;

/// <summary>The theme's sound for each moment. None of them loops.</summary>
public sealed class SoundMgr(SlotScene kit) : SoundsByName(kit)
{
    public const string g_iNgBGM = "music";
    public const string g_iFgBGM = "free";
    public const string g_iBtn = "button";
    public const string g_iCollectIcon = "collect";
    public const string g_iMoreFg = "scatter_5";
    public const string g_iIconChange = "transform";
    public const string g_iDoubleSound = "whoosh";
    public const string g_iScoreGetSound = "line";
    public const string g_iWinShowSound = "win_large";
    public const string g_iRollStartSound = "spin";
    public const string g_iReadyFrameSound = "shiver";
    public const string g_iFgIconGetSound = "pick";
    public const string g_iScarePumpkinSound = "cackle";
    public const string g_iDoubleEndSound = "multiplier";
    public const string g_iReelStopSound = "reel_stop";
    public const string g_iMessageShow = "free_intro";

    private readonly HashSet<string> played = [];

    public void PlaySound(string sound)
    {
        played.Add(sound);
        Play(sound);
    }

    public void ChangeMusic(string music, bool fade) => PlayMusic(music, fade);

    /// <summary>Each of them, as often as it plays.</summary>
    public void StopAllSound()
    {
        // The set holds a name once however often it was played, so the flag asks for more than
        // one running copy to be stopped. Without a player nothing is stopped, but the names are
        // still forgotten.
        foreach (var sound in played)
            Player?.StopSound(Find(sound), _bStopOnlyOne: false);
        played.Clear();
    }
}
