namespace Games.StayingWilds;

/// <summary>A reel on which the icons that count for free games, and the special wild, lie on top.</summary>
public sealed class Reel : Kit.Reel
{
    /// <summary>Set by the board.</summary>
    public GameData Rules { get; set; } = null!;

    protected override int DepthAtRest(int icon, int row) => IsSpIcon(icon) ? VisibleSlots + 2 - row : 0;

    protected override int DepthOfTarget(int icon, int row) => IsSpIcon(icon) ? row + 2 : 0;

    protected override int DepthOfFiller(int icon) => IsSpIcon(icon) ? 1 : 0;

    private bool IsSpIcon(int icon) => icon == Rules.SpecialWild || Rules.FREE_GAME_ICON.Contains(icon);
}
