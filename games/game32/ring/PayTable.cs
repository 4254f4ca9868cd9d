/*
 * Builds one panel per icon in two columns and remembers each amount label with its pay for a
 * single line bet. The amounts stay blank until SetLineBet multiplies those pays, and it can be
 * called again for every new bet. Highlight moves one shared frame, so at most one entry is lit.
 */
using Engine;
using Games.Kit;
using Utility;

namespace Game32;

/// <summary>What each icon of the ring pays for the present bet, on both sides of it.</summary>
public sealed class PayTable
{
    private const int PerSide = MarryByteData.Icons / 2;

    private readonly SlotScene kit;
    private readonly Node[] entries;
    private readonly List<(Label Label, int Pay)> amounts = [];
    private readonly Sprite shinesprite;

    public PayTable(SlotScene kit, Node parent)
    {
        // Add reads this field, so it must be set before the entries are built.
        this.kit = kit;
        entries = [.. Enumerable.Range(1, MarryByteData.Icons).Select(icon => Add(parent, icon))];
        shinesprite = parent.AddSprite("win_frame", 0, 0, 252, 110, kit.Bundle);
        shinesprite.Alpha = 0;
    }

    public void SetLineBet(int lineBet)
    {
        // The cast comes before the product, which is therefore reckoned in long and can't
        // overflow an int.
        foreach (var (label, pay) in amounts)
            label.Text = ZibUtility.GetNumberWithComma((long)pay * lineBet);
    }

    /// <summary>Lights the entry of an icon; none for <see cref="MarryByteData.Exit"/>.</summary>
    public void Highlight(int icon)
    {
        // Exit has no entry to look up, so the frame is only hidden and keeps its last place.
        shinesprite.Alpha = icon == MarryByteData.Exit ? 0 : 1;
        if (icon != MarryByteData.Exit)
            shinesprite.Node.LocalPosition = entries[icon - 1].LocalPosition;
    }

    /// <summary>
    /// Icon 1 stands at (452, 212) and icon PerSide + 1 at (-452, 212); each further row is 106
    /// lower.
    /// </summary>
    private Node Add(Node parent, int icon)
    {
        // the dear ones stand on the right
        var (side, row) = icon <= PerSide ? (1, icon - 1) : (-1, icon - 1 - PerSide);
        var entry = parent.AddNode("Pay", side * 452, 212 - row * 106);
        entry.AddSprite("panel_inset", 0, 0, 240, 102).InLivery("field");
        entry.AddSprite(SymbolNames.Of(icon), -72, 0, 80, 80, kit.Bundle);
        // Lengths 3, 4 and 5 get y -30, 0 and 30, so the longest run is on top.
        for (var length = 3; length <= 5; length++)
        {
            var y = (length - 4) * 30;
            entry.AddLabel($"{length}", -16, y, 21, TextStyle.Outlined);
            amounts.Add((entry.AddLabel("", 112, y, 23, TextStyle.Amount, 108, Align.Right), Marry.Pay(icon, length)));
        }
        return entry;
    }
}
