using Games.Kit;
using Games.MeteorWilds;
using Public;

namespace Game242;

/// <summary>The music plays only while reels run: it rests for every win, and stops round the free games.</summary>
public sealed class SoundMgr(SlotScene kit) : ViewSounds(kit)
{
    public static void SpinEnds()
    {
        if (!GameControlPanel.IsAutoPlay)
            Player?.PauseMusic();
    }

    public override void ViewsBuilt() { }

    public override void ReelsStart() => Player?.UnPauseMusic();

    public override void WinFound() => Player?.PauseMusic();

    public override void NoticeOpens()
    {
        Player?.StopMusic();
        base.NoticeOpens();
    }

    public override void BackToGame() => Player?.StopMusic();

    public void Shaking() => Play("boom");
}
