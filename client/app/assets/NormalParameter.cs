using Engine;

/// <summary>Fetches a file onto this device; the result only says that it lies there.</summary>
public sealed class NormalParameter : IQuestParameter
{
    public delegate void DUploadResult(string fileName, int completeKey);

    public NormalParameter(
        DUploadResult? uploadResult,
        string fileName,
        PathMgr.EUseType useType,
        string url = "",
        bool ifShowLoading = false,
        string loadingMessage = "",
        ReportSender.ShowProgressCallBack? showProgress = null,
        ReportSender.ErrorCallBack? onError = null,
        bool firstDownload = false
    )
        : base(fileName, useType, url, showProgress, onError)
    {
        UploadResult = uploadResult;
        IfShowLoading = ifShowLoading;
        LoadingMessage = loadingMessage;
        FirstDownload = firstDownload;
    }

    public DUploadResult? UploadResult { get; }

    public override void VisitBy(ReportSender sender, HttpCall answer) => sender.ReportResult(this);
}
