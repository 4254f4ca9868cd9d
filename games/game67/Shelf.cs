/*
 * Builds a row of multiplier symbols, each with a hidden bright copy over it, and shows the copies
 * whose icon is on the line passed to Light.
 */
using Engine;
using Games.Kit;

namespace Game67;

/// <summary>A shelf over the reels with the multipliers. Those that have won shine.</summary>
public sealed class Shelf
{
    public static readonly int[] Multipliers = [Icon.X1, Icon.X2, Icon.X4, Icon.X8, Icon.X15];

    private readonly Dictionary<int, Node> lights = [];

    public Shelf(SlotScene kit)
    {
        var shelf = kit.Frame.Node.Parent!.AddSprite("shelf", 0, 212, atlas: kit.Bundle).Node;
        foreach (var (i, icon) in Multipliers.Index())
        {
            // The middle one of five stands at 0, so the row runs from -160 to 160.
            var x = (i - 2) * 80;
            shelf.AddSprite(SymbolNames.Of(icon), x, 2, 74, 74, kit.Bundle);
            var light = lights[icon] = shelf.AddNode("Won", x, 2).Beating(1.2f);
            light.AddSprite(SymbolNames.Of(icon), 0, 0, 90, 90, kit.Bundle);
            light.AddLight("glow", 0, 0, 190, "#ffb83080");
        }
        shelf.AddGlints(0, 0, 400, 60);
        Light([]);
    }

    public void Light(int[] line)
    {
        // Each call sets all the lights anew, so an empty line clears them. A line of X2, 0, X15
        // lights two.
        foreach (var (icon, light) in lights)
            light.Active = line.Contains(icon);
    }
}
