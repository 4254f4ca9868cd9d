using Communication;
using Lobby;

namespace Rank;

/// <summary>The reward of one place.</summary>
/// <param name="g_iBetDiscounf">The percentage of a bet that is paid while the discount lasts.</param>
public sealed record RewardData(
    long g_lCoin,
    int g_iBetDiscounf = 0,
    int DiscountMinutes = 0,
    int ExtraSpins = 0,
    PlayerFrame g_ePlayerFrame = PlayerFrame.一般,
    bool g_bHasPhotoEffect = false
)
{
    /// <summary>So many places of a board have a reward.</summary>
    public const int Places = 20;

    /// <summary>The places of the podium, which are there even when nobody stands on them.</summary>
    public const int TopRows = 3;

    public static RewardData None { get; } = new(0);

    /// <summary>Empty for a discount that the client has no picture of.</summary>
    public string DiscountTimeText =>
        (g_iBetDiscounf, DiscountMinutes) switch
        {
            (80, 10 or 30) => $"{DiscountMinutes}m",
            (80, 60 or 120 or 360 or 720) => $"{DiscountMinutes / 60}h",
            _ => "",
        };

    /// <summary>Empty for a number that the client has no picture of.</summary>
    public string ExtraSpinText => ExtraSpins is 3 or 5 or 10 or 15 or 20 or 25 or 30 ? $"{ExtraSpins}" : "";

    public static RewardData Read(封包解析 data) =>
        new(
            data.Get_Long(6),
            data.Get_int_2(),
            data.Get_int_2(),
            data.Get_int_2(),
            (PlayerFrame)data.Get_Byte(),
            data.Get_Bool()
        );

    public void WriteTo(封包解析 data)
    {
        data.Add_ULong_6(g_lCoin);
        data.Add_UShort_2((ushort)g_iBetDiscounf);
        data.Add_UShort_2((ushort)DiscountMinutes);
        data.Add_UShort_2((ushort)ExtraSpins);
        data.Add_Byte((byte)g_ePlayerFrame);
        data.Add_Bool(g_bHasPhotoEffect);
    }

    public override string ToString() =>
        $"Coin_{g_lCoin}_HasPhotoEffect_{g_bHasPhotoEffect}_Frame_{g_ePlayerFrame}\r\n"
        + $"BetDiscounf_{(DiscountTimeText == "" ? "Null" : "八折" + DiscountTimeText.ToUpperInvariant())}"
        + $"_BetFreeTime_{(ExtraSpinText == "" ? "Null" : "Time_" + ExtraSpinText)}";

    /// <summary>The two look alike to the player.</summary>
    public bool IsTheSame(RewardData other) =>
        (g_lCoin, g_bHasPhotoEffect, g_ePlayerFrame) == (other.g_lCoin, other.g_bHasPhotoEffect, other.g_ePlayerFrame)
        && (DiscountTimeText, ExtraSpinText) == (other.DiscountTimeText, other.ExtraSpinText);
}
