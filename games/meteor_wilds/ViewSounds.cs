using Games.Kit;

namespace Games.MeteorWilds;

/// <summary>What sounds at which moment of a spin. A game overrides what it does otherwise.</summary>
public class ViewSounds(SlotScene kit) : SoundsByName(kit)
{
    /// <summary>How a reel sounds as it lands.</summary>
    public enum Landing
    {
        Plain,
        WithScatter,

        /// <summary>Together with another, which is heard for both.</summary>
        Silent,
    }

    public virtual void ViewsBuilt() => PlayMusic("music");

    public virtual void FirstBoard() { }

    public virtual void SpinClicked() => PlayMusic("music", resume: true);

    public virtual void ReelsStart() { }

    public virtual void ReelLanded(Landing landing)
    {
        if (landing != Landing.Silent)
            Play(landing == Landing.Plain ? "reel_stop" : "scatter_2");
    }

    /// <param name="number">1 for the first show of a round, 2 for the second.</param>
    public void ShowOpens(int number) => Play($"shower_{number}");

    public void MeteorHits() => Play("hit");

    /// <summary>The board is complete, and has won.</summary>
    public virtual void WinFound() { }

    public void WinStarts() => Play("win_medium");

    public virtual void LoopStep() => Play("line");

    public void FreeGameIcons() => Play("scatter_5");

    public virtual void NoticeOpens() => Play("free_intro");

    public virtual void MoreNoticeOpens() => Play("multiplier");

    public void ResultOpens() => Play("free_end");

    public virtual void ButtonTaken() { }

    public void FreeGamesStart() => PlayMusic("free");

    public virtual void BackToGame() => PlayMusic("music");
}
