/*
 * Dresses the shared pick-rows game as game 229. The overrides hand the base class its look, words
 * and sounds, and the Add methods choose the concrete component types that it puts into the scene.
 * BuildWorlds and DecorateNotice then place the scenery in the worlds and on the notice sheet. The
 * course of a round is not decided here.
 */
using Engine;
using Games.Kit;
using Games.PickRows;

namespace Game229;

/// <summary>The main street of a frontier town. Its free games are a gunfight, its bonus a wall of wanted posters.</summary>
public sealed class Scene : PickRowsGame
{
    /// <summary>
    /// Croupier passes the same number to its base, so the two must change together.
    /// </summary>
    public override int Number => 229;

    protected override NearWin NearWin => NearWin.Bonus;

    protected override BonusWords Words => new("通緝令", "懸賞", "張海報", "錢袋", "牛頭骨");

    /// <summary>
    /// Each read builds a new dictionary, so a change made to a returned one is not seen by the
    /// next reader.
    /// </summary>
    protected override Dictionary<EGameSound, string> Sounds =>
        new()
        {
            [EGameSound.BG_AllIcon] = "blessing",
            [EGameSound.BG_Icon] = "reveal",
            [EGameSound.BG_Select] = "shot",
            [EGameSound.Msg_End] = "doors",
            [EGameSound.NG_Get] = "win_small",
            [EGameSound.ShowFrame] = "anticipation",
            [EGameSound.ShowMessage] = "free_intro",
            [EGameSound.ReelStop] = "reel_stop",
            [EGameSound.Icon_BG] = "scatter_3",
            [EGameSound.Icon_FG] = "scatter_5",
            [EGameSound.GameOver] = "reveal_bad",
            [EGameSound.Bullet] = "bullet",
            [EGameSound.ClaimCoin] = "count",
            [EGameSound.ClickMsgBtn] = "pick",
            [EGameSound.ReelStart] = "spin",
            [EGameSound.BounsIn] = "bonus_intro",
            [EGameSound.Line] = "line",
            [EGameSound.Smoke] = "smoke",
        };

    /// <summary>
    /// Built once with the scene, unlike Sounds. Open adds its start time to its keys: with at = 2
    /// the poster is lifted by 14 until 2.2, then drops to -130 while it turns, and fades only from
    /// 2.35 to 2.5.
    /// </summary>
    protected override LanternLook Lanterns { get; } =
        new(
            "BG_Wanted_Idle",
            "BG_Wanted_Idle_Select",
            Number: ("BG_Wanted_IN_Number", "BG_Wanted_NO_Number"),
            Blessing: ("BG_Wanted_IN_Alive", "BG_Wanted_NO_Alive"),
            GameOver: ("BG_Wanted_IN_Gameover", "BG_Wanted_NO_Gameover"),
            GameOverInBlessing: "BG_Wanted_IN_Gameover"
        )
        {
            Light = "#ffc060",
            m_cNumberDisable = Color.FromBytes(171, 171, 171),
            UnlitAlpha = 0.6f,
            Invite = clip => clip.On(LanternLook.Cover).Angle((0, -3), (0.35f, 3), (0.7f, -3)),
            // the poster is torn off its nail, and another hangs behind it
            Open = (clip, at) =>
                clip.On(LanternLook.Cover)
                    .Y((at + 0.1f, 0), (at + 0.2f, 14, Ease.OutQuad), (at + 0.5f, -130, Ease.InQuad))
                    .X((at + 0.1f, 0), (at + 0.5f, 30))
                    .Angle((at + 0.1f, 0), (at + 0.5f, -70, Ease.InQuad))
                    .Alpha((at + 0.35f, 1), (at + 0.5f, 0)),
        };

    /// <summary>
    /// The bare name GameRoot is looked up in this namespace before the usings, so the base type is
    /// written in full. The same holds for the reels and the bonus below.
    /// </summary>
    protected override Games.PickRows.GameRoot AddRoot(Node root) => root.Add<GameRoot>();

    protected override PickRowsView AddController(Node root) => root.Add<Game229Controller>();

    protected override Games.PickRows.ReelGameController AddReels(Node root) => root.Add<ReelGameController>();

    protected override Games.PickRows.BonusGameController AddBonus(Node node) => node.Add<BonusGameController>();

    protected override void BuildWorlds(SlotScene kit, World bonus, Games.PickRows.ReelGameController reels)
    {
        kit.Home.AddMotes("#ffd090", rise: 8);
        kit.Home.AddRays("#fff0b040", 545, 190, 420);
        bonus.AddMotes("#ffb060", rise: 8);
        AddTumbleweed(kit);
        kit.AddCharacter("hero", -536, 312);
        // higher than the spin button, which would hide its hooves
        kit.Home.Ground.AddSprite("boardwalk", 560, 44, atlas: kit.Bundle);
        kit.AddCharacter("horse", 528, 226, kit.Home, y: 92);
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#582408", "pick", "star");
    }

    protected override void DecorateNotice(SlotScene kit, Node sheet)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // The outer node holds place, mirror and tilt, and the sprite inside it sways by
            // itself, so the swaying does not overwrite the tilt. For side -1 the gun stands at
            // -320, flipped, at -40 degrees.
            var gun = sheet.AddNode("Gun", side * 320, -20);
            gun.LocalScale = new(side, 1, 1);
            gun.AddSprite("gun", 0, 0, 190, 190, kit.Bundle).Node.Swaying(5, 1);
            gun.LocalAngle = side * 40;
        }
    }

    /// <summary>It bounds down the street, behind horse and board, again and again.</summary>
    private static void AddTumbleweed(SlotScene kit)
    {
        // The way of 1900 takes 11 of the clip's 16, and the remaining 5 are a pause before it
        // comes again.
        var roll = new Clip().Looping().Lasting(16).X((0, -950), (11, 950, Ease.Linear));
        // Height and angle end as they began, since -360 looks like 0, so the loop shows no jump.
        var bound = new Clip()
            .Looping()
            .Y((0, 36), (0.45f, 120, Ease.OutQuad), (0.9f, 36, Ease.InQuad))
            .Angle((0, 0), (0.9f, -360, Ease.Linear));
        // Two nodes, because the clips loop at different lengths, 16 and 0.9: the outer one
        // travels sideways, and the inner one hops and turns within it.
        var way = kit.Ground.AddNode("Tumbleweed");
        var weed = way.AddSprite("tumbleweed", 0, 0, 90, 90, kit.Bundle).Node;
        foreach (var (node, clip) in new[] { (way, roll), (weed, bound) })
            node.Add<ClipPlayer>(player => (player.Clip, player.PlayWhenEnabled) = (clip, true));
    }
}
