using System.Globalization;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>The win of a board: it counts up along a curve on the lower rail, and flies to the panel.</summary>
public class RailWin : GameRunScore
{
    private SlotScene kit = null!;
    private Sprite whole = null!;
    private Sprite ribbon = null!;
    private AbstractSpriteNumber digits = null!;

    public static T Create<T>(SlotScene kit)
        where T : RailWin, new()
    {
        var home = kit.Amounts.AddNode("Win", 0, kit.AmountY);
        return home.Add<T>(win =>
        {
            (win.kit, win.whole, win.EndPoint) = (kit, home.Add<Sprite>(), SlotScene.AddWinTarget(kit.Amounts));
            (win.ribbon, win.digits) = (SlotScene.AddRibbon(home, 0, 0, 0), kit.AddNumber(home, 0, 2, 62));
            win.addScoreCurve = new((0, 0), (0.8f, 1, Ease.OutQuad));
        });
    }

    /// <param name="delayed">The number appears a moment later.</param>
    public virtual void Count(long win, bool delayed = false)
    {
        ribbon.Width = 170 + 42 * $"{win}".Length;
        SetScore(win, 0);
        StartShow(delayed);
        kit.Won.Call(win);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // the number swells before it flies off; if the ribbon did so too it would lie on the bet's buttons
        ribbon.Node.LocalScale = new(1 / Math.Max(1, Node.LocalScale.X));
    }

    public override void SetScoreAlpha(float alpha) => whole.Alpha = alpha;

    public override void UpdateScoreText(string text) => digits.SetNumber(text);

    public override void UpdateScoreText(long score) =>
        UpdateScoreText(score.ToString("N0", CultureInfo.InvariantCulture));
}
