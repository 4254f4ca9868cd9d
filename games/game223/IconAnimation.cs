using System.Numerics;
using Engine;
using Games.Kit;

namespace Game223;

/// <summary>Lightning strikes the wilds that stand together, and leaps from win to win. Coins wait for each other.</summary>
public sealed class IconAnimation : Games.CoinBonus.IconAnimation
{
    /// <summary>The clouds above the board.</summary>
    private const float Sky = 420;

    private Lightning[] m_spArrLightningSprites = [];
    private Lightning leap = null!;

    /// <summary>Strikes that have not ended.</summary>
    private int playCount;
    private bool isCoinCounted = true;

    /// <summary>A strike begins.</summary>
    public Action? PlayLightingCallback { get; set; }

    /// <summary>No strike is running any more.</summary>
    public Action? LightingEnding { get; set; }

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
        var way = WayThrough(cells);
        if (way.Length > 1)
            leap.Strike(way);
    }

    /// <summary>Strikes the stacks that help to win, all at once.</summary>
    /// <param name="winning">The cells on winning lines.</param>
    public void PlayLighting(bool[] winning)
    {
        playCount = 0;
        foreach (var stack in Stacks.Where(stack => stack.Any(cell => winning[cell])))
        {
            playCount++;
            var middle = MiddleOf(stack);
            var foot = new Vector2(middle.X, middle.Y - stack.Length * Shape.CellHeight / 2);
            m_spArrLightningSprites[stack[0] % Shape.Columns]
                .Strike(
                    [new(middle.X + Maths.RandomFloat(-80, 80), Sky), new(middle.X, middle.Y), foot],
                    LightingFinished
                );
            PlayLightingCallback?.Invoke();
        }
        if (playCount == 0)
            LightingEnding?.Invoke();
    }

    public override void OnAddScoreEnd() => isCoinCounted = true;

    protected override void OpenCoin(int cell)
    {
        // first: a coin without any worth is counted within this very call
        isCoinCounted = false;
        base.OpenCoin(cell);
    }

    private void LightingFinished()
    {
        if (--playCount == 0)
            LightingEnding?.Invoke();
    }

    /// <summary>One winning cell of each column.</summary>
    private Vector2[] WayThrough(bool[] cells) =>
        [
            .. Enumerable
                .Range(0, Shape.Columns)
                .Select(column => Enumerable.Range(0, Shape.Rows).Select(row => row * Shape.Columns + column))
                .Where(column => column.Any(cell => cells[cell]))
                .Select(column => Shape.Cells[column.First(cell => cells[cell])])
                .Select(place => new Vector2(place.X, place.Y)),
        ];
}
