using System.Numerics;
using Engine;

namespace Public;

/// <summary>Builds the banner of a bet discount, which may last for a day.</summary>
public static class DiscountScene
{
    /// <summary>One line on the upper edge of a slot machine's bar, where it covers neither the reels nor the bet.</summary>
    public static T BuildOnBar<T>(Node bar)
        where T : BetCostRatioPanel, new()
    {
        var place = new Vector3(-282, 52, 0);
        var banner = AddSign(bar, place, 364, 44);
        var percent = banner.AddLabel("", -130, 0, 27, TextStyle.Gold, 70);
        banner.AddLabel("押注優惠", -52, 0, 18, TextStyle.Outlined);
        var left = banner.AddLabel("", 44, 0, 22, TextStyle.Amount, 100);
        var total = banner.AddLabel("", 130, 0, 15, TextStyle.Outlined, 56);
        return Add<T>(banner, percent, total, left, place, (int)place.Y);
    }

    /// <summary>Rises from behind the rim of a table, 98 above its middle, and half sinks back in a round.</summary>
    public static T BuildBehindRim<T>(Node rim, float x)
        where T : BetCostRatioPanel, new()
    {
        var banner = AddSign(rim, new(x, 98, 0), 300, 84);
        var percent = banner.AddLabel("", -92, 0, 40, TextStyle.Gold, 96);
        banner.AddLabel("押注優惠", 8, 18, 20, TextStyle.Outlined);
        var total = banner.AddLabel("", 96, 18, 15, TextStyle.Outlined, 84);
        var left = banner.AddLabel("", 48, -12, 26, TextStyle.Amount, 170);
        foreach (var widget in banner.GetBelow<Widget>())
            widget.Depth = -1;
        return Add<T>(banner, percent, total, left, new(x, 56, 0), 0);
    }

    private static Node AddSign(Node parent, Vector3 place, int width, int height) =>
        parent.AddSprite("sign_sale", place.X, place.Y, width, height, SlotPanelScene.Art).Node;

    private static T Add<T>(Node banner, Label percent, Label total, Label left, Vector3 half, int gone)
        where T : BetCostRatioPanel, new() =>
        banner.Add<T>(panel =>
        {
            (panel.m_lblBetOffPercent, panel.m_lblBetOffTotalTime, panel.m_lblRemainTime) = (percent, total, left);
            (panel.m_v3HalfPosition, panel.m_iInvisiblePositionY) = (half, gone);
        });
}
