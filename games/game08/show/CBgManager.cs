/*
 * Builds the day road, the night road and the rocks of the fights as worlds of the kit, and
 * switches between them. setIdle picks day or night by the server's clock, while setFight and
 * setBonus go to their own worlds. AddLayer enters every drifting thing in one list, which
 * OnUpdate moves on each update. The rocks sway there too, while they are in view.
 */
using Engine;
using Games.Kit;

namespace Game08;

/// <summary>The road to the West by day and by night, whose layers drift by, and the swaying rocks of the fights.</summary>
public sealed class CBgManager : Component
{
    private const string Day = "";
    private const string Night = "night";
    private const string Fight = "fight";

    /// <summary>The layers' speeds, from far to near.</summary>
    private const float m_fMove_E = 0.3f;
    private const float m_fMove_D = 0.5f;
    private const float m_fMove_C = 0.8f;
    private const float m_fMove_A = 1.2f;

    /// <summary>
    /// Width of the strip the drifting things run round, from -1280 to 1280.
    /// </summary>
    private const float Loop = 2560;
    private const float BackY = 50;
    private const float FrontY = -24;

    private static readonly Color Moonlight = Color.FromHex("#8890e0");

    private readonly List<(Node Thing, float Speed)> drifting = [];
    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private Boards boards = null!;
    private Node m_tmBack = null!;
    private Node m_tmFront = null!;
    private Sprite m_spFloorLight = null!;
    private int m_iTick;

    public static CBgManager Create(SlotScene kit, SoundHolder sounds, Boards boards) =>
        kit.Scenery.Add<CBgManager>(scenery =>
        {
            (scenery.kit, scenery.sounds, scenery.boards) = (kit, sounds, boards);
            // a fight and the bonus leave the frame of the day or the night
            kit.Worlds.ChangesCabinet = false;
            kit.AddScenery("blossom");
            kit.Home.AddMist("#ffd07070");
            scenery.AddRoad(kit.Home, m_fMove_C, Color.White);
            var night = kit.AddWorld(Night);
            night.AddMotes("#c8ff8a");
            scenery.AddLayer(night.Ground, "cloud", 5, 410, 190, m_fMove_E, Moonlight.WithAlpha(0.5f));
            scenery.AddRoad(night, m_fMove_D, Moonlight);
            scenery.AddRocks(kit.AddWorld(Fight));
            // Comes last: it shows one of the worlds made above.
            scenery.setIdle();
        });

    /// <summary>
    /// Both ends count, so 6:00 to 18:59 is day. Without a server time the comparison is false,
    /// which means night.
    /// </summary>
    public static bool IsDay(DateTime? serverTime) => serverTime?.Hour is >= 6 and <= 18;

    public void setIdle()
    {
        var isDay = IsDay(XMain.instance?.lobby?.Clock.g_dateServerTime);
        kit.Worlds.Show(isDay ? Day : Night, seconds: 0);
        // Needed because ChangesCabinet is off: showing a world no longer dresses the cabinet, so
        // it is done by hand here and left out for fights and the bonus.
        kit.Worlds.DressCabinet();
        boards.Dress(isDay ? "day" : Night);
    }

    /// <summary>
    /// Dresses the boards for the fight but not the cabinet; setIdle has to follow to bring the
    /// boards back.
    /// </summary>
    public void setFight()
    {
        sounds.PlaySound("fight");
        kit.Worlds.Show(Fight, seconds: 0);
        boards.Dress(Fight);
    }

    public void setBonus() => kit.Worlds.Show(CBonusManager.World, seconds: 0);

    protected override void OnUpdate()
    {
        // Things in a hidden world stand still. One that passes the right edge comes in at the
        // left with its overshoot kept: 1279.5 + 1.2 = 1280.7 becomes -1279.3, so the spacing does
        // not drift.
        foreach (var (thing, speed) in drifting)
            if (thing.ActiveInTree && thing.LocalPosition.X + speed is var x)
                thing.LocalPosition = thing.LocalPosition with { X = x >= Loop / 2 ? x - Loop : x };
        // Leaving here also halts m_iTick, so the sway goes on from where it stopped when the next
        // fight begins.
        if (!m_tmBack.ActiveInTree)
            return;
        // The two floors move against each other by up to 10: at tick 0 the front is at -14 and
        // the back at 40.
        var sway = 10 * MathF.Cos(0.015f * m_iTick);
        m_tmFront.LocalPosition = m_tmFront.LocalPosition with { Y = FrontY + sway };
        m_tmBack.LocalPosition = m_tmBack.LocalPosition with { Y = BackY - sway };
        // Keeps the glow between 0.2 and 1, at a slower beat than the sway.
        m_spFloorLight.Alpha = (MathF.Cos(0.01f * m_iTick++) + 1) * 0.4f + 0.2f;
    }

    /// <summary>
    /// The pace is for the procession alone; clouds, trees and grass keep their own speeds by day
    /// and by night.
    /// </summary>
    private void AddRoad(World world, float pace, Color light)
    {
        AddLayer(world.Ground, "cloud", 4, 350, 130, m_fMove_D, light.WithAlpha(0.85f));
        AddLayer(world.Ground, "tree", 8, 130, 210, m_fMove_C, light);

        // the monkey king rides ahead on his cloud, above the others' heads
        var rider = Character.Create(world.Ground, kit.Bundle, "hero", 272, -352, 246).Add(Acts.Hover());
        rider.AddProp("Staff", "staff", 81, 135, 247, shown: true);
        rider.AddProp("Cloud", "nimbus", 0, -8, 240, shown: true).Lit().Height = 102;

        world.Ground.AddSprite("road", 0, 22, 2000, 64, kit.Bundle).Color = light;
        Procession.Create(kit, world, pace, light);
        AddLayer(world.Ground, "grass", 16, 26, 110, m_fMove_A, light);
    }

    private void AddLayer(Node parent, string sprite, int count, float y, int size, float speed, Color light)
    {
        for (var i = 0; i < count; i++)
        {
            // Gives each thing its own slot and shifts it by at most 0.6 of that. With 4 clouds
            // the slots are 640 wide, so neighbours start at least 256 apart and none starts
            // beyond the right edge.
            var x = (i + Maths.RandomFloat(0, 0.6f)) * Loop / count - Loop / 2;
            var thing = parent.AddSprite(
                sprite,
                x,
                y + Maths.RandomFloat(-0.12f, 0.12f) * size,
                size,
                size,
                kit.Bundle
            );
            thing.Color = light;
            drifting.Add((thing.Node, speed));
        }
    }

    private void AddRocks(World world)
    {
        // raised weapons reach into it
        world.Ground.Add<Lobby.TakenCorner>();
        world.AddMotes("#ff9a30", rise: 90);
        // The two floors are kept in fields, since OnUpdate moves them; the glow is added between
        // them.
        m_tmBack = AddFloor(world, Color.FromHex("#a06058"), -140);
        m_spFloorLight = world.Ground.AddLight("glow", -340, 50, 0, "#ff7a20");
        m_spFloorLight.SetSize(820, 260);
        m_tmFront = AddFloor(world, Color.White, 60);
    }

    private Node AddFloor(World world, Color light, float x)
    {
        var floor = world.Ground.AddNode("Floor", x, 0);
        // The pieces are 900 wide but 860 apart, so they overlap by 40 and leave no gap.
        foreach (var place in (int[])[-860, 0, 860])
            floor.AddSprite("floor", place - 400, 0, 900, 150, kit.Bundle).Color = light;
        return floor;
    }
}
