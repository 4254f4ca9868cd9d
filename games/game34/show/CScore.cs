using System.Collections;
using Engine;
using Games.Kit;

namespace Game34;

/// <summary>The game's own win meter. It slides up under the short reels, counts the wins in, and runs down into the panel.</summary>
public sealed class CScore : Component
{
    private const float X = -226;
    private const float ShownY = -212;
    private const float HiddenY = -560;
    private const float SmoothSeconds = 0.15f;

    private AbstractSpriteNumber m_Number = null!;
    private Signal<long> won = null!;
    private Routine? counting;
    private float m_fTargetY = HiddenY;
    private long shown;

    /// <summary>The short reels are on the right.</summary>
    public bool m_bBonus { get; set; }

    /// <summary>With what is still being counted in.</summary>
    public long Total { get; private set; }

    private bool IsSliding => Node.LocalPosition.Y != m_fTargetY;

    public static CScore Create(SlotScene kit)
    {
        var ribbon = SlotScene.AddRibbon(kit.Front, X, HiddenY, 340).Node;
        var number = kit.AddNumber(ribbon.AddNode("Amount").Add<NumberFit>(fit => fit.Width = 250).Node, 0, 2, 56);
        return ribbon.Add<CScore>(score => (score.m_Number, score.won) = (number, kit.Won));
    }

    /// <summary>Lets an amount dwindle to 0, and tells each frame what is left.</summary>
    public static IEnumerator RunDown(long amount, Action<long> show) =>
        Motions.RunDown(amount, near: 0, SmoothSeconds, show);

    public void AddScore(long amount)
    {
        Total += amount;
        won.Call(Total);
        FadeIn();
        counting?.Stop();
        counting = Run(CountIn());
    }

    public IEnumerator UntilIdle() => Wait.While(() => IsSliding || counting is { Done: false });

    public IEnumerator RunScore()
    {
        yield return RunDown(Total, Show);
        Total = 0;
        FadeOut();
        yield return UntilIdle();
    }

    public void FadeIn()
    {
        if (m_fTargetY == ShownY || Total == 0)
            return;
        (Node.LocalPosition, m_fTargetY) = (new(m_bBonus ? -X : X, HiddenY, 0), ShownY);
    }

    public void FadeOut() => m_fTargetY = HiddenY;

    protected override void OnUpdate()
    {
        var y = Maths.Lerp(Node.LocalPosition.Y, m_fTargetY, 0.35f);
        if (IsSliding)
            Node.LocalPosition = Node.LocalPosition with { Y = Math.Abs(y - m_fTargetY) < 1 ? m_fTargetY : y };
    }

    private IEnumerator CountIn()
    {
        yield return Wait.While(() => IsSliding);
        yield return RunDown(Total - shown, rest => Show(Total - rest));
    }

    private void Show(long amount) => m_Number.SetNumber(shown = amount);
}
