using System.Collections;
using Engine;
using Games.Kit;

namespace Game46;

/// <summary>The way into the search and out of it: fog rolls in, and a case file is stamped.</summary>
public sealed class BonusTurn
{
    private const float CoveredAt = 0.5f;

    private readonly Curtain curtain;
    private readonly Node entry;
    private readonly Node gameOver;
    private readonly AbstractSpriteNumber total;

    public BonusTurn(SlotScene kit)
    {
        var node = Curtain.AddNode(kit);
        node.AddCover("Fog", "#0a2224").Node.AddLight("glow", 0, 0, 1700, "#3c8a7c");
        var file = node.AddNode("File", 0, -44);
        file.AddRays(0, 0, 900, "#ffe0a080");
        // clues stick out of the folder: camera, dagger, rose, book, ring and compass
        foreach (
            var (clue, x, y, angle) in ((int, float, float, float)[])
                [
                    (0, -265, 60, 24),
                    (9, -190, 175, 14),
                    (6, -65, 230, 5),
                    (13, 65, 232, -6),
                    (8, 190, 178, -15),
                    (16, 268, 62, -25),
                ]
        )
            file.AddSprite(CSearchMgr.ClueNames[clue], x, y, 150, 150, kit.Bundle).Node.LocalAngle = angle;
        file.AddSprite("folder", 0, 10, 520, 460, kit.Bundle);
        var stamp = file.AddNode("Stamp", 0, -30);
        (entry, gameOver) = (
            kit.AddWord(stamp, "搜查開始", 0, 0, 120, 440),
            kit.AddWord(stamp, "搜查結束", 0, 36, 120, 440)
        );
        total = kit.AddNumber(gameOver.AddNode("Total", 0, -106).Add<NumberFit>(fit => fit.Width = 400).Node, 0, 0, 84);
        node.AddSprite("glass", 0, -120, 280, 280, kit.Bundle);
        var clip = new Clip()
            .On("Fog")
            .Alpha((0, 0), (CoveredAt - 0.05f, 1), (1.2f, 1), (1.5f, 0))
            .On("File")
            .Scale((0, 0), (0.4f, 1, Ease.OutBack), (1.25f, 1), (1.5f, 0, Ease.InBack))
            .Angle((0, -50), (0.4f, 4))
            .On("File/Stamp")
            .Alpha((0.3f, 0), (0.4f, 1))
            .Scale((0.3f, 3), (0.5f, 1, Ease.InQuad))
            .On("glass")
            .X((0, -1000), (0.6f, -240, Ease.OutCubic), (1.1f, 280), (1.5f, 1000, Ease.InCubic));
        stamp.Add<Sprite>();
        curtain = Curtain.Create(node, clip, CoveredAt);
    }

    /// <summary>Ends when nothing behind it can be seen; it lifts by itself a second later.</summary>
    /// <param name="won">What the search has won, on the way out of it.</param>
    public IEnumerator Cover(long? won = null)
    {
        (entry.Active, gameOver.Active) = (won == null, won != null);
        total.SetNumber(won ?? 0);
        var isCovered = false;
        curtain.Play(() => isCovered = true);
        return Wait.While(() => !isCovered);
    }
}
