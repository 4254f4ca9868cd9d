using Engine;
using Games.Kit;
using Utility;

namespace Game70;

/// <summary>The glass over the reels: what each win pays for the present bet. The one that has come lights up.</summary>
public sealed class PayGlass : Component
{
    private const int FieldWidth = 222;
    private const int FieldHeight = 38;

    /// <summary>Statuses, column by column: the lion and the mixed groups, the wild animals, the tame ones.</summary>
    private static readonly int[] Order = [4, 8, 7, 3, 5, 6, 2, 1, 0];

    private readonly Dictionary<int, (Node Lamp, Label Amount)> fields = [];

    public static PayGlass Create(SlotScene kit, Node parent, float y)
    {
        var node = parent.AddSprite("glass", 0, y, atlas: kit.Bundle).Node;
        return node.Add<PayGlass>(glass =>
        {
            foreach (var (place, status) in Order.Index())
            {
                var field = node.AddNode("Pay", (place / 3 - 1) * FieldWidth, (1 - place % 3) * FieldHeight);
                glass.AddField(field, status, kit.Bundle);
            }
            kit.Panel.onBtnBetEvent.Add(() => glass.ShowPays(kit.Panel.TotalBetValue));
        });
    }

    /// <summary>Puts all other lamps out.</summary>
    public void Light(int status)
    {
        foreach (var (shown, field) in fields)
            field.Lamp.Active = shown == status;
    }

    private void AddField(Node field, int status, string art)
    {
        var lamp = field.AddSprite("lamp", 0, 0, FieldWidth - 6, FieldHeight, art).Breathing(0.45f, 0.35f).Node;
        lamp.Active = false;
        foreach (var (i, icon) in GameProperty.IconsOf(status).Index())
            field.AddSprite(SymbolNames.Picture(icon), -84 + i * 35, 0, 40, 40, art);
        fields[status] = (lamp, field.AddLabel("", 102, 0, 23, TextStyle.Gold, 94, Align.Right));
    }

    private void ShowPays(long totalBet)
    {
        foreach (var (status, field) in fields)
            field.Amount.Text = ZibUtility.GetNumberWithComma(GameProperty.WIN_MULTIPLE[status] * totalBet);
    }
}
