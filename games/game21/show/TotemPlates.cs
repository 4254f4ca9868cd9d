/*
 * Shows each totem pot as a plaque with an amount and a count such as 3/8. Show puts up a pot as
 * it stands, while Grow changes the amount alone and blinks it. A win takes Pay first and FlashWin
 * after it, which clears the amount at its end.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>The three stones beside the idol, with what the player's totems have gathered.</summary>
public sealed class TotemPlates
{
    private readonly PotPlate[] plates;

    public TotemPlates(SlotScene kit, Node layer, Vector2[] places) =>
        plates = [
            .. places.Select(
                (place, number) =>
                {
                    var plate = PotPlate.Create(kit, layer, $"totem_{number}", 0, -56, 86, 28);
                    plate.Node.LocalPosition = new(place, 0);
                    plate.Caption.Node.LocalPosition = new(0, -22, 0);
                    return plate;
                }
            ),
        ];

    public Node this[int number] => plates[number].Node;

    public void Show(TotemPots pots)
    {
        foreach (var (number, pot) in pots.All.Index())
            Show(number, pot);
    }

    public void Show(int number, TotemPots.Pot pot)
    {
        ShowCount(number, pot.Count);
        plates[number].Value = pot.Value;
    }

    /// <summary>A totem feeds its pot.</summary>
    public void Grow(int number, long value)
    {
        // The amount is set first, so that the blinking shows the new one. The count stays as it
        // was until Show or Pay writes it.
        plates[number].Value = value;
        plates[number].Flash(3, 0.3f);
    }

    /// <summary>The pot pays, and is empty afterwards.</summary>
    public void Pay(int number, long win)
    {
        ShowCount(number, 0);
        plates[number].Value = win;
    }

    /// <summary>
    /// Hidden five times and seen four times in between, 0.333 seconds each: the amount turns to 0
    /// after about 3 seconds.
    /// </summary>
    public void FlashWin(int number) => plates[number].Flash(5, 0.333f, () => plates[number].Value = 0);

    private void ShowCount(int number, int count) => plates[number].Caption.Text = $"{count}/{TotemPots.Needed}";
}
