namespace Lobby;

/// <summary>The bubbles that point at something new.</summary>
public sealed class HintPanel
{
    public enum EHint
    {
        MaxBet,
        Mission,
        Ranking,
    }
}
