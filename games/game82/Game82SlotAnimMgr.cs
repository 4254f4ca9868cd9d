/*
 * Builds the scenery of deck, night and island, and gives the game a method for each effect in it.
 * Create makes everything before the first update, which already turns the rudder. Most effects
 * start at once and end themselves by a delayed call or when their clip is finished. Show changes
 * between the worlds, and a handler on that change hides the parts of the ship while the island is
 * seen.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game82;

/// <summary>
/// What moves on deck: winning icons, the wheel, the lanterns, the dead hand, evening turning to night, and the golden island.
/// </summary>
public sealed class Game82SlotAnimMgr : Component
{
    /// <summary>
    /// The worlds are registered in AddWorlds and AddIsland under these names and called up by them
    /// in Show.
    /// </summary>
    private const string Night = "night";
    private const string Island = "island";
    private const float TransitionSeconds = 1;
    private const float DayDelaySeconds = 0.4f;
    private const float HandSeconds = 1;

    /// <summary>Degrees a second.</summary>
    private const float RudderSpeed = -620;

    private static readonly Clip Swing = new Clip().Angle(
        (0, 0),
        (0.2f, 0),
        (0.4f, 26),
        (0.8f, -20),
        (1.2f, 12),
        (1.6f, -6),
        (2, 0)
    );

    /// <summary>
    /// The hand rises within a quarter of a second, shakes while it holds on, and drops back to
    /// where it began, so it rests out of the way between two calls.
    /// </summary>
    private static readonly Clip Grab = new Clip()
        .Y((0, -330), (0.25f, -70, Ease.OutBack), (HandSeconds - 0.25f, -50), (HandSeconds, -330, Ease.InBack))
        .Angle((0.2f, 0), (0.32f, 9), (0.44f, -9), (0.56f, 9), (0.68f, -9), (0.8f, 0));

    private readonly List<ClipPlayer> lanterns = [];
    private SlotScene kit = null!;
    private Drums reels = null!;
    private Node[] effects = [];
    private Node handLight = null!;
    private ClipPlayer hand = null!;
    private Sprite winLine = null!;
    private Node rudder = null!;
    private Sprite nightRudder = null!;
    private WiggleAnim wiggle = null!;
    private Character captain = null!;
    private Particles[] fountains = [];
    private bool isSteering;
    private float turn;

    public PayGlass Glass { get; private set; } = null!;

    public static Game82SlotAnimMgr Create(SlotScene kit, Drums reels) =>
        kit.Root.Add<Game82SlotAnimMgr>(deck =>
        {
            (deck.kit, deck.reels, deck.wiggle) = (kit, reels, kit.Board.Add<WiggleAnim>());
            deck.AddWorlds();
            kit.Board.AddSprite("post", -508, -230, atlas: kit.Bundle);
            deck.Glass = new(kit, -510, 106, new(2, 7, 116, 69), Game82WinLineRule.Pays);
            deck.effects = [.. Enumerable.Range(0, Drums.Count).Select(reel => reels.AddHalo(reel, "#ffd040"))];
            // The third reel, counted from 0; the hand stands one cell to the right of the middle.
            deck.handLight = reels.AddHalo(2, "#30ffb0");
            deck.hand = kit
                .Reels.AddSprite("hand", kit.Shape.CellWidth, -330, atlas: kit.Bundle)
                .Node.Add<ClipPlayer>();
            // The end of the clip puts out the light, so playReadyHandAnim needs no counterpart to
            // stop it.
            deck.hand.Finished.Add(() => deck.handLight.Active = false);
            deck.winLine = reels.AddBeam("#ffffff");
            Lever.Create(kit, kit.Shape.Size.X / 2 + 54, -50).Press(kit.Panel);
        });

    /// <summary>
    /// Gold line in the base game, blue otherwise. The line, the icons and the pay glass are lit
    /// together, but stopIconsWinAnim puts out only the first two.
    /// </summary>
    public void showIconsWinAnim(Round round, bool isBaseGame)
    {
        reels.ShowWin();
        Glass.Light(Game82WinLineRule.getWinType(round.Line));
        (winLine.Color, winLine.Node.Active) = (Color.FromHex(isBaseGame ? "#ffc040" : "#50c8ff"), true);
    }

    /// <summary>They go on while the win is counted.</summary>
    public void stopIconsWinAnim(bool isBaseGame) =>
        After(
            isBaseGame ? 45 : 105,
            () =>
            {
                reels.HideWin();
                winLine.Node.Active = false;
            }
        );

    /// <summary>
    /// The lanterns swing at once, while the reel's halo waits 7 frames, as the wiggle does, and is
    /// lit for 6. The reel counts from 0 and must be one of the drums.
    /// </summary>
    public void showHighScoreEffect(int reel)
    {
        wiggle.StartWiggleRotateAnim(delayFrames: 7);
        After(7, () => effects[reel].Active = true);
        After(13, () => effects[reel].Active = false);
        foreach (var lantern in lanterns)
            lantern.Play(Swing);
    }

    public void playRudderAnim() => isSteering = true;

    /// <summary>
    /// Only lets go of the wheel after 3 frames; OnUpdate then lets it run down.
    /// </summary>
    public void stopRudderAnim() => After(3, () => isSteering = false);

    public void playReadyHandAnim()
    {
        handLight.Active = true;
        hand.Play(Grab);
    }

    /// <summary>
    /// Returns at once while the change is still fading; only transitionOut waits.
    /// </summary>
    public void transitionIn() => Show(Night);

    /// <summary>The ship has reached the last place of the chart.</summary>
    public void GoAshore() => Show(Island);

    /// <summary>The treasure of the island springs up.</summary>
    public void Erupt()
    {
        // 45 coins from each of the two fountains, one of which stands at the hoard.
        foreach (var fountain in fountains)
            fountain.Emit(45);
        captain.Play(Acts.CheerName);
    }

    /// <summary>
    /// An iterator, so nothing changes until it is run. It ends 1.4 seconds after the change
    /// begins: 1 for the fade and 0.4 of rest.
    /// </summary>
    public IEnumerator transitionOut()
    {
        Show("");
        yield return Wait.Seconds(TransitionSeconds + DayDelaySeconds);
    }

    protected override void OnUpdate()
    {
        // A fifth of what is missing is added at each update, so the wheel gathers speed and slows
        // down smoothly: from rest it goes to -124, then -223.2, and so on towards -620.
        turn = Maths.Lerp(turn, isSteering ? RudderSpeed : 0, 0.2f);
        rudder.LocalAngle += turn * Time.Delta;
    }

    private void Show(string world)
    {
        kit.Worlds.Show(world, TransitionSeconds);
        var night = world == Night ? 1 : 0;
        // Starts from the opposite end and not from the present alpha: into the night it runs from
        // 0 to 1, into any other world from 1 to 0.
        Tween.Value(1 - night, night, TransitionSeconds, alpha => nightRudder.Alpha = alpha).Bind(this);
    }

    private void AddWorlds()
    {
        var night = kit.AddWorld(Night);
        kit.Home.AddMotes("#ffffff");
        night.AddMotes("#ffc46a");
        night.AddMist("#4060c050");
        foreach (var (world, ending) in ((World, string)[])[(kit.Home, ""), (night, "_night")])
            world.Stand("palm" + ending, -760, 380);
        var helm = kit.Ground.AddNode("Helm");
        // higher than the spin button, which would hide the captain's feet
        helm.AddSprite("deck", 555, 44, atlas: kit.Bundle);
        Character.Create(helm, kit.Bundle, "hero", 306, 520, 92).CastShadow();
        helm.AddSprite("post", 478, 136, atlas: kit.Bundle);
        rudder = helm.AddSprite("rudder", 478, 196, atlas: kit.Bundle).Node;
        var spar = kit.Scenery.AddEdge("Spar", top: 62);
        spar.AddSprite("spar", 545, -8, atlas: kit.Bundle);
        // Helm and spar are handed over as nodes, so what is hung on them further down is hidden
        // with them too.
        AddIsland(helm, spar);
        // A child of the day rudder, lying exactly over it, so it turns along and only its alpha
        // needs changing.
        nightRudder = rudder.AddSprite("rudder_night", atlas: kit.Bundle);
        nightRudder.Alpha = 0;
        foreach (var x in (int[])[398, 588])
        {
            // Two nodes, one inside the other: the outer sways all the time and the inner plays
            // the Swing clip. On a single node both would set the same angle.
            var hook = spar.AddNode("Hook", x, -14).AddNode("Swing");
            hook.LocalScale = new(0.7f, 0.7f, 1);
            var lantern = hook.AddSprite("lantern", 0, -70, atlas: kit.Bundle).Node;
            lantern.AddLight("glow", 0, -22, 240, "#ffb040").Breathing(0.7f, 0.5f);
            hook.Parent!.Swaying(3, 2.2f);
            lanterns.Add(hook.Add<ClipPlayer>());
        }
        kit.AddPedestal();
    }

    /// <param name="aboard">What stays on the ship.</param>
    private void AddIsland(params Node[] aboard)
    {
        var island = kit.AddWorld(Island);
        island.AddMotes("#fff0a0", "sparkle");
        // behind the captain, whose face they would bleach
        island.Ground.AddRays(505, 368, 760, "#fff0a0a0");
        island.Stand("palm", 700, 470);
        island.Stand("palm", -760, 380);
        // A second figure, apart from the one at the helm, which is hidden ashore. Erupt makes
        // this one cheer.
        captain = kit.AddCharacter("hero", 505, 270, island, y: 116);
        island.Ground.AddSprite("hoard", 505, 104, atlas: kit.Bundle).Node.AddGlints(0, 0, 280, 200, rate: 12);
        kit.AddWord(island.Ceiling, "黃金島", 505, -70, 90, 250);
        fountains = [.. ((int[])[-420, 505]).Select(x => Game.Tool.CoinScene.AddCoins(island.Ground, x, 150))];
        // Runs at each change of world, so the ship's parts come back by themselves when the
        // island is left.
        kit.Worlds.Changed.Add(world => Array.ForEach(aboard, node => node.Active = world != island));
    }

    /// <summary>
    /// Turns a count of frames into seconds by the game's rate: at 60 a second, 45 frames are 0.75
    /// seconds. The cast keeps the division from dropping the fraction.
    /// </summary>
    private void After(int frames, Action action) => Later((float)frames / Time.Rate, action);
}
