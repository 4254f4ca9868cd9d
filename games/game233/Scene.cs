/*
 * Dresses the shared pick-rows game as number 233 with its wording, the look and clips of the
 * lanterns, and scenery for the home world, the river of the free games and the bonus. AddReels
 * creates the Mammon, and BuildWorlds casts the controller it receives back to that type to seat
 * him, so the two overrides must agree. AddRisingLanterns serves all three worlds with different
 * rates.
 */
using Engine;
using Games.Kit;
using Games.PickRows;

namespace Game233;

/// <summary>The god of wealth lets sky lanterns rise over a mountain village; the free games are a night on the river.</summary>
public sealed class Scene : PickRowsGame
{
    private static readonly Color Unlit = Color.FromBytes(150, 150, 150);

    public override int Number => 233;

    protected override BonusWords Words => new("天燈祈福", "天燈", "盞天燈", "「福」", "「熄」");

    /// <summary>
    /// In Open every key is offset by the given start: with at = 2 the cover swells until 2.15,
    /// then shrinks and fades until it is gone at 2.5, while the face grows from 0.7 to full size
    /// between 2.15 and 2.5.
    /// </summary>
    protected override LanternLook Lanterns { get; } =
        new(
            "Lantern No Swing",
            "Lantern Swing",
            Number: ("IN number", "NO_IN_Lantern_Number"),
            Blessing: ("IN Blessing", "NO_IN_Lantern_Bless"),
            GameOver: ("IN number", "NO_IN_Lantern_Number"),
            GameOverInBlessing: "IN_BlessingGameOver"
        )
        {
            Light = "#ffa040",
            m_cNumberDisable = Unlit,
            Invite = clip =>
                clip.On(LanternLook.Cover).Angle((0, -6), (0.8f, 6), (1.6f, -6)).Y((0, 0), (0.8f, 5), (1.6f, 0)),
            // the outer paper floats away
            Open = (clip, at) =>
                clip.On(LanternLook.Cover)
                    .Y((at, 0), (at + 0.5f, 90, Ease.InQuad))
                    .Scale((at, 1), (at + 0.15f, 1.25f), (at + 0.5f, 0.5f))
                    .Alpha((at + 0.2f, 1), (at + 0.5f, 0))
                    .On(LanternLook.Face)
                    .Scale((at + 0.15f, 0.7f), (at + 0.5f, 1, Ease.OutBack)),
        };

    protected override ReelGameController AddReels(Node root) => root.Add<Mammon>();

    protected override void BuildWorlds(SlotScene kit, World bonus, ReelGameController reels)
    {
        // The river has to exist before Seat, which puts a toad into it.
        var river = kit.AddWorld(PickRowsView.FreeWorld);
        river.AddMotes("#ffe0a0");
        river.AddMist("#a090ff50");
        foreach (var x in (int[])[-770, -680, 680, 770])
            river.Stand("lotus", x, 110, sway: 4);
        kit.AddScenery();
        AddRisingLanterns(kit, kit.Home, rate: 2.2f);
        AddRisingLanterns(kit, river, rate: 0.8f);
        AddRisingLanterns(kit, bonus, rate: 1.6f);
        foreach (var x in (int[])[-520, 520])
            kit.Home.Hang("lantern", x, 104);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#58101c", "pick", "lantern");
        ((Mammon)reels).Seat(kit, river);
    }

    protected override void DecorateNotice(SlotScene kit, Node sheet)
    {
        // The sign puts one lantern at -322 and its twin at 322.
        foreach (var side in (int[])[-1, 1])
            sheet.AddSprite("lantern", side * 322, 20, 170, 170, kit.Bundle).Node.Swaying(6, 1.4f);
    }

    private static void AddRisingLanterns(SlotScene kit, World world, float rate) =>
        world
            .Ground.AddNode("RisingLanterns", 0, 20)
            .Add<Particles>(lanterns =>
            {
                (lanterns.Atlas, lanterns.SpriteNames, lanterns.Rate) = (kit.Art, ["far_lantern"], rate);
                (lanterns.Life, lanterns.Speed, lanterns.Direction) = ((20, 26), (24, 44), (82, 98));
                (lanterns.Size, lanterns.Rotation, lanterns.Spread) = ((0.5f, 1.3f), (-8, 8), new(1720, 40));
                // Shrinking to 0.35 of its first size makes a lantern seem to drift away.
                lanterns.SizeOverLife = new((0, 1), (1, 0.35f));
                // A lantern that lives 20 fades in until 1 and out from 16, so that none pops in
                // or out.
                lanterns.AlphaOverLife = new((0, 0), (0.05f, 1), (0.8f, 1), (1, 0));
                lanterns.Prewarm(24);
            });
}
