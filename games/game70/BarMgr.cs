using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game70;

/// <summary>The three reels, and the animal over each of them that acts when the line wins.</summary>
public sealed class BarMgr : Component
{
    /// <summary>Seconds before each reel's stop.</summary>
    private const float DelaySpeed = 0.15f;

    // set by the scene

    public SlotBarUnit[] BarUnits { get; set; } = [];

    public SymbolAnimation[] BarAniUnits { get; set; } = [];

    /// <summary>Darkens the reels while the animals act.</summary>
    public Node Mask { get; set; } = null!;

    /// <param name="landed">A reel has hit its stop, and begins to swing.</param>
    public void Init(Action landed)
    {
        foreach (var bar in BarUnits)
        {
            bar.setIconKindCount(0, GameProperty.ICON_COUNT);
            bar.setChangeBarTypeCallBack(
                (_, state) =>
                {
                    if (state == SlotBarUnit.BarType.SHOCK)
                        landed();
                }
            );
        }
        closeIconAni();
    }

    public void SetInitIconIndex(int[] icons)
    {
        foreach (var (bar, icon) in BarUnits.Zip(icons))
            bar.setInitIconsSpriteIndex(icon);
    }

    public void RunAllBar()
    {
        foreach (var bar in BarUnits)
            bar.run();
    }

    /// <summary>What will stand on the line.</summary>
    public void SetBarAnswer(int[] icons)
    {
        foreach (var (bar, animal, icon) in BarUnits.Zip(BarAniUnits, icons))
        {
            bar.setEndIconsSpriteIndex([icon]);
            animal.SetIcon(
                icon,
                icon == GameProperty.INDEPENDENCE_ANIMAL_STATUS ? SymbolRank.Scatter : SymbolRank.High
            );
        }
    }

    /// <summary>Stops the reels together or one after another, and waits until all are at rest.</summary>
    public IEnumerator StopAllBar(bool rightNow)
    {
        foreach (var bar in BarUnits)
        {
            if (!rightNow)
                yield return Wait.Seconds(DelaySpeed);
            bar.stop();
        }
        yield return Wait.While(() => !Array.TrueForAll(BarUnits, bar => bar.IsIdle));
    }

    /// <summary>Animals that act already go on.</summary>
    public void ShowIconAni()
    {
        if (Mask.Active)
            return;
        changeBarEnable(animated: true);
        foreach (var animal in BarAniUnits)
            animal.Win();
    }

    public void closeIconAni() => changeBarEnable(animated: false);

    private void changeBarEnable(bool animated)
    {
        Mask.Active = animated;
        foreach (var (bar, animal) in BarUnits.Zip(BarAniUnits))
        {
            bar.setCenterSpriteActive(!animated);
            animal.Shown = animated;
        }
    }
}
