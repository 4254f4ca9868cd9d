/*
 * Passes the outcome of a mission to its callbacks. The mission's VisitBy picks the ReportResult
 * overload of its own kind, which hands the answer on as it is or first turns it into a picture or
 * sound through Decoded. Content that can't be decoded ends in CameOutErrorMsg, so that mission
 * gets its error callback instead of its result.
 */
using Engine;

/// <summary>Tells a mission's callbacks how it went.</summary>
public sealed class ReportSender
{
    /// <param name="progress">0 to 1.</param>
    public delegate void ShowProgressCallBack(float progress);

    public delegate void ErrorCallBack(ErrorInformation errorInformation);

    public void ReportResult(NormalParameter mission) =>
        mission.UploadResult?.Invoke(mission.FileName, mission.CompleteKey);

    public void ReportResult(StringParameter mission, HttpCall answer) =>
        mission.UploadResult?.Invoke(answer.Text, mission.CompleteKey);

    public void ReportResult(TextureParameter mission, HttpCall answer) =>
        Decoded(
            mission,
            answer,
            bytes => Texture.FromPng(bytes),
            image => mission.UploadResult?.Invoke(image, mission.CompleteKey)
        );

    public void ReportResult(AudioClipParameter mission, HttpCall answer) =>
        Decoded(
            mission,
            answer,
            bytes => Sound.Load(bytes, mission.FileName),
            clip => mission.UploadResult?.Invoke(clip, mission.CompleteKey)
        );

    public void CameOutProgress(IQuestParameter mission, HttpCall answer) =>
        mission.ShowProgressCallBack?.Invoke(answer.Progress);

    /// <summary>The file's label goes too, so that the next request for it goes to the server.</summary>
    public void CameOutErrorMsg(IQuestParameter mission, HttpCall answer, string error)
    {
        // A mission without a name stores nothing, so it has no label to drop.
        if (mission.FileName != "")
            Utility.ZibUtility.DeleteCRC32(mission.FileName);
        if (mission.ErrorCallBack == null)
            Log.Error($"從{answer.Url}下載資料失敗，錯誤訊息：\n{error}");
        mission.ErrorCallBack?.Invoke(new(error, mission.FileName, mission.CompleteKey));
    }

    /// <summary>
    /// Null from decode and an InvalidDataException both count as damage; other exceptions reach
    /// the caller. The report runs outside the try, so an exception from a mission's callback is
    /// not mistaken for damaged content.
    /// </summary>
    private void Decoded<T>(IQuestParameter mission, HttpCall answer, Func<byte[], T?> decode, Action<T> report)
        where T : class
    {
        T? content = null;
        try
        {
            content = decode(answer.Bytes);
        }
        catch (InvalidDataException) { }
        if (content == null)
            CameOutErrorMsg(mission, answer, "The content is damaged");
        else
            report(content);
    }
}
