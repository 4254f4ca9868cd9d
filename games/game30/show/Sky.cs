/*
 * Fill adds one Sky component to the world and gives it eight balloons from a fixed table.
 * OnUpdate then lifts each of them and starts it again from the bottom once it has passed the top.
 * Size stands for nearness: it sets speed, tint, sway and, in the evening, the light.
 */
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>Hot-air balloons that rise over the valley, the far ones slowly. In the evening they glow.</summary>
public sealed class Sky : Component
{
    private const float Top = 420;
    private const float Bottom = -330;

    private readonly List<(Node Balloon, float Speed)> balloons = [];

    public static void Fill(SlotScene kit, World world, bool isEvening)
    {
        // kinds, places and sizes, from far to near
        (int, float, float, int)[] flight =
        [
            (0, -560, 250, 44),
            (2, 590, 60, 40),
            (3, 330, 240, 52),
            (1, -340, -60, 56),
            (4, 610, 260, 66),
            (2, -610, -140, 84),
            (3, 350, -120, 92),
            (0, 612, -60, 104),
        ];
        world
            .Node.AddNode("Sky")
            .Add<Sky>(sky =>
            {
                foreach (var (kind, x, y, size) in flight)
                {
                    var balloon = sky.Node.AddNode("Balloon", x, y);
                    var picture = balloon.AddSprite($"air_{kind}", 0, 0, size, size * 21 / 16, kit.Bundle);
                    // the air between dims the far ones
                    picture.Color = Color.FromHex(isEvening ? "#8a70c0" : "#c8d4f0");
                    // Only the sizes 84, 92 and 104 count as near and get the brighter tint.
                    if (size > 80)
                        picture.Color = Color.FromHex(isEvening ? "#c8a8e0" : "#ffffff");
                    // The picture sways on its own node, because OnUpdate writes the position of
                    // the balloon node around it.
                    picture.Node.Swaying(2, 2.5f + size / 60f);
                    if (isEvening)
                        balloon
                            .AddLight("glow", 0, size * 0.2f, size * 2, "#ffb060d0")
                            .Breathing(0.35f, 0.6f + size / 90f);
                    // Units a second: size 44 rises at about 4.9, size 104 at about 11.6.
                    sky.balloons.Add((balloon, size / 9f));
                }
            });
    }

    protected override void OnUpdate()
    {
        foreach (var (balloon, speed) in balloons)
        {
            // Scaled by the time passed, so the speed doesn't depend on the frame rate.
            var height = balloon.LocalPosition.Y + speed * Time.Delta;
            balloon.LocalPosition = balloon.LocalPosition with { Y = height > Top ? Bottom : height };
        }
    }
}
