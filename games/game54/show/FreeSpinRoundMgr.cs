using System.Collections;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>The free games that are left: on a banner before each of them, and on a badge beside the board all the time.</summary>
public sealed class FreeSpinRoundMgr
{
    private const int StandFrames = 18;
    private const int AddFrames = 30;

    private readonly SoundHolder sounds;
    private readonly RoundBanner m_FreeGameRound;
    private readonly Sprite m_FG_ShowingNum;
    private readonly AbstractSpriteNumber m_FGNums;
    private int m_FreeGameTotalNum;

    public FreeSpinRoundMgr(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        m_FreeGameRound = new(kit, "免費遊戲");
        m_FG_ShowingNum = kit.Symbols.AddSprite("badge", 584, 140, 112, 127, kit.Bundle);
        m_FGNums = kit.AddNumber(m_FG_ShowingNum.Node, 0, -6, 56);
        ResetFreeSpinRound();
    }

    /// <summary>Ends when a free game has been taken off the count, and may start.</summary>
    /// <param name="added">Those that have just been won. The first ones are the whole count.</param>
    public IEnumerator ShowFreeSpinRound(int added, bool isFirst)
    {
        sounds.PlaySound("free_banner");
        if (isFirst)
            SetNum(added);
        m_FG_ShowingNum.Node.Active = true;
        m_FreeGameRound.Show(m_FreeGameTotalNum);
        yield return Wait.Seconds(RoundBanner.InSeconds);
        if (added > 0 && !isFirst)
        {
            yield return Wait.Frames(StandFrames);
            sounds.PlaySound("free_more");
            SetNum(m_FreeGameTotalNum + added);
        }
        yield return Wait.Frames(added > 0 ? AddFrames : StandFrames);
        sounds.PlaySound("free_taken");
        SetNum(m_FreeGameTotalNum - 1);
        m_FreeGameRound.Hide();
    }

    public void ResetFreeSpinRound()
    {
        m_FreeGameRound.Reset();
        m_FG_ShowingNum.Node.Active = false;
    }

    private void SetNum(int count)
    {
        m_FreeGameTotalNum = count;
        m_FreeGameRound.SetNumber(count);
        m_FGNums.SetNumber(count);
    }
}
