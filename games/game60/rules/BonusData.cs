namespace Game60;

public enum ESpeed
{
    NONE,
    FAST,
    NORMAL,
    SLOW,
}

public enum EFood
{
    NONE,
    GOLD_APPLE,
    CARROT,
    CORN,
    EGGPLANT,
    POTATO,
    TOMATO,
    CABBAGE,
    PUMPKIN,
}

/// <summary>The prizes of the wheel. An animal's is its own score.</summary>
public enum EWheelUnit
{
    NONE,
    MULTI_1,
    MULTI_2,
    MULTI_3,
    MULTI_4,
    MULTI_5,
    ANIMAL_1,
    ANIMAL_2,
    ANIMAL_3,
    ANIMAL_4,
    ANIMAL_All,
}

/// <summary>The numbers of the eating contest. Times are hundredths of a second.</summary>
public static class BonusData
{
    public const int Animals = 4;

    /// <summary>An animal that is so full falls asleep.</summary>
    public const int SLEEP_SATIETY = 100;

    /// <summary>From here on it looks fat.</summary>
    public const int FAT_SATIETY = 50;

    public const int TIME_GOLD_APPLE = 75;
    public const int TIME_AWAKE = 50;
    public const int TIME_SLEEP = 1270;

    /// <summary>Of a sleep with which the animal's contest ends.</summary>
    public const int TIME_LAST = 300;

    /// <summary>By food: points for a hundredth of the bet, and how much fuller it makes.</summary>
    private static readonly (int Score, int Satiety)[] Foods =
    [
        (0, 0),
        (100, -100),
        (100, 5),
        (200, 10),
        (300, 15),
        (500, 20),
        (600, 25),
        (800, 30),
        (1000, 35),
    ];

    private static readonly int[] EatTimes = [0, 172, 200, 267];
    private static readonly int[] Multiples = [0, 2, 3, 5, 10, 100];

    public static ESpeed GetSpeed(int code) => code < 3 ? (ESpeed)(3 - code) : ESpeed.NONE;

    public static EFood GetFood(int code) => code < 8 ? (EFood)(code + 1) : EFood.NONE;

    public static int GetScore(EFood food) => Foods[(int)food].Score;

    public static int GetSatiety(EFood food) => Foods[(int)food].Satiety;

    public static int GetEatTime(ESpeed speed) => EatTimes[(int)speed];

    /// <summary>Ids 0 to 3 name a place of the ranking, see <see cref="DramaSolver"/>.</summary>
    public static EWheelUnit GetWheelUnit(int id) =>
        id switch
        {
            < 4 => EWheelUnit.ANIMAL_1 + id,
            < 9 => EWheelUnit.MULTI_1 + id - 4,
            9 => EWheelUnit.ANIMAL_All,
            _ => EWheelUnit.NONE,
        };

    public static bool IsMulti(EWheelUnit unit) => GetMultiValue(unit) > 0;

    public static int GetMultiValue(EWheelUnit unit) => Multiples.ElementAtOrDefault((int)unit);

    /// <summary>-1 for a prize that is no animal's.</summary>
    public static int GetAnimalIndex(EWheelUnit unit) =>
        unit is >= EWheelUnit.ANIMAL_1 and <= EWheelUnit.ANIMAL_4 ? unit - EWheelUnit.ANIMAL_1 : -1;
}
