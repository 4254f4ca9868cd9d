using Engine;
using Games.Kit;

namespace Game35;

/// <summary>The guest book: how many rounds have passed since the latest wedding, and between those before.</summary>
public sealed class Gaps
{
    public const int Count = 7;

    private readonly Label[] labels;

    public Gaps(SlotScene kit, float x, float y)
    {
        // behind the Queen, who jumps when her guests win
        var book = kit.Home.Ceiling.AddNode("Gaps", x, y);
        book.AddSprite("panel_inset", 0, 0, 250, 112).InLivery("field");
        book.AddLabel("距上次良緣", 0, 32, 19, TextStyle.Outlined);
        labels =
        [
            book.AddLabel("0", 0, 3, 34, TextStyle.Gold, 200),
            .. Enumerable
                .Range(0, Count - 1)
                .Select(i => book.AddLabel("0", (i - (Count - 2) / 2f) * 36, -32, 17, TextStyle.Outlined, 34)),
        ];
    }

    public int this[int index]
    {
        get => int.Parse(labels[index].Text);
        set => labels[index].Text = $"{value}";
    }
}
