using Engine;

/// <summary>Fetches a picture.</summary>
public sealed class TextureParameter : IQuestParameter
{
    public delegate void DUploadResult(Texture image, int completeKey);

    public TextureParameter(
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

    public override void VisitBy(ReportSender sender, HttpCall answer) => sender.ReportResult(this, answer);
}
