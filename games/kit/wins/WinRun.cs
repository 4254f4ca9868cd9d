using System.Collections;
using Engine;
using Game.Tool;

namespace Games.Kit;

/// <summary>The win of one board: it counts up on the label among coins, and flies to the panel.</summary>
public sealed class WinRun
{
    private readonly CoinEffect m_coinEffect;
    private readonly ScoreText m_scoreText;
    private bool isCounted;
    private bool hasFlownOff;

    /// <summary>Made when the view is prepared.</summary>
    /// <param name="coins">By default the kit's, over the symbols.</param>
    public WinRun(SlotScene kit, CoinEffect? coins = null)
    {
        (m_coinEffect, m_scoreText) = (coins ?? kit.AddCoins(), kit.AddWinLabel());
        m_scoreText.init(() => hasFlownOff = true, () => isCounted = true);
        m_coinEffect.init();
    }

    /// <summary>A long number takes the time that it needs, and is not cut short.</summary>
    public bool CountsToEnd { get; init; }

    /// <summary>Ends when the number has arrived; the caller adds it to the panel's score.</summary>
    /// <param name="frames">Until the number flies off.</param>
    public IEnumerator Show(long win, int frames)
    {
        (isCounted, hasFlownOff) = (false, false);
        m_scoreText.setScore(win);
        m_scoreText.startShow();
        m_coinEffect.reset();
        m_coinEffect.playParticle(win);
        yield return Wait.Frames(frames);
        yield return Wait.While(() => CountsToEnd && !isCounted);
        // a long number may not have come to its end
        m_scoreText.ShowScoreNumber(win);
        m_scoreText.setScoreMove();
        yield return Wait.While(() => !hasFlownOff);
        m_scoreText.reset();
        m_coinEffect.moveToTarget();
    }

    /// <summary>Swells the number that is shown.</summary>
    public IEnumerator Zoom(float size, int frames) =>
        Motions.OverFrames(frames, share => m_scoreText.SetScale(1 + (size - 1) * share));

    /// <summary>Takes away the coins that are still in the air.</summary>
    public void Clear() => m_coinEffect.reset();
}
