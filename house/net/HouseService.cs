using Communication;
using Engine;

namespace House;

/// <summary>
/// Answers one player on one service: the login, the lobby, a game, a table. The house makes a new one for every player
/// who joins, and calls all of them on one thread, so that players at one table can share plain objects. To add one,
/// derive, and register it before the house starts:
/// <code>
/// sealed class Dice : HouseService
/// {
///     public override void Received(byte[] payload)
///     {
///         if (Account.Coins.TryCharge(100))
///             Send(1, (byte)Random.Next(1, 7));
///     }
/// }
///
/// house.Add(13000 + 77, () => new Dice());
/// </code>
/// An error thrown here is logged and costs the player one answer, never the house. Life packets are answered for it.
/// </summary>
public abstract partial class HouseService
{
    private Seat? seat;

    /// <summary>The player. What changes here is on disk before the player hears of it.</summary>
    public Account Account => Seat.Session.Account ?? throw new InvalidOperationException("Nobody has logged in.");

    public IClock Clock => Seat.Session.House.Clock;

    /// <summary>Where all chance comes from, so that the house's seed repeats it.</summary>
    public Random Random => Seat.Session.House.Random;

    internal Seat Seat => seat ?? throw new InvalidOperationException("This service has not been joined.");

    /// <summary>The player has joined: the place for a first payload.</summary>
    public virtual void Joined() { }

    public abstract void Received(byte[] payload);

    /// <summary>The player goes back to the lobby; <see cref="Left"/> follows.</summary>
    public virtual void Leaving() { }

    /// <summary>The player has left, or was away for too long. Nothing can be sent any more.</summary>
    public virtual void Left() { }

    /// <summary>Some 20 times a second, also while the line to the player is down.</summary>
    public virtual void Tick() { }

    /// <summary>The player has played a round, in whatever game. Progress that it brings goes out by <see cref="SendHeld"/>.</summary>
    public virtual void RoundSettled(SettledRound round) { }

    public virtual void GiftCollected(Gift gift) { }

    /// <summary>Midnight has passed while the player is here. Of days that he missed, <see cref="Today"/> tells at his login.</summary>
    public virtual void NewDay() { }

    /// <summary>Reaches the player once and in order, even if the line is down for a while.</summary>
    public void Send(params byte[] payload) => Seat.Send(payload);

    public void Send(封包解析 payload) => Seat.Send(payload.ToByteArray());

    /// <summary>Another service, or feature of the lobby, that the same player is in; none when it is not joined.</summary>
    public T? Find<T>()
        where T : HouseService => Seat.Session.Find<T>();

    internal static void Contain(Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Error(error, "A service of the house");
        }
    }

    internal void Sit(Seat at)
    {
        seat = at;
        at.Services.Add(this);
    }
}
