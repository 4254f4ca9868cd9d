using Engine;
using Games.CoinMeter;
using Games.Kit;

namespace Game228;

/// <summary>A reel that may complete the free games runs on for a while, tied up in a red ribbon.</summary>
public sealed class OmenEffectHandler
{
    private const float omenFxDuration = 1.1f;
    private const float reelStopInterval = 0.15f;

    private static readonly Clip Shine = new Clip()
        .Alpha((0, 0), (0.15f, 1), (omenFxDuration, 1), (omenFxDuration + 0.2f, 0))
        .ScaleX((0, 1.4f), (0.2f, 1, Ease.OutQuad), (0.6f, 1.06f), (omenFxDuration, 1));

    private readonly Node[] omenFrames;
    private bool[] omenData = [];

    public OmenEffectHandler(SlotScene kit) =>
        omenFrames = Array.ConvertAll(kit.Shape.Cells[..GameData.Width], cell => AddFrame(kit, cell.X));

    /// <returns>When each reel begins to stop, in seconds.</returns>
    public float[] SetReelStopTime(bool[] omens)
    {
        omenData = omens;
        var time = 0f;
        return Array.ConvertAll(omens, isOmen => time += isOmen ? omenFxDuration : reelStopInterval);
    }

    /// <returns>Whether that reel has a frame this time.</returns>
    public bool ShowOmen(int reel)
    {
        if (!omenData.ElementAtOrDefault(reel))
            return false;
        omenFrames[reel].Play(Shine);
        return true;
    }

    private static Node AddFrame(SlotScene kit, float x)
    {
        var frame = kit.Front.AddSprite("omen", x, 0, atlas: kit.Bundle);
        frame.Alpha = 0;
        frame.Node.AddLight("glow", 0, 0, 0, "#ff804070").SetSize(200, 520);
        frame.Node.AddGlints(0, 0, 120, 400, rate: 14);
        foreach (var side in (int[])[-1, 1])
            frame.Node.AddSprite("ribbon_bow", 0, side * 200, 76, 76, kit.Bundle).Node.Swaying(10, 0.4f);
        return frame.Node;
    }
}
