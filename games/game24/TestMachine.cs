/*
 * Answers in the house's place, Run for a spin and Check for its result, both as the bytes of a
 * written packet. The prizes come in a fixed order.
 */
using Engine;
using Public;

namespace Game24;

/// <summary>Plays the house's part in a scene that runs by itself: one prize class after the other.</summary>
public sealed class TestMachine
{
    private static readonly int[] prizes =
    [
        Prize.Cherry,
        Prize.None,
        Prize.Grapes,
        Prize.Replay,
        Prize.Clowns,
        Prize.Bells,
        Prize.Sevens,
        Prize.Bars,
    ];

    /// <summary>
    /// Counts the spins; it picks the next prize, and Check reports it.
    /// </summary>
    private int games;

    public static Packets.Machine Login { get; } = new(0, [0, 5, 3], new Day[Day.Count], 0, 0, 0, false);

    public byte[] Run(GameControlPanel panel)
    {
        // A total below one bet divides to 0 and is raised to level 1.
        var level = Math.Clamp(panel.TotalBetValue / panel.OneBetValue, 1, Stake.MostLevels);
        // The ninth spin has 8 % 8 = 0 and starts again with the cherry.
        return new Packets.Game24RunPacket(new(level), prizes[games++ % prizes.Length], HasChance: false).Write();
    }

    public byte[] Check(Game24CentralDogma game) =>
        new Packets.Game24CheckPacket(
            true,
            game.PaidPoints,
            MachineState.DrawStarts(Maths.Dice),
            games,
            default,
            0,
            0,
            0
        ).Write();
}
