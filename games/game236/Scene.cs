/*
 * Supplies the roulette game with its fixed data: slot groups, sound names, the pool ladder and
 * the two camps. Dress uses the camps to build a world for each of them, and AddView adds the view
 * that later switches between those worlds. A camp's name is the link between the two, so it has
 * to stay the same on both sides.
 */
using Engine;
using Games.CampRoulette;
using Games.Kit;

namespace Game236;

/// <summary>Sun and moon, each on a clock tower over a town at dusk. The one that wins the bonus takes the whole sky.</summary>
public sealed class Scene : CampRouletteGame
{
    public override int Number => 236;

    /// <summary>
    /// The three groups hold 7, 5 and 4 slots and together cover 0 to 15 with no slot in two
    /// groups. Moving a slot means taking it out of one list and adding it to another.
    /// </summary>
    public override RouletteSlots Slots { get; } = new([1, 4, 6, 8, 11, 13, 15], [0, 2, 7, 9, 12], [3, 5, 10, 14]);

    /// <summary>The music of the bonus goes on through the free games.</summary>
    public override IReadOnlyDictionary<ESound, string> Sounds { get; } =
        new Dictionary<ESound, string>
        {
            [ESound.NORMAL_GAME_BGM] = "music",
            [ESound.BONUS_GAME_BGM] = "bonus",
            [ESound.ROLLING] = "spin",
            [ESound.STOP_SLOT_WITH_NORMAL_ICON] = "reel_stop",
            [ESound.STOP_SLOT_WITH_BONUS_ICON] = "scatter_2",
            [ESound.NORMAL_ICON_ANI] = "line",
            [ESound.JACKPOT_ICON_ANI] = "chimes",
            [ESound.BONUS_ICON_ANI] = "scatter_5",
            [ESound.CAMP_SLATE_ENTER] = "bonus_intro",
            [ESound.CLICK_CAMP_SLATE_SUN] = "reveal",
            [ESound.CLICK_CAMP_SLATE_MOON] = "reveal",
            [ESound.ROULETTE_ENTER] = "wheel_in",
            [ESound.ROULETTE_EXIT] = "wheel_out",
            [ESound.MAIN_ROULETTE_SPIN] = "wind_up",
            [ESound.MAIN_ROULETTE_ROLL] = "tick",
            [ESound.MAIN_ROULETTE_END] = "win_medium",
            [ESound.SUB_ROULETTE_ROLL] = "tock",
            [ESound.SUB_ROULETTE_END] = "multiplier",
            [ESound.SHOW_FREE_GAME_MSG] = "free_intro",
            [ESound.SHOW_JACKPOT_MSG] = "jackpot",
            [ESound.CLICK_MSG_BTN] = "button",
        };

    /// <summary>Flounces of the figure's gown, the greatest at its hem.</summary>
    public override PoolLadder Ladder { get; } =
        new(
            292,
            -14,
            new(-104, 28),
            [new(0, 104, 27), new(-40, 122, 29), new(-80, 140, 31), new(-120, 156, 33), new(-160, 172, 36)]
        );

    /// <summary>
    /// Each camp carries its name, caption, light and click sound. The name also serves as the key
    /// of its world.
    /// </summary>
    protected override IReadOnlyList<Camp> Camps { get; } =
    [
        new("sun", "太陽", "#ffb040", ESound.CLICK_CAMP_SLATE_SUN),
        new("moon", "月亮", "#80a8ff", ESound.CLICK_CAMP_SLATE_MOON),
    ];

    protected override string MoneySign => "$";

    protected override void Dress(SlotScene kit)
    {
        kit.TakeCollectorCorner();
        kit.Home.AddMotes("#ffe9b0", "sparkle");
        // NormalView shows a world by Camp.Name when the celestial animation starts, so a world
        // must exist under that name for each camp. The camp's light colours its motes too.
        foreach (var camp in Camps)
            kit.AddWorld(camp.Name).AddMotes(camp.Light, "star");
    }

    /// <summary>
    /// NormalView here is the class of this namespace, not the base class of the same name.
    /// </summary>
    protected override Games.CampRoulette.NormalView AddView(Node root) => root.Add<NormalView>();
}
