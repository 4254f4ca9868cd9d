using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game41;

/// <summary>An amount that slides in from the right, waits until the panel has counted it, and leaves to the left.</summary>
public sealed class ShowScoreMgr
{
    private const float StartPos = 640;
    private const float EndPos = -640;
    private const float m_fMaxScoreMoveSpeed = 100;
    private const float m_fMinScoreMoveSpeed = 50;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Node m_Score;
    private readonly Sprite ribbon;
    private readonly AbstractSpriteNumber m_ScoreNumber;
    private bool isCounted;

    public ShowScoreMgr(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        m_Score = kit.Amounts.AddNode("Score", StartPos, kit.AmountY + 8);
        m_Score.AddGlints(0, 0, 480, 100, rate: 14);
        ribbon = SlotScene.AddRibbon(m_Score, 0, 0, 440);
        m_ScoreNumber = kit.AddNumber(m_Score, 0, 2, 62);
        m_Score.Active = false;
        kit.Panel.onAddScoreEnd.Add(() => isCounted = true);
    }

    public IEnumerator SetShowScore(long amount)
    {
        GameControlPanel panel = kit.Panel;
        m_ScoreNumber.SetNumber(amount);
        (m_Score.Active, ribbon.Width) = (true, 170 + 42 * $"{amount}".Length);
        var x = StartPos;
        for (var speed = m_fMinScoreMoveSpeed; x > 0; )
        {
            speed = speed < m_fMaxScoreMoveSpeed ? speed * 1.1f : m_fMaxScoreMoveSpeed;
            MoveTo(x > speed ? x -= speed : x = 0);
            yield return null;
        }
        isCounted = false;
        kit.Won.Call(amount);
        panel.AddScore(amount);
        yield return Wait.While(() => !isCounted);
        for (var speed = m_fMaxScoreMoveSpeed; x > EndPos; )
        {
            speed = speed > m_fMinScoreMoveSpeed ? speed * 0.1f : m_fMinScoreMoveSpeed;
            MoveTo(x > EndPos + speed ? x -= speed : x = EndPos);
            yield return null;
        }
        m_Score.Active = false;
    }

    private void MoveTo(float x) => m_Score.LocalPosition = m_Score.LocalPosition with { X = x };
}
