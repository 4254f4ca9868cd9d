using Engine;
using Games.Kit;

namespace Game40;

/// <summary>The pharaoh's coffin in the middle of the rings. Its lid moves with each ring, and falls for the jackpot.</summary>
public sealed class Hoard
{
    /// <summary>Where the amount of the jackpot stands.</summary>
    public const float Foot = -108;

    /// <summary>While all three rings stand open round it.</summary>
    private const float Small = 0.42f;

    private const int Height = 286;

    private readonly Sprite coffin;
    private readonly Node lid;
    private readonly Sprite light;

    public Hoard(SlotScene kit, Node parent)
    {
        coffin = parent.AddNode("Hoard").Add<Sprite>();
        Node.AddSprite("niche", 0, 0, 336, 336, kit.Bundle);
        light = Node.AddLight("rays", 0, 0, 420, "#ffc850");
        light.Node.Turning(14);
        Add("tomb");
        lid = Add("lid");

        Node Add(string sprite)
        {
            var picture = Node.AddSprite(sprite, 0, 6, atlas: kit.Bundle);
            picture.SetSize((int)(Height * picture.Info!.Width / picture.Info.Height), Height);
            return picture.Node;
        }
    }

    public Node Node => coffin.Node;

    /// <summary>Shut, and small between the rings.</summary>
    public void Shut()
    {
        (Node.Active, Node.LocalScale, light.Alpha) = (true, new(Small), 0);
        Move(0);
    }

    /// <summary>It takes the room that the inner rings have left.</summary>
    public void Grow() => CWidgetTween.PlayScale(coffin, Small, 1, 20);

    /// <summary>The lid slides on as the next ring opens.</summary>
    public void Open(int ring) => Slide(ring - 1, ring, 24);

    /// <summary>The lid drops out of sight, and the hoard shines.</summary>
    public void Fall() => Slide(BonusData.Rings - 1, BonusData.Rings + 3, 40);

    private void Slide(float from, float to, int frames) =>
        Tween.Value(from, to, frames * Time.Delta, Move).Bind(coffin);

    /// <param name="way">In rings that are open; beyond them it falls.</param>
    private void Move(float way)
    {
        var fallen = Math.Max(0, way - BonusData.Rings + 1);
        lid.LocalPosition = new(44 * way, 6 - 60 * fallen * fallen, 0);
        lid.LocalAngle = -5 * way - 8 * fallen;
        lid.Need<Sprite>().Alpha = Math.Clamp(1.6f - fallen, 0, 1);
        light.Alpha = Math.Min(0.9f, way * 0.35f);
    }
}
