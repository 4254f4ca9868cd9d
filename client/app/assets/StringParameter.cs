/*
 * A mission that wants its answer as text: VisitBy passes itself as a StringParameter, which
 * selects the overload that reads answer.Text.
 */
using Engine;

/// <summary>Fetches a file and hands over its text.</summary>
public sealed class StringParameter(
    StringParameter.DUploadResult? uploadResult,
    string fileName,
    PathMgr.EUseType useType
) : IQuestParameter(fileName, useType)
{
    public delegate void DUploadResult(string text, int completeKey);

    public DUploadResult? UploadResult => uploadResult;

    public override void VisitBy(ReportSender sender, HttpCall answer) => sender.ReportResult(this, answer);
}
