using Cascades;
using Jux;

namespace Game17;

/// <summary>Brass airships hunt lightning: struck cells burn away, and inside the storm charged cells pay double or triple.</summary>
public sealed class Scene : CascadeGame<GameView, GameSpeed_G17>
{
    public override int Number => 17;

    /// <summary>The fast mode leaves no time to read the messages of the bonus game.</summary>
    protected override EGameSpeedMode SpeedMode => EGameSpeedMode.X1;
}
