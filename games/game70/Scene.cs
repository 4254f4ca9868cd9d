/*
 * Builds the scene of game 70 and wires its parts together. BuildScene makes the kit, dresses it
 * with the savanna, and adds the panel, the view and the root in that order, because each takes
 * something from those before it. A win then travels from the view's Won signal to the
 * celebration. The kit opens the finished root last.
 */
using Engine;
using Games.Kit;
using Games.OneLine;
using Jux;
using Public;

namespace Game70;

/// <summary>A classic machine at a waterhole in the evening sun: three drums under a glass with the pays.</summary>
public sealed class Scene : OneLineGame
{
    public const int Game = 70;

    /// <summary>The reels sit low, to leave room for the glass.</summary>
    private const float BoardY = -80;
    private const float GlassY = 240;

    public override int Number => Game;

    public override void BuildScene(Node scene)
    {
        // GameView looks its speeds up under this same number in Prepare, so they are registered
        // before the view exists.
        GameSpeedFactory.Register<GameSpeed_G70>(Game);
        var kit = new SlotScene(scene, Game, Shape, BoardY);
        AddSavanna(kit);
        BuildPanel(
            kit,
            (
                "同伴連線",
                "只看中央一條線，獎金為總押注乘以倍數。狗、牛、斑馬是一群，鱷魚、禿鷹、長頸鹿是另一群：三輪都是同一群的動物即可得獎，順序不拘，重複也算。"
            ),
            ("獅王", "獅子不屬於任何一群。三頭獅子連成一線，可得最高獎：總押注的 100 倍。")
        );
        var view = kit.Root.Add<GameView>(view =>
        {
            view.Glass = new(kit, 0, GlassY, new(3, 3, 222, 38), GameProperty.Pays);
            view.Won.Add(Celebration.Create(kit).Play);
            (view.Kit, view.Sound, view.Lever) = (kit, new(kit), Lever.Create(kit, Shape.Size.X / 2 + 66, -40));
        });
        kit.RaiseTitle(GlassY + 96);
        var game = kit.Root.Add<GameMain>(root => (root.Panel, root.View) = (kit.Panel, view));
        // Online, Demo stays null and the root's RequestOffline does nothing.
        if (GameControlPanel.OfflineMode)
            game.Demo = kit.Root.Add<DemoGameMain>(demo => demo.Listener = game);
        kit.Open(game);
    }

    private static void AddSavanna(SlotScene kit)
    {
        kit.AddScenery();
        kit.Home.Stand("baobab", 870, 400, sway: 0.5f, sunk: 30);
        kit.Home.Stand("baobab", -800, 300, sway: 0.5f, sunk: 24);
        kit.Home.AddMist("#ffb05040");
        kit.Home.AddFlyer("bird", 552, 226, 86);
        kit.AddPedestal();
        // The picture is mirrored on the right: side 1 gives x = 414 and a horizontal scale of -1.
        foreach (var side in (int[])[-1, 1])
            kit.Board.AddSprite("tusk", side * 414, 234, 180, 180, kit.Bundle).Node.LocalScale = new(-side, 1, 1);
        kit.AddCharacter("giraffe", -500, 335);
        // the king looks over his land, and keeps his seat when he roars
        kit.Ground.AddSprite("rock", 535, 46, 300, 136, kit.Bundle);
        kit.AddCharacter("hero", 535, 250, y: 96).Add(Acts.Rock());
        // The remainder keeps the sign of x, so the tufts sway out of step: -790 gives 1.8, 670
        // gives 2.9.
        foreach (var x in (int[])[-790, -700, -615, -440, 670, 770])
            kit.Ground.AddSprite("grass", x, 26, 120, 120, kit.Bundle).Node.Swaying(4, 2.4f + x % 7 * 0.1f);
    }
}
