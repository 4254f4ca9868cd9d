using System.Numerics;
using Engine;

/// <summary>Lets the pointer rub a card's cover off, and tells when enough of it is gone.</summary>
public sealed class ScratchCardSystem : Component
{
    private const float BrushRadius = 38;

    /// <summary>From stamp to stamp; a pointer that moves less in a frame leaves no trace.</summary>
    private const float radius = 1.5f;

    private RubbedSprite scratchTarget = null!;
    private Particles crumbs = null!;
    private ScratchPercentHandler coverage = null!;
    private Vector2 lastPos;
    private Vector2 penultPos;
    private bool twoPoints;

    /// <summary>Since the stroke has ended; none while there is nothing to judge.</summary>
    private float? m_fEndTime;

    /// <summary>Loops while the cover is rubbed.</summary>
    public Sound? brushSound { get; set; }

    /// <summary>The marks that the brush leaves, as places and radii around the pointer; by default one round one.</summary>
    public IReadOnlyList<(Vector2 Place, float Radius)> Brush { get; set; } = [(Vector2.Zero, BrushRadius)];

    /// <summary>So long the player must pause before the cover is judged.</summary>
    public float PauseSeconds { get; set; } = 0.5f;

    /// <summary>Begins to measure a whole cover of this area.</summary>
    public Func<Rect, ScratchPercentHandler> Measure { get; set; } =
        area => new([.. ScratchPercentHandler.Spread(area, BrushRadius, BrushRadius)], BrushRadius, targetPercent: 75);

    /// <summary>The pointer has rubbed on to this place of the cover.</summary>
    public Signal<Vector2> Rubbed { get; } = new();

    public bool Enable { get; set; }

    public bool hasStartedScratching { get; private set; }

    public bool IsCompleted { get; private set; }

    /// <param name="crumble">Sets what flies off; by default confetti.</param>
    public static ScratchCardSystem Build(RubbedSprite cover, Action<Particles>? crumble = null) =>
        cover.Node.Add<ScratchCardSystem>(system =>
        {
            system.scratchTarget = cover;
            system.crumbs = cover.Node.AddNode("Crumbs").Add<Particles>(crumble ?? Crumble);
        });

    /// <summary>A quadratic curve from the middle point to the end that leans towards the start.</summary>
    public static Vector2[] Beizier(Vector2 start, Vector2 mid, Vector2 end, int segments) =>
        [
            .. from i in Enumerable.Range(0, segments + 1)
            let t = (float)i / segments
            select (1 - t) * (1 - t) * mid + 2 * t * (1 - t) * start + t * t * end,
        ];

    public void ResetSystem()
    {
        scratchTarget.Cover();
        coverage = Measure(scratchTarget.LocalRect);
        (Enable, IsCompleted, hasStartedScratching) = (false, false, false);
    }

    protected override void OnUpdate()
    {
        if (!Enable)
            return;
        GetInput();
        m_fEndTime += Time.Delta;
        if (m_fEndTime == null || m_fEndTime < PauseSeconds)
            return;
        m_fEndTime = null;
        if (coverage.achieveScratchPercent)
            OnReachTargetScratchPercent();
    }

    protected override void OnDisabled() => ScratchStop();

    private static void Crumble(Particles crumbs)
    {
        (crumbs.Atlas, crumbs.SpriteNames, crumbs.Tints) = (Atlas.Find("ui"), ["confetti"], [Color.White, Color.Gray]);
        (crumbs.Life, crumbs.Size, crumbs.Spin, crumbs.Speed) = ((0.4f, 0.8f), (0.15f, 0.35f), (-400, 400), (60, 260));
        (crumbs.Gravity, crumbs.Spread, crumbs.StayBehind) = (900, new(50, 50), true);
    }

    private void GetInput()
    {
        var local = Node.ToLocal(new(Input.Pointer, 0));
        var pointer = new Vector2(local.X, local.Y);
        if (!Input.GetButton() || !scratchTarget.LocalRect.Contains(pointer))
        {
            ScratchStop();
            return;
        }
        (hasStartedScratching, m_fEndTime) = (true, null);
        var distance = Vector2.Distance(lastPos, pointer);
        if (!twoPoints)
        {
            (twoPoints, penultPos) = (true, pointer);
            if (brushSound != null)
                AudioPlayer._instance?.PlaySound(brushSound, _bLoop: true);
        }
        else if (distance > radius)
            Stamp(Beizier(penultPos, lastPos, pointer, (int)(distance / radius)));
        lastPos = pointer;
    }

    private void Stamp(Vector2[] stroke)
    {
        foreach (var point in stroke)
        {
            foreach (var (place, size) in Brush)
                scratchTarget.Stamp(point + place, size);
            coverage.checkPointDistance(point);
        }
        penultPos = stroke[^2];
        crumbs.Node.LocalPosition = new(stroke[^1], 0);
        crumbs.Emit(1);
        Rubbed.Call(stroke[^1]);
    }

    private void ScratchStop()
    {
        if (!twoPoints)
            return;
        (twoPoints, m_fEndTime) = (false, 0);
        if (brushSound != null)
            AudioPlayer._instance?.StopSound(brushSound, false);
    }

    private void OnReachTargetScratchPercent()
    {
        (Enable, IsCompleted, hasStartedScratching) = (false, true, false);
        scratchTarget.Uncover();
    }
}
