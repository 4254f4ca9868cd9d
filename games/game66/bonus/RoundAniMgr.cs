using System.Collections;
using Engine;
using Games.Kit;

namespace Game66;

/// <summary>The number of a respin, on a slab that falls before the board and goes again.</summary>
public sealed class RoundAniMgr
{
    private readonly Node slab;
    private readonly AbstractSpriteNumber m_sprNum;

    public RoundAniMgr(SlotScene kit)
    {
        slab = kit.Front.AddSprite("tablet", atlas: kit.Bundle).Node;
        kit.AddWord(slab, "回合", 0, 46, 54, 170);
        m_sprNum = kit.AddNumber(slab, 0, -26, 96);
        slab.Active = false;
    }

    /// <param name="frames">For which it stands.</param>
    public IEnumerator Play(int round, int frames)
    {
        m_sprNum.SetNumber(round);
        slab.Active = true;
        yield return Motions.Over(0.3f, share => Place(300 * (1 - share), 1), Ease.OutBounce);
        yield return Wait.Frames(frames);
        yield return Motions.Over(0.25f, share => Place(0, 1 - share), Ease.InBack);
        slab.Active = false;

        void Place(float y, float size) => (slab.LocalPosition, slab.LocalScale) = (new(0, y, 0), new(size, size, 1));
    }
}
