using Game.Tool;
using Games.WeeklyMeter;
using static Games.WeeklyMeter.FakeServer;

namespace Game225;

/// <summary>Boards for the scene when it runs by itself.</summary>
public sealed class FakeData : IFakeData
{
    /// <summary>Six free games, four of their icons gold, and a row of coins.</summary>
    public static byte[] GenerateGoldFreeGame() =>
        [
            21,
            21,
            41,
            41,
            41,
            41,
            .. Rows(0, 13, 0),
            .. Enumerable.Repeat(Rows(0, 1, 1, 1), 6).SelectMany(board => board),
        ];

    /// <summary>Six free games that win six more, and show every icon.</summary>
    public static byte[] GenerateNormalFreeGame() =>
        [
            .. Rows(0, 21, 13, 0),
            .. Rows(21, 1, 1, 1),
            .. Enumerable.Range(2, 9).Append(0).SelectMany(icon => Rows(icon, icon, icon, icon)),
            .. Enumerable.Range(0, GameData.Cells).Select(cell => (byte)(cell % GameData.COIN_INDEX)),
        ];

    public byte[] GetInitBoardAfterBoardData() => GenerateGoldFreeGame();

    public byte[] GetSpecialBoardData() => GenerateGoldFreeGame();
}
