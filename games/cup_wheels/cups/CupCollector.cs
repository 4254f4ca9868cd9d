using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Public;

namespace Games.CupWheels;

/// <summary>
/// Stands left of the board and counts the cups that fly in from broken tiles. It decides nothing: level and tiles are
/// the server's. Each game draws its own.
/// </summary>
public abstract class CupCollector
{
    public const int TOTAL_CUP = Rules.Cells;

    protected const float X = -526;

    private const int iDelayMoveTick = 5;
    private const int CupSize = 96;

    private readonly Vector3[] cells;
    private readonly Node container;
    private readonly Sprite[] Cups;

    /// <param name="hint">What the cups are for.</param>
    /// <param name="hintY">Where it is told, above the panel: beside the board, not over it.</param>
    /// <param name="hintBoard">The game's sprite that it is written on.</param>
    protected CupCollector(SlotScene kit, string hint, float hintY, string hintBoard = "field")
    {
        Node = kit.Ground.AddNode("Collector", X);
        (cells, container) = (kit.Shape.Cells, kit.Amounts);
        Cups = Array.ConvertAll(cells, _ => container.AddSprite("cup_1", 0, 0, CupSize, CupSize, kit.Bundle));
        Array.ForEach(Cups, cup => cup.Node.Active = false);

        var bubble = kit
            .Notices.AddEdge("Hint", bottom: SlotPanelScene.Height)
            .AddSprite("panel_inset", X + 10, hintY, 236, 144)
            .InLivery(hintBoard);
        var text = bubble.Node.AddLabel("", 0, 0, 18, TextStyle.Outlined, 200);
        text.SetSize(200, 104);
        bubble.Node.Active = false;
        var touch = Node.AddNode("Touch", 0, 200).Add<HitArea>(area => area.Size = new(200, 400));
        m_Hint = kit.Root.Add<Hint>(it =>
            (it.m_goHint, it.m_lb, it.m_colliderHint, it.Purpose) = (bubble.Node, text, touch, hint)
        );
        Touch.On(touch.Node).Click.Add(_ => m_Hint.ClickHint());
    }

    /// <summary>On the upper edge of the panel.</summary>
    public Node Node { get; }

    public Hint m_Hint { get; }

    /// <summary>While a wheel turns it is the next level already, though the old one is still shown.</summary>
    public int CurrentLevel { get; set; } = 1;

    public int iCurrentCupCount { get; private set; }

    /// <summary>The cups land here, and it bounces.</summary>
    protected abstract Node Tier { get; }

    /// <summary>Shows a level with so many cups.</summary>
    public void InitialCupStatus(int level, int count)
    {
        CurrentLevel = level;
        ShowLevel();
        SetTierCount(count);
    }

    /// <summary>A cup rises from each of the cells, and flies to the collector.</summary>
    /// <param name="landed">Hears how many are still on their way.</param>
    public IEnumerator CupMove(int[] from, Action<int> landed)
    {
        var target = container.ToLocal(Tier.Position);
        var flying = from.Select(cell => (Cups[cell].Node, Speed: SpeedFor(Vector3.Distance(cells[cell], target))))
            .ToList();
        foreach (var cell in from)
            (Cups[cell].Node.LocalPosition, Cups[cell].Node.Active) = (cells[cell], true);
        for (var tick = 1; flying.Count > 0; tick++)
        {
            foreach (var flight in flying.ToArray())
            {
                var cup = flight.Node;
                cup.LocalScale = Vector3.One * Ease.OutBack.At(Maths.InverseLerp(0, iDelayMoveTick, tick));
                if (tick >= iDelayMoveTick)
                    cup.LocalPosition = Maths.MoveTowards(cup.LocalPosition, target, flight.Speed);
                if (Vector3.Distance(cup.LocalPosition, target) >= 0.01f)
                    continue;
                cup.Active = false;
                flying.Remove(flight);
                SetTierCount(iCurrentCupCount + 1);
                Bounce();
                landed(flying.Count);
            }
            yield return null;
        }
    }

    public virtual void EnterFreeGame()
    {
        Node.Active = false;
        m_Hint.SetColider(false);
    }

    public void BackNormalGame()
    {
        Node.Active = true;
        ShowLevel();
        m_Hint.SetColider(true);
    }

    /// <summary>Units a frame, for a way of this length.</summary>
    protected abstract float SpeedFor(float distance);

    protected abstract void ShowTier(int level);

    protected abstract void ShowCount(int count);

    private void ShowLevel()
    {
        foreach (var cup in Cups)
            cup.SpriteName = $"cup_{CurrentLevel}";
        ShowTier(CurrentLevel);
    }

    private void SetTierCount(int count) => ShowCount(iCurrentCupCount = count);

    private void Bounce() =>
        Tween.Value(1.22f, 1, 0.4f, size => Tier.LocalScale = new(size, size, 1)).Ease(Ease.OutBounce).Bind(m_Hint);
}
