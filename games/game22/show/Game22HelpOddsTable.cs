/*
 * Builds a row of icon tabs and four columns of pay labels once, then only rewrites the labels
 * when a tab is chosen. Each label is stored with a function from icon to pay that already knows
 * its length or group size. Select runs through both lists, so tabs and amounts change together.
 */
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game22;

/// <summary>What each icon pays, on lines and in groups: six tabs, since there are groups of up to twenty-five.</summary>
public sealed class Game22HelpOddsTable : Component
{
    private const int Rows = 8;

    /// <summary>
    /// The position is the icon number passed to PayOf and used in the sprite name, so the order
    /// must match the pay tables.
    /// </summary>
    private static readonly string[] Names = ["Sun", "Moon", "Wind", "Fire", "Water", "Earth"];

    private readonly List<(Button Tab, Sprite Icon)> m_OddsIcon = [];
    private readonly List<(Label Label, Func<int, int> PayOf)> pays = [];

    public static void AddTo(Node page, SlotScene kit) =>
        page.AddNode("Odds").Add<Game22HelpOddsTable>(odds => odds.Build(kit));

    /// <summary>The window always opens with the first tab.</summary>
    protected override void OnEnabled() => Select(0);

    private void Build(SlotScene kit)
    {
        foreach (var (icon, name) in Names.Index())
        {
            // Centres six tabs on zero: x runs from -355 to 355.
            var tab = Node.AddButton("panel_inset", "", (icon - 2.5f) * 142, 166, 122, 92);
            tab.Node.Name = name;
            m_OddsIcon.Add((tab, tab.Node.AddSprite($"symbol_{icon:00}", 0, 0, 76, 76, kit.Bundle)));
            tab.Click.Add(() => Select(icon));
        }
        AddTable("連線", -330, 3, 5, NormalBoard.PayOf);
        AddTable("秘境群組", -110, 3, 10, BonusBoard.PayOf);
        AddTable("", 110, 11, 18, BonusBoard.PayOf);
        AddTable("", 330, 19, 25, BonusBoard.PayOf);
    }

    /// <summary>
    /// An empty title leaves the heading out, for columns that continue the groups.
    /// </summary>
    private void AddTable(string title, float x, int least, int most, Func<int, int, int> payOf)
    {
        Node.AddSprite("panel_inset", x, -62, 212, 300).InLivery("field");
        if (title != "")
            Node.AddLabel(title, x, 100, 22, TextStyle.Gold);
        for (var count = least; count <= most; count++)
        {
            // The lambda below needs its own copy of the count, since all turns of a for loop
            // share one variable and would end up reading most + 1. Rows lie 248 / 8 = 31 apart,
            // so a column holds at most eight, as 3 to 10 does.
            var (size, y) = (count, 62 - (count - least) * 248f / Rows);
            Node.AddLabel($"{size}", x - 66, y, 21, TextStyle.Outlined);
            pays.Add((Node.AddLabel("", x + 40, y, 22, TextStyle.Amount, 120, Align.Right), icon => payOf(icon, size)));
        }
    }

    private void Select(int icon)
    {
        foreach (var (other, (tab, picture)) in m_OddsIcon.Index())
        {
            // The chosen tab cannot be clicked again.
            tab.Interactable = other != icon;
            picture.Color = other == icon ? Color.White : Color.FromHex("#808890");
            picture.Node.LocalScale = other == icon ? new(1.12f, 1.12f, 1) : new(0.9f, 0.9f, 1);
        }
        // Pays are hundredths of the bet: 250 shows as ×2.5.
        foreach (var (label, payOf) in pays)
            label.Text = "×" + (payOf(icon) / 100f).ToString("#,0.##", CultureInfo.InvariantCulture);
    }
}
