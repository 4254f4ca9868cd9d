/*
 * A mission that wants its answer as a Texture; content that can't be decoded reaches
 * ErrorCallBack, so UploadResult never receives a null image.
 */
using Engine;

/// <summary>Fetches a picture.</summary>
public sealed class TextureParameter(
    TextureParameter.DUploadResult? uploadResult,
    string fileName,
    PathMgr.EUseType useType
) : IQuestParameter(fileName, useType)
{
    public delegate void DUploadResult(Texture image, int completeKey);

    public DUploadResult? UploadResult => uploadResult;

    public override void VisitBy(ReportSender sender, HttpCall answer) => sender.ReportResult(this, answer);
}
