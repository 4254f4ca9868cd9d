using Engine;
using Games.Kit;

namespace Game33;

/// <summary>The honeycomb under the icons. A great icon lights its cell where it lands, and so does every win.</summary>
public sealed class Plates
{
    private readonly SlotScene kit;
    private readonly Sprite[] cells;

    public Plates(SlotScene kit)
    {
        this.kit = kit;
        cells =
        [
            .. kit.Shape.CellsByColumns.Select(place =>
                kit.Board.AddSprite("cell", place.X, place.Y, atlas: kit.Bundle)
            ),
        ];
    }

    private string Plain => kit.Worlds.Current.Name is "" ? "cell" : $"cell_{kit.Worlds.Current.Name}";

    public void Rest(IEnumerable<int> places)
    {
        foreach (var cell in places)
            cells[cell].SpriteName = Plain;
    }

    /// <param name="board">What lies on the cells.</param>
    public void Light(IEnumerable<int> places, int[] board)
    {
        foreach (var cell in places)
            cells[cell].SpriteName = $"cell_{board[cell]:00}" is var lit && kit.Has(lit) ? lit : Plain;
    }

    public void Win(IEnumerable<int> places)
    {
        foreach (var cell in places)
            cells[cell].SpriteName = "cell_win";
    }
}
