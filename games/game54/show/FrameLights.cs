using Engine;

namespace Game54;

/// <summary>Light behind the towers and on either side of them, which pulses once a second in the free games.</summary>
public static class FrameLights
{
    private const float Brightest = 14 / 60f;
    private const float Fading = 37 / 60f;

    private static readonly Clip Pulse = new Clip()
        .Looping()
        .On("Back")
        .Alpha((0, 0), (Brightest, 1), (Fading, 0.95f), (1, 0))
        .On("Sides")
        .Alpha((0, 0), (Brightest, 1), (Fading, 0.6f), (1, 0));

    public static void Create(Node world)
    {
        var lights = world.AddNode("FrameLights");
        var back = lights.AddNode("Back").Add<Sprite>().Node;
        back.AddLight("glow", 0, 0, 0, "#60ffd070").SetSize(1000, 700);
        var sides = lights.AddNode("Sides").Add<Sprite>().Node;
        foreach (var side in (int[])[-1, 1])
            sides.AddLight("glow", side * 350, 0, 0, "#c0ffe0a0").SetSize(170, 640);
        lights.Add<ClipPlayer>().Play(Pulse);
    }
}
