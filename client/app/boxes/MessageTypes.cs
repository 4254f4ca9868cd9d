public enum EMessageType
{
    /// <summary>Drops the boxes that wait and refuses new ones until every error is closed.</summary>
    ERROR,
    NORMAL,

    /// <summary>Asks whether a download of the size in the message may start.</summary>
    Download,
}

public enum MsgBoxType
{
    MsgBoxType_OK,
    MsgBoxType_OK_CANCEL,

    /// <summary>No button: the box ends with its countdown, or is removed by its key.</summary>
    MsgBoxType_DURATION,
}
