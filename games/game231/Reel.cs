using Engine;

namespace Game231;

/// <summary>Monsters run by in the temper that they have now. Pumpkins and scatters lie on top.</summary>
public sealed class Reel : Games.Kit.Reel
{
    /// <summary>Set by the view.</summary>
    public Func<int> AngryMonsters { get; set; } = () => 0;

    protected override int DrawFiller() => Icon.GetNeedIcon(Maths.RandomInt(0, Icon.TypeCount), AngryMonsters());

    protected override int DepthAtRest(int icon, int row) => Icon.IsSpIcon(icon) ? VisibleSlots + 3 - row : 0;

    protected override int DepthOfTarget(int icon, int row) => Icon.IsSpIcon(icon) ? row + 2 : 0;
}
