using System.Collections;
using System.Globalization;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>The win of a board: it counts up along a curve on the lower rail, in a shower of coins, and flies to the panel.</summary>
public sealed class CountedWin : GameRunScore
{
    private SlotScene kit = null!;
    private Sprite whole = null!;
    private Sprite ribbon = null!;
    private AbstractSpriteNumber digits = null!;

    public CParticleEffect Shower { get; private set; } = null!;

    public static CountedWin Create(SlotScene kit, SoundHolder sounds)
    {
        var home = kit.Amounts.AddNode("Win", 0, kit.AmountY);
        return home.Add<CountedWin>(win =>
        {
            (win.kit, win.whole, win.EndPoint) = (kit, home.Add<Sprite>(), SlotScene.AddWinTarget(kit.Amounts));
            (win.ribbon, win.digits) = (SlotScene.AddRibbon(home, 0, 0, 0), kit.AddNumber(home, 0, 2, 62));
            win.addScoreCurve = new((0, 0), (0.8f, 1, Ease.OutQuad));
            win.Shower = CParticleEffect.CreateRinging(kit, sounds, new(null, "coins") { End = "coins_end" });
        });
    }

    /// <param name="delayed">The number appears a moment after the coins.</param>
    public void Count(long win, bool delayed = false)
    {
        ribbon.Width = 170 + 42 * $"{win}".Length;
        SetScore(win, 0);
        StartShow(delayed);
        Shower.PlayParticle(win);
        kit.Won.Call(win);
    }

    /// <summary>Ends when the number has arrived; the caller adds it to the panel's score.</summary>
    /// <param name="coinsAfter">Frames until the coins follow the number.</param>
    /// <param name="coinsFor">Frames that they get at least.</param>
    public IEnumerator FlyOff(int coinsAfter, int coinsFor = 1)
    {
        SetScoreMove();
        yield return Wait.Frames(coinsAfter);
        Shower.MoveToTarget();
        yield return Wait.Frames(coinsFor);
        yield return Wait.While(() => !IsRunOver_Move());
        Reset();
        Shower.Reset();
    }

    public override void SetScoreAlpha(float alpha) => whole.Alpha = alpha;

    public override void UpdateScoreText(string text) => digits.SetNumber(text);

    public override void UpdateScoreText(long score) =>
        UpdateScoreText(score.ToString("N0", CultureInfo.InvariantCulture));
}
