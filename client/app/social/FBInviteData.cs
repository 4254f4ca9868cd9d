namespace Public;

/// <summary>What the player sends to acquaintances on the social network.</summary>
/// <param name="_iMaxRecipients">None for any number.</param>
/// <param name="_byteFrom">Tells the server where the player has sent it from.</param>
public sealed record FBInviteData(
    FBInviteData.ECMDStatus _eCMDStatus,
    string _sMessage,
    string _sTitle = "",
    int? _iMaxRecipients = null,
    byte _byteFrom = 1
)
{
    private const int SentFailedText = 25367;

    public enum ECMDStatus
    {
        INVITE,
        ASK,
    }

    public string _sSentFailedMsg { get; init; } = Utility.ZibUtility.GetSystemMsg(SentFailedText);

    /// <summary>The command that tells the server who has got it.</summary>
    public byte _byteCMD => _eCMDStatus == ECMDStatus.INVITE ? (byte)35 : (byte)36;
}
