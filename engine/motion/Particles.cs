using System.Numerics;

namespace Engine;

/// <summary>
/// Throws many small pictures: coins, sparks, petals. Everything that is drawn at the throw is a range; what changes in
/// flight are curves over the share of a life that is over. The flying ones can be steered through <see cref="Live"/>.
/// </summary>
public sealed class Particles : Widget
{
    private Particle[] particles = new Particle[64];
    private int count;
    private float due;
    private float emitted;
    private Matrix4x4 lastWorld;

    public Atlas? Atlas { get; set; }

    /// <summary>Each particle takes one of these, or runs through all of them where <see cref="PicturesPerSecond"/> is set.</summary>
    public IReadOnlyList<string> SpriteNames { get; set; } = [];

    public float PicturesPerSecond { get; set; }

    /// <summary>Particles a second while it plays.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds that it goes on throwing; 0 for ever.</summary>
    public float Duration { get; set; }

    /// <summary>No more than this many fly at once; what is thrown beyond it is left out.</summary>
    public int Limit { get; set; } = 1000;

    public FloatRange Life { get; set; } = 1;

    public FloatRange Speed { get; set; } = 100;

    /// <summary>Where they are thrown: 0 is right, 90 is up.</summary>
    public FloatRange Direction { get; set; } = (0, 360);

    /// <summary>Times the size of the picture.</summary>
    public FloatRange Size { get; set; } = 1;

    public FloatRange Rotation { get; set; }

    /// <summary>Degrees a second.</summary>
    public FloatRange Spin { get; set; }

    /// <summary>Degrees a second of their rocking about an upright axis, as leaves in the air.</summary>
    public FloatRange TurnSpeed { get; set; }

    /// <summary>The box around the node in which they start.</summary>
    public Vector2 Spread { get; set; }

    /// <summary>They start on the edge of that box, not all over it.</summary>
    public bool OnEdge { get; set; }

    /// <summary>Each takes one of these; white if there is none.</summary>
    public IReadOnlyList<Color> Tints { get; set; } = [];

    /// <summary>Pull downwards, in units a second, each second.</summary>
    public float Gravity { get; set; }

    /// <summary>The share of the speed that the air takes each second.</summary>
    public float Drag { get; set; }

    /// <summary>The height, in the space of the node, on which they bounce; none to fall through.</summary>
    public float? Floor { get; set; }

    /// <summary>The share of the speed that is left after a bounce.</summary>
    public float Bounce { get; set; } = 0.5f;

    public Curve? SizeOverLife { get; set; }

    public Curve? AlphaOverLife { get; set; }

    /// <summary>Those in flight stay behind when the node moves on, like the tail of a comet.</summary>
    public bool StayBehind { get; set; }

    public bool IgnoreTimeScale { get; set; }

    /// <summary>Throws by its <see cref="Rate"/>.</summary>
    public bool IsEmitting { get; private set; } = true;

    public bool IsPaused { get; private set; }

    /// <summary>Still throws, or some still fly.</summary>
    public bool IsPlaying => !IsPaused && (count > 0 || IsEmitting);

    /// <summary>Those in flight, to be read and changed in place until the next frame or throw.</summary>
    public Span<Particle> Live => particles.AsSpan(0, count);

    protected internal override Rect PaintedArea
    {
        get
        {
            if (count == 0)
                return default;
            var (min, max) = (particles[0].Position, particles[0].Position);
            foreach (ref var particle in Live)
                (min, max) = (Vector2.Min(min, particle.Position), Vector2.Max(max, particle.Position));
            // room for the pictures themselves
            return Rect.Between(min.X - 100, min.Y - 100, max.X + 100, max.Y + 100);
        }
    }

    /// <summary>Starts to throw, or goes on after a pause.</summary>
    public void Play()
    {
        if (!IsPaused)
            (emitted, due) = (0, 0);
        (IsEmitting, IsPaused) = (true, false);
    }

    public void Pause() => IsPaused = true;

    /// <summary>Throws no more; those in flight live out their lives.</summary>
    public void Stop() => (IsEmitting, IsPaused) = (false, false);

    public void Clear() => count = 0;

    /// <summary>Throws so many at once, whether or not it plays.</summary>
    public void Emit(int number)
    {
        number = Math.Min(number, Limit - count);
        for (var i = 0; i < number; i++)
        {
            if (count == particles.Length)
                Array.Resize(ref particles, count * 2);
            particles[count++] = Throw();
        }
    }

