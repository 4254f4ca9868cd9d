using Engine;
using Games.Kit;

namespace Game78;

/// <summary>A duck pond on a sultry day. The owls bring night and a storm, and a rainbow stands when that has passed.</summary>
public sealed class Pond
{
    private const string Night = "free";

    private static readonly Clip Flicker = new Clip().Alpha((0, 0.55f), (0.07f, 0.1f), (0.12f, 0.4f), (0.4f, 0));
    private static readonly Clip Clearing = new Clip().Alpha((0, 0), (1.5f, 0.9f), (12, 0.9f), (16, 0));

    private readonly SlotScene kit;
    private readonly ClipPlayer flash;
    private readonly ClipPlayer rainbow;

    public Pond(SlotScene kit)
    {
        this.kit = kit;
        kit.AddScenery("feather");
        // seen where the window is higher than usual
        foreach (var top in kit.Shape.Cells[..Round.Side])
            kit.Board.AddSprite("pole", top.X, -320, atlas: kit.Bundle);
        var bow = kit.Home.Ground.AddSprite("rainbow", 520, 260, 360, 360, kit.Bundle);
        (bow.Alpha, bow.Flip, rainbow) = (0, Flip.Horizontal, bow.Node.Add<ClipPlayer>());
        kit.Home.AddFlyer("cloud", 525, 170, 150);
        Plant(kit.Home, Color.White);

        var night = kit.AddWorld(Night);
        flash = night.Node.AddCover("Flash", "#d0e0ff00").Node.Add<ClipPlayer>();
        foreach (var x in (int[])[-520, -760, 740])
            night.Node.AddSprite("storm", x, 190, atlas: kit.Bundle).Node.Bobbing(14, 2 + x % 3 * 0.3f);
        var rain = night.AddDrift("raindrop");
        (rain.Rate, rain.Life, rain.Speed, rain.Direction, rain.Size) = (140, 0.9f, (1100, 1400), 258, (0.5f, 1));
        (rain.Rotation, rain.Spin, rain.TurnSpeed) = (-12, 0, 0);
        rain.Clear();
        kit.AddCharacter("hero", 530, 170, night, y: 150);
        night.Ground.AddSprite("perch", 530, 40, atlas: kit.Bundle).Node.SiblingIndex = 0;
        Plant(night, Color.FromHex("#7078c0"));

        kit.AddCharacter("duck", -510, 210, y: -22);
    }

    public void ShowNight() => kit.Worlds.Show(Night);

    public void ShowDay()
    {
        kit.Worlds.Show("");
        rainbow.Play(Clearing);
    }

    public void Flash() => flash.Play(Flicker);

    private static void Plant(World world, Color light)
    {
        foreach (
            var (x, size) in ((int, int)[])
                [(-800, 280), (-690, 220), (-610, 290), (430, 230), (620, 300), (720, 220), (810, 280)]
        )
            world.Stand("reed", x, size, sway: 3, sunk: 24).Color = light;
        foreach (var x in (int[])[-740, -400, 680])
            world.Stand("lotus", x, 84, sunk: 18).Color = light;
    }
}
