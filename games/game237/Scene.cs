/*
 * Dresses the cup wheel game as a tea shop and plugs in its own parts. Dress fills the home, free
 * and wheel worlds, while the factory methods supply the Counter, the Layout and the test server.
 * AddWildChange builds the sprites that the shared PotToCup clip moves, so the names in the clip
 * and in that method belong together.
 */
using System.Numerics;
using Engine;
using Games.CupWheels;
using Games.Kit;
using Games.StayingWilds;

namespace Game237;

/// <summary>A tea shop whose shelves are full of jars, in the colour of taro in the free games. The wheels are lids.</summary>
public sealed class Scene : CupWheelGame<NormalView>
{
    /// <summary>The pot tips, pearls drop, and the champion cup stands.</summary>
    private static readonly Clip PotToCup = new Clip()
        .On("symbol_12")
        .Y((0, 0), (0.15f, 56, Ease.OutQuad))
        .Angle((0, 0), (0.2f, 50))
        .Alpha((0.35f, 1), (0.5f, 0))
        .On("pearl")
        .Y((0.12f, 50), (0.34f, -30, Ease.InQuad))
        .Alpha((0.1f, 0), (0.14f, 1), (0.34f, 1), (0.4f, 0))
        .On("glow")
        .Alpha((0, 0), (0.3f, 1), (0.5f, 0))
        .At<WildChange>(0.3f, change => change.OnChanged());

    public override int Number => 237;

    protected override Vector2 TileOffset => new(2, -3);

    protected override Wording Words => new("封膜", "珍奶", '杯', "茶壺", "冠軍杯");

    protected override void Dress(SlotScene kit, World free, World wheel)
    {
        // where the meter's cup stands otherwise
        free.Ground.AddSprite("counter", -535, 52, 270, 120, kit.Bundle);
        free.Ground.AddSprite("cup_3", -536, 236, 270, 270, kit.Bundle).Lit().Node.Swaying(3, 2);
        // Home and free games share the figure and her counter; the wheel world gets them below in
        // another size and place.
        foreach (var world in (World[])[kit.Home, free])
        {
            world.AddMotes("#ffe9b0");
            kit.AddCharacter("hero", 512, 320, world, y: 26);
            world.Ground.AddSprite("counter", 535, 52, 270, 120, kit.Bundle);
        }
        wheel.AddMotes("#ffe9b0");
        kit.AddCharacter("hero", 460, 370, wheel, y: 14);
        wheel.Ground.AddSprite("counter", 450, 56, 280, 130, kit.Bundle);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#8a58c8", "ice", "cup_3", "lemon", "strawberry");
    }

    protected override CupCollector AddCollector(SlotScene kit, string hint) => new Counter(kit, hint);

    protected override WheelLayout CreateLayout() => new Layout();

    /// <summary>
    /// The names glow, pearl and symbol_12 are those the clip looks for, so renaming one here
    /// breaks its track. For a size of 150 the glow is 450 wide, the pearl 50, and the pot stands
    /// 50 to the right. The clip reports the change at 0.3, when the glow is at its brightest and
    /// just before the pot fades.
    /// </summary>
    protected override WildChange AddWildChange(Node node, string art, int size)
    {
        node.AddLight("glow", 0, 0, size * 3, "#fff0d0");
        node.AddSprite("pearl", 0, 0, size / 3, size / 3, art);
        node.AddSprite("symbol_12", size / 3f, 0, size, size, art);
        return WildChange.Create(node, PotToCup);
    }

    /// <summary>
    /// Returns a copy with a new light and decoration; whatever else the notice held is kept.
    /// </summary>
    protected override Notice DressNotice(Notice notice) =>
        notice with
        {
            Light = "#50e0c0",
            Decorate = sheet =>
            {
                foreach (var side in (int[])[-1, 1])
                    sheet.AddSprite("cup_3", side * 300, -80, 200, 200, "game237").Node.Swaying(6, 1.2f);
            },
        };

    /// <summary>
    /// The server is joined to the game while it is being added, as its results are delivered to
    /// that game's root.
    /// </summary>
    protected override void AddTestPanel(Node root, Games.CupWheels.GameRoot game) =>
        root.Add<FakeServer>(server => server.Join(game));
}
