/*
 * Gives each step of the game its named sound. The overrides serve the steps that ViewSounds
 * knows; the last three methods are this game's own, and NormalView calls them from its notices.
 */
using Games.Kit;
using Games.ValuedCells;

namespace Game247;

/// <summary>Each step has its fixed sound, and one piece of music plays from the first board on.</summary>
public sealed class SoundMgr(SlotScene kit) : ViewSounds(kit)
{
    public override void FirstBoard() => PlayMusic("music");

    public override void ReelsStart() => Play("spin");

    public override void FullColumns() => Play("rainbow_column");

    public override void Forecast() => Play("anticipation");

    public override void ReelToldToStop(int column) => Play("reel_stop");

    /// <summary>
    /// Ends what Forecast and FullColumns began, so neither sound outlasts the turning of the
    /// reels.
    /// </summary>
    public override void ReelsAtRest()
    {
        Stop("anticipation");
        Stop("rainbow_column");
    }

    public override void GreatValue() => Play("rainbow");

    public override void CashWin() => Play("fast_cash");

    public override void LineWin(RoundData round) => Play("win_small");

    public override void FreeGameIcons() => Play("scatter_5");

    public override void NextFreeGame() => Play("collect");

    public void NoticeOpens() => Play("free_intro");

    public void ResultOpens() => Play("free_end");

    public void ButtonTaken() => Play("pick");
}
