/*
 * Plays the bonus as one routine over the dealt rows. For each row Play climbs to the group with
 * the row's index, lets WaitClick run until m_iOnClickBtnIndex holds a position, opens the whole
 * row around that position and then counts the odds into the row's label and the total. Clicks and
 * automatic picks both end in onLanternClick, which writes the index that the routine is polling.
 * Show puts lanterns, labels and height back to their start; Play doesn't do so itself, so Show
 * has to come first.
 */
using System.Collections;
using Engine;
using Public;

namespace Games.PickRows;

/// <summary>The bonus: the player opens one lantern in each row, from the bottom up, and their odds add up.</summary>
public partial class BonusGameController : Component
{
    /// <summary>
    /// Compared after a yield with a count from 0, so the automatic pick falls in the 31st frame of
    /// waiting.
    /// </summary>
    private const int m_iAutoWaitTick = 30;
    private const int m_iWaitToNextRowTick = 40;
    private const int Nothing = -1;

    /// <summary>
    /// Keeps the last pick until the next WaitClick sets it to Nothing, so clicks between two rows
    /// change nothing.
    /// </summary>
    private int m_iOnClickBtnIndex;
    private bool isCounting;

    /// <summary>Set by the scene.</summary>
    public SoundMgr Sounds { get; set; } = null!;

    /// <summary>Opens or closes the bonus, with all lanterns shut.</summary>
    public virtual void Show(bool isOpen)
    {
        Node.Active = isOpen;
        foreach (var lantern in m_arrLanternGroups.SelectMany(row => row))
            lantern.reset();
        m_winOddsText.reset();
        m_winScoreText.reset();
        m_winScoreText.ShowScoreNumber(0);
        m_winScoreText.m_uiwParent.Alpha = 1;
        ClimbTo(0, seconds: 0);
    }

    public IEnumerator Play(BonusData[] rows)
    {
        if (rows.Length == 0)
            Log.Warn("BonusData有誤");
        foreach (var (index, row) in rows.Index())
        {
            var lanterns = m_arrLanternGroups[index];
            ClimbTo(index, seconds: 0.6f);
            yield return WaitClick(lanterns);
            OnOpened(lanterns[m_iOnClickBtnIndex], m_iOnClickBtnIndex, row);
            // The opened value goes in at the picked position and the others close up around it:
            // with position 2, lanterns 0 and 1 take the first two others, 2 the opened one, and 3
            // to 6 the rest.
            foreach (var (position, value) in row.ShownAround(m_iOnClickBtnIndex).Index())
                lanterns[position]
                    .showResult(value, position == m_iOnClickBtnIndex, row.g_LanterState == ELanternState.FU);
            // showResult raises IsShowing at once, so this waits for the slowest lantern's clip to
            // end.
            yield return Wait.While(() => lanterns.Any(lantern => lantern.IsShowing));
            yield return showScore(row);
            yield return Wait.Frames(m_iWaitToNextRowTick + 1);
            m_winOddsText.setScoreMove();
        }
    }

    protected virtual void OnOpened(Lantern lantern, int position, BonusData row)
    {
        PlayOpeningSound(row);
        Celebrate(lantern, row);
    }

    /// <summary>The row's odds count up, and the total with them.</summary>
    protected virtual IEnumerator showScore(BonusData row)
    {
        m_winOddsText.reset();
        // A game over wins 0, so there is nothing to count and no sound to start.
        if (row.WonOdds == 0)
            yield break;
        foreach (var label in new[] { m_winOddsText, m_winScoreText })
        {
            label.setScore(row.WonOdds);
            label.startShow();
        }
        isCounting = true;
        Sounds.PlaySound(EGameSound.BG_RunScore, loop: true);
        yield return Wait.While(() => isCounting);
        Sounds.StopSound(EGameSound.BG_RunScore);
    }

    protected void PlayOpeningSound(BonusData row) =>
        Sounds.PlaySound(
            row.g_LanterState switch
            {
                ELanternState.GameOver => EGameSound.GameOver,
                ELanternState.FU => EGameSound.BG_AllIcon,
                _ => EGameSound.BG_Icon,
            }
        );

    private IEnumerator WaitClick(Lantern[] lanterns)
    {
        // Read once per row: switching auto play during the wait takes effect only from the next
        // row.
        var isAutoPlay = GameControlPanel.IsAutoPlay;
        (m_iOnClickBtnIndex, m_tfSelectPanel.Active) = (Nothing, true);
        foreach (var lantern in lanterns)
            lantern.setSwing();
        for (var frame = 0; m_iOnClickBtnIndex == Nothing; frame++)
        {
            yield return null;
            if (isAutoPlay && frame == m_iAutoWaitTick)
                onLanternClick(Maths.RandomInt(0, lanterns.Length));
        }
        m_tfSelectPanel.Active = false;
    }

    /// <summary>Only the first click in a row counts.</summary>
    private void onLanternClick(int position)
    {
        if (m_iOnClickBtnIndex == Nothing)
            m_iOnClickBtnIndex = position;
    }
}
