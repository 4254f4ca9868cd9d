using Engine;

namespace Games.Kit;

/// <summary>What a game gives to be played. <see cref="GameBook"/> finds every class that does.</summary>
public interface IGame
{
    int Number { get; }

    /// <summary>How it is played and what it has; those of a usual slot with free games by default.</summary>
    GameTraits Traits => new();

    /// <summary>Builds the game's scene below a node, out of its bundle "gameNNN".</summary>
    void BuildScene(Node scene);
}
