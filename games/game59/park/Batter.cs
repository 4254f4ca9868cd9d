using Engine;
using Games.Kit;
using static Games.Kit.Character;

namespace Game59;

/// <summary>The man with the bat. He waits for the ball on his right.</summary>
public static class Batter
{
    public const string Swing = "swing";

    /// <summary>From the beginning of a swing until the bat meets the ball.</summary>
    public const float ContactSeconds = 0.2f;

    private const string Bat = "Bat";

    /// <summary>Where his hands are, as a share of his size.</summary>
    private const float HandsX = 0.19f;
    private const float HandsY = 0.6f;

    public static Character Create(SlotScene kit, Node parent, int size, float x, float y)
    {
        var batter = Character.Create(parent, kit.Bundle, "batter", size, x, y);
        batter.AddProp(Bat, "bat", HandsX * size, HandsY * size, size * 21 / 20, shown: true).Lit();
        batter.Mirrored = true;
        batter.CastShadow();
        return batter.Add(
            // he rocks the bat while he waits
            Acts.Idle(seconds: 1.6f).On($"{Body}/{Bat}").Angle((0, 0), (0.5f, 9), (0.9f, -4), (1.6f, 0)),
            new Clip(Swing)
                .On(Body)
                .Angle((0, 0), (0.08f, -5), (ContactSeconds, 9, Ease.InQuad), (0.5f, 9), (0.9f, 0))
                .ScaleY((0, 1), (0.08f, 0.96f), (ContactSeconds, 1.03f), (0.5f, 1))
                .On($"{Body}/{Bat}")
                .Angle(
                    (0, 0),
                    (0.08f, -16),
                    (ContactSeconds, 140, Ease.InQuad),
                    (0.34f, 196, Ease.OutQuad),
                    (0.6f, 196),
                    (0.9f, 0)
                )
        );
    }
}
