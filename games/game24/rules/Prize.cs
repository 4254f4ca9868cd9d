namespace Game24;

/// <summary>The classes of prizes that the server draws; any other number is a game without one.</summary>
public static class Prize
{
    public const int None = 0;
    public const int Replay = 1;
    public const int Cherry = 4;
    public const int BountyCows = 6;
    public const int Grapes = 7;
    public const int AnyGrapes = 11;
    public const int Clowns = 14;
    public const int Finale = 15;
    public const int Bells = 19;
    public const int BarBarSeven = 20;
    public const int Bars = 21;
    public const int Sevens = 22;

    /// <summary>Its line opens a bounty.</summary>
    public static bool OpensBounty(int prize) => prize is BarBarSeven or Bars or Sevens;
}
