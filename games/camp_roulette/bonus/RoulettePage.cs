/*
 * Runs the wheel bonus as a series of coroutines that the caller must play to their end, one after
 * the other. Enter comes first, as it builds the page and fills the fields the others use; then
 * SpinMain runs for each award, SpinSmall after an award that has a multiple, and Leave last. One
 * ClipPlayer on the page plays all clips, which reach the small wheel and the box by node name.
 * The button's handler and SpinMain meet in isClicked.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using Public;

namespace Games.CampRoulette;

/// <summary>
/// The wheels of a camp, built anew for each bonus: sixteen awards, and in their middle the small wheel of multiples,
/// which comes forward for its turn.
/// </summary>
public sealed class RoulettePage(SlotScene kit, Camp camp, Node layer, SoundMgr m_SoundMgr)
{
    public const string ButtonName = "RouletteSpin";

    private const float g_fMainRotayrDuration = 8;
    private const float g_fSmallRotaryDuration = 6;
    /// <summary>
    /// This and the next two are counts for FlowTick, whereas the two durations above are seconds
    /// for the wheels.
    /// </summary>
    private const int g_iMainRouletteMarkUpDuration = 60;
    private const int g_iSmallRouletteMarkUpDuration = 60;
    private const int g_iAutoCloseCountDown = 30;

    private const float Y = 8;
    private const float MainRadius = 246;
    private const float SmallRadius = 124;
    /// <summary>
    /// The small wheel grows to a radius of 124 * 1.3 = 161. Centred at -86, its edge reaches up to
    /// about 75, well below the main wheel's awards, which sit 186 from the centre.
    /// </summary>
    private const float Zoom = 1.3f;

    /// <summary>So low that the award under the main pointer stays in view.</summary>
    private const float ZoomedY = -86;

    private static readonly Clip In = new Clip()
        .Scale((0, 0), (0.7f, 1, Ease.OutBack))
        .Angle((0, 160), (0.7f, 0, Ease.OutCubic));

    private static readonly Clip Out = new Clip()
        .Scale((0, 1), (0.5f, 0, Ease.InBack))
        .Angle((0, 0), (0.5f, -120, Ease.InCubic));

    private static readonly Clip Spin = new Clip().Scale((0, 1), (0.12f, 0.96f), (0.4f, 1, Ease.OutBack));

    /// <summary>
    /// "Small" is the name that Build gives the small wheel's node.
    /// </summary>
    private static readonly Clip SmallIn = new Clip()
        .On("Small")
        .Scale((0, 1), (0.4f, Zoom, Ease.OutBack))
        .Y((0, 0), (0.4f, ZoomedY));

    private static readonly Clip Wheel_BoxIN = new Clip().On("Box").Scale((0, 0), (0.3f, 1, Ease.OutBack));

    /// <summary>
    /// Undoes SmallIn and Wheel_BoxIN in one clip, as there is one player for both. It starts from
    /// Zoom and ZoomedY, where SmallIn ended, so the wheel doesn't jump.
    /// </summary>
    private static readonly Clip Wheel_BoxOut = new Clip()
        .On("Box")
        .Scale((0, 1), (0.25f, 0, Ease.InBack))
        .On("Small")
        .Scale((0, Zoom), (0.35f, 1))
        .Y((0, ZoomedY), (0.35f, 0));

    private readonly FlowTick tick = new();
    /// <summary>
    /// This and the parts below are null until Build has run.
    /// </summary>
    private ClipPlayer m_Animator = null!;
    private Wheel m_MainRoulette = null!;
    private Wheel m_SmallRoulette = null!;
    private Button m_bcSpin = null!;
    private AbstractSpriteNumber multipleShown = null!;
    /// <summary>
    /// Set by the button and cleared at the start of each SpinMain, so that a click for one turn
    /// doesn't start the next.
    /// </summary>
    private bool isClicked;

    /// <summary>There from the entry to the exit.</summary>
    public Node? Page { get; private set; }

    /// <param name="layout">The award on each slot.</param>
    public IEnumerator Enter(int[] layout)
    {
        // Enter is no iterator: page, sound and clip start at the call itself, and what it returns
        // only waits. SpinMain, SpinSmall and Leave do nothing until their first step.
        Build(layout);
        m_SoundMgr.playSound(ESound.ROULETTE_ENTER);
        return Animate(In);
    }

    /// <summary>Waits for the button, or counts down in auto play. A click ends the countdown.</summary>
    public IEnumerator SpinMain(int slot)
    {
        (isClicked, m_bcSpin.Node.Active, m_MainRoulette.IsMarked) = (false, true, false);
        // In manual play this waits for as long as the player likes. Auto play is read here anew
        // for each turn.
        yield return GameControlPanel.IsAutoPlay
            ? tick.Until(g_iAutoCloseCountDown, () => isClicked)
            : Wait.While(() => !isClicked);
        // Hidden before the wheel starts, so it can't be clicked during the turn.
        m_bcSpin.Node.Active = false;
        m_SoundMgr.playSound(ESound.MAIN_ROULETTE_SPIN);
        m_Animator.Play(Spin);
        // The slot is a place in the layout given to Enter, not the number of an award.
        yield return m_MainRoulette.TurnTo(slot);
        m_SoundMgr.playSound(ESound.MAIN_ROULETTE_END);
        // The mark stays on when this method ends. The next SpinMain or SpinSmall takes it off.
        m_MainRoulette.IsMarked = true;
        yield return tick.Until(g_iMainRouletteMarkUpDuration);
    }

    /// <summary>
    /// Takes the multiple itself, such as 2 for "x2", and looks up the slot that carries it. The
    /// main wheel must have stopped before.
    /// </summary>
    public IEnumerator SpinSmall(int multiple)
    {
        m_SoundMgr.playSound(ESound.SUB_ROULETTE_SPIN);
        m_Animator.Play(SmallIn);
        (m_MainRoulette.IsMarked, m_SmallRoulette.HasPointer) = (false, true);
        yield return m_SmallRoulette.TurnTo(RouletteSlots.FindSmallRouletteAwardIndex(multiple));
        multipleShown.SetNumber($"x{multiple}");
        // SmallIn ended long ago, as it takes 0.4 s and the wheel turns for 6, so this clip cuts
        // nothing off. The number is set before, while the box still has no size.
        m_Animator.Play(Wheel_BoxIN);
        m_SoundMgr.playSound(ESound.SUB_ROULETTE_END);
        m_SmallRoulette.IsMarked = true;
        yield return tick.Until(g_iSmallRouletteMarkUpDuration);
        (m_SmallRoulette.IsMarked, m_SmallRoulette.HasPointer) = (false, false);
        yield return Animate(Wheel_BoxOut);
    }

    /// <summary>
    /// Needs a page from Enter. Page turns null only after the exit clip, which tells others that
    /// the wheels are gone.
    /// </summary>
    public IEnumerator Leave()
    {
        m_SoundMgr.playSound(ESound.ROULETTE_EXIT);
        yield return Animate(Out);
        Page!.Destroy();
        Page = null;
    }

    private IEnumerator Animate(Clip clip)
    {
        m_Animator.Play(clip);
        return Wait.While(() => m_Animator.IsPlaying);
    }

    private void Build(int[] layout)
    {
        var page = Page = layer.AddNode("Roulette", 0, Y).Add<Sprite>().Node;
        page.AddRays(0, 0, 900, camp.Light);
        BuildMainWheel(page, layout);
        // The slots take the order of this array, and the slot that SpinSmall looks up must be
        // counted in the same order.
        string[] multiples = [.. RouletteSlots.SMALL_ROULETTE_AWARD_INDEX.Select(multiple => $"multiple_{multiple}")];
        m_SmallRoulette = new(
            page,
            kit.Bundle,
            multiples,
            SmallRadius,
            g_fSmallRotaryDuration,
            () => m_SoundMgr.playSound(ESound.SUB_ROULETTE_ROLL)
        );
        (m_SmallRoulette.Node.Name, m_SmallRoulette.HasPointer) = ("Small", false);
        m_SmallRoulette.Table.AddSprite("small_rim", atlas: kit.Bundle);
        m_SmallRoulette.Node.AddSprite("round", 0, 0, 112, 112, kit.Bundle);
        Character.Create(m_SmallRoulette.Node, kit.Bundle, camp.Name, 92, 0, -46);

        // Built inactive and shown by SpinMain, so there is nothing to click during the entry.
        m_bcSpin = page.AddNode("Hub").Beating(1.1f).AddButton("round", "轉動", 0, 0, 124, 124, kit.Bundle);
        (m_bcSpin.Node.Name, m_bcSpin.Node.Active) = (ButtonName, false);
        m_bcSpin.Click.Add(() => isClicked = true);

        var box = page.AddNode("Box", 0, ZoomedY - 30);
        box.AddRays(0, 0, 520);
        box.AddSprite("plaque", 0, 0, 300, 188, kit.Bundle);
        multipleShown = kit.AddNumber(box, 0, 0, 130);
        // A scale of zero hides the box until Wheel_BoxIN lets it grow.
        box.LocalScale = default;
        page.AddGlints(0, 0, 520, 520, rate: 6);
        m_Animator = page.Add<ClipPlayer>();
    }

    private void BuildMainWheel(Node page, int[] layout)
    {
        // The wedge shows only the kind of award: 3 gives type 0, 10 gives 1 and 16 gives 2. An
        // award of 22 or more makes TypeOf throw here, before the wheel is built.
        var wedges = Array.ConvertAll(layout, award => $"wedge_{(int)BonusData.TypeOf(award)}_{camp.Name}");
        m_MainRoulette = new(
            page,
            kit.Bundle,
            wedges,
            MainRadius,
            g_fMainRotayrDuration,
            () => m_SoundMgr.playSound(ESound.MAIN_ROULETTE_ROLL)
        );
        var table = m_MainRoulette.Table;
        table.AddSprite($"rim_{camp.Name}", atlas: kit.Bundle);
        // A second set of sprites over the wedges and the rim. It hangs on the table, so the
        // awards turn with it.
        var awards = table
            .AddNode("Awards")
            .Add<RouletteAwardMgr>(it => (it.m_tfParent, it.m_atAward, it.m_fDistance) = (it.Node, kit.Art, 186));
        awards.initMember(layout.Length);
        foreach (var (slot, award) in layout.Index())
        {
            awards.setAwardSprite(slot, $"roulette_award_{award}_{camp.Name}");
            var spoke = table.AddNode("Spoke");
            // Half a slot further puts the stud on the border between two wedges. With 16 slots of
            // 22.5 degrees, the stud of slot 0 stands at 11.25.
            spoke.LocalAngle = (slot + 0.5f) * 360 / layout.Length;
            spoke.AddSprite($"stud_{camp.Name}", 0, MainRadius + 8, atlas: kit.Bundle);
        }
    }
}
