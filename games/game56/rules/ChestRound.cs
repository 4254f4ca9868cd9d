namespace Game56;

/// <summary>One round of the chest game as it is sent: twelve cells on two floors, and what the dragon does meanwhile.</summary>
public sealed record ChestRound(int[] Cells, DragonAct Act)
{
    public const int Floor = 6;
    public const int Count = 12;

    /// <summary>A bag pays twice the total bet.</summary>
    public const int Bag = 0;

    /// <summary>A coin pays the total bet.</summary>
    public const int Coin = 1;
    public const int Key = 2;
    public const int Dead = 3;

    /// <summary>A cell of the upper floor while that is shut.</summary>
    public const int Shut = 10;

    /// <summary>The upper floor is shut if only the lower one's cells are given.</summary>
    public static ChestRound Of(int[] cells, DragonAct act) =>
        new([.. cells, .. Enumerable.Repeat(Shut, Count - cells.Length)], act);

    /// <summary>The theme's symbol for what a cell holds.</summary>
    public static int LookOf(int value) => 10 + value;
}

public enum DragonAct
{
    None,

    /// <summary>Smoke spoils a cell.</summary>
    Smoke,

    /// <summary>It breathes fire for show.</summary>
    Fire,

    /// <summary>Its fire doubles what the chests hold, for good.</summary>
    Double,

    /// <summary>Likewise, and the keys stay for the next round.</summary>
    DoubleAndHold,

    /// <summary>It only seems to.</summary>
    Feint,
}
