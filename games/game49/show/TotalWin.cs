/*
 * Shows the total in great figures while coins fly, and adds it to the panel's score at the same
 * time. The widget is built once and stays hidden; Play has to be run as a coroutine to its end,
 * as its last steps hide the widget and reset the coins.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>What the chain of pearls has won in all, among coins; it runs over into the panel.</summary>
public sealed class TotalWin
{
    private const float CountSeconds = 1.4f;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly CParticleEffect m_ParticleEffect;
    private readonly Node m_TotalWinWidget;
    private readonly Sprite shade;
    private readonly Node board;
    private readonly AbstractSpriteNumber m_TotalWinScore;

    public TotalWin(SlotScene kit, SoundHolder sounds, CParticleEffect coins)
    {
        (this.kit, this.sounds, m_ParticleEffect) = (kit, sounds, coins);
        m_TotalWinWidget = kit.Notices.AddNode("Total win", 0, 30);
        shade = m_TotalWinWidget.AddCover("Shade", "#140208");
        board = m_TotalWinWidget.AddNode("Board");
        board.AddRays(0, 0, 1000, "#ffb040c0");
        board.AddSprite("phoenix", 0, 120, 330, 348, kit.Bundle).Node.Beating(1.04f);
        board.AddSprite("plaque", 0, -70, 620, 250, kit.Bundle);
        kit.AddWord(board, "總獎金", 0, -20, 80, 400);
        m_TotalWinScore = kit.AddNumber(
            board.AddNode("Amount", 0, -112).Add<NumberFit>(fit => fit.Width = 500).Node,
            0,
            0,
            100
        );
        m_TotalWinWidget.Active = false;
    }

    public IEnumerator Play(long total)
    {
        m_TotalWinWidget.Active = true;
        // Cleared before the board grows, or the sum of an earlier run would still stand there.
        m_TotalWinScore.SetNumber(0);
        Tween.Value(0, 0.63f, 0.35f, alpha => shade.Alpha = alpha).Bind(shade);
        yield return Motions.Over(0.35f, size => board.LocalScale = new(size, size, 1), Ease.OutBack);
        sounds.PlaySound("count", loop: true);
        m_ParticleEffect.PlayParticle(total, isSlotGame: false);
        // The score is noted before counting, because every step below writes before + shown
        // afresh. Adding to the panel's own value instead would count the earlier steps again.
        var (panel, before) = (kit.Panel, kit.Panel.ScoreValue);
        yield return Motions.Over(
            CountSeconds,
            share =>
            {
                // Multiplied as double, since a float holds only about seven digits. The last step
                // takes the total itself, so no rounding is left over: with 1001, a share of 0.5
                // shows 500 and a share of 1 shows 1001.
                var shown = share < 1 ? (long)(total * (double)share) : total;
                m_TotalWinScore.SetNumber(shown.ToString("N0", CultureInfo.InvariantCulture));
                panel.ScoreValue = before + shown;
            },
            Ease.OutQuad
        );
        sounds.StopSound("count");
        sounds.PlaySound("count_end");
        yield return Wait.Seconds(1);
        // The coins get 0.4 s for their way before the widget goes and the effect is reset.
        m_ParticleEffect.MoveToTarget();
        yield return Wait.Seconds(0.4f);
        m_TotalWinWidget.Active = false;
        m_ParticleEffect.Reset();
    }
}
