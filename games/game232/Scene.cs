using Engine;
using Games.CampRoulette;
using Games.Kit;

namespace Game232;

/// <summary>Cat against dog in the living room, and in the garden by night for the free games.</summary>
public sealed class Scene : CampRouletteGame
{
    public override int Number => 232;

    public override RouletteSlots Slots { get; } = new([0, 2, 4, 6, 8, 10, 13], [1, 5, 9, 11, 15], [3, 7, 12, 14]);

    /// <summary>The wheels come and go in silence, and a won pool has no sound of its own.</summary>
    public override IReadOnlyDictionary<ESound, string> Sounds { get; } =
        new Dictionary<ESound, string>
        {
            [ESound.NORMAL_GAME_BGM] = "music",
            [ESound.BONUS_GAME_BGM] = "bonus",
            [ESound.FREE_GAME_BGM] = "free",
            [ESound.ROLLING] = "spin",
            [ESound.STOP_SLOT_WITH_NORMAL_ICON] = "reel_stop",
            [ESound.STOP_SLOT_WITH_BONUS_ICON] = "scatter_3",
            [ESound.NORMAL_ICON_ANI] = "line",
            [ESound.BONUS_ICON_ANI] = "scatter_3",
            [ESound.CAMP_SLATE_ENTER] = "bonus_intro",
            [ESound.CLICK_CAMP_SLATE_SUN] = "meow",
            [ESound.CLICK_CAMP_SLATE_MOON] = "woof",
            [ESound.MAIN_ROULETTE_SPIN] = "whirl",
            [ESound.MAIN_ROULETTE_ROLL] = "tick",
            [ESound.MAIN_ROULETTE_END] = "win_medium",
            [ESound.SUB_ROULETTE_SPIN] = "expand",
            [ESound.SUB_ROULETTE_ROLL] = "tick",
            [ESound.SUB_ROULETTE_END] = "win_medium",
            [ESound.SHOW_FREE_GAME_MSG] = "free_intro",
            [ESound.SHOW_JACKPOT_MSG] = "jackpot",
            [ESound.CLICK_MSG_BTN] = "button",
        };

    public override bool LandsWithLastTarget => true;

    public override bool HidesAnimatedCells => true;

    /// <summary>Lines on the cloth that hangs from the ring: the greatest is its headline.</summary>
    public override PoolLadder Ladder { get; } =
        new(
            310,
            -20,
            new(0, 14),
            [new(-170, 140, 25), new(-141, 140, 25), new(-112, 140, 25), new(-83, 140, 25), new(-45, 172, 38)]
        );

    protected override IReadOnlyList<Camp> Camps { get; } =
    [
        new("cat", "貓咪", "#e090ff", ESound.CLICK_CAMP_SLATE_SUN),
        new("dog", "狗狗", "#80d0ff", ESound.CLICK_CAMP_SLATE_MOON),
    ];

    protected override string MoneySign => "";

    protected override void Dress(SlotScene kit)
    {
        kit.TakeCollectorCorner();
        kit.AddScenery("feather");
        kit.AddWorld(NormalView.Garden).AddDrift("yarn", "ball");
    }

    protected override Games.CampRoulette.NormalView AddView(Node root) => root.Add<NormalView>();
}
