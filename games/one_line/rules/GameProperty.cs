using Games.Kit;

namespace Games.OneLine;

/// <summary>The icons and what they pay. A win's status is its icon, or one of the two mixed groups.</summary>
public static class GameProperty
{
    public const int ICON_COUNT = 7;

    /// <summary>The lion belongs to no group.</summary>
    public const int INDEPENDENCE_ANIMAL_STATUS = 4;
    public const int ANY_ANIMAL_STATUS_1 = 7;
    public const int ANY_ANIMAL_STATUS_2 = 8;
    public const int LOSE_GAME_STATUS = 9;

    public enum IconType
    {
        DOG,
        COW,
        ZEBRA,
        CROCODILE,
        LION,
        VULTURE,
        GIRAFFE,
    }

    /// <summary>Times the total bet, by status.</summary>
    public static IReadOnlyList<int> WIN_MULTIPLE { get; } = [4, 5, 10, 40, 100, 20, 10, 3, 5, 0];

    /// <summary>As on the glass: the lone icon and the mixed groups, the high group, the low one.</summary>
    public static PayRow[] Pays { get; } =
        Array.ConvertAll(
            [4, 8, 7, 3, 5, 6, 2, 1, 0],
            status => new PayRow(status, IconsOf(status), WIN_MULTIPLE[status])
        );

    /// <summary>The icons that make a winning status: three of one, or the three of a group.</summary>
    public static int[] IconsOf(int status) =>
        status switch
        {
            ANY_ANIMAL_STATUS_1 => [(int)IconType.DOG, (int)IconType.COW, (int)IconType.ZEBRA],
            ANY_ANIMAL_STATUS_2 => [(int)IconType.CROCODILE, (int)IconType.VULTURE, (int)IconType.GIRAFFE],
            _ => [status, status, status],
        };
}
