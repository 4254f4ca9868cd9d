using Engine;

namespace Game244;

/// <summary>A coin that has been collected wears a head of foam.</summary>
public sealed class IconAnimation : Games.CoinBonus.IconAnimation
{
    protected override void AddCoinEffect(Node effect) => effect.AddSprite("coin_open", 0, 38, atlas: Art);
}
