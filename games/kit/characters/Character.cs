using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>
/// A figure that plays clips by name. The clips move its body, show its props and send cues on which a game's flow may
/// wait; <see cref="Acts"/> has the usual ones. Its node lies between its feet.
/// </summary>
/// <example>
/// <code>
/// var god = Character.Create(parent, kit.Bundle, "god", 240);
/// god.AddProp("Peach", "peach", 70, 150, 60);
/// god.Add(Acts.Throw("throw", 0.8f, "Peach").Cue(0.4f, "release"));
/// god.Cued.Add(cue => ...);
/// god.Play("throw");
/// </code>
/// </example>
public sealed class Character : Component
{
    /// <summary>The part that clips move and squash. The figure and the props hang on it.</summary>
    public const string Body = "Body";

    /// <summary>Names the figure among the parts of a skin.</summary>
    public const string Figure = "Figure";

    /// <summary>Of a composed figure, at a tempo of 1.</summary>
    private const float BreathSeconds = 2.4f;

    private readonly Dictionary<string, Clip> clips = [];
    private readonly Dictionary<string, (string Part, string Sprite)[]> skins = [];
    private readonly Queue<(string Name, bool Loop)> queued = [];

    /// <summary>The body, the figure and the props, as they stand before any clip has moved them.</summary>
    private readonly List<(Sprite Part, Vector3 Place, float Alpha)> pose = [];

    private ClipPlayer player = null!;
    private Sprite whole = null!;
    private Sprite figure = null!;
    private string art = "";
    private Limbs limbs = null!;
    private string[] frames = [];
    private float frame;
    private float breath;
    private bool loops;

    /// <summary>A clip begins; not told again when it loops.</summary>
    public Signal<string> Started { get; } = new();

    /// <summary>A clip has reached its end, each time round; not told when another takes its place.</summary>
    public Signal<string> Completed { get; } = new();

    /// <summary>Hears what <see cref="Acts.Cue"/> has put into the clips.</summary>
    public Signal<Cue> Cued { get; } = new();

    /// <summary>The clip that plays; empty if none does.</summary>
    public string Playing { get; private set; } = "";

    /// <summary>Loops whenever nothing else is to be played. Without one the last pose stays.</summary>
    public string? RestClip { get; set; } = Acts.IdleName;

    /// <summary>Of the clips and of the figure's own frames.</summary>
    public float Speed
    {
        get => player.Speed;
        set => player.Speed = value;
    }

    /// <summary>Of the figure's own frames alone; each clip starts with 1.</summary>
    public float Tempo { get; set; } = 1;

    /// <summary>How far it swings the parts of a composed figure: from 0 at rest to 1 at the height of a blow.</summary>
    public float Effort { get; set; }

    /// <summary>Fades the figure with its props, whatever the clips do.</summary>
    public float Alpha
    {
        get => whole.Alpha;
        set => whole.Alpha = value;
    }

    /// <summary>Dims those who are not the hero of the moment, or colours them; it outlives all clips.</summary>
    public Color Tint
    {
        get;
        set
        {
            field = value;
            foreach (var (part, _, _) in pose)
                part.Color = value.WithAlpha(part.Alpha);
        }
    } = Color.White;

    /// <summary>Mirrors the figure together with its clips.</summary>
    public bool Mirrored
    {
        get => Node.LocalScale.X < 0;
        set => Node.LocalScale = Node.LocalScale with { X = MathF.Abs(Node.LocalScale.X) * (value ? -1 : 1) };
    }

    /// <summary>A character that knows <see cref="Acts.Idle"/> and <see cref="Acts.Cheer"/>.</summary>
    /// <param name="art">The atlas of its figure and props.</param>
    /// <param name="size">Its height; a figure of the theme's is square.</param>
    public static Character Create(Node parent, string art, string figure, int size, float x = 0, float y = 0)
    {
        var node = parent.AddNode(figure, x, y);
        return node.Add<Character>(character =>
        {
            (character.art, character.whole, character.player) = (art, node.Add<Sprite>(), node.Add<ClipPlayer>());
            character.player.Finished.Add(character.OnClipEnd);
            character.pose.Add((node.AddNode(Body).Add<Sprite>(), Vector3.Zero, 1));
            character.figure = character.AddProp(Figure, figure, 0, size / 2f, size, shown: true).Lit();
            if (character.figure.Info is { } picture)
                character.figure.Width = (int)(size * picture.Width / picture.Height);
            character.limbs = new(character.figure);
            character.Wear(Figure, figure);
            character.Add(Acts.Idle(), Acts.Cheer());
        });
    }

