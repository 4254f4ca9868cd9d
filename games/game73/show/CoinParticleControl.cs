/*
 * Builds one stopped coin emitter for each metal under the same parent, and keeps them in a
 * dictionary from which callers fetch one to start or adjust it.
 */
using Engine;
using Game.Tool;

namespace Game73;

/// <summary>Fountains of gold and of silver coins, found by their metal.</summary>
public sealed class CoinParticleControl(Node parent)
{
    private readonly Dictionary<CoinType, Particles> CoinFormats = new()
    {
        [CoinType.GOLD] = AddFountain(parent, null),
        [CoinType.SILVER] = AddFountain(parent, Material.Greyscale),
    };

    public enum CoinType
    {
        GOLD,
        SILVER,
    }

    /// <summary>
    /// False, with null coins, only for a value without an entry, such as a number cast to the
    /// enum.
    /// </summary>
    public bool tryGetParticleFormat(CoinType type, out Particles? coins) => CoinFormats.TryGetValue(type, out coins);

    /// <summary>Hands on the golden fountain.</summary>
    public void updateParticle(Action<Particles> update) => update(CoinFormats[CoinType.GOLD]);

    private static Particles AddFountain(Node parent, Material? metal)
    {
        var coins = parent.AddCoins();
        coins.Material = metal;
        coins.Stop();
        return coins;
    }
}
