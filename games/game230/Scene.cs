/*
 * Assembles the scene of the game: the kit that places the board, the view with its sounds, coins,
 * notices and bonus, and the scenery. BuildView runs Dress before anything else, since both the
 * bonus and its train are built into the viaduct world that Dress returns. Dress also hangs the
 * carriage parts on the board and sets the curtain between the worlds. AddFakeServer connects one
 * FakeData to a server on the root.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;
using Games.WeeklyMeter;

namespace Game230;

/// <summary>A mountain station above the clouds. Its features come seldom and pay much.</summary>
public sealed class Scene : WeeklyMeterGame
{
    public override int Number => 230;

    protected override Wording Words => new("車票", "金票百搭", "雲海特快", "列車");

    /// <summary>The board stands high, and leaves room for the meter below.</summary>
    protected override SlotScene CreateKit(Node scene) => new(scene, Number, new(6, 4, 120, 100), boardY: 19);

    protected override MeterView BuildView(SlotScene kit)
    {
        var viaduct = Dress(kit);
        var look = new Notice("") { Light = "#ff9ac8", Decorate = AddWheels };
        // A copy of look with a title and text of its own, so the entry notice keeps the light and
        // the wheels while look itself stays untitled for the other notices.
        var entry = look with { Title = "雲海特快", Text = "停在中央的車廂會為獎金加上倍數！" };
        return kit.Root.Add<NormalView>(view =>
        {
            (view.Sounds, view.m_coinCollector) = (new SoundMgr(kit), CoinCollector.Create(kit));
            view.Notices = new(kit, "列車進站", look);
            view.m_bonusGameMgr = new BonusGameMgr(kit, viaduct, Train.Create(kit, viaduct), entry);
        });

        // Gives x = -226 and x = 226, one turning wheel on each side of the sheet.
        void AddWheels(Node sheet)
        {
            foreach (var side in (int[])[-1, 1])
                sheet.AddSprite("wheel", side * 226, -166, 104, 104, kit.Bundle).Node.Turning(3);
        }
    }

    protected override void AddFakeServer(GameRoot root)
    {
        // Both delegates below are bound to this one instance, so they share whatever it remembers
        // between calls.
        var data = new FakeData();
        root.Node.Add<FakeServer>(server =>
            (server.Root, server.NextUnfinished, server.NextResult) = (
                root,
                data.GetInitBoardAfterBoardData,
                data.GetSpecialBoardData
            )
        );
    }

    /// <returns>The world of the bonus.</returns>
    private static World Dress(SlotScene kit)
    {
        var (dawn, viaduct) = (kit.AddWorld("free"), kit.AddWorld("bonus"));
        dawn.AddRays("#ffd89060", -530, 110);
        foreach (var world in (World[])[kit.Home, dawn, viaduct])
        {
            world.AddDrift("blossom");
            foreach (var x in (int[])[-790, -550, 550, 790])
                world.Hang("bough", x, 140, sway: 2);
        }
        // The viaduct is left out here, so the booth and the platforms of the station do not stand
        // in the bonus world.
        foreach (var world in (World[])[kit.Home, dawn])
        {
            world.Ground.AddSprite("booth", -752, 140, atlas: kit.Bundle);
            foreach (var x in (int[])[-772, -528])
                world.Ground.AddSprite("platform", x, 22, atlas: kit.Bundle);
        }
        AddCarriage(kit);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#fff0f4", "puff", "blossom", "puff");
        return viaduct;
    }

    /// <summary>The board is a carriage: the locomotive pulls it, and the conductor hangs on to its rear.</summary>
    private static void AddCarriage(SlotScene kit)
    {
        kit.Board.AddSprite("roof", 0, 262, atlas: kit.Bundle);
        foreach (var x in (int[])[410, 632, 854])
            kit.Board.AddSprite("bridge", x, -293, atlas: kit.Bundle);
        kit.Board.AddSprite("coupling", 392, -158, atlas: kit.Bundle);
        // The character is given to the board afterwards, as the conductor is to the rear, so that
        // each belongs to the part of the carriage it holds on to.
        kit.AddCharacter("hero", 514, 276, y: -196).Node.Parent = kit.Board;
        // The rear becomes a sibling of the frame, not its child. The frame must have a parent by
        // now.
        var rear = kit.Frame.Node.Parent!.AddNode("Rear", -420, 0);
        rear.AddSprite("balcony", 0, -40, atlas: kit.Bundle);
        kit.AddCharacter("conductor", -76, 282, y: -174).Node.Parent = rear;
    }
}
