using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game78;

/// <summary>The three totems: they roll out, hide the new board, and roll in one after another.</summary>
public sealed class SlotMgr(SlotScene kit, SoundHolder sounds, GameSpeed_G78 speed)
{
    private const int RollOutFrames = 12;
    private const int RollInFrames = 18;

    /// <summary>From one block's roll-in to that of the next.</summary>
    private const int BlockFrames = 2;

    private readonly SlotUnit[] SlotUnits =
    [
        .. Enumerable.Range(0, Round.CellCount).Select(cell => new SlotUnit(kit, cell)),
    ];

    private IEnumerable<SlotUnit> Owls => SlotUnits.Where(unit => unit.Icon == Icon.貓頭鷹);

    public void SlotSetIcon(Icon[] board, bool isBase)
    {
        foreach (var (unit, icon) in SlotUnits.Zip(board))
            unit.ShowIcon(icon, isHidden: !isBase);
    }

    /// <summary>Ends when no symbol can be seen any more.</summary>
    public IEnumerator RollOut()
    {
        sounds.PlaySound(Sounds.RollOut);
        SetIconsStay();
        foreach (var unit in SlotUnits)
            unit.Block.RollOut();
        return Wait.Frames(RollOutFrames);
    }

    /// <summary>Owls wait to see whether there are enough of them.</summary>
    public IEnumerator RollIn(bool hasFreeGame)
    {
        foreach (var (cell, unit) in SlotUnits.Index())
        {
            unit.Block.RollIn(RollInFrames);
            if (cell == Round.Side)
                sounds.PlaySound(Sounds.RollIn);
            yield return Wait.Frames(BlockFrames);
        }
        if (Owls.Any())
            sounds.PlaySound(Sounds.OwlsWait);
        foreach (var owl in Owls)
            owl.ActiveFG_OwlExpect();
        yield return Wait.Frames(RollInFrames - BlockFrames);
        if (!hasFreeGame)
            SetIconsStay();
    }

    /// <summary>Lightning strikes the wilds in turn, and each then shows its multiplier.</summary>
    /// <param name="onFirstBolt">Not called for a board without wilds.</param>
    public IEnumerator SlotFGWildThunderAnim(Action onFirstBolt)
    {
        var wilds = Array.FindAll(SlotUnits, unit => Round.IsWild(unit.Icon));
        if (wilds.Length == 0)
            yield break;
        sounds.PlaySound(Sounds.Lightning);
        onFirstBolt();
        foreach (var wild in wilds)
        {
            yield return Wait.Frames(speed.g_iSlotMgr_ThunderAniDelay);
            wild.StartFGWildThunderAnim();
            wild.Block.Later(SlotUnit.StrikeFrames * Time.Delta, wild.FGWildFadeOut);
        }
        yield return Wait.Frames(SlotUnit.StrikeFrames + speed.g_iSlotMgr_ThunderOverDelay);
    }

    /// <summary>These cells celebrate, and the others but for the owls rest.</summary>
    public void PlayIconAni(bool[] cells, bool isBase = true)
    {
        foreach (var (unit, wins) in SlotUnits.Zip(cells))
        {
            if (wins)
                unit.IconShowWin(isBase);
            else if (unit.Icon != Icon.貓頭鷹)
                unit.SetIconStay();
        }
    }

    public void ShowOwlsWin()
    {
        PlayIconAni([.. SlotUnits.Select(unit => unit.Icon == Icon.貓頭鷹)]);
        sounds.PlaySound(Sounds.OwlsWin);
    }

    public void SetIconsStay()
    {
        foreach (var unit in SlotUnits)
            unit.SetIconStay();
    }
}
