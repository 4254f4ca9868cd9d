using Engine;
using Games.Kit;

namespace TwinWindows;

/// <summary>The acting figures end at the chest: each gets a long garment that reaches the ground.</summary>
/// <param name="Size">Of a figure.</param>
/// <param name="Garment">How the names of the garments' sprites begin.</param>
/// <param name="Drop">From the middle of a figure down to that of its garment.</param>
public sealed record Figures(int Size, string Garment, int Width, int Height, float Drop)
{
    /// <summary>It cheers at good wins.</summary>
    public Character Add(SlotScene kit, Node parent, string name, float x, float y)
    {
        var figure = Character.Create(parent.AddNode("Stand", x, y), kit.Bundle, name, Size);
        figure.AddProp("Garment", Garment + name, 0, -Drop, 0, shown: true).SetSize(Width, Height);
        figure.Node.Find($"{Character.Body}/Garment")!.SiblingIndex = 0;
        kit.Won.Add(win =>
        {
            if (!kit.IsSmall(win) && figure.Node.ActiveInTree)
                figure.Play(Acts.CheerName);
        });
        return figure;
    }
}
