namespace Games.CampRoulette;

/// <summary>Any icon may run by. Bonus symbols lie on top.</summary>
public sealed class Reel : Kit.Reel
{
    public Reel() => Fillers = [.. Enumerable.Range(0, Icon.ANY_SEVEN)];

    /// <summary>Set by the board.</summary>
    public bool LandsAbruptly { get; set; }

    protected override bool LandsWithLastTarget => LandsAbruptly;

    protected override float StopSpeedFrom(float speed) => speed;

    protected override int DepthOfTarget(int icon, int row) => icon == Icon.BONUS_INDEX ? 1 : 0;
}
