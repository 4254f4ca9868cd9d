using Engine;

namespace Games.Kit;

/// <summary>Plays a game's sounds and music by their names in its theme. They end with the game.</summary>
public abstract class SoundsByName
{
    protected SoundsByName(SlotScene kit)
    {
        Kit = kit;
        // the manager silences the player when the scene is left
        kit.AddSounds([], []);
    }

    protected SlotScene Kit { get; }

    protected static AudioPlayer? Player => AudioPlayer._instance;

    protected Sound? Find(string sound) => Kit.FindSound(sound);

    protected void Play(string sound, bool loop = false) => Player?.PlaySound(Find(sound), loop);

    protected void Stop(string sound) => Player?.StopSound(Find(sound));

    /// <param name="keepPlace">Begins where the music before it stands.</param>
    /// <param name="resume">Goes on where it was paused.</param>
    protected void PlayMusic(string music, bool fade = false, bool keepPlace = false, bool resume = false) =>
        Player?.PlayMusic(Find(music), true, fade, keepPlace, resume);
}
