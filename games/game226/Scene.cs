/*
 * Sets up game 226 on the shared pick-rows game. The overridden properties choose its rules, words
 * and shield pictures, and the Add methods put this game's own controllers in place of the shared
 * ones. BuildWorlds dresses the home world, creates the chapel for the free games and decorates
 * the bonus world it is given. Stand and AddSwordInStone are its helpers for the figures beside
 * the board.
 */
using Engine;
using Games.Kit;
using Games.PickRows;

namespace Game226;

/// <summary>The sword in the stone by a misty lake, the chapel of the grail for the free games, and a hall of shields.</summary>
public sealed class Scene : PickRowsGame
{
    /// <summary>
    /// Shared by the light, the sword, the stone and the glints, so that they move together.
    /// </summary>
    private const float StoneX = -535;

    public override int Number => 226;

    protected override NearWin NearWin => NearWin.BonusOrFreeGames;

    protected override int HighIcons => 5;

    protected override bool HasRandomPlainPreset => true;

    protected override BonusWords Words => new("聖盾試煉", "試煉", "面盾牌", "聖劍", "破盾");

    /// <summary>
    /// Open plays in two halves that meet when the shield is edge on. With at = 1 the cover narrows
    /// to nothing by 1.2, and the face widens from there to its full width at 1.5. Changing one of
    /// the times at + 0.2 means changing the other, or a gap or an overlap appears.
    /// </summary>
    protected override LanternLook Lanterns { get; } =
        new(
            "Shield_Idle",
            "Sheild_Select",
            Number: ("Shield_In_Number", "Shield_No_Number"),
            Blessing: ("Shield_In_Sword", "Shield_No_Sword"),
            GameOver: ("Shield_In_GameOver", "Shield_No_GameOver"),
            GameOverInBlessing: "Shield_In_GameOver"
        )
        {
            Light = "#70b8ff",
            UnlitAlpha = 0.45f,
            Invite = clip => clip.On(LanternLook.Cover).Scale((0, 1), (0.5f, 1.08f), (1, 1)),
            // the shield turns on its nail
            Open = (clip, at) =>
                clip.On(LanternLook.Cover)
                    .ScaleX((at, 1), (at + 0.2f, 0, Ease.InQuad))
                    .On(LanternLook.Face)
                    .ScaleX((at + 0.2f, 0), (at + 0.5f, 1, Ease.OutBack)),
        };

    /// <summary>
    /// The bare GameRoot is the class of this namespace, which wins over the one from the using
    /// line. The return type needs its full name to mean the shared class; the two methods below do
    /// the same.
    /// </summary>
    protected override Games.PickRows.GameRoot AddRoot(Node root) => root.Add<GameRoot>();

    protected override Games.PickRows.ReelGameController AddReels(Node root) => root.Add<ReelGameController>();

    protected override Games.PickRows.BonusGameController AddBonus(Node node) => node.Add<BonusGameController>();

    protected override void BuildWorlds(SlotScene kit, World bonus, Games.PickRows.ReelGameController reels)
    {
        kit.Home.AddMotes("#d8ffe0");
        kit.Home.AddMist("#c0e0ff48");
        Stand(kit, kit.Home, "dragon", "tower", 282, 60);

        // Created under the shared constant, so that the view can find this world by the same
        // name.
        var chapel = kit.AddWorld(PickRowsView.FreeWorld);
        chapel.AddMotes("#ffd080");
        // Mirrors a window and its rays about the middle, at x -540 and 540.
        foreach (var side in (int[])[-1, 1])
        {
            chapel.AddRays("#ff90d070", side * 540, 180, 400);
            chapel.Node.AddSprite("rose_window", side * 540, 180, atlas: kit.Bundle);
        }
        Stand(kit, chapel, "merlin", "plinth", 270, 74);
        bonus.AddMotes("#ffa050");
        // Set on the worlds as a whole, so it isn't tied to one of them.
        kit.Worlds.Curtain = Curtain.Doors(kit, "gate");
        kit.TakeCollectorCorner(); // for the drawn sword
        AddSwordInStone(kit);
    }

    protected override void DecorateNotice(SlotScene kit, Node sheet)
    {
        // One banner on either side of the sheet, at x -316 and 316.
        foreach (var side in (int[])[-1, 1])
            sheet.AddSprite("banner", side * 316, 30, 124, 260, kit.Bundle).Node.Swaying(2, 1.8f);
    }

    /// <summary>Beside the board, on something that lifts it above the spin button.</summary>
    private static void Stand(SlotScene kit, World world, string figure, string stand, int size, float height)
    {
        // The stand is always at the same place; only the height of the figure changes, and it has
        // to suit the top of the stand: 60 for the tower, 74 for the plinth.
        world.Ground.AddSprite(stand, 545, 44, atlas: kit.Bundle);
        kit.AddCharacter(figure, 518, size, world, height);
    }

    /// <summary>Every win that is worth it draws the sword, and lets it sink back.</summary>
    private static void AddSwordInStone(SlotScene kit)
    {
        kit.Ground.AddLight("glow", StoneX, 200, 300, "#80d0ff90").Breathing(0.4f, 2);
        var sword = kit.AddCharacter("sword", StoneX, 300, y: 14);
        // The idle clip only lasts a second and moves nothing. In the cheer the sword shakes by 2
        // either way for 0.32 seconds while it loosens by 12, springs up to 130 at 0.7, hangs
        // there until 1.5 and is back at 0 by 1.8, ready for the next cheer.
        sword.Add(
            new Clip(Acts.IdleName).Lasting(1),
            new Clip(Acts.CheerName)
                .On(Character.Body)
                .Y((0, 0), (0.3f, 12), (0.7f, 130, Ease.OutBack), (1.5f, 136), (1.8f, 0, Ease.InCubic))
                .Angle((0, 0), (0.08f, 2), (0.16f, -2), (0.24f, 2), (0.32f, 0))
        );
        kit.Ground.AddSprite("stone", StoneX, 62, atlas: kit.Bundle);
        kit.Ground.AddGlints(StoneX, 220, 70, 180, rate: 2);
    }
}
