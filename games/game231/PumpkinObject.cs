using System.Numerics;
using Engine;
using Games.Kit;

namespace Game231;

/// <summary>A small pumpkin that flies in an arc from a cell to something beside the board.</summary>
public static class PumpkinObject
{
    /// <summary>It arrives within the 30 frames that the round gives it.</summary>
    private const float Seconds = 0.45f;
    private const float Arc = 110;

    /// <param name="from">In the window, like <paramref name="to"/>.</param>
    public static void StartMove(SlotScene kit, Vector3 from, Vector3 to, Action? arrived = null)
    {
        var flight = kit.Amounts.AddNode("FlyingPumpkin");
        flight.AddLight("glow", 0, 0, 190, "#ff8a20");
        var pumpkin = flight.AddSprite("pumpkin", 0, 0, 84, 84, kit.Bundle);
        var lift = kit.Amounts.ToWorld(new(0, Arc, 0)) - kit.Amounts.Position;
        flight.Position = from;
        Tween
            .Value(0, 1, Seconds, Move)
            .Ease(Ease.InOutSine)
            .Call(() => arrived?.Invoke())
            .OnDone(flight.Destroy)
            .Bind(pumpkin);

        void Move(float share)
        {
            flight.Position = Vector3.Lerp(from, to, share) + lift * MathF.Sin(share * MathF.PI);
            flight.LocalAngle = 360 * share;
        }
    }
}
