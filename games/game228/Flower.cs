/*
 * One flower of the bonus garden, which can be picked once until it is reset. A click only calls
 * onPickFlower; the flower changes when Open is called, which greys it, stops its clicks and
 * builds the prize. ResetStatus undoes this for the next bonus.
 */
using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Game228;

/// <summary>A flower that sways until it is picked, and then stands grey behind its multiplier.</summary>
public sealed class Flower
{
    private readonly SlotScene kit;
    private readonly Node bed;
    /// <summary>
    /// Made from the type's number in two digits, so RedRose, which is 2, gives "flower_02". Open
    /// adds "gray" to it, and ResetStatus puts it back.
    /// </summary>
    private readonly string roseSpriteName;
    private readonly Sprite rose;
    private readonly HitArea myCollider;
    private readonly Particles sparks;
    /// <summary>
    /// Null until the flower is picked; hasPicked depends on this alone.
    /// </summary>
    private Node? prize;

    /// <param name="bed">At the foot of its stem.</param>
    public Flower(SlotScene kit, Node bed, FlowerType type, Action<Flower> onPickFlower)
    {
        (this.kit, this.bed, roseSpriteName) = (kit, bed, $"flower_{(int)type:00}");
        // A random value for each flower, so that the bed doesn't sway in step.
        rose = bed.AddNode("Stem")
            .Swaying(4, Maths.RandomFloat(1.4f, 2.2f))
            .AddSprite(roseSpriteName, 0, 66, atlas: kit.Bundle);
        // The click area hangs on the bed and not on the stem, so it stays still while the flower
        // sways.
        var area = bed.AddNode("Flower", 0, 82).Add<Sprite>();
        area.SetSize(130, 104);
        myCollider = area.Node.Add<HitArea>();
        Touch.On(area.Node).Click.Add(_ => onPickFlower(this));
        sparks = area.Node.AddBurst("#ff90a0");
    }

    public bool hasPicked => prize != null;

    /// <returns>A second multiplier that may fly away.</returns>
    public Node Open(int multiplier, bool withKeepPicking)
    {
        (rose.SpriteName, myCollider.Enabled) = (roseSpriteName + "gray", false);
        sparks.Emit(30);
        prize = bed.AddNode("Prize", 0, 96);
        // Takes the depth of the panel around the bed, so the bed must already stand below a
        // panel.
        prize.Add<Panel>(layer => layer.Depth = bed.GetAbove<Panel>()!.Depth);
        prize.AddRays(0, 0, 240);
        kit.AddNumber(prize, 0, 0, 84).SetNumber($"x{multiplier}");
        if (withKeepPicking)
            kit.AddWord(prize, "再選一朵", 0, -52, 40, 150);
        // Lies exactly over the first number, so that one stays behind when this one flies off. It
        // is a child of the prize and goes with it when that is destroyed.
        var flyer = prize.AddNode("Flyer");
        kit.AddNumber(flyer, 0, 0, 84).SetNumber($"x{multiplier}");
        rose.Node.Pop(1.5f);
        return flyer;
    }

    public void ResetStatus()
    {
        // Does nothing for a flower that wasn't picked, so all can be reset alike.
        prize?.Destroy();
        (prize, rose.SpriteName, myCollider.Enabled) = (null, roseSpriteName, true);
    }
}
