using Cascades;
using Jux;

namespace Game245;

/// <summary>A mad professor's blackboard: a win is a reaction that blows its cells up, and the bonus game is in his cellar.</summary>
public sealed class Scene : CascadeGame<GameView, GameSpeed_G245>
{
    public override int Number => 245;

    protected override (float X, float Y) HistoryPlace => (430, 64);
}
