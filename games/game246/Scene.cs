/*
 * Assembles game 246: scenery, the world of the radar, the rabbit, the help panel and the view.
 * Build runs from the back to the front and ends by opening the game, since the view needs the
 * rabbit and the radar and the root needs the view. AddSky and AddControlRoom dress the home world
 * and the radar's world.
 */
using EdgeRuns;
using Engine;
using Games.Kit;
using Jux;

namespace Game246;

/// <summary>The jade rabbit runs a space station over a moon that is a mooncake.</summary>
public sealed class Scene : EdgeRunsGame<GameSpeed_G246>
{
    /// <summary>
    /// A constant, so that GameView can look up its speed settings without a scene at hand.
    /// </summary>
    public const int Game = 246;

    public override int Number => Game;

    protected override void Build(SlotScene kit, SoundHolder sounds)
    {
        kit.PlaceTitle(0, 270, 1.1f);
        kit.AddScenery();
        AddSky(kit, kit.Home);
        // GameView.ShowRadar shows this world by the name \"plate\", so the two have to match.
        AddControlRoom(kit, kit.AddWorld("plate"));
        var rabbit = new Rabbit(kit, sounds);
        // the engine under the short module
        kit.ReelGround.Node.AddLight("glow", 0, -240, 150, "#ff9a40ff").Breathing(0.4f, 0.12f);
        var radar = AddPlate<RadarPlate>(kit, sounds);
        // The number of boxes is taken from EdgeBoard, so the help text follows the rule if it
        // changes.
        BuildPanel(
            kit,
            runs: "相同圖案由最左艙或最右艙起，連續出現在 3 艙以上即得獎，各艙的個數相乘。邊艙每一格再乘以旁邊儀表的倍數，"
                + "五艙全中則兩側都算。得獎的圖案失去重力，飄進玉兔的石臼；空出的艙窗補入新圖案，儀表也換上新倍數。",
            plate: $"中間三艙出現 {EdgeBoard.BoxesNeeded} 個以上飛碟即啟動雷達。火箭搜尋外圈的星體，光束選出月餅上的倍數，兩者與總押注相乘就是獎金。"
                + "指到電池，升上下一軌道，倍數更高；指到流星，直上滿月一次；指到降落傘，返航結束。"
        );
        // Rabbit and radar are filled in as the view is added, because its Prepare passes the
        // rabbit on. Plate and Radar hold the same object: the shared code uses the first, and
        // this game's view the second.
        var view = kit.Root.Add<GameView>(it =>
        {
            (it.Kit, it.Sounds, it.Rabbit) = (kit, sounds, rabbit);
            it.Plate = it.Radar = radar;
        });
        Open<GameRoot>(kit, view);
    }

    /// <summary>The earth, and a neighbour who looks in from his saucer.</summary>
    private static void AddSky(SlotScene kit, World world)
    {
        world.Node.AddLight("glow", 516, 168, 430, "#80a8ff90");
        world.Node.AddSprite("earth", 516, 158, 210, 210, kit.Bundle).Node.Bobbing(24, 40);
        // Neighbour and saucer hang in one node and so bob together. He is added before the
        // saucer's picture, which covers his lower part.
        var saucer = world.Node.AddNode("Saucer", 516, -62).Bobbing(18, 2.2f);
        var neighbour = Character.Create(saucer, kit.Bundle, "neighbour", 120, 0, -46);
        neighbour.Add(Acts.Rock());
        // The amount won is ignored: he cheers for any win that is reported.
        kit.Won.Add(_ => neighbour.Play(Acts.CheerName));
        saucer.AddSprite("saucer", 0, 0, 190, 190, kit.Bundle).Lit();
    }

    /// <summary>Earth and neighbour are still there, behind the window.</summary>
    private static void AddControlRoom(SlotScene kit, World world)
    {
        world.AddMotes("#80e8ff");
        world.Node.AddSprite("viewport", 488, -50, 290, 290, kit.Bundle);
        // This saucer is a plain picture, 100 wide against 190 outside, so it looks farther off
        // and does not answer wins.
        world.Node.AddSprite("saucer", 440, -10, 100, 100, kit.Bundle).Node.Bobbing(16, 1.9f);
    }
}
