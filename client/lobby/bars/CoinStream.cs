using System.Numerics;
using Engine;

namespace Lobby;

/// <summary>Coins that burst out of a place, turn round and rush into the player's purse, which jumps with each.</summary>
public sealed class CoinStream : Component
{
    /// <summary>From the throw to the first coin's arrival.</summary>
    public const float FirstArrival = 0.7f;

    public const float LastArrival = 1.3f;

    /// <summary>The share of its flight in which a coin flies free.</summary>
    private const float FreeFlight = 0.25f;

    /// <summary>For so many seconds after a press coins burst out of what was pressed.</summary>
    private const float PressLasts = 2;
    private const float JumpSize = 0.3f;
    private const float JumpSpeed = 12;

    private float jump;
    private Vector2 pressed;
    private double pressedAt = double.NegativeInfinity;

    public Particles Coins { get; set; } = null!;

    public Node Purse { get; set; } = null!;

    public Sound? Jingle { get; set; }

    /// <param name="from">On the canvas: where they begin unless the player has just pressed something.</param>
    public void Throw(Vector2 from, int count)
    {
        Node.Position = new(Time.Now - pressedAt < PressLasts ? pressed : from, 0);
        Coins.Emit(count);
    }

    /// <summary>The first coins arrive.</summary>
    public void PlayJingle() => OptionalSound.Play(Jingle);

    protected override void OnUpdate()
    {
        if (Input.GetButtonDown())
            (pressed, pressedAt) = (Input.Pointer, Time.Now);
        if (Coins.Live.Length > 0)
            DrawIn();
        if (jump == 0)
            return;
        jump = jump < 0.01f ? 0 : jump * MathF.Exp(-JumpSpeed * Time.Delta);
        Purse.LocalScale = new(1 + jump * JumpSize, 1 + jump * JumpSize, 1);
    }

    /// <summary>Bends each coin's flight so that it ends in the purse together with the coin's life.</summary>
    private void DrawIn()
    {
        var purse = Node.ToLocal(Purse.Position);
        var target = new Vector2(purse.X, purse.Y);
        foreach (ref var coin in Coins.Live)
        {
            var pull = Maths.InverseLerp(FreeFlight, 1, coin.Age);
            coin.Velocity = Vector2.Lerp(coin.Velocity, (target - coin.Position) / coin.Life, pull);
            if (coin.Life <= Time.Delta)
                jump = 1;
        }
    }
}
