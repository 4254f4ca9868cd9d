using System.Text.Json.Serialization;

namespace Games.CupWheels;

/// <summary>How far a player has got: his cup level, and the tiles of it that are broken.</summary>
public sealed record Collection(int Level, bool[] Broken)
{
    [JsonIgnore]
    public bool IsFull => !Broken.Contains(false);

    public static Collection Empty(int level) => new(level, new bool[Rules.Cells]);

    public Collection With(bool[] breaking) =>
        this with
        {
            Broken = [.. Broken.Zip(breaking, (was, now) => was || now)],
        };
}
