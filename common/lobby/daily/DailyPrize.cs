using System.Globalization;

namespace Lobby.DailyBonus;

/// <summary>What a day brings.</summary>
/// <param name="Days">In a row, with this one.</param>
public sealed record DailyPrize(long Wheel, long SignIn, long Friend, int Days)
{
    // the numbers of the system texts that list the amounts
    public const int LadderText = 520122;
    public const int WheelText = 520123;
    public const int PaidWheelText = 520124;

    /// <summary>The ladder's last step stands for all days from there on.</summary>
    public const int Steps = 7;

    public long Total => Wheel + SignIn + Friend;

    /// <summary>The count of days as the player reads it.</summary>
    public string DaysText => Days > Steps ? "7+" : Math.Max(1, Days).ToString();

    /// <summary>Reads "5,000/8,000"; what is no number counts as 0.</summary>
    public static long[] Amounts(string list) =>
        [
            .. list.Split('/')
                .Select(part =>
                    long.TryParse(part.Replace(",", ""), CultureInfo.InvariantCulture, out var amount) ? amount : 0
                ),
        ];
}
