using Games.Kit;

namespace Games.ValuedCells;

/// <summary>The moments of a round at which a game may sound. Those that it does not override are silent.</summary>
public abstract class ViewSounds(SlotScene kit) : SoundsByName(kit)
{
    public virtual void FirstBoard() { }

    public virtual void SpinClicked() { }

    public virtual void ReelsStart() { }

    public virtual void ResultTaken(RoundData round, bool isFree) { }

    public virtual void FullColumns() { }

    /// <summary>The first value drops into the full columns.</summary>
    public virtual void FirstDrop() { }

    public virtual void Forecast() { }

    public virtual void ReelToldToStop(int column) { }

    public virtual void ReelLanded() { }

    public virtual void ReelsAtRest() { }

    public virtual void GreatValue() { }

    public virtual void CashWin() { }

    public virtual void LineWin(RoundData round) { }

    /// <summary>The loop between spins shows winning cells, and would like a sound.</summary>
    public virtual void LoopIcons() { }

    /// <summary>The loop between spins shows one line, and would like a sound.</summary>
    public virtual void LoopLine(LineData line) { }

    public virtual void Counting() { }

    public virtual void FreeGameIcons() { }

    public virtual void NextFreeGame() { }

    public virtual void LastRound() { }
}
