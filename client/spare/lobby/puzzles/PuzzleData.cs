namespace Lobby;

/// <summary>Which of the nine pieces of a puzzle the player has.</summary>
public sealed class PuzzleData
{
    private const int Pieces = 9;

    public bool[] collected { get; } = new bool[Pieces];

    /// <param name="status">A bit for each piece; the lowest is the last piece.</param>
    public void SetStatus(int status)
    {
        for (var i = 0; i < Pieces; i++)
            collected[i] = (status >> (Pieces - 1 - i) & 1) == 1;
    }

    public int GetCollectNumber() => collected.Count(piece => piece);
}
