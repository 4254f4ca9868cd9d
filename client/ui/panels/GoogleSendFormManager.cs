using System.Collections;
using Engine;

namespace Public;

/// <summary>Posts the answers of a survey to a web form.</summary>
public class GoogleSendFormManager : Component
{
    private const string fieldNameHead = "entry.";

    /// <summary>Where forms are answered; {0} is the form.</summary>
    public string URL_FORMAT = "";

    public string formID = "";

    /// <summary>The field of each question, in the order of the questions.</summary>
    public string[] questionID = [];

    public Signal onUploadSuccess { get; } = new();

    public Signal onUploadFail { get; } = new();

    /// <summary>Takes one answer for each question.</summary>
    public void SendAnswer(IReadOnlyList<string> answers)
    {
        if (answers.Count != questionID.Length)
        {
            Log.Error($"答案的數量{answers.Count}和問題數量{questionID.Length}不同");
            onUploadFail.Call();
            return;
        }
        Run(Upload(questionID.Zip(answers, (id, answer) => KeyValuePair.Create(fieldNameHead + id, answer))));
    }

    private IEnumerator Upload(IEnumerable<KeyValuePair<string, string>> fields)
    {
        var call = Http.PostForm(string.Format(URL_FORMAT, Uri.EscapeDataString(formID)), fields);
        yield return Wait.For(() => call.Done);
        if (call.Error == null)
        {
            onUploadSuccess.Call();
            yield break;
        }
        Log.Warn("上傳問卷失敗：" + call.Error);
        onUploadFail.Call();
    }
}
