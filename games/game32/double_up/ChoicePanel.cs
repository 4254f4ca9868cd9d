/*
 * Asks a question with buttons and waits for a click. Ask fills in the amounts, shows the panel
 * and ends once a click has set Choice, which the caller reads afterwards and which stays until
 * the next Ask.
 */
using System.Collections;
using Engine;

namespace Game32;

/// <summary>Two buttons, each with the amount that it is about. They take one click.</summary>
public sealed class ChoicePanel
{
    private readonly Node place;
    private readonly Label[] amounts;

    public ChoicePanel(Node parent, params (string Sprite, string Caption, string Name)[] buttons)
    {
        place = parent.AddNode("Choice", 0, -206);
        amounts = [.. buttons.Select((button, number) => Add(button, number))];
        place.Active = false;
    }

    /// <summary>The place of the button that was clicked; none while it waits.</summary>
    public int? Choice { get; private set; }

    public IEnumerator Ask(params long[] sums)
    {
        // Amounts pair with buttons in order, and Zip stops at the shorter list.
        foreach (var (label, sum) in amounts.Zip(sums))
            label.Text = Utility.ZibUtility.GetNumberWithComma(sum);
        (Choice, place.Active) = (null, true);
        // The buttons already take clicks while they grow; such a click ends the wait below at
        // once.
        yield return FlopAni.Grow(place, 1.1f);
        yield return Wait.While(() => Choice == null);
        place.Active = false;
    }

    private Label Add((string Sprite, string Caption, string Name) look, int number)
    {
        // Button 0 stands at -160 and button 1 at 160, so the row is centred for two.
        var button = place
            .AddNode("Place", number * 320 - 160)
            .Beating(1.04f)
            .AddButton(look.Sprite, "", 0, 0, 296, 88);
        button.Node.Name = look.Name;
        button.Node.AddLabel(look.Caption, -86, 3, 38, TextStyle.Outlined);
        // Only the first click counts, as a set Choice is kept.
        button.Click.Add(() => Choice ??= number);
        return button.Node.AddLabel("", 48, 3, 34, TextStyle.Amount, 164);
    }
}
