using System.Globalization;
using System.Numerics;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>
/// Pages for a game's help, from the tables that the game is played with. Each method makes what one page needs; see
/// <see cref="SlotScene.BuildPanel"/>.
/// </summary>
public sealed class HelpPages(SlotScene scene)
{
    private const int Columns = 4;
    private const int Rows = 3;

    /// <summary>What the symbols pay, twelve to a page.</summary>
    /// <param name="payOf">What a symbol pays for so many, as a multiple of the total bet.</param>
    public IEnumerable<Action<Node>> Pays(IReadOnlyList<int> symbols, int most, Func<int, int, float> payOf) =>
        symbols.Chunk(Columns * Rows).Select(chunk => (Action<Node>)(page => AddPays(page, chunk, most, payOf)));

    /// <summary>The lines, as small boards.</summary>
    public Action<Node> Lines(IReadOnlyList<int[]> lines) =>
        page =>
        {
            const int perRow = 10;
            page.AddLabel($"{lines.Count} 條連線，由左至右", 0, 188, 28, TextStyle.Gold);
            var rows = (lines.Count + perRow - 1) / perRow;
            var room = new Vector2(HelpScene.PageWidth / perRow, 370f / rows);
            for (var i = 0; i < lines.Count; i++)
            {
                var place = new Vector2(i % perRow - (perRow - 1) / 2f, (rows - 1) / 2f - i / perRow) * room;
                AddLine(page, i, lines[i], place - new Vector2(0, 26), room);
            }
        };

    /// <summary>A feature: its name, the symbols that bring it, and how it goes.</summary>
    public Action<Node> Feature(string title, int[] symbols, string text) =>
        page =>
        {
            page.AddLabel(title, 0, 176, 38, TextStyle.Gold, 820);
            for (var i = 0; i < symbols.Length; i++)
                AddSymbol(page, symbols[i], (i - (symbols.Length - 1) / 2f) * 160, 62, 140);
            var label = page.AddLabel(text, 0, -100, 30, width: 820);
            label.SetSize(820, 200);
        };

    private void AddPays(Node page, int[] symbols, int most, Func<int, int, float> payOf)
    {
        for (var i = 0; i < symbols.Length; i++)
        {
            var (x, y) = ((i % Columns - 1.5f) * 222, (1 - i / Columns) * 142);
            var cell = page.AddSprite("panel_inset", x, y, 214, 134).Node;
            AddSymbol(cell, symbols[i], -58, 0, 84);
            var pays = Enumerable
                .Range(1, most)
                .Reverse()
                .Select(count => (Count: count, Pay: payOf(symbols[i], count)))
                .Where(pay => pay.Pay > 0)
                .ToList();
            for (var row = 0; row < pays.Count; row++)
            {
                var height = (pays.Count - 1) / 2f * 24 - row * 24;
                cell.AddLabel($"{pays[row].Count}", 8, height, 19, TextStyle.Outlined);
                cell.AddLabel(
                    "×" + pays[row].Pay.ToString("0.##", CultureInfo.InvariantCulture),
                    94,
                    height,
                    21,
                    TextStyle.Amount,
                    72,
                    Align.Right
                );
            }
        }
    }

    private void AddSymbol(Node parent, int symbol, float x, float y, int size) =>
        parent.AddSprite(SymbolNames.Of(symbol), x, y, size, size, scene.Bundle);

    private void AddLine(Node page, int index, int[] cells, Vector2 place, Vector2 room)
    {
        var shape = scene.Shape;
        var step = Math.Min((room.X - 14) / shape.Columns, (room.Y - 24) / shape.Rows);
        var board = page.AddNode($"Line{index + 1}", place.X, place.Y);
        var places = new BoardShape(shape.Columns, shape.Rows, step, step).Cells;
        board.Add<MeshWidget>(mesh =>
        {
            mesh.SetSize((int)room.X, (int)room.Y);
            for (var cell = 0; cell < places.Length; cell++)
            {
                var middle = new Vector2(places[cell].X, places[cell].Y);
                var half = new Vector2(step / 2 - 1, 0);
                var color = cells.Contains(cell) ? Color.FromHex("#ffc83a") : Color.FromHex("#ffffff30");
                mesh.AddLine([middle - half, middle + half], step - 2, color);
            }
        });
        board.AddLabel($"{index + 1}", 0, -step * shape.Rows / 2 - 11, 14, TextStyle.Outlined);
    }
}
