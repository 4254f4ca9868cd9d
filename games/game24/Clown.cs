/*
 * Builds the whole machine around the reels, once, in the constructor, and hands out its parts
 * through properties for other classes to drive. The funfair comes first: four worlds, the curtain
 * between them and three performers. After that a change of world is enough to swap the performer,
 * because the performers listen to the worlds' signal. Positions are shared through the constants,
 * so moving one often moves several parts.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game24;

/// <summary>The machine is a clown's face at the funfair: the reels turn in his mouth, and lights run round him.</summary>
public sealed class Clown
{
    /// <summary>
    /// Half the distance between the eyes, which stand at -112 and 112.
    /// </summary>
    private const float EyeX = 112;
    private const float EyeY = 236;
    private const float NoseY = 196;
    private const float ButtonsY = -194;
    /// <summary>
    /// Used on both sides: the pays and the title stand at -492, the lamps and the bounty sum at
    /// 452, the history at 598.
    /// </summary>
    private const float SideX = 492;

    /// <summary>Left of the spin button.</summary>
    private const float PodiumX = 366;

    /// <summary>
    /// Its length sets how many rockets Celebrate fires; a fifth colour would burst at (-600, 30)
    /// after 0.8 s.
    /// </summary>
    private static readonly string[] rockets = ["#ffd25a", "#ff5ab0", "#7ae0ff", "#8aff9a"];

    private readonly Firework fireworks;

    public Clown(SlotScene kit)
    {
        AddFunfair(kit);
        fireworks = kit.Board.AddNode("Fireworks").Add<Firework>();
        var face = kit.Board.AddSprite("clown", 0, 14, atlas: kit.Bundle);
        face.Depth = -1;
        // seen where the window is higher than usual
        kit.Board.AddSprite("ruff", 0, -330, atlas: kit.Bundle).Depth = -2;
        var eyes = Array.ConvertAll((int[])[-1, 1], side => AddEye(kit, side * EyeX));
        // Each side has fifteen bulbs. On the right they form three strips of five, 17 apart
        // within a strip and 22 between strips; on the left a single strip, about 17.7 apart. The
        // arch of seventeen comes last.
        Lights = new(
            [
                AddStrip(kit, 5, new(248, 130), new(248, 62)),
                AddStrip(kit, 5, new(248, 40), new(248, -28)),
                AddStrip(kit, 5, new(248, -50), new(248, -118)),
                AddStrip(kit, 15, new(-248, 130), new(-248, -118)),
                Game24LittlePontLight.Create(
                    kit.Front,
                    kit.Bundle,
                    Enumerable.Range(0, 17).Select(bulb => Ellipse(bulb / 16f))
                ),
            ],
            Game24SideBarAnim.Create(kit.Front, kit.Bundle, kit.Shape.Size.X / 2 + 11, kit.Shape.CellHeight),
            PointLight.Create(kit.Front, eyes)
        );
        Lines = new(kit);
        Numbers = new(kit, -kit.Shape.Size.X / 2 - 34);
        Lamps = new(kit, NoseY, SideX - 40, 184);
        Sum = new(kit, SideX - 40, 180);
        Buttons = StopButtons.Create(kit, ButtonsY);
        Pays = new(kit, -SideX, -34);
        Counters = new(kit, PodiumX, -206);
        History = new(kit, SideX + 106, 196);
        kit.PlaceTitle(-SideX, 214, 0.8f);
    }

    public LightShow Lights { get; }

    public LineLights Lines { get; }

    public Game24NumberMachine Numbers { get; }

    public GoReplayMachine Lamps { get; }

    public BountySum Sum { get; }

    public StopButtons Buttons { get; }

    public RatePage Pays { get; }

    public Counters Counters { get; }

    public HistoryMachine History { get; }

    /// <summary>Rockets on both sides of him, for the wins of a bounty.</summary>
    public void Celebrate()
    {
        for (var i = 0; i < rockets.Length; i++)
        {
            // Even rockets go left and odd ones right, each further out, and each pair 60 lower:
            // (-400, 150), (450, 150), (-500, 90), (550, 90). They start 0.2 s apart. Both
            // variables belong to one pass of the loop, so each delayed burst keeps its own place
            // and colour.
            var (place, color) = (new Vector2((i % 2 * 2 - 1) * (400 + 50 * i), 150 - 60 * (i / 2)), rockets[i]);
            fireworks.Later(0.2f * i, () => fireworks.Burst(place, Color.FromHex(color), speed: 260));
        }
    }

    private static void AddFunfair(SlotScene kit)
    {
        kit.AddScenery("balloon");
        // Perform compares against these two worlds, so they are kept in variables that it can
        // reach.
        var (ring, lions) = (AddRing(BountyMode.Ring, "#fff0b060"), AddRing(BountyMode.LionRing, "#ff903070"));
        var finale = kit.AddWorld(BountyMode.FinaleRing);
        finale.AddMotes("#ffffff", "sparkle", rise: 90);
        finale.AddDrift("star", "ticket", "popcorn");
        foreach (var world in (World[])[kit.Home, ring, lions, finale])
        foreach (var x in (int[])[-780, -380, 380, 780])
            world.Ceiling.AddSprite("garland", x, -52, atlas: kit.Bundle).Node.Swaying(1, 3);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#5a0a6a", "star", "balloon", "ticket", "popcorn");
        var (juggler, elephant, lion) = (
            AddPerformer("hero", 0, 290),
            AddPerformer("elephant", -16, 226),
            AddPerformer("lion", 4, 240)
        );
        // The signal tells only of changes, so the performer for the home world is set by hand
        // once.
        Perform(kit.Home);
        kit.Worlds.Changed.Add(Perform);

        World AddRing(string name, string light)
        {
            var world = kit.AddWorld(name);
            world.AddMotes("#ffe08a", "sparkle", rise: 60);
            world.AddDrift("star", "balloon");
            world.AddRays(light, -460, 220);
            world.AddRays(light, 460, 220);
            return world;
        }

        Node AddPerformer(string figure, float x, int size)
        {
            // The figure is moved from where the kit puts it to the board. The parent is set
            // before the position, which then counts from the board; x evens out the figures'
            // different shapes around the podium.
            var performer = kit.AddCharacter(figure, PodiumX, size).Node;
            (performer.Parent, performer.LocalPosition) = (kit.Board, new(PodiumX + x, -168, 0));
            return performer;
        }

        // Exactly one performer is active. The juggler takes every world that isn't one of the two
        // rings, which covers both the home world and the finale.
        void Perform(World world) =>
            (elephant.Active, lion.Active, juggler.Active) = (
                world == ring,
                world == lions,
                world != ring && world != lions
            );
    }

    /// <summary>The lit picture, over a dark one. Both hide the bulbs behind them.</summary>
    private static Sprite AddEye(SlotScene kit, float x)
    {
        var eye = kit.Front.AddSprite("eye", x, EyeY, atlas: kit.Bundle);
        var lit = eye.Node.AddSprite("eye_lit", atlas: kit.Bundle);
        (eye.Depth, lit.Depth) = (1, 2);
        // The dark eye stays as it is; only the lit one goes to PointLight.
        return lit;
    }

    /// <summary>
    /// Spreads the bulbs evenly with one on each end: five from 130 to 62 stand at 130, 113, 96, 79
    /// and 62. It needs at least two bulbs, as one would divide zero by zero.
    /// </summary>
    private static Game24LittlePontLight AddStrip(SlotScene kit, int bulbs, Vector2 from, Vector2 to) =>
        Game24LittlePontLight.Create(
            kit.Front,
            kit.Bundle,
            Enumerable.Range(0, bulbs).Select(bulb => Vector2.Lerp(from, to, bulb / (bulbs - 1f)))
        );

    /// <summary>Over his forehead.</summary>
    private static Vector2 Ellipse(float share)
    {
        // The angle runs from 18 to 162 degrees, and the minus sign makes it go from left to
        // right: share 0 gives about (-238, 204), 0.5 the top at (0, 284), and 1 about (238, 204).
        var (sin, cos) = MathF.SinCos(MathF.PI * (0.1f + 0.8f * share));
        return new(-250 * cos, 168 + 116 * sin);
    }
}
