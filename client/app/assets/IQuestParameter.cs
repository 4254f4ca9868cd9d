using Engine;

/// <summary>
/// A download mission: which file, from where, and whom to tell. <see cref="Public.AssetMgr.LoadFile(IQuestParameter)"/>
/// takes it. The derived kinds say in which form the content is wanted; a mission of a feature's own kind only sends
/// its request.
/// </summary>
/// <param name="fileName">Names the file on the server and here; a mission without a name stores nothing.</param>
/// <param name="useType">The file's folder, on the server and here.</param>
public abstract class IQuestParameter(string fileName = "", PathMgr.EUseType useType = PathMgr.EUseType.OTHER)
    : IEmergencyStopSwitch
{
    public string FileName => fileName;

    public PathMgr.EUseType UseType => useType;

    /// <summary>Filled in from <see cref="FileName"/> and <see cref="UseType"/> when it is empty.</summary>
    public string Url { get; set; } = "";

    /// <summary>Fields to post; a mission without any only asks for its address.</summary>
    public IReadOnlyDictionary<string, string>? WWWForm { get; init; }

    /// <summary>Goes before everything else that waits.</summary>
    public bool FirstDownload { get; init; }

    /// <summary>Goes before ordinary missions and shows <see cref="LoadingMessage"/>.</summary>
    public bool IfShowLoading { get; init; }

    public string LoadingMessage { get; init; } = "";

    public ReportSender.ShowProgressCallBack? ShowProgressCallBack { get; init; }

    public ReportSender.ErrorCallBack? ErrorCallBack { get; init; }

    /// <summary>The mission's number while it is under way; every result carries it.</summary>
    public int CompleteKey { get; set; }

    public bool IsEmergencyStop { get; private set; }

    public void stopDownload() => IsEmergencyStop = true;

    /// <summary>Hands the answer to the sender's report of this mission's kind.</summary>
    public virtual void VisitBy(ReportSender sender, HttpCall answer) { }
}
