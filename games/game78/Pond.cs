using Engine;
using Games.Kit;

namespace Game78;

/// <summary>A duck pond on a sultry day. The owls bring night and a storm, and a rainbow stands when that has passed.</summary>
public sealed class Pond
{
    private const string Night = "free";
    private const int ShortTotemX = 505;
    private const int CarvingHeight = 96;

    /// <summary>The lowest face of a totem stands on a post, clear of the spin button.</summary>
    private const int PostHeight = 60;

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
        var bow = kit.Home.Ground.AddSprite("rainbow", 490, 330, 380, 380, kit.Bundle);
        (bow.Alpha, bow.Flip, rainbow) = (0, Flip.Horizontal, bow.Node.Add<ClipPlayer>());
        kit.Home.AddFlyer("cloud", 530, 176, 150);
        Plant(kit.Home, Color.White);
        AddRain(kit.Home, 45);

        var night = kit.AddWorld(Night);
        flash = night.Node.AddCover("Flash", "#d0e0ff00").Node.Add<ClipPlayer>();
        foreach (var x in (int[])[-520, -760, 740])
            night.Node.AddSprite("storm", x, 200, atlas: kit.Bundle).Node.Bobbing(14, 2 + x % 3 * 0.3f);
        AddRain(night, 140);
        Plant(night, Color.FromHex("#7078c0"));
        kit.AddCharacter("hero", ShortTotemX, 190, night, y: PostHeight + 3 * CarvingHeight - 26);

        kit.AddCharacter("duck", -478, 320, y: -6);
        kit.AddCharacter("duckling", -588, 146);
    }

    public void ShowNight() => kit.Worlds.Show(Night);

    public void ShowDay()
    {
        kit.Worlds.Show("");
        rainbow.Play(Clearing);
    }

    public void Flash() => flash.Play(Flicker);

    private static void AddRain(World world, int drops)
    {
        var rain = world.AddDrift("raindrop");
        (rain.Rate, rain.Life, rain.Speed, rain.Direction, rain.Size) = (drops, 0.9f, (1100, 1400), 258, (0.5f, 1));
        (rain.Rotation, rain.Spin, rain.TurnSpeed) = (-12, 0, 0);
        rain.Clear();
    }

    private void Plant(World world, Color light)
    {
        foreach (var (x, size) in ((int, int)[])[(-770, 190), (-600, 130), (620, 170), (790, 200)])
            world.Hang("willow", x, size, sway: 3).Color = light;
        Raise(world, ShortTotemX, carvings: 3, light);
        foreach (
            var (x, size) in ((int, int)[])
                [(-800, 280), (-690, 220), (-630, 250), (-400, 240), (400, 210), (630, 260), (720, 220), (810, 280)]
        )
        {
            var reed = world.Stand("reed", x, size, sway: 3, sunk: 24);
            // too thin for light on their edges, and so many that it would cost
            (reed.Color, reed.Material) = (light, null);
        }
        foreach (var x in (int[])[-740, -375, 395, 680])
            world.Stand("lotus", x, 84, sunk: 18).Color = light;
    }

    /// <summary>A totem pole on the bank, of the same faces as those that roll. The uppermost has wings.</summary>
    private void Raise(World world, int x, int carvings, Color light)
    {
        var foot = world.Ground.AddNode("Totem", x, PostHeight + CarvingHeight / 2 - 12);
        foot.AddSprite("pole", 0, -CarvingHeight / 2 - 24, 96, 90, kit.Bundle).Color = light;
        foot.AddSprite("wings", 0, (carvings - 1) * CarvingHeight + 8, 270, 100, kit.Bundle).Color = light;
        for (var i = 0; i < carvings; i++)
        {
            var face = TotemBlock.CarvingNames[(i + carvings) % TotemBlock.CarvingNames.Length];
            foot.AddSprite(face, 0, i * CarvingHeight, 124, CarvingHeight + 4, kit.Bundle).Color = light;
        }
    }
}
