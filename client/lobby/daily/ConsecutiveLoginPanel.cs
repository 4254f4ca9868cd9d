/*
 * Shows how far the player has come on the ladder of days. initMember fills the blocks and picks
 * today's, so it must run before the rest. showConsecutiveLogin then slides the panel in, zooms
 * today's block and lights its frame, with a wait between the steps, while Skip sets the same end
 * state at once.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lobby.DailyBonus;

/// <summary>The ladder of seven days: those that are collected, today, and what is still to come.</summary>
public sealed class ConsecutiveLoginPanel : Component
{
    private const string SPRITE_DAY_BASE_NAME = "word_";
    private const float RestSeconds = 1;

    private static readonly Vector3 FrameLightOffset = new(-10, 12, 0);

    private DayBlock m_dayBlockToday = null!;
    private SoundMgr sound = null!;

    // set by the view's scene

    public MovePanel m_MovePanel { get; set; } = null!;

    public DayBlock[] m_arrDayBlock { get; set; } = [];

    /// <summary>The count of days in a row.</summary>
    public Sprite dayCount { get; set; } = null!;

    /// <summary>Fades the frame in that marks today.</summary>
    public TweenAlpha m_tweenAlphaShine { get; set; } = null!;

    public float m_fShineDelay { get; set; }

    public void initMember(DailyPrize prize, string[] amounts, SoundMgr sounds)
    {
        sound = sounds;
        // Turns the count of days into an index and keeps it on the ladder: with seven steps, 0
        // and 1 give 0, 3 gives 2, and 9 gives 6.
        var today = Math.Clamp(prize.Days, 1, DailyPrize.Steps) - 1;
        m_dayBlockToday = m_arrDayBlock[today];
        dayCount.SpriteName = SPRITE_DAY_BASE_NAME + prize.DaysText;
        dayCount.MakePixelPerfect();
        // Only days before today count as collected: at index 2 the first two blocks get the
        // check, and today still shows its coins. A list that is too short leaves the remaining
        // labels empty.
        foreach (var (day, block) in m_arrDayBlock.Index())
            block.Show(amounts.ElementAtOrDefault(day) ?? "", isCollected: day < today);
    }

    public IEnumerator showConsecutiveLogin()
    {
        sound.playSound(SoundMgr.Cue.Slide);
        yield return m_MovePanel.startMove();
        sound.playSound(SoundMgr.Cue.Today);
        m_dayBlockToday.ZoomIn();
        // The tween switches itself off at its end, which is the sign to go on.
        yield return Wait.For(() => !m_dayBlockToday.m_tweenScale.Enabled);
        yield return Wait.Seconds(m_fShineDelay);
        LightToday();
        yield return Wait.Seconds(RestSeconds);
    }

    public void Skip()
    {
        m_MovePanel.SkipMove();
        // Called for the sprite, the font and the place in front as well. The tween that it starts
        // is stopped right after and its final scale set by hand. If the block had zoomed already,
        // the same values are set again.
        m_dayBlockToday.ZoomIn();
        var zoom = m_dayBlockToday.m_tweenScale;
        (zoom.Enabled, zoom.Node.LocalScale) = (false, zoom.To);
        LightToday();
    }

    private void LightToday()
    {
        // Takes over the block's local position, so the light's parent and the block's parent must
        // share one origin.
        m_tweenAlphaShine.Node.LocalPosition = m_dayBlockToday.m_tweenScale.Node.LocalPosition + FrameLightOffset;
        m_tweenAlphaShine.PlayForward();
    }

    public sealed record DayBlock(
        TweenScale m_tweenScale,
        Sprite m_spBlock,
        Sprite m_spIconCoin,
        Sprite m_spIconCheck,
        Label m_lbMoney
    )
    {
        private const int ZOOMIN_FONT_SIZE = 40;

        public void Show(string amount, bool isCollected)
        {
            m_lbMoney.Text = amount;
            (m_spIconCheck.Node.Active, m_spIconCoin.Node.Active) = (isCollected, !isCollected);
            m_spBlock.Color = m_lbMoney.Color = isCollected ? Color.Gray : Color.White;
        }

        /// <summary>Today's block grows and covers its neighbours.</summary>
        public void ZoomIn()
        {
            var block = m_tweenScale.Node;
            // The last sibling is drawn over the others, so the grown block isn't cut off by the
            // next day.
            block.SiblingIndex = block.Parent!.Children.Count - 1;
            (m_spBlock.SpriteName, m_spBlock.Node.LocalPosition) = ("dg_today", new(-5, 8, 0));
            m_spBlock.MakePixelPerfect();
            m_lbMoney.FontSize = ZOOMIN_FONT_SIZE;
            m_tweenScale.PlayForward();
        }
    }
}
