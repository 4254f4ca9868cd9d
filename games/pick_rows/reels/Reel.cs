using Engine;

namespace Games.PickRows;

/// <summary>Any icon may run by. An upper row lies over the one below it.</summary>
public sealed class Reel : Kit.Reel
{
    private bool isHurried;

    /// <param name="atOnce">Otherwise the reel gathers speed as it does at a start.</param>
    public void SetMaxSpeed(float speed, bool atOnce) => (m_reelSetting.m_fMaximumSpeed, isHurried) = (speed, atOnce);

    protected override float NextSpeed(float speed, float seconds) =>
        isHurried ? m_reelSetting.m_fMaximumSpeed : base.NextSpeed(speed, seconds);

    protected override int DrawFiller() => Maths.RandomInt(0, Board.SlotIconTypeCount);

    protected override int DepthAtRest(int icon, int row) => VisibleSlots - row;

    protected override int DepthOfTarget(int icon, int row) => DepthAtRest(icon, row);

    protected override bool Greets(int icon, int row) => Board.IsScatter(icon);
}
