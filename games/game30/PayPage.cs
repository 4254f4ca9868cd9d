/*
 * Builds the first help page in two stages: Build prepares the pay table once, and the action it
 * returns draws that table, the rules and a row of ever larger balls that ends in a burst.
 */
using Engine;
using Games.Kit;

namespace Game30;

/// <summary>The help's first page: what lines win, and how a ball grows until it bursts.</summary>
public static class PayPage
{
    /// <summary>The colour of the ball that grows.</summary>
    private const int Burst = 3;

    public static Action<Node> Build(SlotScene kit, HelpPages pages)
    {
        // Wins at a bet of 100, divided by 100, give multiples of the bet: 250 becomes 2.5.
        var pays = pages
            .Pays(
                [.. Enumerable.Range(1, Step.Colours).Reverse()],
                Step.Side,
                (color, amount) => amount < Line.Least ? 0 : Line.WinOf(color, amount, 100) / 100f,
                isShared: true
            )
            .Single();
        return page =>
        {
            pays(page);
            page.AddLabel(
                    "橫、直、斜 26 條線上，有 3 個以上相連的同色氣球即得獎並爆開。每條線各自計獎，同一個氣球可以算在好幾條線上。"
                        + "空位補上新氣球，再次計獎，直到沒有連線。",
                    112,
                    0,
                    25,
                    width: 630
                )
                .SetSize(630, 130);
            // Balls stand at x = -380, -190, 0 and 190, each with an arrow 96 further on; the last
            // leads to the burst at 380.
            foreach (var (stage, size) in ((int[])[62, 80, 98, 120]).Index())
            {
                var x = -380 + 190 * stage;
                page.AddSprite(SymbolNames.Of(Burst), x, -146, size, size, kit.Bundle);
                page.AddSprite("sign_right", x + 96, -146, 40, 40);
            }
            page.AddLight("glow_ring", 380, -146, 150, "#ffa0a0");
            for (var scrap = 0; scrap < 6; scrap++)
            {
                // SinCos returns the sine first, hence y before x.
                var (y, x) = MathF.SinCos(scrap * MathF.Tau / 6);
                page.AddSprite($"scrap_{Burst}", 380 + 38 * x, -146 + 38 * y, atlas: kit.Bundle).Node.LocalAngle =
                    60 * scrap;
            }
        };
    }
}
