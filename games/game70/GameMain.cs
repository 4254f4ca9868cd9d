using Games.OneLine;

namespace Game70;

/// <summary>The root of the scene.</summary>
public sealed class GameMain : OneLineRoot
{
    /// <summary>There only while the scene runs by itself.</summary>
    public DemoGameMain? Demo { get; set; }

    protected override void RequestOffline() => Demo?.onSpinStart();
}
