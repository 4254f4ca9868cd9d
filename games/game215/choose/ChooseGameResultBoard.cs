/*
 * Collects the coins of one kind beside the plate and lights up when it has three. Create hides
 * nothing, so Reset has to run before each round. Collect then fills the places from left to
 * right, and ShowResult is for the dish whose IsFull holds.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game215;

/// <summary>The dish of one kind of coin. Three of them win what is written on it.</summary>
public sealed class ChooseGameResultBoard : Component
{
    private const int Places = 3;
    private const int CoinSize = 58;

    private readonly Sprite[] coins = new Sprite[Places];
    private Node multiplierObject = null!;
    /// <summary>
    /// A sibling of the dish, not a child, so it can lie behind the other dishes too. It does not
    /// swell with the dish.
    /// </summary>
    private Node brightness = null!;

    /// <summary>Coins collected so far.</summary>
    public int TargetIndex { get; private set; }

    public bool IsFull => TargetIndex == Places;

    public static ChooseGameResultBoard Create(SlotScene kit, Node layer, CoinType type, Vector2 place)
    {
        var node = layer.AddNode("Dish", place.X, place.Y);
        return node.Add<ChooseGameResultBoard>(board =>
        {
            board.brightness = layer.AddNode("Bright", place.X, place.Y);
            // behind all dishes, or the neighbour's would seem to shine
            board.brightness.SiblingIndex = 0;
            board.brightness.AddRays(0, 0, 520, "#ffe070ff");
            board.brightness.AddLight("glow", 0, 0, 460, "#fff0a0ff");
            node.AddSprite($"dish_{(int)type}", atlas: kit.Bundle);
            node.AddLabel($"免費遊戲 {Paytable.GetWinFreeGameCount(type)} 次", -34, 42, 27, TextStyle.Outlined, 172);
            board.multiplierObject = node.AddNode("Multiplier", 92, 42);
            kit.AddNumber(board.multiplierObject, 0, 0, 46).SetNumber($"x{Paytable.GetWinMultiplier(type)}");
            for (var i = 0; i < Places; i++)
                board.coins[i] = node.AddSprite(
                    CoinItem.FaceOf(type),
                    (i - 1) * 78,
                    -26,
                    CoinSize,
                    CoinSize,
                    kit.Bundle
                );
        });
    }

    public void Reset(bool isInFreeGame)
    {
        TargetIndex = 0;
        // In free games the dish shows only the number of games, without a multiplier.
        multiplierObject.Active = !isInFreeGame;
        brightness.Active = false;
        foreach (var coin in coins)
            coin.Node.Active = false;
    }

    /// <summary>A coin comes from its place on the plate.</summary>
    public IEnumerator Collect(Vector3 from)
    {
        // The place is taken at the call, before the flight, so coins under way together get
        // different ones. A fourth coin would run past the array; the drawn queue holds at most
        // three of a kind.
        var coin = coins[TargetIndex++].Node;
        // The index has already moved on, hence the 2: the first coin goes to -78, the next to 0
        // and 78, where Create put them.
        var home = new Vector2((TargetIndex - 2) * 78, -26);
        (coin.LocalPosition, coin.Active) = (Node.ToLocal(from), true);
        return coin.FlyTo(home, 0.45f, arc: 60);
    }

    public void ShowResult()
    {
        // The light stays on until the next Reset, while the dish swells to 1.14 and is back at 1
        // after half a second.
        brightness.Active = true;
        Tween
            .Value(0, 1, 0.5f, share => Node.LocalScale = Vector3.One * (1 + 0.14f * MathF.Sin(share * MathF.PI)))
            .Bind(this);
    }
}
