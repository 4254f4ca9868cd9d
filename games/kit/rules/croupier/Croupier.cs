using Engine;

namespace Games.Kit;

/// <summary>The house's side of a game: answers what one player's client sends, and knows nothing of sockets.</summary>
public abstract class Croupier
{
    /// <summary>Of all games that the house can deal.</summary>
    public static IReadOnlyList<int> Numbers { get; } =
    [.. Implementations.Of<Croupier>().Select(type => int.Parse(type.Namespace!["Game".Length..])).Order()];

    /// <summary>Makes the one whose class is GameNN.Croupier and stands in the game's folder "rules".</summary>
    public static Croupier Create(int game) =>
        Implementations.Create<Croupier>(
            typeof(Croupier).Assembly.GetType($"Game{game:00}.Croupier")
                ?? throw new ArgumentException(
                    $"There is no class Game{game:00}.Croupier in games/game{game:00}/rules."
                )
        );

    /// <summary>Of the drawn features that win less than the bet, one in so many is dealt.</summary>
    private const int PoorFeatures = 8;

    /// <summary>Given before anything else happens.</summary>
    public ISeat Seat { get; set; } = null!;

    /// <summary>The deals that can be asked for by name.</summary>
    public abstract IReadOnlyCollection<string> Deals { get; }

    public abstract Protocol Protocol { get; }

    /// <summary>
    /// Draws all that one bet brings a player who chooses as well as he can. A feature never wins nothing, and seldom less
    /// than the bet: nobody shall have waited for it in vain.
    /// </summary>
    public Spin Draw(Random random, int totalBet)
    {
        Spin spin;
        do spin = DrawSpin(random, totalBet);
        while (spin.Features.Any(Disappoints));
        return spin;

        bool Disappoints(long won) => won <= 0 || (won < totalBet && random.Next(PoorFeatures) > 0);
    }

    /// <summary>The player has come in.</summary>
    public virtual void Joined() { }

    /// <summary>Draws a spin, whatever its features win. Touches no seat: simulations draw millions.</summary>
    protected abstract Spin DrawSpin(Random random, int totalBet);

    public abstract void Received(byte[] payload);

    /// <summary>Some 20 times a second, also while the line to the player is down.</summary>
    public virtual void Tick() { }

    /// <summary>
    /// The player has seen all that his latest bet brought, or won't look at it: he goes back to the lobby, or has sat down
    /// at another game. Pays what is held back, and sends nothing.
    /// </summary>
    public virtual void RoundShown() { }

    /// <summary>The seat is empty, whether the player has left it or lost it. Nothing can be sent any more.</summary>
    public virtual void Left() { }
}
