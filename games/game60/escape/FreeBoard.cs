using Engine;

namespace Game60;

/// <summary>How the boards of the escape look on the reels.</summary>
public static class FreeBoard
{
    public const int Female = 13;
    public const int Male = 14;

    /// <summary>The symbol of a runaway; the other animals follow the cow.</summary>
    public const int FirstRunaway = 30;

    private static readonly int[] Plain = [0, 1, 2, 3, 4, 5, Farm.Wild];

    /// <summary>The reels stop on ordinary symbols where runaways will stand, and these cover them.</summary>
    public static int[] ChengeServerIconIndexToClient(int[] board) =>
        Array.ConvertAll(
            board,
            icon =>
                icon switch
                {
                    >= 1 and <= 5 => icon,
                    FreeGameMission.Scarecrow => Farm.Wild,
                    FreeGameMission.Female => Female,
                    FreeGameMission.Male => Male,
                    >= FreeGameMission.FirstAnimal and < FreeGameMission.Female => Maths.RandomOf(Plain),
                    _ => 0,
                }
        );
}
