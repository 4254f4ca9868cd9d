using Engine;
using Public;

namespace Game54;

/// <summary>A reel that runs whole towers by, of any height, and stops on the one that it is given.</summary>
public sealed class SlotBar : CBarUnit
{
    private Reel target = Reel.BigWild(0);
    private bool isFreeGame;

    /// <summary>It has come to rest.</summary>
    public Signal<SlotBar> Stopped { get; } = new();

    /// <summary>The tower in the window.</summary>
    public SlotUnit Tower => (SlotUnit)m_listSlotUnit[getIndex(0)];

    public void SetBarTypeIcon(Reel reel) => Tower.SetTypeIcon(target = reel);

    public void ShowFullTower()
    {
        isFreeGame = true;
        SetBarTypeIcon(DrawFiller(Reel.Wild));
    }

    /// <param name="isFree">All towers that run by are of full height.</param>
    public void StartRun(bool isFree)
    {
        isFreeGame = isFree;
        setRun(null);
    }

    /// <summary>Where it will stop; otherwise it comes back to the tower before.</summary>
    public void SetBarData(Reel reel) => target = reel;

    public override int getRandomPic() => 0;

    public override void changeIcon(int position, bool end)
    {
        if (end)
        {
            m_iEndCount++;
            Tower.SetTypeIcon(target);
        }
        else
            Tower.SetTypeIcon(DrawFiller(isFreeGame ? Reel.Wild : Reel.Bonus, Reel.Free), isRunning: true);
    }

    public override void onFinish()
    {
        base.onFinish();
        Stopped.Call(this);
    }

    /// <param name="specials">What may stand on it besides the symbols; of crystal balls one at most.</param>
    private Reel DrawFiller(params int[] specials)
    {
        var height = isFreeGame ? Reel.Highest : Maths.RandomInt(1, Reel.Highest + 1);
        if (height == 1)
            return Reel.BigWild(Maths.RandomInt(0, Reel.Highest));
        List<int> choices = [.. Enumerable.Range(0, Reel.Wild), .. specials];
        var icons = new int[height];
        for (var i = 0; i < height; i++)
        {
            icons[i] = choices[Maths.RandomInt(0, choices.Count)];
            if (icons[i] == Reel.Bonus)
                choices.Remove(Reel.Bonus);
        }
        return Reel.Gather(icons);
    }
}
