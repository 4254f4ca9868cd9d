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

    /// <summary>For the texts of games in which a line may begin with wilds.</summary>
    public const string LeadingWilds = "百搭起頭的連線，以第一個其他圖案計獎。";

    /// <summary>What the symbols pay, up to twelve to a page. Those that pay nothing are left out.</summary>
    /// <param name="payOf">
    /// What a symbol pays for so many, as a multiple of the total bet. See <see cref="LinePays"/> for lines.
    /// </param>
    /// <param name="isShared">The game itself fills the fields that the symbols leave free.</param>
    public IEnumerable<Action<Node>> Pays(
        IReadOnlyList<int> symbols,
        int most,
        Func<int, int, float> payOf,
        bool isShared = false
    )
    {
        const int room = Columns * Rows;
        int[] paying = [.. symbols.Where(symbol => Enumerable.Range(1, most).Any(count => payOf(symbol, count) > 0))];
        // a second page takes its half, not what is left over
        var onPage = paying.Length > room ? Math.Min(room, (paying.Length + 1) / 2) : room;
        return paying
            .Chunk(onPage)
            .Select(chunk => (Action<Node>)(page => AddPays(page, chunk, most, payOf, isShared)));
    }

    /// <summary>What a symbol pays for a length on the lines, but 0 for a run that the game's reels never bring.</summary>
    /// <param name="landing">Symbols that a feature lays on any reel.</param>
    public Func<int, int, float> LinePays(LineRules rules, params int[] landing) =>
        rules.PaysOn(Array.ConvertAll(ReelStrips.SymbolsOf(scene.Number), symbols => symbols.Union(landing).ToArray()));

    /// <summary>How many icons anywhere on the board win how many free games.</summary>
    /// <param name="games">By the number of icons; the last is also for more.</param>
    public static string FreeGames(string icon, IReadOnlyList<int> games)
    {
        int[] counts = [.. Enumerable.Range(0, games.Count).Where(count => games[count] > 0)];
        return $"任意位置出現 {string.Join('、', counts)} 個以上{icon}，可得 {string.Join('、', counts.Select(count => games[count]))} 次免費遊戲";
    }

    /// <summary>The lines, as small boards.</summary>
    /// <param name="shape">Of a further board, in place of the scene's.</param>
    /// <param name="title">In place of the count of lines.</param>
    /// <param name="shown">How many lines an earlier page has.</param>
    public Action<Node> Lines(
        IReadOnlyList<int[]> lines,
        BoardShape? shape = null,
        string? title = null,
        int shown = 0
    ) =>
        page =>
        {
            var board = shape ?? scene.Shape;
            var perRow =
                lines.Count < 10 ? (lines.Count + 1) / 2
                : board.Rows > 2 * board.Columns ? 15
                : 10;
            page.AddLabel(title ?? $"{lines.Count} 條連線，由左至右", 0, 192, 30, TextStyle.Gold);
            var rows = (lines.Count + perRow - 1) / perRow;
            var room = new Vector2(HelpScene.PageWidth / perRow, 370f / rows);
            for (var i = 0; i < lines.Count; i++)
            {
                var place = new Vector2(i % perRow - (perRow - 1) / 2f, (rows - 1) / 2f - i / perRow) * room;
                AddLine(page, board, shown + i, lines[i], place - new Vector2(0, 10), room);
            }
        };

    /// <summary>A feature: its name, the symbols that bring it, and how it goes.</summary>
    public Action<Node> Feature(string title, int[] symbols, string text) =>
        page =>
        {
            scene.AddWord(page, title, 0, 172, 76, 820);
            for (var i = 0; i < symbols.Length; i++)
            {
                var x = (i - (symbols.Length - 1) / 2f) * Math.Min(220, 860f / symbols.Length);
                page.AddRays(x, 42, 300, "#ffc860a0");
                AddSymbol(page, symbols[i], x, 42, Math.Min(168, 840 / symbols.Length));
            }
            var height = symbols.Length > 0 ? 160 : 330;
            var box = AddField(page, 0, height / 2f - 214, 890, height);
            var label = box.AddLabel(text, 0, 0, 27, width: 830);
            label.SetSize(830, height - 24);
            EvenLines(label);
        };

    /// <summary>Narrows a label as far as its text stays as large and as high: else the last line may hold two letters.</summary>
    private static void EvenLines(Label label)
    {
        const int step = 10;
        var (size, height) = (label.PrintedFontSize, label.PrintedSize.Y);
        while (label.Width > step && (label.PrintedFontSize, label.PrintedSize.Y) == (size, height))
            label.Width -= step;
        label.Width += step;
    }

    /// <summary>Two rows are as high as three: their signs and numbers grow.</summary>
    private void AddPays(Node page, int[] symbols, int most, Func<int, int, float> payOf, bool isShared)
    {
        var rows = symbols.Chunk(Columns).ToArray();
        var count = isShared ? Rows : rows.Length;
        var (height, zoom) = count < Rows ? (208, 1.2f) : (138, 1);
        for (var i = 0; i < symbols.Length; i++)
        {
            var (row, column) = Math.DivRem(i, Columns);
            var x = (column - ((isShared ? Columns : rows[row].Length) - 1) / 2f) * 222;
            var cell = AddField(page, x, ((count - 1) / 2f - row) * (height + 4), 218, height);
            AddSymbol(cell, symbols[i], -50, 0, 104);
            var pays = Enumerable
                .Range(1, most)
                .Reverse()
                .Select(length => (Count: length, Pay: payOf(symbols[i], length)))
                .Where(pay => pay.Pay > 0)
                .ToList();
            for (var line = 0; line < pays.Count; line++)
            {
                var y = ((pays.Count - 1) / 2f - line) * 24 * zoom * zoom;
                cell.AddLabel($"{pays[line].Count}", 10, y, (int)(19 * zoom), TextStyle.Outlined);
                cell.AddLabel(
                    "×" + Describe(pays[line].Pay),
                    98,
                    y,
                    (int)(21 * zoom),
                    TextStyle.Amount,
                    76,
                    Align.Right
                );
            }
        }
    }

    /// <summary>Fortieths in full, such as 0.075; ninths rounded.</summary>
    private static string Describe(float pay)
    {
        var isExact = Math.Abs(pay * 1000 - MathF.Round(pay * 1000)) < 0.01f;
        return pay.ToString(isExact ? "#,0.###" : "#,0.##", CultureInfo.InvariantCulture);
    }

    private static Node AddField(Node page, float x, float y, int width, int height) =>
        page.AddSprite("panel_inset", x, y, width, height).InLivery("field").Node;

    /// <summary>A symbol whose figure acts, if it can.</summary>
    private void AddSymbol(Node parent, int symbol, float x, float y, int size)
    {
        var frames = Acting.FramesOf(scene.Art, SymbolNames.Of(symbol));
        var ground = frames.Length == 0 ? SymbolNames.Of(symbol) : SymbolNames.Plate(symbol);
        if (scene.Has(ground))
            parent.AddSprite(ground, x, y, size, size, scene.Bundle);
        if (frames.Length > 0)
            parent
                .AddSprite(frames[0], x, y, size, size, scene.Bundle)
                .Node.Add<SpriteSequence>(act => (act.Names, act.FramesPerSecond) = (frames, Acting.FramesPerSecond));
    }

    private static void AddLine(Node page, BoardShape shape, int index, int[] cells, Vector2 place, Vector2 room)
    {
        var step = Math.Min((room.X - 14) / shape.Columns, (room.Y - 24) / shape.Rows);
        var board = page.AddNode($"Line{index + 1}", place.X, place.Y);
        var small = shape with { CellWidth = step, CellHeight = step };
        var places = Array.ConvertAll(small.Places, small.MiddleOf);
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
