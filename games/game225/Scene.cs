/*
 * Puts game 225 together from the shared meter game and its own parts. BuildView dresses the
 * worlds first, then hands the bonus world to the herd and to the bonus manager. AddFakeServer
 * supplies made-up results, whose coins fill a meter that lives as long as the server's callbacks.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;
using Games.WeeklyMeter;

namespace Game225;

/// <summary>Maple season by a northern lake: coins pile up in a hollow log, and the running herd multiplies them.</summary>
public sealed class Scene : WeeklyMeterGame
{
    public override int Number => 225;

    protected override Wording Words => new("鹿首", "金鹿百搭", "鹿群狂奔", "鹿群");

    protected override SlotScene CreateKit(Node scene) => new(scene, Number, new(6, 4, 120, 110));

    protected override MeterView BuildView(SlotScene kit)
    {
        // Comes first, because the herd and the bonus manager below need the world it returns.
        var meadow = Dress(kit);
        var look = new Notice("") { Light = "#ff9a30", Decorate = AddLeaves };
        // A copy of look, so both notices share the light and the leaves.
        var entry = look with { Title = "鹿群狂奔", Text = "停在中央的鹿會為獎金加上倍數！" };
        return kit.Root.Add<NormalView>(view =>
        {
            (view.Sounds, view.m_coinCollector) = (new SoundMgr(kit), HollowLog.Create(kit));
            view.Notices = new(kit, "鹿王現身", look);
            view.m_bonusGameMgr = new(kit, meadow, Herd.Create(kit, meadow), entry);
        });

        void AddLeaves(Node sheet)
        {
            foreach (var side in (int[])[-1, 1])
                sheet.AddSprite("bough", side * 250, 140, 220, 125, kit.Bundle).Node.Swaying(4, 1.8f);
        }
    }

    protected override void AddFakeServer(GameRoot root)
    {
        var boards = new FakeData();
        // Captured by Wrap, which replaces it at each call, so every outcome goes on from the
        // meter that the one before left.
        var meter = new Meter(0, 60, 0);
        root.Node.Add<FakeServer>(server =>
        {
            server.Root = root;
            server.NextUnfinished = () => Wrap(boards.GetInitBoardAfterBoardData());
            server.NextResult = () => Wrap(boards.GetSpecialBoardData());
        });

        // Turns a run of cells into an outcome, cutting it into boards of GameData.Cells each:
        // three times that many cells give three boards.
        Outcome Wrap(byte[] cells)
        {
            // Counts coins on the first board only; those on later boards leave the meter alone.
            var coins = cells.Take(GameData.Cells).Count(cell => cell == GameData.COIN_INDEX);
            meter = meter.With(coins, root.Panel.TotalBetValue / GameData.BetUnit);
            return new(0, meter, [], [.. cells.Chunk(GameData.Cells)]);
        }
    }

    /// <returns>The world of the bonus.</returns>
    private static World Dress(SlotScene kit)
    {
        var (wood, meadow) = (kit.AddWorld("free"), kit.AddWorld("bonus"));
        kit.Home.AddMist("#ffe0c040");
        wood.AddRays("#fff0a050", 520, 240);
        // What all three worlds share; what belongs to a single one follows after the loop.
        foreach (var world in (World[])[kit.Home, wood, meadow])
        {
            world.AddMotes("#ffe0a0");
            world.AddDrift("maple", "leaf");
            foreach (var x in (int[])[-770, -540, 770])
                world.Hang("bough", x, 130, sway: 2);
        }
        kit.Home.Stand("mushroom", -690, 90);
        kit.AddCharacter("deer", -532, 296, kit.Home, y: 0).Mirrored = true;
        kit.AddCharacter("hero", -532, 296, wood, y: 0).Mirrored = true;
        wood.Hang("bough", 540, 130, sway: 2);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#7a2a08", "maple", "leaf");
        return meadow;
    }
}
