namespace Public;

/// <summary>A player, as lists, ranks and the player bar show one.</summary>
public class PlayerData
{
    /// <summary>Stands before the query name of a player whom the server has made up.</summary>
    public const string robotNameHead = "X@";

    /// <summary>Worn by players without a badge.</summary>
    public const int noBadgeAchievementID = 1000;

    public string FacebookName { get; set; } = "";

    /// <summary>Empty for a guest.</summary>
    public string FacebookID { get; set; } = "";

    public int Level { get; set; } = 1;

    /// <summary>The badge that the player wears.</summary>
    public int AchievementID { get; set; }

    public byte CountryIndex { get; set; }

    /// <summary>The built-in picture; 0 for the social network's.</summary>
    public byte ImageIndex { get; set; }

    public string UserID { get; set; } = "";

    /// <summary>The name that others see.</summary>
    public string DisplayName { get; set; } = "";

    /// <summary>The name by which the server finds the player.</summary>
    public string QueryName { get; set; } = "";
}
