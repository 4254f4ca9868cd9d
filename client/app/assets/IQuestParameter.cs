using Engine;

/// <summary>
/// A download mission: which file, from where, and whom to tell. <see cref="Public.AssetMgr.LoadFile(IQuestParameter)"/>
/// takes it. The derived kinds say in which form the content is wanted; a mission of a feature's own kind only sends
/// its request.
/// </summary>
public abstract class IQuestParameter(
    string fileName = "",
    PathMgr.EUseType useType = PathMgr.EUseType.OTHER,
    string url = "",
    ReportSender.ShowProgressCallBack? showProgress = null,
    ReportSender.ErrorCallBack? onError = null
) : IEmergencyStopSwitch
{
    public ReportSender.ShowProgressCallBack? ShowProgressCallBack { get; set; } = showProgress;

    public ReportSender.ErrorCallBack? ErrorCallBack { get; set; } = onError;

    /// <summary>The file's folder, on the server and here.</summary>
    public PathMgr.EUseType UseType { get; set; } = useType;

    /// <summary>Fields to post; a mission without any only asks for its address.</summary>
    public IReadOnlyDictionary<string, string>? WWWForm { get; set; }

    /// <summary>Goes before everything else that waits.</summary>
    public bool FirstDownload { get; set; }

    /// <summary>Goes before ordinary missions and shows <see cref="LoadingMessage"/>.</summary>
    public bool IfShowLoading { get; set; }

    public string LoadingMessage { get; set; } = "";

    /// <summary>Names the file on the server and here; a mission without a name stores nothing.</summary>
    public string FileName { get; set; } = fileName;

    /// <summary>Filled in from <see cref="FileName"/> and <see cref="UseType"/> when it is empty.</summary>
    public string Url { get; set; } = url;

    /// <summary>The mission's number while it is under way; every result carries it.</summary>
    public int CompleteKey { get; set; }

    public bool IsEmergencyStop { get; private set; }

    public void stopDownload() => IsEmergencyStop = true;

    /// <summary>Hands the answer to the sender's report of this mission's kind.</summary>
    public virtual void VisitBy(ReportSender sender, HttpCall answer) { }
}
