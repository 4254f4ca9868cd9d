namespace Game.Tool;

/// <summary>Boards that a game's tester wants to see again and again.</summary>
public interface IFakeData
{
    /// <summary>Rounds that follow the first board of an unfinished spin; empty for a finished one.</summary>
    byte[] GetInitBoardAfterBoardData();

    /// <summary>The boards of a result, as the server sends them.</summary>
    byte[] GetSpecialBoardData();
}
