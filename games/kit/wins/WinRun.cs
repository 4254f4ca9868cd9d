using System.Collections;
using Engine;
using Game.Tool;

namespace Games.Kit;

/// <summary>The win of one board: it counts up on the label among coins, and flies to the panel.</summary>
public sealed class WinRun
{
    private readonly CoinEffect m_coinEffect;
    private readonly ScoreText m_scoreText;
    private bool hasFlownOff;

    /// <summary>Made when the view is prepared.</summary>
    public WinRun(SlotScene kit)
    {
        (m_coinEffect, m_scoreText) = (kit.AddCoins(), kit.AddWinLabel());
        m_scoreText.init(() => hasFlownOff = true, null);
        m_coinEffect.init();
    }

    /// <summary>Ends when the number has arrived; the caller adds it to the panel's score.</summary>
    /// <param name="frames">Until the number flies off.</param>
    public IEnumerator Show(long win, int frames)
    {
        hasFlownOff = false;
        m_scoreText.setScore(win);
        m_scoreText.startShow();
        m_coinEffect.reset();
        m_coinEffect.playParticle(win);
        yield return Wait.Frames(frames);
        // a long number may not have come to its end
        m_scoreText.ShowScoreNumber(win);
        m_scoreText.setScoreMove();
        yield return Wait.While(() => !hasFlownOff);
        m_scoreText.reset();
        m_coinEffect.moveToTarget();
    }

    /// <summary>Takes away the coins that are still in the air.</summary>
    public void Clear() => m_coinEffect.reset();
}
