using Lobby;

namespace Games.Kit;

/// <summary>
/// The player's money as the server has it. While a round is shown, the panel runs the win into the shown money; when it
/// is over, the server's amount counts.
/// </summary>
public sealed class ServerWallet
{
    private long? money;

    /// <summary>A result has come.</summary>
    public void Take(long serverMoney) => money = serverMoney;

    /// <summary>The round is over.</summary>
    public void Settle()
    {
        if (money is { } due)
            BasicInfo.Money = due;
        money = null;
    }
}
