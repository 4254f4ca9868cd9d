using Engine;

namespace Public;

/// <summary>Builds the banner of a bet discount.</summary>
public static class DiscountScene
{
    /// <summary>Rises from behind the bar, 98 above its middle.</summary>
    public static T Build<T>(Node bar, float x = -282)
        where T : BetCostRatioPanel, new()
    {
        var banner = bar.AddSprite("sign_sale", x, 98, 300, 84, SlotPanelScene.Art).Node;
        var percent = banner.AddLabel("", -92, 0, 40, TextStyle.Gold, 96);
        banner.AddLabel("押注折扣", 8, 18, 20, TextStyle.Outlined);
        var total = banner.AddLabel("", 96, 18, 15, TextStyle.Outlined, 84);
        var left = banner.AddLabel("", 48, -12, 26, TextStyle.Amount, 170);
        foreach (var widget in banner.GetBelow<Widget>())
            widget.Depth = -1;
        return banner.Add<T>(panel =>
        {
            (panel.m_lblBetOffPercent, panel.m_lblBetOffTotalTime, panel.m_lblRemainTime) = (percent, total, left);
            (panel.m_v3HalfPosition, panel.m_iInvisiblePositionY) = (new(x, 56, 0), 0);
        });
    }
}
