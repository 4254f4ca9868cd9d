namespace Games.Kit;

/// <summary>One win of a one-line machine, as its glass and its help show it.</summary>
/// <param name="Win">The game's own number for it.</param>
/// <param name="Icons">Three of a kind, or three that stand for a mix.</param>
/// <param name="Times">What it pays, times the total bet.</param>
public sealed record PayRow(int Win, int[] Icons, decimal Times)
{
    public bool IsMix => Icons.Distinct().Count() > 1;
}
