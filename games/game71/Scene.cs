/*
 * Assembles the game's scene: scenery first, then the panel with its two help texts, then the view
 * and the root that drives it. BuildScene hands the same SlotScene to each step, and the last step
 * joins panel and view in GameMain.
 */
using Engine;
using Games.Kit;
using Games.OneLine;

namespace Game71;

/// <summary>The machine as an ink painting: paper drums between two rollers, and only the warriors and the sun have colour.</summary>
public sealed class Scene : OneLineGame
{
    /// <summary>
    /// Croupier passes the same number to its base, so the two must agree.
    /// </summary>
    public override int Number => 71;

    public override void BuildScene(Node scene)
    {
        var kit = new SlotScene(scene, Number, Shape, boardY: 52);
        AddPainting(kit);
        // The multiple of 100 and the rules in these texts are typed by hand and do not follow the
        // pay tables; change both together.
        BuildPanel(
            kit,
            (
                "同門連線",
                "只看中央一條線，獎金為總押注乘以倍數。武、卷軸、武士刀是一門，紅、藍、綠武士是另一門：三輪都是同一門即可得獎，順序不拘，重複也算。"
            ),
            ("一刀百倍", "黃金武士不屬於任何一門。三位黃金武士連成一線，他便拔刀現身，可得總押注的 100 倍。")
        );
        var view = kit.Root.Add<GameView>(view =>
            (view.Kit, view.Sound, view.Glass) = (
                kit,
                new(kit),
                new(kit, 0, -234, new(3, 3, 226, 35), GameProperty.Pays)
            )
        );
        // The root reads kit.Panel and takes the finished view, so it comes after both of them.
        kit.Open(kit.Root.Add<GameMain>(root => (root.Panel, root.View) = (kit.Panel, view)));
    }

    private static void AddPainting(SlotScene kit)
    {
        kit.Home.AddDrift("blossom");
        kit.Home.AddFlyer("crane", 540, 190, 120);
        // Each pair is a position and a size; two canes stand on either side of the board.
        foreach (var (x, size) in ((int, int)[])[(-790, 520), (-578, 430), (596, 440), (770, 540)])
            kit.Home.Stand("bamboo", x, size, sway: 1.5f, sunk: 20);
        kit.AddPedestal();
        kit.AddCharacter("hero", -494, 312);
        // his rival looks down on him
        kit.Ground.AddSprite("rock", 540, 34, atlas: kit.Bundle);
        // The y of 88 lifts him onto the rock, which lies under him at almost the same x.
        kit.AddCharacter("rival", 536, 344, y: 88);
    }
}