    /// <summary>A clip takes the place of an earlier one of its name.</summary>
    public Character Add(params ReadOnlySpan<Clip> more)
    {
        foreach (var clip in more)
            clips[clip.Name] = clip;
        return this;
    }

    /// <summary>Something that it holds or wears, which clips reach as "Body/NAME".</summary>
    /// <param name="shown">Otherwise it is seen only while a clip gives it an alpha.</param>
    public Sprite AddProp(string name, string sprite, float x, float y, int size, bool shown = false)
    {
        var prop = pose[0].Part.Node.AddSprite(sprite, x, y, size, size, art);
        (prop.Node.Name, prop.Alpha) = (name, shown ? 1 : 0);
        pose.Add((prop, prop.Node.LocalPosition, prop.Alpha));
        return prop;
    }

    /// <summary>Puts a shadow under its feet, for one that stands on the ground.</summary>
    public Character CastShadow()
    {
        FootShadow.Create(Node, pose[0].Part.Node, (int)(figure.Width * 0.6f), y: figure.Height * 0.09f);
        return this;
    }

    /// <summary>Out of the scenery's light, which costs a draw call each: for figures that crowd the board.</summary>
    public Character Unlit()
    {
        figure.Material = null;
        return this;
    }

    /// <summary>Other pictures for the <see cref="Figure"/> or for props.</summary>
    public Character AddSkin(string name, params (string Part, string Sprite)[] pictures)
    {
        skins[name] = pictures;
        return this;
    }

    /// <summary>Changes the pictures at once; the clip goes on.</summary>
    public void SetSkin(string name)
    {
        foreach (var (part, sprite) in skins[name])
            Wear(part, sprite);
    }

    /// <summary>In seconds, at a speed of 1.</summary>
    public float LengthOf(string clip) => clips[clip].Duration;

    /// <summary>Starts a clip at once, in place of what plays and what is queued.</summary>
    public void Play(string clip, bool loop = false)
    {
        queued.Clear();
        Begin(clip, loop);
    }

    /// <summary>Plays a clip after those before it; a loop gives way at its next end.</summary>
    public void Queue(string clip, bool loop = false)
    {
        if (Playing == "")
            Begin(clip, loop);
        else
            queued.Enqueue((clip, loop));
    }

    /// <summary>For a routine: plays a clip, and waits until it has ended or another has taken its place.</summary>
    public System.Collections.IEnumerator Perform(string clip)
    {
        Play(clip);
        while (Playing == clip && !loops)
            yield return null;
    }

    /// <summary>Ends all clips and takes the first pose again.</summary>
    public void Reset()
    {
        queued.Clear();
        player.Stop();
        (Playing, frame) = ("", 0);
        TakePose();
    }

    protected override void OnStart()
    {
        if (Playing == "" && RestClip != null)
            Begin(RestClip, loop: true);
    }

    protected override void OnUpdate()
    {
        var step = Time.Delta * Speed * Tempo;
        breath = (breath + step / BreathSeconds) % 1;
        limbs.Move(breath, Effort);
        if (frames.Length == 0)
            return;
        frame = (frame + step * Acting.FramesPerSecond) % frames.Length;
        figure.SpriteName = frames[(int)frame];
    }

    private void Wear(string part, string sprite)
    {
        var picture = pose.Find(entry => entry.Part.Node.Name == part).Part;
        picture.SpriteName = sprite;
        if (part != Figure)
            return;
        frames = Acting.FramesOf(picture.Atlas, sprite);
        if (limbs.Wear(picture.Atlas, sprite))
            picture.SpriteName = "";
    }

    private void Begin(string clip, bool loop)
    {
        var next = clips[clip];
        TakePose();
        (Playing, loops) = (clip, loop);
        player.Play(next);
        Started.Call(clip);
    }

    private void TakePose()
    {
        (Tempo, Effort) = (1, 0);
        foreach (var (part, place, alpha) in pose)
        {
            (part.Node.LocalPosition, part.Node.LocalScale) = (place, Vector3.One);
            (part.Node.LocalAngles, part.Color) = (Vector3.Zero, Tint.WithAlpha(alpha));
        }
    }

    private void OnClipEnd()
    {
        var ended = Playing;
        Completed.Call(ended);
        // a listener has started another clip, or has reset the character
        if (player.IsPlaying || Playing == "")
            return;
        if (queued.TryDequeue(out var next))
            Begin(next.Name, next.Loop);
        else if (loops)
            player.Play(clips[ended]);
        else if (RestClip != null)
            Begin(RestClip, loop: true);
        else
            Playing = "";
    }

    /// <summary>A named moment of a clip.</summary>
    public readonly record struct Cue(string Name, int Value = 0);
}
