/*
 * Builds two views under one window body, the thanks and a list of five questions, and lets
 * OpenMessage show one of them at a time. The constructor makes all nodes once, so every later
 * opening uses the same ones. Init has to come before SendForm, since the stored user ID is the
 * first value of the post; until then it is an empty string.
 */
using Engine;
using Public;
using Rate.StorePath;

namespace Rate;

/// <summary>What follows the stars: thanks for five, else the questions, whose answers go to a web form.</summary>
internal sealed class RatingFormControl
{
    private const string AppID = "casino";

    private readonly IStorePath m_storePath = new GooglePlayPath();
    private readonly Question[] m_arrQuestion;
    private readonly Node questions;
    private readonly Node m_gobjMessage;
    private readonly Label m_uilMessageContenr;
    private readonly GoogleSendFormManager form;
    private string m_sUserID = "";

    /// <param name="lasting">Stays active when the window closes, so that the post goes on.</param>
    public RatingFormControl(Node body, Node lasting)
    {
        m_gobjMessage = body.AddNode("Thanks");
        m_gobjMessage.AddReward("prize_trophy", 0, 100, 220);
        m_gobjMessage.AddLabel("謝謝您的五顆星！", 0, -56, 38, TextStyle.Title);
        m_uilMessageContenr = m_gobjMessage.AddLabel("", 0, -116, 26, TextStyle.Outlined, 620);
        questions = body.AddNode("Questions");
        questions.AddLabel("哪些地方可以更好？", 0, 194, 32, TextStyle.Title);
        string[] texts = ["不容易中獎", "金幣不夠用", "畫面或音樂不合喜好", "執行不順暢", "其他"];
        // The rows stand 62 apart, at 130, 68, 6, -56 and -118. The last text alone is built with
        // true; the test compares the wording, so another row with the same words would get it
        // too.
        m_arrQuestion =
        [
            .. texts.Select((text, i) => Question.Build(questions, 130 - i * 62, text, text == texts[^1])),
        ];
        form = lasting.Add<GoogleSendFormManager>();
        (form.URL_FORMAT, form.formID) = (PathMgr.ServerAddress + "/forms/{0}", "rating");
        // Six field names, "0" to "5": the user ID and then the five answers, in the order in
        // which SendForm lists them. A new text adds its field by itself, but moving one changes
        // which field its answer goes to.
        form.questionID = [.. Enumerable.Range(0, texts.Length + 1).Select(field => $"{field}")];
    }

    public void Init(string userID, string message) => (m_sUserID, m_uilMessageContenr.Text) = (userID, message);

    public void Hide() => questions.Active = m_gobjMessage.Active = false;

    public void OpenMessage(bool needsForm)
    {
        (questions.Active, m_gobjMessage.Active) = (needsForm, !needsForm);
        // The rows outlive a closed window, so they are initialised at each opening, even when
        // only the thanks are shown.
        Array.ForEach(m_arrQuestion, question => question.Init());
    }

    /// <summary>
    /// The 0 has no effect here because GooglePlayPath ignores the version. APPStorePath would
    /// answer it with its branch for old systems.
    /// </summary>
    public void GoToAppStore() => Device.OpenUrl(m_storePath.GetStorePath(AppID, 0));

    public void SendForm() => form.SendAnswer([m_sUserID, .. m_arrQuestion.Select(question => question.Answer)]);
}
