using System.Collections;
using Engine;
using Games.Kit;
using TwinWindows;
using static Game46.CDataMgr;
using static TwinWindows.TwinBoard;

namespace Game46;

/// <summary>Adds the wild column: it slides from the left window into the right one, in a beam of light.</summary>
public sealed class CSlotEffectMgr : CellEffects
{
    private const int PLAY_TIME = 15;

    private readonly TwinReels reels;

    /// <summary>The light of each right reel's wild column.</summary>
    private readonly Sprite[] beams = new Sprite[Reels];

    public CSlotEffectMgr(SlotScene kit, TwinReels reels)
        : base(kit, Rules, reels, Scene.Windows)
    {
        this.reels = reels;
        for (var reel = 0; reel < Reels; reel++)
        {
            var beam = beams[reel] = Holders[Reels + reel].AddLight("glow", 0, 0, 0, "#ffe08a");
            beam.SetSize(170, (int)Scene.Windows.Right.Size.Y + 260);
            (beam.Node.SiblingIndex, beam.Node.Active) = (0, false);
        }
    }

    public override void Idle()
    {
        base.Idle();
        for (var reel = 0; reel < Reels; reel++)
            (reels.Reel(true, reel).Node.Need<Sprite>().Alpha, beams[reel].Node.Active) = (1, false);
    }

    /// <summary>A column of wilds slides over from the left reel and grows, while the right reel fades under it and stops.</summary>
    public IEnumerator PlayColWild(int reel)
    {
        PlayEffect(Enumerable.Range(Cell(false, reel, 0), LeftRows), INT_WILD_ICON);
        foreach (var cell in Enumerable.Range(Cell(true, reel, 0), RightRows))
            Celebrate(cell, INT_WILD_ICON);
        var (holder, bar) = (Holders[Reels + reel], reels.Reel(true, reel));
        var (from, to) = (PlaceOf(false), PlaceOf(true));
        beams[reel].Node.Active = true;
        for (var frame = 0; frame <= PLAY_TIME; frame++)
        {
            var share = (float)frame / PLAY_TIME;
            holder.LocalPosition = holder.LocalPosition with { X = Maths.Lerp(from, to, share) };
            (holder.LocalScale, bar.Node.Need<Sprite>().Alpha) = (new(1, share, 1), 1 - share);
            yield return null;
        }
        bar.setStrongStop();

        float PlaceOf(bool isRight) => Scene.Windows.PlaceOf(Cell(isRight, reel, 0)).X;
    }
}
