namespace Engine;

/// <summary>Plays one sound at a time, under control. Its place in the sound outlives a pause and a change of clip.</summary>
public sealed class SoundSource : Component
{
    private Sound? clip;
    private Voice? voice;
    private long place;
    private bool loop;
    private float volume = 1;
    private float pitch = 1;
    private bool isHeld;

    /// <summary>Another clip ends the one that plays.</summary>
    public Sound? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            Release();
            clip = value;
        }
    }

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (voice != null)
                voice.Loop = value;
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            if (voice != null)
                voice.Volume = value;
        }
    }

    /// <summary>Speed and height of the sound; 2 is an octave up and twice as fast.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            pitch = MathF.Max(0, value);
            if (voice != null)
                voice.Pitch = pitch;
        }
    }

    /// <summary>
    /// What plays stands still meanwhile, and so does what is begun. To its owner it plays on: he may stop or replace it.
    /// </summary>
    public bool IsHeld
    {
        get => isHeld;
        set
        {
            isHeld = value;
            if (voice != null)
                voice.Held = value;
        }
    }

    /// <summary>Takes effect when the source is next played.</summary>
    public MixerGroup Group { get; set; }

    /// <summary>Sounds, or waits for its delay. A paused source doesn't play.</summary>
    public bool IsPlaying => voice is { Over: false, Paused: false };

    /// <summary>Where it stands, in samples; also where <see cref="Play"/> will begin. At the end it goes back to 0.</summary>
    public int SamplePosition
    {
        get =>
            (int)(
                voice == null ? place
                : voice.Over ? 0
                : voice.Position
            );
        set
        {
            place = Math.Max(0, value);
            if (voice != null)
                voice.Position = place;
        }
    }

    /// <summary>Begins at <see cref="SamplePosition"/>; what plays already starts over.</summary>
    public void Play() => PlayDelayed(0);

    public void PlayDelayed(float seconds)
    {
        var start = IsPlaying ? 0 : SamplePosition;
        Stop();
        if (clip == null || !Enabled || !Node.ActiveInTree)
            return;
        voice = new Voice(clip, Group)
        {
            Loop = loop,
            Volume = volume,
            Pitch = pitch,
            Delay = seconds,
            Held = isHeld,
            Position = start < clip.Length ? start : 0,
        };
        Mixer.Add(voice);
    }

    public void Pause()
    {
        if (voice != null)
            voice.Paused = true;
    }

    public void Resume()
    {
        if (voice != null)
            voice.Paused = false;
    }

    /// <summary>Ends the sound and goes back to its beginning.</summary>
    public void Stop()
    {
        Release();
        place = 0;
    }

    protected override void OnDisabled() => Stop();

    private void Release()
    {
        place = SamplePosition;
        if (voice != null)
            voice.Released = true;
        voice = null;
    }
}
