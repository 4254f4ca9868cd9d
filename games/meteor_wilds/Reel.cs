using Engine;

namespace Games.MeteorWilds;

/// <summary>A reel on which no super wild runs by, and on the first of them no wild at all.</summary>
public sealed class Reel : Kit.Reel
{
    /// <summary>The icons below this one run by. Set by the scene.</summary>
    public int m_iTotalShownIconType { get; set; }

    protected override int DrawFiller() => Maths.RandomInt(0, m_iTotalShownIconType);

    protected override int DepthOfTarget(int icon, int row) => icon >= GameData.FREE_GAME_INDEX ? 1 : 0;
}
