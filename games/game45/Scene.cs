/*
 * Assembles game 45 from the shared kit: the counting house in the home world, the tavern in a
 * world of its own, the archer, the plate and the texts of the rules. Build gives GameView the
 * same kit, sounds, plate and archer, then opens the game with GameControler as its root.
 * GameView.ShowPlate asks for the tavern by the name "plate", so the two must agree.
 */
using EdgeRuns;
using Engine;
using Games.Kit;
using Jux;

namespace Game45;

/// <summary>The archer of the greenwood shoots the baron's counting house empty.</summary>
public sealed class Scene : EdgeRunsGame<GameSpeed_G45>
{
    public const int Game = 45;

    public override int Number => Game;

    protected override void Build(SlotScene kit, SoundHolder sounds)
    {
        kit.PlaceTitle(0, 272, 1.15f);
        kit.AddScenery("leaf_0", "leaf_1", "leaf_2");
        AddCountingHouse(kit, kit.Home);
        AddTavern(kit, kit.AddWorld("plate"));
        var archer = new Charactor(kit);
        var plate = AddPlate<TavernPlate>(kit, sounds);
        // The number of boxes comes from EdgeBoard and follows it; the other figures are typed
        // into the text and must be kept in step with the rules by hand.
        BuildPanel(
            kit,
            runs: "相同圖案由最左輪或最右輪起，連續出現在 3 輪以上即得獎，各輪的個數相乘。邊輪每一格再乘以旁邊箭靶上的倍數，"
                + "五輪全中則兩側都算。得獎的格子中箭爆開，補入新圖案並換上新倍數，直到不再得獎。",
            plate: $"中間三輪出現 {EdgeBoard.BoxesNeeded} 個以上寶箱即進入酒館輪盤。長箭指向外圈的獎項，短箭指向中央的倍數，兩者與總押注相乘就是獎金。"
                + "指到城堡，升上一座塔，倍數更高；指到箭靶，直上金塔一次；指到衛兵，遊戲結束。"
        );
        var view = kit.Root.Add<GameView>(it =>
            (it.Kit, it.Sounds, it.Plate, it.Archer) = (kit, sounds, plate, archer)
        );
        Open<GameControler>(kit, view);
    }

    /// <summary>The baron behind his wall, with his chest; he trembles at every win.</summary>
    private static void AddCountingHouse(SlotScene kit, World world)
    {
        var baron = Character.Create(world.Ground, kit.Bundle, "baron", 320, 520, 24);
        // The clip is played by name only when a win comes, so it can be added afterwards. Under
        // the cheer's name stands a rocking movement.
        kit.Won.Add(_ => baron.Play(Acts.CheerName));
        baron.Add(Acts.Rock(Acts.CheerName, 0.6f));
        world.Ground.AddSprite("wall", 500, 92, atlas: kit.Bundle).Lit();
        world.Ground.AddSprite("chest", 410, 214, 110, 110, kit.Bundle).Lit();
    }

    private static void AddTavern(SlotScene kit, World world)
    {
        world.AddMotes("#ffc060");
        world.Node.AddLight("glow", 450, -10, 460, "#ffc06080").Breathing(0.6f, 1.1f);
        Character.Create(world.Ground, kit.Bundle, "lady", 300, 516, 24).Mirrored = true;
        world.Ground.AddSprite("bar", 470, 66, atlas: kit.Bundle).Lit();
        world.Ground.AddSprite("mug", 324, 178, 88, 88, kit.Bundle).Lit();
        world.Ground.AddSprite("bag", 404, 180, 90, 90, kit.Bundle).Lit();
    }
}