    /// <summary>Runs ahead, so that a steady fall of petals doesn't begin with an empty screen.</summary>
    public void Prewarm(float seconds)
    {
        const float step = 1 / 30f;
        for (var time = 0f; time < seconds; time += step)
            Advance(step);
    }

    protected override void OnEnabled() => lastWorld = Node.World;

    protected override void OnUpdate()
    {
        if (StayBehind)
            LeaveBehind();
        if (!IsPaused)
            Advance(IgnoreTimeScale ? Time.UnscaledDelta : Time.Delta);
    }

    protected override void Paint(Painter painter)
    {
        foreach (ref readonly var particle in Live)
        {
            if (Atlas?.Need(NameOf(particle)) is not { Texture.Disposed: false } sprite)
                continue;
            var scale = particle.Size * (SizeOverLife?.At(particle.Age) ?? 1);
            // never seen edge-on, where a picture would be a few ragged pixels
            if (particle.Turn != 0)
                scale.X *= MathF.Cos(1.2f * MathF.Sin(particle.Turn * (MathF.PI / 180)));
            var color = particle.Color;
            if (AlphaOverLife != null)
                color = color.WithAlpha(color.A * AlphaOverLife.At(particle.Age));
            var cut = sprite.Trimmed;
            var size = new Vector2(sprite.Width - cut.Left - cut.Right, sprite.Height - cut.Bottom - cut.Top) * scale;
            var offCenter = new Vector2(cut.Left - cut.Right, cut.Bottom - cut.Top) / 2 * scale;
            if (offCenter != Vector2.Zero)
                offCenter = Vector2.Transform(
                    offCenter,
                    Matrix3x2.CreateRotation(particle.Rotation * (MathF.PI / 180))
                );
            painter.Quad(sprite.Texture, particle.Position + offCenter, size, particle.Rotation, sprite.Uv, color);
        }
    }

    private string NameOf(in Particle particle)
    {
        if (SpriteNames.Count == 0)
            return "";
        var flown = (int)((particle.StartLife - particle.Life) * PicturesPerSecond);
        return SpriteNames[(particle.Picture + flown) % SpriteNames.Count];
    }

    /// <summary>In parts of the box, from its middle.</summary>
    private Vector2 ChoosePlace()
    {
        var place = new Vector2(Maths.RandomFloat(-0.5f, 0.5f), Maths.RandomFloat(-0.5f, 0.5f));
        return OnEdge ? place * 0.5f / Math.Max(Math.Max(MathF.Abs(place.X), MathF.Abs(place.Y)), 0.01f) : place;
    }

    private Particle Throw()
    {
        var (sin, cos) = MathF.SinCos(Direction.Draw() * (MathF.PI / 180));
        var life = Life.Draw();
        return new()
        {
            Position = ChoosePlace() * Spread,
            Velocity = new Vector2(cos, sin) * Speed.Draw(),
            Rotation = Rotation.Draw(),
            Spin = Spin.Draw(),
            TurnSpeed = TurnSpeed.Draw(),
            Size = new(Size.Draw()),
            Color = Tints.Count > 0 ? Maths.RandomOf(Tints) : Color.White,
            Life = life,
            StartLife = life,
            Picture = Maths.RandomInt(0, SpriteNames.Count),
        };
    }

    private void Advance(float delta)
    {
        Move(delta);
        if (!IsEmitting)
            return;
        emitted += delta;
        due += Rate * delta;
        Emit((int)due);
        due -= (int)due;
        if (Duration > 0 && emitted >= Duration)
            IsEmitting = false;
    }

    private void Move(float delta)
    {
        var kept = 0;
        var slowed = MathF.Max(0, 1 - Drag * delta);
        for (var i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.Life -= delta;
            if (particle.Life <= 0)
                continue;
            particle.Velocity.Y -= Gravity * delta;
            particle.Velocity *= slowed;
            particle.Position += particle.Velocity * delta;
            particle.Rotation += particle.Spin * delta;
            particle.Turn += particle.TurnSpeed * delta;
            if (particle.Position.Y < Floor && particle.Velocity.Y < 0)
            {
                particle.Position.Y = Floor.Value;
                particle.Velocity = new(particle.Velocity.X * (1 + Bounce) / 2, -particle.Velocity.Y * Bounce);
            }
            particles[kept++] = particle;
        }
        count = kept;
    }

    private void LeaveBehind()
    {
        ref readonly var world = ref Node.World;
        if (world == lastWorld)
            return;
        if (Matrix4x4.Invert(world, out var back))
        {
            var shift = lastWorld * back;
            foreach (ref var particle in Live)
                particle.Position = Vector2.Transform(particle.Position, shift);
        }
        lastWorld = world;
    }
}
