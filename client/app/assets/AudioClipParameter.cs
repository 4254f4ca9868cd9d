using Engine;

/// <summary>Fetches a piece of music.</summary>
public sealed class AudioClipParameter : IQuestParameter
{
    public delegate void DUploadResult(Sound clip, int completeKey);

    public AudioClipParameter(
        DUploadResult? uploadResult,
        string fileName,
        PathMgr.EUseType useType,
        string url = "",
        bool ifShowLoading = false,
        string loadingMessage = "",
        ReportSender.ShowProgressCallBack? showProgress = null,
        ReportSender.ErrorCallBack? onError = null
    )
        : base(fileName, useType, url, showProgress, onError)
    {
        UploadResult = uploadResult;
        IfShowLoading = ifShowLoading;
        LoadingMessage = loadingMessage;
    }

    public DUploadResult? UploadResult { get; }

    public override void VisitBy(ReportSender sender, HttpCall answer) => sender.ReportResult(this, answer);
}
