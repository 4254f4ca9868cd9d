namespace House;

/// <summary>The numbers under which clients join the house's services.</summary>
public static class ServiceId
{
    public const int Login = 13000;
    public const int ComplexGame = 13899;
    public const int Mission = 13901;
    public const int Activity = 13969;

    public static int Game(int number) => Login + number;
}
