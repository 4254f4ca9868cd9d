/*
 * Shows how far the search has come, on a ladder of multipliers and on a banner with the round's
 * number. Reset has to come before the first round. PlayRound then lights the step of its round
 * and ticks off the one before, and the caller waits BannerFrames before it calls HideBanner.
 */
using Engine;
using Games.Kit;

namespace Game46;

/// <summary>The fire escape that the search climbs, a step for each multiplier, and the banner of each round.</summary>
public sealed class CRoundMgr
{
    public const int BannerFrames = 45;

    private const float LadderX = -530;
    private const float StepHeight = 54;

    private readonly List<(Sprite Marker, Sprite Tick, Label Number)> steps = [];
    private readonly Sprite m_wRoundLogo;
    private readonly AbstractSpriteNumber m_RoundNum;

    public CRoundMgr(SlotScene kit, Node back, Node front)
    {
        foreach (var side in (int[])[-1, 1])
            back.AddSprite("white", LadderX + side * 54, 0, 10, 960).Color = Color.FromHex("#8a6a28");
        foreach (var (index, ratio) in CDataMgr.m_BonusRatio.Index())
        {
            // Steps rise from -140: index 0 lies there, index 2 at -32.
            var step = back.AddSprite("field", LadderX, -140 + index * StepHeight, 150, 48, kit.Bundle).Node;
            var marker = step.AddSprite("btn_red", 0, 0, 150, 52);
            var tick = marker.Node.AddSprite("sign_check", 0, 1, 38, 38);
            steps.Add((marker, tick, step.AddLabel($"×{ratio}", 0, 1, 30, TextStyle.Title)));
        }
        m_wRoundLogo = front.AddSprite("plaque", 20, 90, 440, 200, kit.Bundle);
        kit.AddWord(m_wRoundLogo.Node, "第", -112, 0, 84, 100);
        kit.AddWord(m_wRoundLogo.Node, "回", 112, 0, 84, 100);
        m_RoundNum = kit.AddNumber(m_wRoundLogo.Node, 0, 0, 104);
    }

    public void Reset()
    {
        m_wRoundLogo.Alpha = 0;
        // Rounds leave markers and ticks lit and numbers hidden, which a new search must not
        // inherit.
        foreach (var (marker, tick, number) in steps)
            (marker.Alpha, tick.Alpha, number.Alpha) = (0, 0, 1);
    }

    /// <summary>Beyond the last step only the banner changes.</summary>
    public void PlayRound(int round)
    {
        // Rounds count from 0, the banner from 1.
        m_RoundNum.SetNumber(round + 1);
        m_wRoundLogo.Alpha = 1;
        CWidgetTween.PlayScale(m_wRoundLogo, 0, 1, 10);
        if (round >= steps.Count)
            return;
        // The first round has no step before it to tick off.
        if (round > 0)
        {
            // The tick takes the place of the number, while the marker behind them stays lit.
            CWidgetTween.PlayAlpha(steps[round - 1].Number, 1, 0, 10);
            CWidgetTween.PlayAlpha(steps[round - 1].Tick, 0, 1, 10);
        }
        CWidgetTween.PlayAlpha(steps[round].Marker, 0, 1, 5);
    }

    public void HideBanner() => CWidgetTween.PlayAlpha(m_wRoundLogo, 1, 0, 5);
}
