namespace Lobby.GameQuest;

/// <summary>The journey's sounds.</summary>
public static class SoundMgr
{
    /// <summary>In lower case, the names of the sounds in the bar's bundle.</summary>
    public enum AudioSet
    {
        All_Game,
        Done,
        One_Game,
        Open,
        Unlock,
        Whistle,
    }

    public static void PlaySound(AudioSet sound) =>
        new EventSounds(GameQuestBarMgr.Art).playSound(sound.ToString().ToLowerInvariant());
}
