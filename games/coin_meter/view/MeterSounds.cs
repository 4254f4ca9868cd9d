using Games.Kit;

namespace Games.CoinMeter;

/// <summary>Says what a game plays at each moment.</summary>
/// <param name="effects">The sounds of each moment, in their order.</param>
public abstract class MeterSounds(SlotScene kit, Dictionary<Moment, string[]> effects) : SoundsByName(kit)
{
    public virtual void At(Moment moment)
    {
        foreach (var sound in effects.GetValueOrDefault(moment, []))
            Play(sound);
    }
}
