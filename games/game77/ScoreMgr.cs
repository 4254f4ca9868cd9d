using System.Collections;
using Engine;
using Games.Kit;
using static Game77.SoundMgr;

namespace Game77;

/// <summary>The win of a round: it runs up among coins, in a combo beside the round's number, and the coins fly off.</summary>
public sealed class ScoreMgr
{
    /// <summary>A run-up of more frames than this counts towards the stay; a shorter one comes on top of it.</summary>
    private const int ShortRunFrames = 10;
    private const int StayFrames = 80;
    private const int CaptionFrames = 8;
    private const int FlightFrames = 3;
    private const int CloseFrames = 10;
    private const int SlideFrames = 9;
    private const int SlideStep = 26;

    /// <summary>By how much a score without a caption stands higher.</summary>
    private const int CaptionHeight = 48;

    private readonly RunningScore score;
    private readonly float scoreY;

    /// <summary>Holds the score, to move and fade it as a whole.</summary>
    private readonly Sprite m_widgetScore;
    private readonly CParticleEffect m_CoinEffect;
    private readonly Sprite m_tranCombo;
    private readonly AbstractSpriteNumber m_ComboNum;
    private readonly Node m_tranYouwin;

    public ScoreMgr(SlotScene kit, SoundHolder sounds)
    {
        m_CoinEffect = CParticleEffect.Create(kit, sounds, new(Index_NGGet, Index_NGGold1, Index_NGGold2));
        scoreY = kit.AmountY - 4;
        score = RunningScore.Create(kit, scoreY);
        m_widgetScore = kit.Amounts.AddNode("Row").Add<Sprite>();
        score.Node.Parent = m_widgetScore.Node;
        // in the sky over the pyramid: the sloth hangs on the other side
        m_tranCombo = score.Node.AddNode("Combo", 530, 400).Beating(1.08f).Add<Sprite>();
        m_tranCombo.Node.AddRays(0, 0, 380);
        m_tranCombo.Node.AddSprite("sun_stone", atlas: kit.Bundle);
        kit.AddWord(m_tranCombo.Node, "連擊", 0, -78, 84, 180);
        m_ComboNum = kit.AddNumber(m_tranCombo.Node, 0, 0, 88);
        m_tranYouwin = kit.AddWord(score.Node, "您贏得", 0, 84, 84, 260);
    }

    /// <summary>How a total leaves.</summary>
    public enum Exit
    {
        AtOnce,
        SlideDown,
        FadeOut,
    }

    /// <summary>Ends when the coins arrive; the number goes a little later.</summary>
    /// <param name="combo">0 for none.</param>
    public IEnumerator Show(long win, int combo)
    {
        (m_tranCombo.Alpha, m_tranYouwin.Active) = (combo > 0 ? 1 : 0, false);
        score.Node.LocalPosition = new(0, scoreY + (combo > 0 ? 0 : CaptionHeight), 0);
        m_ComboNum.SetNumber(combo);
        m_CoinEffect.PlayParticle(win, isSlotGame: combo == 0);
        yield return RunAndStay(win);
        m_CoinEffect.MoveToTarget();
        yield return Wait.Frames(FlightFrames);
        m_CoinEffect.Run(Close());
    }

    /// <summary>A sum of wins that were shown before: under its caption, and without coins.</summary>
    public IEnumerator ShowTotal(long total, Exit exit)
    {
        (m_tranCombo.Alpha, m_tranYouwin.Active) = (0, true);
        score.Node.LocalPosition = new(0, scoreY, 0);
        yield return RunAndStay(total);
        yield return Wait.Frames(FlightFrames);
        for (var frame = 1; frame <= CloseFrames; frame++)
        {
            yield return null;
            if (exit == Exit.SlideDown)
                m_widgetScore.Node.LocalPosition = new(0, -SlideStep * Math.Min(frame, SlideFrames), 0);
            else if (exit == Exit.FadeOut)
                m_widgetScore.Alpha = 1 - (float)frame / CloseFrames;
        }
        score.Close();
        (m_widgetScore.Node.LocalPosition, m_widgetScore.Alpha) = (default, 1);
    }

    private IEnumerator RunAndStay(long win)
    {
        var start = Time.Frame;
        yield return score.RunUp(win);
        var run = (int)(Time.Frame - start);
        yield return Wait.Frames(run > ShortRunFrames ? StayFrames + ShortRunFrames - run : StayFrames);
        TweenAlpha.Begin(m_tranCombo.Node, CaptionFrames * Time.Delta, 0);
        yield return Wait.Frames(CaptionFrames);
    }

    private IEnumerator Close()
    {
        yield return Wait.Frames(CloseFrames);
        m_CoinEffect.Reset();
        score.Close();
    }
}
