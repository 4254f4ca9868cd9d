/*
 * Edits the player's picture, country and name as a draft in a popup. OpenPage copies the present
 * values from BasicInfo, and the image page and the flags change only the draft. The save button
 * leads through OnClickBtnSave to Save, which sends what differs from BasicInfo. A new name must
 * first get past the check for blanks and a confirming question. Closing without saving drops the
 * draft, since the next OpenPage starts over.
 */
using Engine;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>Where the player chooses his picture and country and, once, a new name. Nothing is sent before he saves.</summary>
internal sealed class JuxPlayerInfoProfilePage
{
    private const int LongestName = 12;
    private const int ConfirmNameText = 25127;
    private const int BlankNameText = 25129;

    private readonly Popup popup;
    private readonly Portrait m_PlayerPhoto;
    private readonly Label m_lbPlayerName;
    private readonly Node m_goBtnChangePlayerName;
    private readonly TextInput m_uinPlayerName;
    private readonly Label m_lbCountry;
    private readonly Choices<byte> countries;
    private readonly JuxPlayerInfoImagePage m_ImagePage;
    private byte m_byteImageIndex;
    private byte m_byteCountryIndex;
    /// <summary>
    /// Comes from the player's record and decides whether the button for a new name is offered.
    /// </summary>
    private bool m_bCanEdit;

    public JuxPlayerInfoProfilePage(Node window)
    {
        popup = window.AddPopup("", 1120, 620, Tone.Blue);
        popup.Closed.Add(OnClosed);
        m_ImagePage = new(window);
        var card = popup.Body.AddCard(-340, -14, 330, 500).Node;
        card.AddRays(0, 110, 250);
        m_PlayerPhoto = Portrait.Build(card, 0, 110, 140);
        // The lambda reads the index at the click, so a picture picked before but not yet saved is
        // preselected again.
        card.AddTextButton(
            "orange",
            "更換頭像",
            0,
            -14,
            () => m_ImagePage.OpenPage(OnChangeImage, m_byteImageIndex),
            180,
            58
        );
        m_lbPlayerName = card.AddLabel("", 0, -92, 32, TextStyle.Title, 270);
        m_goBtnChangePlayerName = card.AddTextButton(
            "blue",
            "修改名稱",
            0,
            -164,
            onClickBtnChangePlayerName,
            180,
            58
        ).Node;
        // Lies where the name's label is; onClickBtnChangePlayerName and EndNameEditing swap the
        // two.
        m_uinPlayerName = card.AddInput("英文、數字或空格", 0, -92, 280, 58);
        m_uinPlayerName.MaxLength = LongestName;
        // Lets through spaces and ASCII letters and digits: "b" and "7" pass, "é" and "名" don't.
        m_uinPlayerName.Validation = letter => letter == ' ' || char.IsAsciiLetterOrDigit(letter);
        m_uinPlayerName.Submitted.Add(_ => RefuseBlankName());
        m_lbCountry = popup.Body.AddLabel("", 184, 216, 28, TextStyle.Gold);
        // Must exist before the pager below is filled, because AddFlag registers each flag in it.
        countries = new(90, 62, ShowCountry);
        // Filled once here, as the countries don't depend on the player; OpenPage only moves the
        // mark.
        new Pager(popup.Body, 184, 14, 640, 350, columns: 6, rows: 5).Fill(
            Countries.m_byteCountryKeyList,
            AddFlag,
            true
        );
        popup.Body.AddTextButton("green", "儲存", 184, -216, OnClickBtnSave, 220, 70);
    }

    private static JuxPlayerInfoPacketParse Server => XMain.instance!.lobby!.m_juxPlayerInfoPackerParse;

