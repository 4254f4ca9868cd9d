/*
 * Collects a message to the customer service and sends it in one packet. Open resets the daily
 * count if it is due, builds the window on first use and clears the last message; the send button
 * checks the input and then calls Send, which also counts the message in the saved settings. The
 * address stays in its field as long as the window exists, while problem and category are cleared
 * at each opening and after each sending.
 */
using Communication;
using Engine;
using Public;
using Utility;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>The form with which the player writes to the customer service, a few times a day. There is no reply.</summary>
public sealed class ContactUs : LobbyFeature
{
    private const int m_iSendCountLimitPerDay = 3;
    private const int m_iCharacterLimit = 300;

    private Lobby lobby = null!;

    /// <summary>Built when it is first opened.</summary>
    private Popup? popup;
    private Label m_labelPlayerName = null!;
    private TextInput m_inputEmail = null!;
    private TextInputPopList m_popupCatagory = null!;
    private TextInput m_inputProblemContent = null!;
    private Label wholeText = null!;
    private Label m_labelCharacterCount = null!;

    private enum Text
    {
        /// <summary>
        /// Only the first number of each run is written; the others count up from it, so PlayerName
        /// is 12432 and Sent 12439. A new member in the middle would shift every text after it.
        /// </summary>
        LimitReached = 12431,
        PlayerName,
        Email,
        Category,
        Categories,
        Counter,
        BadEmail,
        NoProblem,
        Sent,
        EmailHint = 520040,
        ProblemHint = 520053,
    }

    private static Settings Settings => XMain.instance!.localSetting;

    private static DateTime Now => Stage.Clock.UtcNow.ToLocalTime();

    /// <summary>
    /// One system text, split at its commas. The position in this list is what Send transmits, so
    /// the order of the text carries meaning.
    /// </summary>
    private static string[] Categories => Say(Text.Categories).Split(',');

    public override void Attach(Lobby lobby) => this.lobby = lobby;

    public void Open()
    {
        // The day counts from the last message, not from midnight: after a third message at 20:00,
        // the count is reset on an opening later than 20:00 the next day.
        if (Now - Settings.LastContactToServiceDate > TimeSpan.FromDays(1))
            Settings.ContactToServiceCount = 0;
        popup ??= Build();
        m_labelPlayerName.Text = $"{BasicInfo.playerName}({BasicInfo.UserID})";
        Clear();
        popup.Open();
        // Looked up only for an empty field, so an address that was typed or found before is kept.
        if (m_inputEmail.Value == "" && JuxFB.Instance is { GetFBIsLogin: true })
            GetPlayerEmail();
    }

    private static string Say(Text text) => GetSystemMsg((int)text);

    private static void Tell(Text text) => UIMsgBox.Show(EMessageType.NORMAL, Say(text));

