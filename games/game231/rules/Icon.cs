namespace Game231;

/// <summary>The icons with a role. Skeleton, ghost and mummy are 0, 1 and 2; they turn angry, and wild, in this order.</summary>
public static class Icon
{
    public const int Monsters = 3;
    public const int Angry_Skeleton_Index = 9;
    public const int Angry_Ghost_Index = 10;
    public const int Angry_Mummy_Index = 11;
    public const int Wild = 12;
    public const int BOOSTER_INDEX = 13;
    public const int COLLECTABLE_INDEX = 14;
    public const int SCATTER_INDEX = 15;
    public const int TypeCount = 16;

    /// <summary>No icon of the server: the second picture of a pumpkin, once it has been collected.</summary>
    public const int Collected = 16;

    /// <summary>Lies over its neighbours.</summary>
    public static bool IsSpIcon(int icon) => icon is COLLECTABLE_INDEX or SCATTER_INDEX;

    public static int AngryOf(int monster) => Angry_Skeleton_Index + monster;

    /// <summary>The form that an icon has while so many monsters are angry.</summary>
    public static int GetNeedIcon(int icon, int angryMonsters)
    {
        var monster = icon is >= Angry_Skeleton_Index and <= Angry_Mummy_Index ? icon - Angry_Skeleton_Index : icon;
        return monster < angryMonsters ? AngryOf(monster) : monster;
    }

    public static bool[] FindIconLocation(int[] board, int icon) => Array.ConvertAll(board, cell => cell == icon);
}
