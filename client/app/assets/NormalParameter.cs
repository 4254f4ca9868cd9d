using Engine;

/// <summary>Fetches a file onto this device; the result only says that it lies there.</summary>
public sealed class NormalParameter(
    NormalParameter.DUploadResult? uploadResult,
    string fileName,
    PathMgr.EUseType useType
) : IQuestParameter(fileName, useType)
{
    public delegate void DUploadResult(string fileName, int completeKey);

    public DUploadResult? UploadResult => uploadResult;

    public override void VisitBy(ReportSender sender, HttpCall answer) => sender.ReportResult(this);
}
