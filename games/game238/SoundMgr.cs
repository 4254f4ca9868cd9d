using Games.Kit;
using Games.MeteorWilds;

namespace Game238;

/// <summary>Music changes only with the first board and with the start of free games, and every reel's stop is heard.</summary>
public sealed class SoundMgr(SlotScene kit) : ViewSounds(kit)
{
    public override void ViewsBuilt() { }

    public override void FirstBoard() => PlayMusic("music");

    public override void SpinClicked() => Play("spin");

    public override void ReelLanded(Landing landing) => base.ReelLanded(Landing.Plain);

    public override void LoopStep() => WinStarts();

    public override void MoreNoticeOpens() => NoticeOpens();

    public override void ButtonTaken() => Play("pick");

    public override void BackToGame() { }
}
