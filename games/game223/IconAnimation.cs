using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game223;

/// <summary>Lightning strikes the wilds that stand together, and leaps from win to win. Coins wait for each other.</summary>
public sealed class IconAnimation : Games.CoinBonus.IconAnimation
{
    /// <summary>The clouds above the board.</summary>
    private const float Sky = 420;
    private const int TurnPictures = 13;

    private Lightning[] m_spArrLightningSprites = [];
    private Lightning leap = null!;
    private bool isCoinCounted = true;

    protected override bool TallWildsFadeIn => false;

    protected override bool DrawsOpenedCoin => false;

    protected override bool CanOpenNextCoin => isCoinCounted;

    public override void init(BoardShape shape)
    {
        base.init(shape);
        m_spArrLightningSprites = [.. Enumerable.Range(0, shape.Columns).Select(_ => Lightning.Create(Node))];
        leap = Lightning.Create(Node);
    }

    public override void playAnimation(bool[] cells)
    {
        base.playAnimation(cells);
        if (WayThrough(cells) is { Length: > 1 } way)
            leap.Strike(way);
    }

    /// <summary>Strikes the stacks that help to win, all at once, and ends with the last bolt.</summary>
    /// <param name="winning">The cells on winning lines.</param>
    /// <param name="struck">A bolt begins.</param>
    public IEnumerator PlayLighting(bool[] winning, Action struck)
    {
        foreach (var stack in StacksAmong(winning))
        {
            var middle = MiddleOf(stack).AsVector2();
            var foot = middle with { Y = middle.Y - stack.Length * Shape.CellHeight / 2 };
            m_spArrLightningSprites[stack[0] % Shape.Columns].Strike([CloudOver(middle), middle, foot]);
            struck();
        }
        while (Array.Exists(m_spArrLightningSprites, bolt => bolt.IsPlaying))
            yield return null;
    }

    public override void OnAddScoreEnd() => isCoinCounted = true;

    /// <summary>The coin spins once round itself, and comes up as a medal of the thunderer.</summary>
    protected override void AddCoinEffect(Node effect)
    {
        effect.AddSprite("coin_open", 0, 0, Layer.SymbolSize, Layer.SymbolSize, Art);
        effect.Add<SingleIconAni>(turn =>
        {
            (turn.spriteMaxCount, turn.totalFream) = (TurnPictures, 2 * TurnPictures);
            turn.changeSprite = picture =>
                effect.LocalScale = new(MathF.Abs(MathF.Cos(MathF.Tau * picture / (TurnPictures - 1))), 1, 1);
        });
    }

    protected override void OpenCoin(int cell, Action<int> opened)
    {
        // first: a coin without any worth is counted within this very call
        isCoinCounted = false;
        base.OpenCoin(cell, opened);
        Coins[cell].Effect.Need<SingleIconAni>().PlayAnimation();
        var coin = Shape.Cells[cell].AsVector2();
        leap.Strike([CloudOver(coin), coin]);
    }

    private static Vector2 CloudOver(Vector2 place) => new(place.X + Maths.RandomFloat(-80, 80), Sky);

    /// <summary>One winning cell of each column.</summary>
    private Vector2[] WayThrough(bool[] cells) =>
        [
            .. Enumerable
                .Range(0, cells.Length)
                .Where(cell => cells[cell])
                .DistinctBy(cell => cell % Shape.Columns)
                .Select(cell => Shape.Cells[cell].AsVector2())
                .OrderBy(place => place.X),
        ];
}
