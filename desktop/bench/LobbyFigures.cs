using Engine;
using Games.Kit;
using Lobby;

namespace Desktop;

/// <summary>What the lobby costs, in the whole game with its servers.</summary>
internal static class LobbyFigures
{
    private const int Frames = 600;
    private const int FewestVisits = 100;

    public static IGame BeginnersGame => GameBook.Find(223)!;

    /// <summary>A new guest's, come to rest.</summary>
    private static Rehearsal Hall
    {
        get
        {
            if (field == null)
                (field = new("lobby")).Frames(120);
            return field;
        }
    }

    /// <summary>Bytes allocated a frame at rest.</summary>
    public static double IdleBytes()
    {
        var hall = Hall;
        var before = GC.GetAllocatedBytesForCurrentThread();
        hall.Frames(Frames);
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }

    public static double Overdraw() => Hall.Overdraw;

    public static double Draws() => Hall.Painter.BatchCount;

    /// <summary>The median of a step's milliseconds while the games are scrolled, drawing lists included.</summary>
    public static double StepMilliseconds()
    {
        Hall.Frames(Frames);
        var list = Scenes.Current.GetBelow<GameSelect>().Single().gameScrollView;
        return Hall.Median(Frames, _ => list.Momentum = new(list.Node.LocalPosition.X < -8000 ? 60000 : -1500, 0));
    }

    /// <summary>What the program takes in the lobby, back from a game.</summary>
    public static double Megabytes()
    {
        Visit(Hall, BeginnersGame);
        return Rehearsal.Megabytes();
    }

    /// <summary>How many times as much it takes after a hundred visits that go through all games.</summary>
    public static double Growth()
    {
        var hall = Rehearsal.OpenHall();
        // the first visits fetch the game and compile its code
        for (var visit = 0; visit < 3; visit++)
            Visit(hall, BeginnersGame);
        var before = Rehearsal.Megabytes();
        for (var visit = 0; visit < Math.Max(FewestVisits, GameBook.All.Count); visit++)
            Visit(hall, GameBook.All[visit % GameBook.All.Count]);
        return Rehearsal.Megabytes() / before;
    }

    private static void Visit(Rehearsal hall, IGame game)
    {
        hall.Enter(game.Number, isPaced: false);
        hall.Leave(isPaced: false);
    }
}
