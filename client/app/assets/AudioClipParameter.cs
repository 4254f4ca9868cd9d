/*
 * Pairs a file's name with the callback for its sound; once the download is complete, DownloadMgr
 * calls VisitBy, which passes mission and answer to ReportSender.
 */
using Engine;

/// <summary>Fetches a piece of music.</summary>
public sealed class AudioClipParameter(
    AudioClipParameter.DUploadResult? uploadResult,
    string fileName,
    PathMgr.EUseType useType
) : IQuestParameter(fileName, useType)
{
    public delegate void DUploadResult(Sound clip, int completeKey);

    public DUploadResult? UploadResult => uploadResult;

    public override void VisitBy(ReportSender sender, HttpCall answer) => sender.ReportResult(this, answer);
}
