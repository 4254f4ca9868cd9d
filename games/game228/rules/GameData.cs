using Games.CoinMeter;

namespace Game228;

/// <summary>Wolves and grannies count on the reels from the left that each hold one. Five win five games, each further five more.</summary>
public sealed class GameData() : MeterRules(228)
{
    public const int GamesPerIcon = 5;

    /// <summary>On the first reel alone it takes so many icons to raise hopes.</summary>
    private const int OmenIcons = 3;

    /// <summary>The reels that stop late, inside a frame, because they may add to the counted icons.</summary>
    public static bool[] FindOmenFramePos(RoundData round) =>
        [
            .. Enumerable
                .Range(0, Width)
                .Select(reel => reel > 0 && CountedOn(round, reel - 1).Count() >= (reel == 1 ? OmenIcons : 1)),
        ];

    /// <summary>The cells of a reel whose free-game icons count.</summary>
    public static IEnumerable<int> CountedOn(RoundData round, int reel) =>
        round.FreeGameCells.Where(cell => cell / Height == reel);

    protected override int FindFreeGame(int[] icons, int[] locations)
    {
        var count = 0;
        for (var reel = 0; reel < Width; reel++)
        {
            var before = count;
            for (var cell = reel * Height; cell < (reel + 1) * Height; cell++)
                count += locations[cell] = IsFreeGameIcon(icons[cell]) ? 1 : 0;
            if (count == before)
                break;
        }
        return Math.Max(0, count - FreeGameIcons + 1) * GamesPerIcon;
    }
}
