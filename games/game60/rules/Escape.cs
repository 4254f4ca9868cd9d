namespace Game60;

public enum AnimalState
{
    /// <summary>In its box.</summary>
    Wait,
    Running,

    /// <summary>Locked in where it stands.</summary>
    Lock,
    RunAwaySuccess,
}

/// <summary>One of the three animals that break out, each along a row of its own.</summary>
public sealed class EscapeAnimalObj(int level, AnimalType type)
{
    public const int Box = Farm.Columns;
    public const int Away = -1;

    /// <summary>0 for the lowest row.</summary>
    public int Level => level;

    public AnimalType Type => type;

    public int Row => Farm.Rows - 1 - level;

    public AnimalState State { get; internal set; }

    /// <summary>The column it stands on, <see cref="Box"/> or <see cref="Away"/>.</summary>
    public int Reel { get; internal set; } = Box;

    public bool IsOnBoard => Reel is > Away and < Box;

    public int Cell => Reel * Farm.Rows + Row;
}

/// <summary>An animal goes from one column to another.</summary>
public readonly record struct Run(EscapeAnimalObj Animal, int From, int To);

/// <summary>What the farmer or his wife does.</summary>
public sealed record Catch(EscapeAnimalObj[] Locked, Run[] SentHome, EscapeAnimalObj[] Freed);

/// <summary>
/// The rules of the escape. The house plays it to know where the animals stand on each board, and the client to show it,
/// so both end it after the same round.
/// </summary>
/// <param name="types">Of the animals, from the lowest row up.</param>
public sealed class Escape(IReadOnlyList<AnimalType> types)
{
    private int brokenOut;

    public EscapeAnimalObj[] Animals { get; } = [.. types.Select((type, level) => new EscapeAnimalObj(level, type))];

    public IEnumerable<EscapeAnimalObj> Running => Animals.Where(animal => animal.State == AnimalState.Running);

    private IEnumerable<EscapeAnimalObj> Locked => Animals.Where(animal => animal.State == AnimalState.Lock);

    /// <summary>All have broken out, and none runs any more.</summary>
    public bool IsOver => brokenOut == Animals.Length && !Running.Any();

    /// <summary>A round begins: the next animal breaks out once the others are about to get away, or can't run.</summary>
    public EscapeAnimalObj? BreakOut()
    {
        if (brokenOut == Animals.Length || Running.Any(animal => animal.Reel > 0))
            return null;
        var next = Animals[brokenOut++];
        next.State = AnimalState.Running;
        return next;
    }

    /// <summary>Every runaway takes a step to the left. On the first column the next step is freedom.</summary>
    public Run[] MoveForward()
    {
        Run[] runs = [.. Running.Select(animal => new Run(animal, animal.Reel, animal.Reel - 1))];
        foreach (var (animal, _, to) in runs)
            (animal.Reel, animal.State) = (to, to < 0 ? AnimalState.RunAwaySuccess : AnimalState.Running);
        return runs;
    }

    /// <summary>The lines have been counted, and whoever stands on the board acts. The farmer goes before his wife.</summary>
    public Catch Meet(FreeGameMission round)
    {
        EscapeAnimalObj[] running = [.. Running];
        EscapeAnimalObj[] locked = [.. Locked];
        if (round.MaleAt != null)
        {
            foreach (var animal in running)
                animal.State = AnimalState.Lock;
            return new(running, [], []);
        }
        if (round.FemaleAt == null)
            return new([], [], []);
        Run[] home = [.. running.Select(animal => new Run(animal, animal.Reel, EscapeAnimalObj.Box))];
        foreach (var animal in running)
            animal.Reel = EscapeAnimalObj.Box;
        foreach (var animal in locked)
            animal.State = AnimalState.Running;
        return new([], home, locked);
    }
}
