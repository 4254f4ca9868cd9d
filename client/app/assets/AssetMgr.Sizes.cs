using Utility;

namespace Public;

public sealed partial class AssetMgr
{
    /// <summary>Shown while something is fetched that the player agreed to.</summary>
    private const int DownloadingText = 25035;

    private readonly List<int> m_iAskDownloadMsg = [];
    private DownloadDataSizeListMgr downloadDataSizeListMgr = new("");

    public void InitAssetBundleDataList(string text) => downloadDataSizeListMgr = new(text);

    /// <summary>In kilobytes.</summary>
    public long GetDataSize(string fileName) => downloadDataSizeListMgr.GetDataSize(fileName);

    public string GetDataSizeToMessage(params IEnumerable<string> fileNames) =>
        downloadDataSizeListMgr.GetDataSizeToMessage(fileNames);

    /// <summary>The pictures of a game's help pages that are not current.</summary>
    public List<string> GetNeedDownloadGameHelpTexture(int gameID) =>
        ZibUtility.GameStreetMgr?.HasGameHelp(gameID) == true
            ? [.. downloadDataSizeListMgr.GetGameHelpTextures(gameID).Where(name => !IsFileExist(name, false))]
            : [];

    /// <summary>Asks whether files of this size may be fetched.</summary>
    public void ShowAskDownloadMsg(Action? onOk, Action? onCancel, params IEnumerable<string> fileNames)
    {
        var key = MsgBox.ADD_MESSAGE_FAIL;
        key = UIMsgBox.Show(
            EMessageType.Download,
            GetDataSizeToMessage(fileNames),
            _ => Answered(onOk),
            _ => Answered(onCancel),
            MsgBoxType.MsgBoxType_OK_CANCEL
        );
        m_iAskDownloadMsg.Add(key);

        void Answered(Action? callback)
        {
            m_iAskDownloadMsg.Remove(key);
            callback?.Invoke();
        }
    }

    /// <summary>Takes back every question that still waits for an answer.</summary>
    public void CancellAllAskBox()
    {
        foreach (var key in m_iAskDownloadMsg)
            UIMsgBox.RemoveMessage(key);
        m_iAskDownloadMsg.Clear();
    }
}
