using System.Numerics;

namespace Engine;

/// <summary>
/// How fast a hand moves: over its last tenth of a second, since a slow display brings the moves of several frames at
/// once and then none for a while.
/// </summary>
internal sealed class HandSpeed
{
    private const double Memory = 0.1;
    private readonly Queue<(double At, Vector2 By)> moves = [];

    /// <summary>Units a second; nothing once the hand has held still.</summary>
    public Vector2 Now
    {
        get
        {
            Forget();
            var way = Vector2.Zero;
            foreach (var (_, by) in moves)
                way += by;
            var seconds = moves.TryPeek(out var first) ? Time.UnscaledNow - first.At + Time.UnscaledDelta : Memory;
            return way / (float)Math.Clamp(seconds, Memory / 2, Memory);
        }
    }

    public void Begin() => moves.Clear();

    public void Add(Vector2 by)
    {
        Forget();
        moves.Enqueue((Time.UnscaledNow, by));
    }

    private void Forget()
    {
        while (moves.TryPeek(out var oldest) && oldest.At < Time.UnscaledNow - Memory)
            moves.Dequeue();
    }
}
