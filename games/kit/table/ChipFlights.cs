using System.Numerics;
using Engine;

namespace Games.Kit;

/// <summary>Chips that fly across a table, each on a damped spring. Their sprites are made once and used again.</summary>
public sealed class ChipFlights : Component
{
    private static readonly Glide ToWin = new(0.3f, 72, 0.1f);

    private readonly Queue<Sprite> m_pool = [];
    private readonly List<Flight> flights = [];
    private Chips chips = null!;

    /// <summary>Of every flight but those to a winner.</summary>
    public Glide Usual { get; set; } = new(0.1f, 18, 1);

    /// <param name="ready">So many sprites are made at once; more when they are needed.</param>
    public static ChipFlights Create(Node parent, Chips chips, int ready)
    {
        var pool = parent.AddNode("ChipFlights").Add<ChipFlights>(it => it.chips = chips);
        for (var i = 0; i < ready; i++)
            pool.m_pool.Enqueue(pool.NewChip());
        return pool;
    }

    /// <param name="from">Both places are those of the scene.</param>
    /// <param name="flyToWin">It flies more slowly, and fades over a longer last stretch.</param>
    public void showAndFly(int chipIndex, Vector3 from, Vector3 to, bool flyToWin = false, Action? landed = null)
    {
        var chip = m_pool.TryDequeue(out var idle) ? idle : NewChip();
        (chip.SpriteName, chip.Node.Position, chip.Alpha) = (chips.SpriteOf(chipIndex), from, 1);
        flights.Add(new(chip, to, flyToWin ? ToWin : Usual, landed));
    }

    /// <param name="land">False drops their callbacks.</param>
    public void stopAll(bool land = false)
    {
        foreach (var flight in flights.ToArray())
            End(flight, land);
    }

    protected override void OnUpdate()
    {
        // a landing may start or stop other flights
        for (var i = flights.Count - 1; i >= 0; i = Math.Min(i, flights.Count) - 1)
            if (flights[i].Step())
                End(flights[i], land: true);
    }

    private void End(Flight flight, bool land)
    {
        if (!flights.Remove(flight))
            return;
        flight.Chip.Alpha = 0;
        m_pool.Enqueue(flight.Chip);
        if (land)
            flight.Landed?.Invoke();
    }

    private Sprite NewChip()
    {
        var chip = Node.AddSprite(chips.SpriteOf(0), atlas: chips.Atlas);
        chip.Alpha = 0;
        return chip;
    }

    /// <param name="Seconds">Of the spring.</param>
    /// <param name="FadesWithin">So near its target a chip begins to fade. When it can't be seen any more, it has landed.</param>
    /// <param name="FadeStep">In each frame; 1 lands it at once.</param>
    public readonly record struct Glide(float Seconds, float FadesWithin, float FadeStep);

    private sealed class Flight(Sprite chip, Vector3 target, Glide glide, Action? landed)
    {
        private Vector3 velocity;

        public Sprite Chip => chip;

        public Action? Landed => landed;

        /// <summary>True when it has arrived.</summary>
        public bool Step()
        {
            var at = chip.Node.Position;
            if (Vector3.Distance(at, target) < glide.FadesWithin)
                chip.Alpha -= glide.FadeStep;
            chip.Node.Position = Maths.SmoothDamp(at, target, ref velocity, glide.Seconds, Time.Delta);
            return chip.Alpha <= 0;
        }
    }
}
