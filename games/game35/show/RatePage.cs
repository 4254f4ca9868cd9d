/*
 * Turns the pay rule of CResult into text for the help page, which AddAll fills with a row for
 * each rank, and for CRateBoard. Both go through group sizes from Least to Most, the last of which
 * stands for larger groups too.
 */
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game35;

/// <summary>What groups pay, as multiples of the total bet.</summary>
public static class RatePage
{
    public const int Least = 3;
    public const int Most = 10;

    /// <summary>All ranks, for the help.</summary>
    public static void AddAll(Node page, SlotScene kit)
    {
        const float left = -372;
        page.AddLabel("相鄰張數", left, 186, 20, TextStyle.Outlined);
        for (var size = Least; size <= Most; size++)
            page.AddLabel(NameOf(size), XOf(size), 186, 22, TextStyle.Gold);
        for (var rank = 0; rank < Card.Ranks; rank++)
        {
            var y = 156 - rank * 28.5f;
            page.AddSprite("white", 0, y, 880, 27).Color = Color.FromHex(rank % 2 == 0 ? "#ffffff18" : "#00000020");
            page.AddLabel(Names[rank], left, y, 22, TextStyle.Title);
            for (var size = Least; size <= Most; size++)
                page.AddLabel(PayOf(rank, size), XOf(size), y, 19, TextStyle.Amount);
        }

        static float XOf(int size) => left + 116 + (size - Least) * 92;
    }

    public static string NameOf(int size) => size == Most ? $"{size}+" : $"{size}";

    /// <summary>
    /// Pay is asked for a bet of 10 and divided by 10f, which keeps a decimal: 25 becomes "2.5" and
    /// 20 becomes "2". Integer division would lose the half.
    /// </summary>
    public static string PayOf(int rank, int size) =>
        (CResult.PayOf(rank, size, 10) / 10f).ToString("0.#", CultureInfo.InvariantCulture);

    private static readonly string[] Names = ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"];
}
