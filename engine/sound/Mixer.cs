namespace Engine;

/// <summary>
/// Brings all sounds together into one stream. While no sound device takes it they go on in silence by the stage's clock,
/// so that whoever waits for the end of a sound waits as long.
/// </summary>
public static class Mixer
{
    /// <summary>Samples a second of the mix.</summary>
    public const int Rate = 44100;

    private const float Quietest = -80;
    private const float Loudest = 20;

    /// <summary>What is left of the music under a ducking sound, of the sounds under it, and of the music under speech.</summary>
    private static readonly float MusicUnderSound = ToGain(-14);

    private static readonly float SoundUnderSound = ToGain(-9);
    private static readonly float MusicUnderVoice = ToGain(-12);

    /// <summary>What is left of the music under any other sound that is as loud; a softer one takes less of it.</summary>
    private static readonly float MusicUnderEqual = ToGain(-8);

    private static readonly Lock Gate = new();
    private static readonly List<Voice> Voices = [];
    private static readonly Dictionary<string, float> Decibels = new()
    {
        ["masterVolume"] = 0,
        ["musicVolume"] = 0,
        ["soundVolume"] = 0,
        ["voiceVolume"] = 0,
    };
    private static float musicDuck = 1;
    private static float soundDuck = 1;
    private static float musicEnergy;

    static Mixer() => Stage.BeforeFrame.Add(AdvanceSilently);

    /// <summary>Somebody listens.</summary>
    public static bool HasDevice => SoundDevice.IsAsking;

    /// <summary>Opens the sound device; without one the program is silent and nothing else changes.</summary>
    public static void Open() => SoundDevice.Open();

    /// <summary>Sets a level between -80 (silent) and 20; false if there is none of this name.</summary>
    public static bool SetDecibels(string name, float value)
    {
        lock (Gate)
        {
            if (!Decibels.ContainsKey(name))
                return false;
            Decibels[name] = Math.Clamp(value, Quietest, Loudest);
            return true;
        }
    }

    public static float GetDecibels(string name)
    {
        lock (Gate)
            return Decibels.GetValueOrDefault(name);
    }

    /// <summary>Plays a sound to its end; nobody can stop it.</summary>
    public static void PlayOnce(Sound? sound, float volume = 1, MixerGroup group = MixerGroup.Sound)
    {
        if (sound != null)
            Add(new Voice(sound, group) { Volume = volume });
    }

    /// <summary>The next piece of the mix: left and right by turns. Whoever lets it be heard asks for it.</summary>
    public static void Render(Span<float> mix)
    {
        mix.Clear();
        lock (Gate)
        {
            Duck((float)mix.Length / 2 / Rate);
            var master = GainOf("masterVolume");
            var sound = master * GainOf("soundVolume");
            var music = master * GainOf("musicVolume") * musicDuck;
            var voice = master * GainOf("voiceVolume");
            foreach (var playing in Voices)
                playing.Render(
                    mix,
                    playing.Group switch
                    {
                        MixerGroup.Music => music,
                        MixerGroup.Voice => voice,
                        MixerGroup.DuckingSound => sound,
                        _ => sound * soundDuck,
                    }
                );
            Tidy();
        }
        foreach (ref var sample in mix)
            sample = Limit(sample);
    }

    internal static void Add(Voice voice)
    {
        lock (Gate)
            Voices.Add(voice);
    }

    private static void AdvanceSilently()
    {
        if (HasDevice)
            return;
        lock (Gate)
        {
            foreach (var voice in Voices)
                voice.Skip(Time.UnscaledDelta);
            Tidy();
        }
    }

    private static void Tidy()
    {
        for (var i = Voices.Count - 1; i >= 0; i--)
        {
            if (!Voices[i].Over)
                continue;
            Voices[i].Dispose();
            Voices.RemoveAt(i);
        }
    }

    private static void Duck(float seconds)
    {
        var (songs, sounds) = (0f, 0f);
        foreach (var voice in Voices)
            if (voice.Group == MixerGroup.Music)
                songs += voice.Energy / (musicDuck * musicDuck);
            else if (voice.Group != MixerGroup.Voice)
                sounds += voice.Energy;
        // the music's strength is that of the last second, or sounds would push it about with every beat
        musicEnergy += (songs - musicEnergy) * (1 - MathF.Exp(-seconds));
        var under = sounds == 0 ? 1 : MusicUnderEqual * MathF.Sqrt(musicEnergy / sounds);
        var (music, sound) = (Math.Clamp(under, MusicUnderEqual, 1), 1f);
        foreach (var voice in Voices)
        {
            if (!voice.IsHeard)
                continue;
            // nothing gives way to what the player has switched off
            if (voice.Group == MixerGroup.DuckingSound && GainOf("soundVolume") > 0)
                (music, sound) = (MathF.Min(music, MusicUnderSound), SoundUnderSound);
            else if (voice.Group == MixerGroup.Voice && GainOf("voiceVolume") > 0)
                music = MathF.Min(music, MusicUnderVoice);
        }
        musicDuck = Follow(musicDuck, music, seconds);
        soundDuck = Follow(soundDuck, sound, seconds);
    }

    /// <summary>Gives way quickly and comes back gently.</summary>
    private static float Follow(float level, float target, float seconds) =>
        level + (target - level) * (1 - MathF.Exp(-seconds / (target < level ? 0.04f : 0.35f)));

    private static float GainOf(string name) => ToGain(Decibels[name]);

    private static float ToGain(float decibels) => decibels <= Quietest ? 0 : MathF.Pow(10, decibels / 20);

    /// <summary>Leaves everything up to 0.8 alone and bends the rest, so that many sounds at once never crackle.</summary>
    private static float Limit(float sample)
    {
        const float knee = 0.8f;
        var size = MathF.Abs(sample);
        if (size <= knee)
            return sample;
        return MathF.CopySign(knee + (1 - knee) * MathF.Tanh((size - knee) / (1 - knee)), sample);
    }
}