    private Popup Build()
    {
        var window = lobby.functionPanel.AddPopup("聯絡我們", 1080, 620, Tone.Blue);
        var body = window.Body;
        var card = body.AddCard(-372, -14, 250, 500, Tone.Red).Node;
        card.AddRays(0, 60, 240);
        Rabbit.Create(card, -32, -98, 284);
        card.AddLabel("有話想說嗎？", 0, -134, 30, TextStyle.Title, 220);
        card.AddLabel("請用英文或數字\n寫下問題或建議", 0, -196, 21, TextStyle.Outlined);
        foreach (var (line, title) in new[] { Text.PlayerName, Text.Email, Text.Category }.Index())
            body.AddLabel(Say(title), -226, 208 - line * 62, 24, TextStyle.Gold, 130, Align.Left);
        m_labelPlayerName = body.AddLabel("", -76, 208, 24, TextStyle.Outlined, 560, Align.Left);
        m_inputEmail = body.AddInput(Say(Text.EmailHint), 198, 146, 590, 56);
        m_inputEmail.MaxLength = 80;
        m_popupCatagory = new(body, 48, 84, 290, 56);
        Array.ForEach(Categories, m_popupCatagory.addItem);
        // the field has one line: all that is written stands below it
        m_inputProblemContent = body.AddInput(Say(Text.ProblemHint), 132, 20, 722, 56);
        m_inputProblemContent.MaxLength = m_iCharacterLimit;
        // Lets through only printable ASCII, from the space to the tilde, in line with the request
        // on the card to write in English or digits.
        m_inputProblemContent.Validation = letter => letter is >= ' ' and <= '~';
        m_inputProblemContent.Changed.Add(OnInputContentChange);
        var sheet = body.AddSprite("panel_inset", 132, -98, 722, 166).Node;
        // The sheet only mirrors the text, so a tap on it moves the input to the real field.
        Touch.On(sheet).Click.Add(_ => m_inputProblemContent.Select());
        wholeText = sheet.AddLabel("", -340, 70, 20, null, 680, Align.Left);
        (wholeText.Height, wholeText.Pivot, wholeText.Encoded) = (140, Pivot.TopLeft, false);
        m_labelCharacterCount = body.AddLabel("", 490, -204, 20, TextStyle.Outlined, 140, Align.Right);
        body.AddTextButton("green", "送出", 132, -226, OnClickSendButton, 220, 70);
        return window;
    }

    private void Clear()
    {
        (m_inputProblemContent.Value, m_popupCatagory.Value) = ("", Categories[0]);
        // Called directly, so that the copy and the counter go back to empty and 0 whether or not
        // setting the value raises Changed.
        OnInputContentChange("");
    }

    private void OnInputContentChange(string text) =>
        (wholeText.Text, m_labelCharacterCount.Text) = (
            text,
            GetSystemMsg((int)Text.Counter, text.Length, m_iCharacterLimit)
        );

    /// <summary>
    /// Only the first failed check is reported. With a limit of 3, counts 0 to 2 still send and a
    /// count of 3 is refused.
    /// </summary>
    private void OnClickSendButton()
    {
        if (!EmailAddressFormatChecker.IsValidEmail(m_inputEmail.Value))
            Tell(Text.BadEmail);
        else if (string.IsNullOrWhiteSpace(m_inputProblemContent.Value))
            Tell(Text.NoProblem);
        else if (Settings.ContactToServiceCount >= m_iSendCountLimitPerDay)
            Tell(Text.LimitReached);
        else
            Send();
    }

    private void Send()
    {
        var form = new 封包解析();
        // A zero byte, the command and the category's index come first. The account name and the
        // address follow through the call that adds a length, and the problem comes last through
        // the plain one, so the order of these calls is the format.
        form.Add_Bytes([0, (byte)EMainCommand.ContactUs, (byte)m_popupCatagory.Index]);
        form.Add_String_含長度(BasicInfo.SSName);
        form.Add_String_含長度(m_inputEmail.Value);
        form.Add_String(m_inputProblemContent.Value);
        XMain.instance!.send(form.ToByteArray());
        // Shown as soon as the packet is handed over, without waiting for an answer.
        Tell(Text.Sent);
        Clear();
        // Count and date are saved together, so the limit also holds after a restart.
        Settings.ContactToServiceCount++;
        Settings.LastContactToServiceDate = Now;
        Settings.Save();
    }

    /// <summary>The answer holds the address, and so stays out of the log.</summary>
    private void GetPlayerEmail()
    {
        Log.Info("嚐試取得Email");
        // The answer comes through a callback. A failure is only logged, and an account without an
        // address leaves the field as it is, so the player can still type one.
        JuxFB.Instance!.FBGraphicAPI(
            "/me?field=email",
            JuxGraphicAPIMgr.APIHttpMethod.GET,
            (isSuccess, text, fields) =>
            {
                if (!isSuccess)
                    Log.Info("取得Email失敗，回傳結果：\n" + text);
                else if (fields?["email"] is { } address)
                    m_inputEmail.Value = address.ToString();
            }
        );
    }
}
