using Engine;
using static Game73.enuDGResult;
using static Game73.enuRatioKind;

namespace Game73;

/// <summary>Boards of the double-up to order, for the scene that runs by itself.</summary>
public static class CreateDoubleGameData
{
    /// <summary>Blue sevens can't lose, so they turn red; litchis can't win, so they draw.</summary>
    /// <param name="line">With none, a line may still come by chance.</param>
    public static int[] Create(enuDGResult result, enuRatioKind? line, int pickedCell) =>
        line switch
        {
            null => WithoutLine(result, pickedCell),
            SevenAny => [result == Win ? 1 : 0, .. MixedSevens(result == Lose, pickedCell)],
            SevenBlue when result == Lose => WithLine(result, (int)SevenRed),
            _ => WithLine(result, (int)line),
        };

    private static int[] WithoutLine(enuDGResult result, int pickedCell)
    {
        var dealer = Between(result == Win ? 1 : 0, result == Lose ? 6 : 7);
        int[] board = [dealer, Between(0, 7), Between(0, 7), Between(0, 7)];
        board[pickedCell] = result switch
        {
            Lose => Between(dealer + 1, 7),
            Win => Between(0, dealer - 1),
            _ => dealer,
        };
        return board;
    }

    private static int[] WithLine(enuDGResult result, int icon)
    {
        var dealer = result switch
        {
            Lose => Between(0, Math.Max(0, icon - 2)),
            Win => icon < 7 ? Between(icon + 1, 7) : (int)Litchi,
            _ => icon,
        };
        return [dealer, icon, icon, icon];
    }

    private static int[] MixedSevens(bool loses, int pickedCell)
    {
        var coin = Between(0, 1);
        return (loses, pickedCell) switch
        {
            (false, 1) => [0, 1 - coin, coin],
            (false, 2) => [1, 0, 1 - coin],
            (true, 1) => [1, 0, coin],
            (true, 3) => [0, coin, 1],
            _ => [coin, 1, 0],
        };
    }

    private static int Between(int least, int most) => Maths.RandomInt(least, most + 1);
}
