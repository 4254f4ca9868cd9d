/*
 * Maps the moments of the game to sound names. The overrides answer the shared view, while the
 * grove, text, button and music methods are called by NormalView during its notices.
 */
using Games.Kit;
using Games.ValuedCells;

namespace Game243;

/// <summary>The grove's sounds. A line of pandas has one of its own, and the loop between spins is silent.</summary>
public sealed class SoundMgr(SlotScene kit) : ViewSounds(kit)
{
    /// <summary>
    /// Static, so it acts on the shared Player; when there is none, the call does nothing.
    /// </summary>
    public static void FadeMusic() => Player?.FadeOutMusic();

    public override void FirstBoard() => PlayMusic("music");

    public override void FirstDrop() => Play("dew");

    /// <summary>
    /// This sound loops, so it goes on until ReelsAtRest stops it under the same name.
    /// </summary>
    public override void Forecast() => Play("anticipation", loop: true);

    public override void ReelLanded() => Play("reel_stop");

    public override void ReelsAtRest() => Stop("anticipation");

    public override void GreatValue() => Play("fireflies");

    public override void CashWin() => Play("coin");

    /// <summary>
    /// The win and coin sounds start together, and a line of big icons lays a third one over them.
    /// </summary>
    public override void LineWin(RoundData round)
    {
        Play("win_small");
        Play("coin");
        if (round.HasBigIconLine)
            Play("panda");
    }

    public override void Counting() => Play("collect");

    public override void FreeGameIcons() => Play("scatter_5");

    public void GroveMoves() => Play("rustle");

    public void TextComesIn() => Play("free_intro");

    public void ButtonTaken() => Play("pick");

    public void FreeMusic() => PlayMusic("free", fade: true);

    public void BackToGame() => PlayMusic("music", fade: true);
}
