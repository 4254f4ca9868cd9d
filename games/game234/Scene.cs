/*
 * Assembles game 234 from the shared cup wheel game: Podium collects the cups, Layout arranges the
 * wheels and FakeServer joins as test panel. Dress builds the home, free and wheel worlds, each
 * with a track of its own from AddTrack, and adds the winner to the ground that they do not own.
 * AddWildChange builds the nodes that the clip FlagToCup moves by name.
 */
using Engine;
using Games.CupWheels;
using Games.Kit;
using Games.StayingWilds;

namespace Game234;

/// <summary>A street race at sunset, and by night in the free games. The prize wheels are car wheels.</summary>
public sealed class Scene : CupWheelGame<NormalView>
{
    /// <summary>Above the ground: the spin button must not hide who stands on it.</summary>
    private const int WallTop = 100;

    /// <summary>
    /// The index sets height and pace in AddTrack: later cars drive lower and slower.
    /// </summary>
    private static readonly string[] Cars = ["car", "car_blue", "car_green", "car_gold"];

    /// <summary>A car races through the flag, and leaves the cup behind.</summary>
    private static readonly Clip FlagToCup = new Clip()
        .On("car")
        .X((0, 170), (0.46f, -170, Ease.Linear))
        .Alpha((0, 0), (0.08f, 1), (0.38f, 1), (0.46f, 0))
        .On("flare")
        .Alpha((0.1f, 0), (0.25f, 1), (0.5f, 0))
        .On("symbol_12")
        .Scale((0.15f, 0), (0.3f, 1.5f, Ease.OutBack), (0.5f, 1))
        .Alpha((0.35f, 1), (0.5f, 0))
        .At<WildChange>(0.3f, change => change.OnChanged());

    public override int Number => 234;

    protected override bool IsSlowAlone => true;

    protected override Wording Words => new("磁磚", "獎盃", '個', "格子旗", "鑽石獎盃");

    protected override void Dress(SlotScene kit, World free, World wheel)
    {
        kit.TakeCollectorCorner();
        kit.AddScenery();
        free.AddMotes("#a0d8ff");
        wheel.AddMotes("#ff8060");
        // One beam on each side, at -520 and 520.
        foreach (var side in (int[])[-1, 1])
        {
            var floodlight = free.Ground.AddLight("beam", side * 520, 60, 0, "#a0d0ff80");
            floodlight.SetSize(200, 560);
            (floodlight.Pivot, floodlight.Node.LocalAngle) = (Pivot.Top, 180);
            // The periods differ, 2.1 on the left and 2.9 on the right, so that the beams do not
            // sway in step.
            floodlight.Node.Swaying(16, 2.5f + side * 0.4f);
        }
        // in the free games the mechanic stands where the podium was, behind the barrier
        foreach (var world in (World[])[kit.Home, free, wheel])
            AddTrack(kit, world);
        kit.AddCharacter("mechanic", -526, 310, free, y: 10);
        AddWinner(kit);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#10142a", "flag", "tyre_red", "cup_3");
    }

    protected override CupCollector AddCollector(SlotScene kit, string hint) => new Podium(kit, hint);

    protected override WheelLayout CreateLayout() => new Layout();

    /// <summary>
    /// The node names must match those in FlagToCup, or the clip finds nothing to move. It calls
    /// OnChanged at 0.3, when symbol_12 is at its largest and still opaque, and fades that picture
    /// out from 0.35 to 0.5. A size of 120 gives a flare of 360 and a car of 180 by 75.
    /// </summary>
    protected override WildChange AddWildChange(Node node, string art, int size)
    {
        node.AddLight("flare", 0, 0, size * 3);
        node.AddSprite("symbol_12", 0, 0, size, size, art);
        node.AddSprite("car", 0, size / 3f, size * 3 / 2, size * 5 / 8, art);
        return WildChange.Create(node, FlagToCup);
    }

    /// <summary>
    /// Copies the notice with a new light and decoration; its other properties stay as they were.
    /// </summary>
    protected override Notice DressNotice(Notice notice) =>
        notice with
        {
            Light = "#ff6040",
            Decorate = sheet =>
            {
                foreach (var side in (int[])[-1, 1])
                {
                    var flag = Character.Create(sheet, "game234", "flag", 170, side * 330, 20);
                    // The left flag is mirrored, so that the pair is symmetrical.
                    flag.Mirrored = side < 0;
                }
            },
        };

    protected override void AddTestPanel(Node root, Games.CupWheels.GameRoot game) =>
        root.Add<FakeServer>(server => server.Join(game));

    /// <summary>She sprays champagne past the board's edge.</summary>
    private static void AddWinner(SlotScene kit)
    {
        // A layer of its own holds hero and bottle together.
        var podium = SlotScene.AddLayer(kit.Ground, "Podium", 3);
        kit.AddCharacter("hero", 520, 290, y: WallTop - 8).Node.Parent = podium;
        // Foam and spray are children of this node, so they sway with the bottle.
        var bottle = podium.AddNode("Bottle", 404, 308).Swaying(3, 0.7f);
        bottle.AddSprite("foam", 0, -6, 98, 200, kit.Bundle).Pivot = Pivot.Bottom;
        bottle.Add<Particles>(spray =>
        {
            (spray.Atlas, spray.SpriteNames, spray.Rate, spray.Life) = (kit.Art, ["drop"], 26, 0.9f);
            (spray.Speed, spray.Direction, spray.Gravity) = ((240, 430), (76, 112), 620);
            (spray.Size, spray.AlphaOverLife) = ((0.3f, 0.8f), new((0, 1), (0.7f, 1), (1, 0)));
        });
    }

    /// <summary>Cars race behind the board and behind the pit wall, on which the driver stands.</summary>
    private static void AddTrack(SlotScene kit, World world)
    {
        world.Ground.AddSprite("track", 0, 46, atlas: kit.Bundle);
        for (var i = 0; i < Cars.Length; i++)
        {
            // The first car runs at height 118 with a lap of 3.1 seconds, the fourth at 82 with
            // 5.8. Unequal laps keep the cars from driving as a fixed group.
            var (y, seconds) = (118 - i * 12, 3.1f + i * 0.9f);
            // Each lap leads from 2200 to -2200, right to left, and then starts over; the jump
            // back happens far outside the middle of the scene.
            world
                .Ground.AddSprite(Cars[i], 0, y, atlas: kit.Bundle)
                .Node.Add<TweenPosition>(lap =>
                    (lap.From, lap.To, lap.Duration, lap.Style) = (
                        new(2200, y, 0),
                        new(-2200, y, 0),
                        seconds,
                        TweenStyle.Loop
                    )
                );
        }
        // Placed after the cars, which pass behind it.
        world.Ground.AddSprite("wall", 565, WallTop - 54, atlas: kit.Bundle);
    }
}
