namespace Public;

/// <summary>Shows the lines that have won one after another, until the next spin.</summary>
public sealed class LoopIconAndLineEffect
{
    public bool NeedPlaySound { get; set; }

    public void StartLoop() { }

    public void CancelLoop() { }

    public void OnRunScoreEnd() { }

    public void TickLoopAni() { }
}
