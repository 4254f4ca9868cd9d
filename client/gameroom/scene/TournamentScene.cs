using Engine;

namespace Game251;

/// <summary>Builds the tournament's page and its board.</summary>
public static class TournamentScene
{
    public static Node CreateBoard(Node parent) => throw new NotImplementedException();
}
