/*
 * Builds one row of the win strip under the given parent and hands its node back, so that the
 * caller can stack rows by the height and destroy them later.
 */
using Engine;
using Games.Kit;

namespace Game20;

/// <summary>A row of the strip: the dishes that have won, what they were multiplied by, and the amount.</summary>
public static class CHistoryUnit
{
    public const int Height = 70;

    private const int Width = 280;
    private const int PictureSize = 42;

    public static Node Create(SlotScene kit, Node parent, float y, Win win, long money, int[] plates)
    {
        // Plate colours are spread over the pictures: two colours over five pictures take indices
        // 0, 0, 0, 1, 1, and an empty array gives plate_0 throughout.
        var row = parent.AddSprite("slip", 0, y, Width, Height - 4, kit.Bundle).Node;
        for (var number = 0; number < win.Quantity; number++)
            row.AddSprite(
                win.Type == Win.Plates
                    ? $"plate_{plates.ElementAtOrDefault(number * plates.Length / win.Quantity)}"
                    : SymbolNames.Of(win.Type),
                PictureSize * 0.78f * number - 116,
                8,
                PictureSize,
                PictureSize,
                kit.Bundle
            );
        if (win.Rate > 1)
            row.AddLabel($"X{win.Rate}", 112, 16, 26, TextStyle.Gold);
        row.AddLabel($"{money:N0}", 130, -14, 26, TextStyle.Outlined, 150, Align.Right);
        return row;
    }
}
