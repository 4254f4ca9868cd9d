using System.Collections;
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>A plaque with what a pot holds. The amount blinks when the pot grows or is won.</summary>
public sealed class PotPlate : Component
{
    private Node amount = null!;
    private AbstractSpriteNumber number = null!;
    private Routine? blinking;

    /// <summary>What else the plaque says.</summary>
    public Label Caption { get; private set; } = null!;

    public long Value
    {
        set => number.SetNumber($"{value:N0}");
    }

    /// <param name="width">The most that the amount takes.</param>
    public static PotPlate Create(
        SlotScene kit,
        Node parent,
        string sprite,
        float amountX,
        float amountY,
        int width,
        int amountHeight
    ) =>
        parent
            .AddSprite(sprite, atlas: kit.Bundle)
            .Node.Add<PotPlate>(plate =>
            {
                plate.amount = plate.Node.AddNode("Pot", amountX, amountY);
                plate.number = kit.AddAmount(plate.amount, 0, 0, amountHeight, width);
                plate.Caption = plate.Node.AddLabel("", 0, 0, amountHeight * 3 / 4, TextStyle.Gold, 80);
            });

    /// <param name="count">So many times the amount is seen.</param>
    /// <param name="gap">Seconds that it is there, and away.</param>
    public void Flash(int count, float gap, Action? onEnd = null)
    {
        blinking?.Stop();
        blinking = Run(Play());

        IEnumerator Play()
        {
            yield return Blink(amount, count, gap);
            onEnd?.Invoke();
        }
    }

    /// <summary>For a routine: hides a node, and shows it again so many times; the last time it stays.</summary>
    public static IEnumerator Blink(Node node, int count, float gap)
    {
        for (; count > 0; count--)
        {
            node.Active = false;
            yield return Wait.Seconds(gap);
            node.Active = true;
            if (count > 1)
                yield return Wait.Seconds(gap);
        }
    }
}
