using Engine;
using Games.Kit;

namespace Game50;

/// <summary>
/// The tiled roofs over the outer reels, the logo between them, and the lines' numbers on the walls: with them the board is a
/// castle.
/// </summary>
public sealed class Towers
{
    // from the upper edge of their reels
    private const int RoofY = 54;
    private const int TitleY = 68;

    private readonly SlotScene kit;
    private readonly Sprite[] roofs;

    public Towers(SlotScene kit)
    {
        this.kit = kit;
        roofs = [.. ((int[])[0, kit.Shape.Columns - 1]).Select(AddRoof)];
        Markers = new(kit, PayLines.NormalLines.Lines, abreast: 2);
        Stand(PayLines.NormalForm);
    }

    public LineMarkers Markers { get; }

    /// <summary>Roofs and logo come to lie over the reels of this board.</summary>
    public void Stand(BoardForm form)
    {
        // the low towers of the duel have no room for forty numbers
        Markers.Shown = form == PayLines.NormalForm;
        kit.PlaceTitle(
            0,
            form.Heights[1] * kit.Shape.CellHeight / 2 + TitleY,
            form.Heights[1] < form.Rows ? 0.9f : 0.62f
        );
        foreach (var roof in roofs)
            roof.Node.LocalPosition = new(
                roof.Node.LocalPosition.X,
                form.Heights[0] * kit.Shape.CellHeight / 2 + RoofY,
                0
            );
    }

    private Sprite AddRoof(int column)
    {
        var roof = kit.Frame.Node.Parent!.AddSprite("roof", kit.Shape.MiddleOfColumn(column).X, 0, atlas: kit.Bundle);
        kit.Worlds.AddCabinetPart(roof);
        return roof;
    }
}
