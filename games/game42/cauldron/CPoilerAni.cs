using Engine;
using Games.Kit;

namespace Game42;

/// <summary>
/// The cauldron in which the board stands. Its foam climbs a sugar cane, from mark to mark with every burst of a round, and at
/// the top it boils over.
/// </summary>
public sealed class CPoilerAni : Component
{
    /// <summary>The level above the last mark.</summary>
    public const int BoilingOver = 6;

    private const float RimY = -150;
    private const float CaneX = 362;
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
        kit.Worlds.Changed.Add(world => front.Active = world == kit.Home);
        return front.Add<CPoilerAni>(it =>
        {
            (it.kit, it.sounds) = (kit, sounds);
            it.foam = new(kit, back, front, RimY);
            it.pot = front.AddSprite("pot", 0, -298, atlas: kit.Bundle).Node;
            it.AddMarks(front.AddNode("Marks"));
            it.splashes = kit.AddBurst(front, "foam_0", "foam_1", "foam_2", "sugar");
            (it.splashes.Speed, it.splashes.Direction, it.splashes.Gravity) = ((300, 780), (70, 110), 900);
            it.spill = kit.AddBurst(front.AddNode("Spill", 0, RimY - 20), "foam_0", "foam_1", "foam_2");
            (it.spill.Speed, it.spill.Direction, it.spill.Gravity) = ((20, 60), (250, 290), 160);
            (it.spill.Life, it.spill.Spread, it.spill.Size) = ((0.9f, 1.3f), new(760, 30), (0.2f, 0.6f));
            (it.splashes.Life, it.splashes.Spread, it.splashes.Size) = ((0.8f, 1.5f), new(640, 10), (0.15f, 0.5f));
        });
    }

    /// <param name="level">Up to 5 it rises; above that it boils over.</param>
    public void setUpPot(int level)
    {
        m_iNowIndex = level;
        sounds.PlaySound($"pot_{Math.Min(level, BoilingOver)}");
        for (var mark = 0; mark < marks.Count; mark++)
            Light(
                mark,
                mark == Math.Min(level, marks.Count) - 1 ? "mark_now"
                    : mark < level ? "mark_on"
                    : "mark"
            );
        Run(pot.Rattle(Math.Min(level * 0.4f, 2), 0.5f));
        spill.Rate = level < marks.Count ? 0 : 40;
        splashes.Node.LocalPosition = new(0, RimY + 30, 0);
        splashes.Emit(6 * level);
    }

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
        shown += (Goal - shown) * Math.Min(1, RiseSpeed * Time.Delta);
        foam.Show(shown, boils: m_iNowIndex);
    }

    private void AddMarks(Node place)
    {
        place.AddSprite("cane", CaneX, 86, atlas: kit.Bundle);
        for (var burst = 1; burst <= 5; burst++)
        {
            var mark = place.AddSprite("mark", CaneX, FirstMark + MarkStep * (burst - 1), atlas: kit.Bundle);
            kit.AddNumber(mark.Node, 0, 0, 34)
                .SetNumber(FormattableString.Invariant($"x{1 + Drop.FactorOf(burst) / 100f:0.#}"));
            marks.Add(mark);
        }
    }

    private void Light(int mark, string sprite)
    {
        var (node, size) = (marks[mark].Node, sprite == "mark_now" ? 1.35f : 1);
        marks[mark].SpriteName = sprite;
        Tween
            .Value(node.LocalScale.X, size, 0.3f, scale => node.LocalScale = new(scale, scale, 1))
            .Ease(Ease.OutBack)
            .Bind(this);
    }
}
