using Game.Tool;

namespace Games.MeteorWilds;

/// <summary>A tester's spin: free games, more of them at once, and four boards full of the highest symbol.</summary>
public sealed class FakeData : IFakeData
{
    private const byte Scatter = GameData.FREE_GAME_INDEX;

    private static readonly byte[] Awarding = [.. new byte[12], Scatter, Scatter, Scatter];

    private byte[] m_testData = [];

    public byte[] GetInitBoardAfterBoardData() => m_testData;

    public byte[] GetSpecialBoardData() => m_testData = [.. Awarding, .. Awarding, .. new byte[4 * Awarding.Length]];
}
