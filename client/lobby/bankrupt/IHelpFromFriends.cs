namespace Lobby;

/// <summary>What a player who is out of coins needs of the list of friends.</summary>
public interface IHelpFromFriends
{
    bool IsCanAskForHelpFirendExist { get; }

    /// <summary>Opens the friends' window with its buttons for asking switched on.</summary>
    void OpenToAskForHelp();
}
