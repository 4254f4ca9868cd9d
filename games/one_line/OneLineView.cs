using System.Collections;
using Games.Kit;

namespace Games.OneLine;

/// <summary>What the machines have in common: the reels, the glass with the pays, and the counted win. The round is each one's own.</summary>
public abstract class OneLineView : RoundView<GameAniFormat>
{
    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sound { get; set; } = null!;

    public PayGlass Glass { get; set; } = null!;

    protected Drums Reels { get; private set; } = null!;

    protected ScoreMgr ScoreMgr { get; private set; } = null!;

    protected virtual DrumSetting DrumSetting => new(0, GameProperty.ICON_COUNT, RankOf);

    /// <summary>See <see cref="OneLine.ScoreMgr"/>.</summary>
    protected virtual bool RingsToTheEnd => false;

    public void InitGame(int[] icons)
    {
        Reels.Show(ReelStop.OnLine(icons));
        Reels.HideWin();
        Sound.StartMusic(Sounds.BGM, fade: true);
    }

    public virtual void Close() => ScoreMgr.closeRightNow();

    protected override void Prepare()
    {
        Reels = new(Kit, DrumSetting);
        foreach (var drum in Reels.All)
            drum.Landed.Add(() => Sound.PlaySound(Sounds.STOP));
        ScoreMgr = new(Kit, Sound, RingsToTheEnd);
    }

    protected internal override IEnumerator StopWithoutResult() => Reels.StopAsBefore();

    private static SymbolRank RankOf(int icon) =>
        icon == GameProperty.INDEPENDENCE_ANIMAL_STATUS ? SymbolRank.Scatter : SymbolRank.High;
}
