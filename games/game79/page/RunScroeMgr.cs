using System.Collections;
using Engine;

namespace Game79;

/// <summary>Counts the win of a card up, fast at first and then ever slower.</summary>
public sealed class RunScroeMgr(AbstractSpriteNumber m_CSpriteNumber)
{
    private const int DELAY_TICK = 5;
    private const float RUN_SPEED = 0.2f;

    public void showTotalScore(long score) => m_CSpriteNumber.SetNumber(score);

    public IEnumerator startRunScore(long total)
    {
        SoundManager.PlayLoop(ESound.RunUp);
        yield return Wait.Frames(DELAY_TICK);
        // the last steps would be too small to be seen
        var area = 10 * $"{total}".Length - 9;
        var (score, velocity) = (0f, 0f);
        while (true)
        {
            score = Maths.SmoothDamp(score, total, ref velocity, RUN_SPEED, Time.Delta);
            if (total - score <= area)
                break;
            showTotalScore((long)MathF.Ceiling(score));
            yield return null;
        }
        SoundManager.StopSound(ESound.RunUp);
        showTotalScore(total);
    }
}
