using Engine;

/// <summary>Fetches a file and hands over its text. Texts always wait their turn.</summary>
public sealed class StringParameter(
    StringParameter.DUploadResult? uploadResult,
    string fileName,
    PathMgr.EUseType useType,
    string url = "",
    ReportSender.ShowProgressCallBack? showProgress = null,
    ReportSender.ErrorCallBack? onError = null
) : IQuestParameter(fileName, useType, url, showProgress, onError)
{
    public delegate void DUploadResult(string text, int completeKey);

    public DUploadResult? UploadResult { get; } = uploadResult;

    public override void VisitBy(ReportSender sender, HttpCall answer) => sender.ReportResult(this, answer);
}
