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

    public BonusTurn(SlotScene kit)
    {
        var node = Curtain.AddNode(kit);
        node.AddCover("Fog", "#14383a");
        var file = node.AddNode("File");
        file.AddRays(0, 0, 900, "#ffe0a080");
        file.AddSprite("folder", 0, 10, 520, 460, kit.Bundle);
        var stamp = file.AddNode("Stamp", 0, -30);
        (entry, gameOver) = (
            kit.AddWord(stamp, "搜查開始", 0, 0, 120, 440),
            kit.AddWord(stamp, "搜查結束", 0, 0, 120, 440)
        );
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
    public IEnumerator Cover(bool isGameOver)
    {
        (entry.Active, gameOver.Active) = (!isGameOver, isGameOver);
        var isCovered = false;
        curtain.Play(() => isCovered = true);
        return Wait.While(() => !isCovered);
    }
}
