using Engine;

namespace Desktop;

/// <summary>
/// Tells the player that the house can't write down what he does, and the client that it has to wait: the game goes on once
/// there is room.
/// </summary>
internal sealed class FullDiskNote : Component
{
    private bool isTold;

    public LocalHouse House { get; set; } = null!;

    protected override void OnUpdate()
    {
        XMain.instance!.IsServerStuck = House.IsStuck;
        if (!House.IsStuck)
            isTold = false;
        // this box would drop an open one, and whatever waits for the answer to that
        else if (!isTold && !UIMsgBox.HasNext)
        {
            isTold = true;
            FilesWriter.TellThatNothingCanBeStored();
        }
    }
}
