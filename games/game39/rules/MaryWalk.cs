namespace Game39;

/// <summary>Answers what a walk asks for: the house draws and notes it, the client reads it back.</summary>
public interface IMarySource
{
    /// <summary>What the fourteen places are worth in a lap.</summary>
    int[] GetRoundIconNumData();

    /// <summary>For a landing on one of the three places that change the energy.</summary>
    int GetAddEnergy();

    /// <summary>Where the hook drops the princess.</summary>
    int GetPrincessStopIndex();

    /// <summary>The free spins that the princess gives.</summary>
    int GetFSValue();

    /// <summary>Whether the genius joins the runner.</summary>
    bool GetIsGenius();

    MiniGameMission GetMiniGameData();
}

/// <summary>What happens where the runner lands, besides what the place is worth.</summary>
public enum IconEventMode
{
    Non,

    /// <summary>Home again after a lap: all energy is back.</summary>
    Icon0,

    /// <summary>Nobody waits here.</summary>
    Icon1_0,

    /// <summary>The princess is free, and gives free spins for a heart.</summary>
    Icon1_1,
    Icon3,
    Icon7,
    Icon8_0,
    Icon8_1,

    /// <summary>The hook has caught her already.</summary>
    Icon9_0,

    /// <summary>The hook carries the princess off.</summary>
    Icon9_1,
    Icon12_0,
    Icon12_1,
    Icon13_0,

    /// <summary>The genius will go with the runner on his next way.</summary>
    Icon13_1,
}

/// <summary>The runner's turn at the place where he has landed, or that of the genius one place behind him.</summary>
/// <param name="Steps">That he has walked; 0 in the genius's turn.</param>
/// <param name="Ring">What the places are worth since then.</param>
/// <param name="EnergyOnArrival">The way itself costs a heart.</param>
/// <param name="Value">Of the event: hearts or free spins.</param>
/// <param name="Coins">Times the total bet.</param>
/// <param name="FreeSpins">To be played before the walk goes on, the princess's included.</param>
/// <param name="PrincessAt">After the event; none while she is free.</param>
public sealed record MaryTurn(
    bool IsGenius,
    int Place,
    int Steps,
    int[] Ring,
    int EnergyOnArrival,
    int EnergyAfter,
    IconEventMode Event,
    int Value,
    int Coins,
    int FreeSpins,
    int? PrincessAt,
    MiniGameMission? Clocks
)
{
    public int Rate => Coins + (Clocks?.Rate ?? 0);
}

/// <summary>
/// The walk round the island. House and client play it with the same rules, so that it asks both for the same things in
/// the same order.
/// </summary>
public sealed class MaryWalk(IMarySource source)
{
    public const int Places = 14;
    public const int MostEnergy = 5;
    public const int CaptainPlace = 9;
    public const int ClocksPlace = 10;

    private const int FairyPlace = 13;

    private int[]? ring;
    private int place;
    private int? princess;
    private bool isGenius;

    public int energyTotal { get; private set; } = MostEnergy;

    /// <summary>The places that pay coins.</summary>
    public static bool IsBonus(int place) => place is 2 or 4 or 5 or 6 or 11;

    /// <summary>The places that give free spins.</summary>
    public static bool IsSpin(int place) => place is 1 or 7 or 8;

    /// <summary>A landing: the runner's turn, and that of the genius if she is with him.</summary>
    public IEnumerable<MaryTurn> Land(int steps)
    {
        var from = place;
        place = (place + steps) % Places;
        if (ring == null || place < from)
            ring = source.GetRoundIconNumData();
        var energy = place is 3 or 7 or 12 ? source.GetAddEnergy() : 0;
        var meetsPrincess = place is 1 or 8 && princess == place && energyTotal >= 2;
        var gift = meetsPrincess ? source.GetFSValue() : 0;
        AddEnergy(-1);

        var arrival = energyTotal;
        var clocks = place == ClocksPlace ? source.GetMiniGameData() : null;
        var (happening, value) = place switch
        {
            0 when from > 0 => (IconEventMode.Icon0, MostEnergy),
            1 when meetsPrincess => (IconEventMode.Icon1_1, gift),
            1 when princess == null => (IconEventMode.Icon1_0, 0),
            3 => (IconEventMode.Icon3, energy),
            7 => (IconEventMode.Icon7, energy),
            8 when meetsPrincess => (IconEventMode.Icon8_1, gift),
            8 when princess == null => (IconEventMode.Icon8_0, 0),
            CaptainPlace => (princess == null ? IconEventMode.Icon9_1 : IconEventMode.Icon9_0, 0),
            12 => (energy == 0 ? IconEventMode.Icon12_0 : IconEventMode.Icon12_1, energy),
            FairyPlace => (AskGenius(), 0),
            _ => (IconEventMode.Non, 0),
        };
        if (happening is IconEventMode.Icon0 or IconEventMode.Icon3 or IconEventMode.Icon12_1)
            AddEnergy(value);
        else if (happening == IconEventMode.Icon7)
            AddEnergy(-value);
        else if (happening == IconEventMode.Icon9_1)
            princess = source.GetPrincessStopIndex();
        else if (meetsPrincess)
        {
            princess = null;
            AddEnergy(-1);
        }
        yield return Turn(place, gift) with
        {
            Steps = steps,
            Value = value,
            Clocks = clocks,
        };

        if (isGenius)
        {
            // on this place she is asked again
            if (place == FairyPlace)
                happening = AskGenius();
            yield return Turn((place + Places - 1) % Places, 0) with
            {
                IsGenius = true,
            };
        }
        isGenius = happening == IconEventMode.Icon13_1;

        IconEventMode AskGenius() =>
            energyTotal >= 1 && source.GetIsGenius() ? IconEventMode.Icon13_1 : IconEventMode.Icon13_0;

        MaryTurn Turn(int at, int spins) =>
            new(
                false,
                at,
                0,
                ring,
                arrival,
                energyTotal,
                happening,
                0,
                IsBonus(at) ? ring[at] : 0,
                spins + (IsSpin(at) ? ring[at] : 0),
                princess,
                null
            );
    }

    private void AddEnergy(int value) => energyTotal = Math.Clamp(energyTotal + value, 0, MostEnergy);
}
