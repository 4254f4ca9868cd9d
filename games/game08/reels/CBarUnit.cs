using Engine;
using Games.Kit;

namespace Game08;

/// <summary>A reel on which no icon runs by twice at once. At the normal pace it bounces long before it rests.</summary>
public sealed class CBarUnit : SymbolBar
{
    private float bounceAngle;

    public override int getRandomPic() =>
        Maths.RandomOf([
            .. Enumerable.Range(1, Rules.Cloud).Except(m_listSlotUnit.Select(cell => cell.getIconIndex())),
        ]);

    /// <summary>With the curve the sound comes later, when the swing begins.</summary>
    public override void playStopSound()
    {
        if (!m_bUseJux_ReboundEffect)
            base.playStopSound();
    }

    public override void tick()
    {
        if (m_eStep == enuStep.Shock && !m_bUseJux_ReboundEffect)
        {
            Bounce();
            return;
        }
        var isLanding = m_eStep == enuStep.Stop;
        base.tick();
        bounceAngle = 0;
        if (isLanding && m_eStep == enuStep.Shock && m_bUseJux_ReboundEffect)
            base.playStopSound();
    }

    private void Bounce()
    {
        m_fCurrentSpeed -= m_fSlowDown;
        m_fCurrentHead = m_fCurrentSpeed < 1 ? 0 : -m_fCurrentSpeed * MathF.Cos(bounceAngle);
        bounceAngle += m_fPowerDown;
        fixPositioning();
        if (m_fCurrentSpeed < 1)
            onFinish();
    }
}
