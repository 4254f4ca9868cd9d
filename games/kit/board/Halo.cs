using Engine;

namespace Games.Kit;

public static class Halo
{
    /// <summary>A hidden frame of light round a reel: for suspense, or for a stop that promises something.</summary>
    public static Node AddHalo(this SlotScene kit, int reel, string color)
    {
        var shape = kit.Shape;
        var (width, height) = ((int)shape.CellWidth, (int)(shape.StepOf(reel) * shape.Form.Heights[reel]));
        var halo = kit.Front.AddNode("Halo", shape.MiddleOf(new(reel, 0)).X, 0);
        foreach (var side in (int[])[-1, 1])
            halo.AddLight("glow", side * width / 2f, 0, 0, color).Breathing(0.5f, 0.2f).SetSize(110, height + 110);
        halo.AddSprite("win_frame", 0, 0, width + 16, height + 16, kit.Bundle).Breathing(0.6f, 0.2f);
        halo.AddGlints(0, 0, width, height, rate: 12);
        halo.Active = false;
        return halo;
    }
}
