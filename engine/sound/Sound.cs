using NVorbis;

namespace Engine;

/// <summary>
/// A recorded sound, as an Ogg Vorbis file holds it. Short ones are decoded once, when they are first wanted; long ones
/// piece by piece while they play.
/// </summary>
public sealed class Sound
{
    private const float StreamedFrom = 12;

    private readonly byte[] ogg;
    private readonly Lazy<Task<short[]>> decoded;

    private Sound(string name, byte[] ogg, VorbisReader reader)
    {
        (Name, this.ogg) = (name, ogg);
        (Channels, Rate, Length) = (reader.Channels, reader.SampleRate, reader.TotalSamples);
        decoded = new(() => Task.Run(Decode));
    }

    public string Name { get; }

    public float Seconds => (float)Length / Rate;

    /// <summary>In samples, however many channels it has.</summary>
    public long Length { get; }

    /// <summary>Samples a second.</summary>
    public int Rate { get; }

    internal int Channels { get; }

    internal bool IsStreamed => Seconds >= StreamedFrom;

    /// <summary>The sound in these bytes; none, and an error in the log, if they are damaged.</summary>
    public static Sound? Load(byte[] ogg, string name = "")
    {
        try
        {
            using var reader = Open(ogg);
            var sound = new Sound(name, ogg, reader);
            if (Mixer.HasDevice)
                sound.Prepare();
            return sound;
        }
        catch (Exception error)
        {
            Log.Error($"'{name}' is no sound: {error.Message}");
            return null;
        }
    }

    /// <summary>The sound of this name in a bundle, with or without its ending; none if there is none.</summary>
    public static Sound? Load(Bundle bundle, string name)
    {
        var entry = name.EndsWith(".ogg") ? name : name + ".ogg";
        if (!bundle.Has(entry))
        {
            Log.Missing($"There is no sound '{entry}' in the bundle");
            return null;
        }
        var sound = Load(bundle.ReadBytes(entry), Path.GetFileNameWithoutExtension(entry));
        if (sound == null)
            bundle.OnDamage?.Invoke();
        return sound;
    }

    public override string ToString() => Name;

    internal VorbisReader Open() => Open(ogg);

    /// <summary>All samples, the channels by turns; none as long as they are being decoded.</summary>
    internal short[]? Prepare() => !IsStreamed && decoded.Value.IsCompleted ? decoded.Value.Result : null;

    private static VorbisReader Open(byte[] ogg) => new(new MemoryStream(ogg, writable: false));

    private short[] Decode()
    {
        using var reader = Open();
        var samples = new short[Length * Channels];
        SampleWindow.Read(reader, samples);
        return samples;
    }
}