    public void OpenPage(bool canEdit, bool afterTutorial)
    {
        m_bCanEdit = canEdit;
        popup.Title.Text = afterTutorial ? "打造您的名片" : "編輯資料";
        OnChangeImage(BasicInfo.ImageIndex);
        ShowCountry(BasicInfo.CountryIndex);
        // ShowCountry sets just the draft and its caption, so the flag has to be marked
        // separately.
        countries.Show(m_byteCountryIndex);
        // Puts away an input left open by an earlier visit. It reads m_bCanEdit, which is
        // therefore set first.
        EndNameEditing();
        popup.Open();
    }

    /// <summary>
    /// Runs on closing with or without saving, and ends the tutorial if one needs its event.
    /// Without a root or a lobby the pattern doesn't match and nothing happens.
    /// </summary>
    private static void OnClosed()
    {
        if (XMain.instance is { lobby.Tutorials.NeedTutorialEvent: true } root)
            root.OnTutorialFinal();
    }

    private void AddFlag(Node cell, byte country)
    {
        cell.AddSprite(Countries.GetSpriteName(country)!, atlas: "playercountry");
        countries.Add(cell, country);
    }

    private void ShowCountry(byte country) =>
        (m_byteCountryIndex, m_lbCountry.Text) = (country, "來自 " + Countries.GetSpriteName(country));

    /// <summary>
    /// Sets the draft and draws it in one step; also the callback that the image page gets.
    /// </summary>
    private void OnChangeImage(byte image) => m_PlayerPhoto.Show(BasicInfo.FBID, m_byteImageIndex = image);

    private void onClickBtnChangePlayerName()
    {
        (m_uinPlayerName.Node.Active, m_lbPlayerName.Enabled, m_goBtnChangePlayerName.Active) = (true, false, false);
        m_uinPlayerName.Select();
    }

    /// <summary>
    /// Empties the input as well, which OnClickBtnSave takes to mean that the name stays.
    /// </summary>
    private void EndNameEditing()
    {
        m_uinPlayerName.Deselect();
        (m_uinPlayerName.Value, m_uinPlayerName.Node.Active) = ("", false);
        (m_lbPlayerName.Text, m_lbPlayerName.Enabled) = (BasicInfo.playerName, true);
        m_goBtnChangePlayerName.Active = m_bCanEdit;
    }

    /// <summary>
    /// True if the input was blank and the player has been told. Serves both Enter and saving; an
    /// empty input gets here only by Enter, because OnClickBtnSave lets it pass as unchanged.
    /// </summary>
    private bool RefuseBlankName()
    {
        if (!string.IsNullOrWhiteSpace(m_uinPlayerName.Value))
            return false;
        // a held Enter would bring one box after the other
        m_uinPlayerName.Deselect();
        UIMsgBox.Show(EMessageType.NORMAL, GetSystemMsg(BlankNameText), _ => EndNameEditing());
        return true;
    }

    private void OnClickBtnSave()
    {
        // An empty or unchanged name saves at once. " Bob " brings the question first and is sent
        // as "Bob". Cancelling ends only the editing of the name: the page stays open with picture
        // and country as chosen.
        var name = m_uinPlayerName.Value;
        if (name == "" || name == BasicInfo.playerName)
            Save(null);
        else if (!RefuseBlankName())
            UIMsgBox.Show(
                EMessageType.NORMAL,
                GetSystemMsg(ConfirmNameText),
                _ => Save(name.Trim()),
                _ => EndNameEditing(),
                MsgBoxType.MsgBoxType_OK_CANCEL
            );
    }

    private void Save(string? newName)
    {
        // Sending writes the new value into BasicInfo, so saving the same picture or country again
        // sends nothing.
        if (m_byteImageIndex != BasicInfo.ImageIndex)
            Server.OnSendChangeUserImage(m_byteImageIndex);
        if (m_byteCountryIndex != BasicInfo.CountryIndex)
            Server.OnSendChangeUserCountry(m_byteCountryIndex);
        if (newName != null)
            Server.OnSendChangeUserName(newName);
        popup.Close();
    }
}
