/*
 * Draws the cauldron and turns a level from 0 to 6 into foam, lit marks, sound and bubbles.
 * setUpPot and BoilOver set the level through Rise, and setDownPot returns it to 0. They do not
 * move the foam themselves: Goal derives a height from the level, and OnUpdate brings the shown
 * height closer to it frame by frame. Create has to fill in the foam, marks and particles first,
 * as the other methods use them unchecked.
 */
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>
/// The cauldron in which the board stands. Its foam climbs a sugar cane, from mark to mark with every burst of a round, and at
/// the top it boils over.
/// </summary>
public sealed class CPoilerAni : Component
{
    /// <summary>The marks' colours while the foam is below them.</summary>
    private static readonly Color[] Ranks =
    [
        .. ((string[])["#58b878", "#4888e0", "#9058d8", "#d04080", "#d87820"]).Select(Color.FromHex),
    ];

    /// <summary>The level above the last mark.</summary>
    private const int BoilingOver = 6;

    private const float RimY = -150;
    private const float CaneX = 362;
    /// <summary>
    /// Mark n stands at -52 + 76 * (n - 1), so the five reach from -52 to 252. Goal aims 20 above
    /// the current one, measured from the rim: 118 at level 1 and 422 at level 5. Level 6 gets no
    /// higher than that.
    /// </summary>
    private const float FirstMark = -52;
    private const float MarkStep = 76;
    private const float RiseSpeed = 3;

    private readonly List<Sprite> marks = [];
    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private Foam foam = null!;
    private Node pot = null!;
    private Particles splashes = null!;
    private Particles spill = null!;
    private int m_iNowIndex;
    private float shown;

    /// <summary>The foam's height above the rim.</summary>
    private float Goal => m_iNowIndex == 0 ? 0 : FirstMark + 20 - RimY + MarkStep * (Math.Min(m_iNowIndex, 5) - 1);

    public static CPoilerAni Create(SlotScene kit, SoundHolder sounds)
    {
        var back = kit.Home.Node.AddNode("Foam");
        var front = SlotScene.AddLayer(kit.Root, "Cauldron", 4);
        // The front layer does not hang below the home world's node, so it has to be switched
        // along with that world.
        kit.Worlds.Changed.Add(world => front.Active = world == kit.Home);
        return front.Add<CPoilerAni>(it =>
        {
            (it.kit, it.sounds) = (kit, sounds);
            // The rim's foam is added before the pot, as it belongs behind the cauldron's wall.
            it.foam = new(kit, back, front, RimY);
            it.pot = front.AddSprite("pot", 0, -298, atlas: kit.Bundle).Node;
            it.AddMarks(front.AddNode("Marks"));
            it.AddBubbles(back, front);
        });
    }

    /// <param name="level">Up to 5 it rises from mark to mark; above that it boils over.</param>
    public void setUpPot(int level)
    {
        Rise(Math.Min(level, BoilingOver));
        // Level 3 turns marks 0 and 1 on, makes mark 2 the current one and leaves two plain. Above
        // 5 the last mark stays the current one, and at 0 none is lit.
        for (var mark = 0; mark < marks.Count; mark++)
            Light(
                mark,
                mark == Math.Min(level, marks.Count) - 1 ? "mark_now"
                    : mark < level ? "mark_on"
                    : "mark"
            );
    }

    /// <summary>Without regard to the marks.</summary>
    public void BoilOver() => Rise(BoilingOver);

    /// <summary>
    /// Lets the foam sink at its own pace, since only the goal drops to 0. A pot that is already
    /// down is left alone, so its marks do not start moving again.
    /// </summary>
    public void setDownPot()
    {
        if (m_iNowIndex == 0)
            return;
        (m_iNowIndex, spill.Rate) = (0, 0);
        for (var mark = 0; mark < marks.Count; mark++)
            Light(mark, "mark");
    }

    protected override void OnUpdate()
    {
        // Covers a share of the remaining way, about 5% in a frame of 1/60 second, so it starts
        // fast and slows down. The limit of 1 keeps a long frame from overshooting the goal.
        shown += (Goal - shown) * Math.Min(1, RiseSpeed * Time.Delta);
        foam.Show(shown, boils: m_iNowIndex);
    }

    private void Rise(int level)
    {
        m_iNowIndex = level;
        sounds.PlaySound($"pot_{level}");
        Run(pot.Rattle(level * 0.35f, 0.5f));
        splashes.Emit(6 * level);
        // Foam runs down the outside from the last mark on, so at level 5 as well as at 6, until a
        // lower level stops it.
        spill.Rate = level < marks.Count ? 0 : 40;
    }

    /// <summary>Those that rise at all times, those that a burst throws up, and those that run down the outside.</summary>
    private void AddBubbles(Node back, Node front)
    {
        // Needs no field, as its rate is never changed after this.
        var steam = kit.AddBurst(back.AddNode("Steam", 0, RimY), "bubble");
        (steam.Rate, steam.Life, steam.Speed, steam.Direction) = (5, (2, 4), (40, 90), (80, 100));
        (steam.Gravity, steam.Drag, steam.Spread, steam.Size) = (-20, 0, new(800, 10), (0.1f, 0.3f));

        splashes = kit.AddBurst(front.AddNode("Splashes", 0, RimY + 30), "foam_0", "foam_1", "foam_2", "sugar");
        (splashes.Speed, splashes.Direction, splashes.Gravity) = ((300, 780), (70, 110), 900);
        (splashes.Life, splashes.Spread, splashes.Size) = ((0.8f, 1.5f), new(640, 10), (0.15f, 0.5f));

        spill = kit.AddBurst(front.AddNode("Spill", 0, RimY - 20), "foam_0", "foam_1", "foam_2");
        (spill.Speed, spill.Direction, spill.Gravity) = ((20, 60), (250, 290), 160);
        (spill.Life, spill.Spread, spill.Size) = ((0.9f, 1.3f), new(760, 30), (0.2f, 0.6f));
    }

    private void AddMarks(Node place)
    {
        place.AddSprite("cane", CaneX, 86, atlas: kit.Bundle);
        for (var burst = 1; burst <= 5; burst++)
        {
            var mark = place.AddSprite("mark", CaneX, FirstMark + MarkStep * (burst - 1), atlas: kit.Bundle);
            // The number is a factor: 50 percent more would read x1.5, and 100 percent x2. The
            // invariant culture keeps the decimal point in every language.
            kit.AddNumber(mark.Node, 0, 0, 34)
                .SetNumber(FormattableString.Invariant($"x{1 + Drop.PercentOf(burst) / 100f:0.#}"));
            mark.Color = Ranks[burst - 1];
            // The list's order is the marks' numbering, from the lowest up, which Light also uses
            // to look up the colour.
            marks.Add(mark);
        }
    }

    private void Light(int mark, string sprite)
    {
        // Starts from the present scale, so a mark that is still changing size goes on without a
        // jump. Plain marks are tinted in their rank's colour, lit ones keep the colours of their
        // picture.
        var (node, size) = (marks[mark].Node, sprite == "mark_now" ? 1.35f : 1);
        (marks[mark].SpriteName, marks[mark].Color) = (sprite, sprite == "mark" ? Ranks[mark] : Color.White);
        Tween
            .Value(node.LocalScale.X, size, 0.3f, scale => node.LocalScale = new(scale, scale, 1))
            .Ease(Ease.OutBack)
            .Bind(this);
    }
}
