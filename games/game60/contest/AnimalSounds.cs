using Engine;
using Games.Kit;

namespace Game60;

/// <summary>What the four animals are heard doing. What several of them do in the same frame sounds once.</summary>
public sealed class AnimalSounds(SoundHolder sounds)
{
    private readonly Dictionary<string, long> lastFrames = [];

    public void Play(string name, float volume = 1)
    {
        if (lastFrames.TryGetValue(name, out var last) && last == Time.Frame)
            return;
        lastFrames[name] = Time.Frame;
        sounds.PlaySound(name, volume: volume);
    }
}
