using System.Collections;
using Engine;
using Games.Kit;

namespace Game03;

/// <summary>An enamel sign on the wall: a bounty's amount, and how full its meter is.</summary>
public sealed class BountySign
{
    private const int AmountWidth = 142;

    private readonly Node amount;
    private readonly AbstractSpriteNumber number;
    private readonly Label count;
    private readonly int needed;

    /// <param name="needed">Lines that fill its meter; 0 for the one without.</param>
    public BountySign(SlotScene kit, Node layer, Bounty bounty, float x, float y, int needed)
    {
        this.needed = needed;
        var node = layer.AddSprite($"bounty_{(int)bounty}", x, y, atlas: kit.Bundle).Node;
        var middle = needed > 0 ? 14 : 0;
        amount = node.AddNode("Amount", 48, middle).Add<NumberFit>(fit => fit.Width = AmountWidth).Node;
        number = kit.AddNumber(amount, 0, 0, 36);
        count = node.AddLabel("", 48, -34, 24, TextStyle.Title, AmountWidth);
    }

    public long Value
    {
        set => number.SetNumber($"{value:N0}");
    }

    /// <summary>Null while it is not known.</summary>
    public int? Count
    {
        set => count.Text = needed > 0 && value != null ? $"{value}/{needed}" : "";
    }

    /// <summary>The amount goes and comes so many times, and at last stays away.</summary>
    public IEnumerator Blink(int times, int frames)
    {
        for (; times > 0; times--)
        {
            amount.Active = true;
            yield return Wait.Frames(frames);
            amount.Active = false;
            yield return Wait.Frames(frames);
        }
    }

    /// <summary>Its amount has been won.</summary>
    public void Empty()
    {
        (Value, Count) = (0, 0);
        amount.Active = true;
    }
}
