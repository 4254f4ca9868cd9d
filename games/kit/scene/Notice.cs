using Engine;

namespace Games.Kit;

/// <summary>What a notice says, from above: its title, a count, the great number, and its button.</summary>
/// <param name="Title">Its node bears the same name.</param>
public sealed record Notice(string Title)
{
    /// <summary>A <see cref="Sum"/> for what the panel's score holds: a feature's end then also tells what was won before it.</summary>
    public const string WholeRound = "整局共贏得";

    /// <summary>None for a notice that goes by itself.</summary>
    public string? Button { get; init; }

    /// <summary>For a button that comes and goes by itself; it hears the notice's triggers.</summary>
    public AnimatorController? ButtonMoves { get; init; }

    /// <summary>Stands behind the great number.</summary>
    public string Unit { get; init; } = "";

    /// <summary>Names a smaller number above the great one. Its text comes before that of the great one.</summary>
    public string Count { get; init; } = "";

    /// <summary>Says in a line above the great number what that counts.</summary>
    public string Sum { get; init; } = "";

    /// <summary>Takes the place of the numbers, with the symbols above it.</summary>
    public string Text { get; init; } = "";

    public int[] Symbols { get; init; } = [];

    /// <summary>The figure that rises behind the plaque, and acts if it was baked so.</summary>
    public string Hero { get; init; } = "hero";

    /// <summary>The colour of the light behind it.</summary>
    public string Light { get; init; } = "#ffb84a";

    /// <summary>Adds to the sheet what belongs to the game.</summary>
    public Action<Node>? Decorate { get; init; }
}
