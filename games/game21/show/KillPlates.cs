/*
 * Keeps one plaque for each kill pot, indexed by pot number, and a bet label that goes with the
 * places beside the idol. The constructor builds them and leaves their placing to Move. A win
 * takes two calls: Pay writes the amount, then FlashWin blinks it and clears it.
 */
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game21;

/// <summary>The boards of the kill pots: beside the idol, and in a row over the hunt.</summary>
public sealed class KillPlates
{
    private readonly PotPlate[] plates;
    private readonly Node bet;
    private readonly Vector2[] places;
    private readonly Vector2[] placesInHunt;

    public KillPlates(SlotScene kit, Node layer, Vector2[] places, Vector2[] placesInHunt)
    {
        (this.places, this.placesInHunt) = (places, placesInHunt);
        plates =
        [
            .. Enumerable
                .Range(0, HuntResult.KillPots)
                .Select(pot =>
                {
                    var plate = PotPlate.Create(kit, layer, $"kill_pot_{pot}", 42, 0, 176, 38);
                    plate.Caption.Node.LocalPosition = new(-94, 0, 0);
                    // Pot 0 reads 10隻 and pot 4 reads 6隻.
                    plate.Caption.Text = $"{HuntResult.KillsFor(pot)}隻";
                    return plate;
                }),
        ];
        bet = PoolBet.Create(kit, layer, places[^1].X, places[^1].Y - 44, 20).Node;
        // Has to come last, because Move uses both the plates and the bet label.
        Move(isHunt: false);
    }

    public void Show(long[] pots)
    {
        foreach (var (plate, value) in plates.Zip(pots))
            plate.Value = value;
    }

    public void Move(bool isHunt)
    {
        // The label is placed only once, under the last place beside the idol, so it is hidden
        // during the hunt.
        bet.Active = !isHunt;
        var size = isHunt ? 0.62f : 1;
        foreach (var (plate, place) in plates.Zip(isHunt ? placesInHunt : places))
            (plate.Node.LocalPosition, plate.Node.LocalScale) = (new(place, 0), new(size, size, 1));
    }

    public void Pay(int pot, long win) => plates[pot].Value = win;

    /// <summary>The pot is empty afterwards, until the next result tells what it holds.</summary>
    public void FlashWin(int pot) => plates[pot].Flash(8, 0.5f, () => plates[pot].Value = 0);
}
