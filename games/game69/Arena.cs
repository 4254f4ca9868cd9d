/*
 * Builds the fixed scenery of game 69 and keeps the pieces that the rest of the game drives. The
 * constructor dresses two worlds, the home one and the fiesta, then places the characters, the pay
 * glass, the counters, the lever and the particles. Afterwards callers use the properties, switch
 * the waiting glints with StandBy and pass a win to Celebrate. AddRoses, AddStopGlow and AddFlames
 * make further effects for the callers, who keep what they return.
 */
using Engine;
using Games.Kit;

namespace Game69;

/// <summary>The ring at noon and at the evening's fiesta, and what is fixed to the machine.</summary>
public sealed class Arena
{
    /// <summary>
    /// The key under which the second world is added; whoever switches to the fiesta has to use the
    /// same one.
    /// </summary>
    public const string Fiesta = "bonus";

    /// <summary>
    /// The bull lamps and the spin counter share this height, and the title is raised 86 above it,
    /// so all three move together when it changes.
    /// </summary>
    private const float LampY = 236;

    private readonly SlotScene kit;
    private readonly Particles roses;
    private readonly Particles standBy;

    public Arena(SlotScene kit)
    {
        this.kit = kit;
        kit.AddScenery("petal");
        var fiesta = kit.AddWorld(Fiesta);
        fiesta.AddMotes("#ff9a40", "sparkle", rise: 60);
        fiesta.AddDrift("petal", "rose");
        // Both worlds get the same bunting, so it stays in place when one gives way to the other.
        foreach (var world in (World[])[kit.Home, fiesta])
        foreach (var x in (int[])[-780, -300, 300, 540, 780])
            world.Hang("bunting", x, 64, sway: 1.5f);
        // she dances over the gate through which the bull comes; neither has room to leap
        kit.Ground.AddSprite("stage", 524, 112, atlas: kit.Bundle);
        kit.AddCharacter("dancer", 516, 246, y: 260).Add(Acts.Rock());
        kit.AddCharacter("hero", 530, 210, y: 64).Add(Acts.Rock());
        kit.AddPedestal();
        kit.Board.AddSprite("post", -505, -230, atlas: kit.Bundle);
        // Placed over the post, then hung on the board and mirrored by the next statement, so that
        // he moves with the board.
        Matador = kit.AddCharacter("fighter", -502, 164, y: 198).Add(Acts.Rock());
        (Matador.Node.Parent, Matador.Mirrored) = (kit.Board, true);
        // One column with a row for each entry of Pays, so the glass grows with the pay table.
        // Celebrate lights a row by its index, which relies on both keeping the same order.
        Glass = new(kit, -505, 64, new(1, MainData.Pays.Length, 222, 44), MainData.Pays);
        foreach (var x in (int[])[-52, 52])
            Glass.Node.AddSprite("fingers", x, 207, atlas: kit.Bundle);
        (BonusCounter, SpinCounter) = (new(kit, LampY), SpinCounter.Create(kit, LampY));
        kit.RaiseTitle(LampY + 86, 0.9f);
        // Set 62 beyond the right edge of the reels, whatever their width.
        Lever = Lever.Create(kit, kit.Shape.Size.X / 2 + 62, -40);
        (roses, standBy) = (AddRoses(kit, kit.Front), kit.Front.AddGlints(0, 0, 580, 260));
    }

    public PayGlass Glass { get; }

    /// <summary>Looks over the poster at the reels.</summary>
    public Character Matador { get; }

    public BonusCounter BonusCounter { get; }

    public SpinCounter SpinCounter { get; }

    public Lever Lever { get; }

    /// <summary>The reels glint while the machine waits for a spin.</summary>
    public bool StandBy
    {
        // Write only: the state lives in the node, and nothing here turns it off when a spin
        // starts. That is up to the caller.
        set => standBy.Node.Active = value;
    }

    /// <summary>What the crowd throws into the ring.</summary>
    public static Particles AddRoses(SlotScene kit, Node parent) =>
        parent
            .AddNode("Roses", 0, -240)
            .Add<Particles>(roses =>
            {
                (roses.Atlas, roses.SpriteNames, roses.Spread) = (kit.Art, ["rose", "rose", "petal"], new(1200, 40));
                (roses.Life, roses.Speed, roses.Direction, roses.Gravity) = (2.4f, (600, 1100), (65, 115), 900);
                (roses.Size, roses.Rotation, roses.Spin) = ((0.5f, 1), (0, 360), (-260, 260));
            });

    public void Celebrate(MainData win)
    {
        Glass.Light(win.m_iBaseIndex);
        // Only a huge win throws roses, 60 at once; any other win emits none.
        roses.Emit(win.m_bHugeWin ? 60 : 0);
    }

    /// <summary>Hidden: lights a reel that has been told to stop.</summary>
    public Node AddStopGlow(float x)
    {
        var glow = kit.Reels.AddLight("glow", x, 0, 260, "#ffc04050").Node;
        // It starts dark; the caller keeps the node and activates it when its reel is told to
        // stop.
        glow.Active = false;
        return glow;
    }

    /// <summary>Sets a reel's frame on fire.</summary>
    public Node AddFlames(Node frame)
    {
        // One column of flames on each side edge of the reel, half a cell from its middle. They
        // are children of the frame, so hiding the frame hides them too. The frame is returned for
        // chaining.
        foreach (var side in (int[])[-1, 1])
            frame
                .AddNode("Flames", side * kit.Shape.CellWidth / 2, -20)
                .Add<Particles>(flames =>
                {
                    (flames.Atlas, flames.SpriteNames, flames.Spread) = (
                        kit.Art,
                        ["flame"],
                        new(6, kit.Shape.Size.Y - 30)
                    );
                    (flames.Rate, flames.Life, flames.Speed, flames.Direction) = (46, 0.45f, (80, 160), (85, 95));
                    (flames.Size, flames.AlphaOverLife) = ((0.45f, 0.8f), new((0, 0), (0.2f, 1), (1, 0)));
                });
        return frame;
    }
}
