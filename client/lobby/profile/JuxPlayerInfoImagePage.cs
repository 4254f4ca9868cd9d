/*
 * Lets the player pick a portrait in a popup and passes its number to the caller's callback when
 * he confirms; nothing is sent from here. OpenPage sets callback, list and preselection, and a
 * click on a picture changes only the choice.
 */
using Engine;

namespace Lobby;

/// <summary>The pictures to choose from: the social network's photo, for those who have one, and the built-in ones.</summary>
internal sealed class JuxPlayerInfoImagePage
{
    private const byte GUEST_IMAGE = 21;

    private readonly Popup popup;
    private readonly Pager list;
    private readonly Choices<byte> images;
    private Action<byte>? m_DOnChangeImage;
    private byte chosen;

    public JuxPlayerInfoImagePage(Node window)
    {
        popup = window.AddPopup("更換頭像", 1120, 620, Tone.Green);
        list = new(popup.Body, 0, 44, 1020, 420, columns: 7, rows: 3);
        images = new(142, 138, image => chosen = image);
        popup.Body.AddTextButton("green", "使用", 0, -216, OnClickBtnUpdate, 220, 70);
    }

    public void OpenPage(Action<byte> onChange, byte image)
    {
        // Without a photo, picture 0 is neither listed nor kept as the choice; 21 takes its place.
        var hasPhoto = BasicInfo.FBID != "";
        // Gives 21, then 1 to 20. With 0 in front that makes 22 pictures, one more than a page of
        // 7 by 3 holds.
        byte[] builtIn = [GUEST_IMAGE, .. Enumerable.Range(1, GUEST_IMAGE - 1).Select(number => (byte)number)];
        (m_DOnChangeImage, chosen) = (onChange, image == 0 && !hasPhoto ? GUEST_IMAGE : image);
        // The old cells go before Fill registers new ones through AddImage, and the mark is set
        // after it.
        images.Clear();
        list.Fill(hasPhoto ? [0, .. builtIn] : builtIn, AddImage, toFirstPage: true);
        images.Show(chosen);
        popup.Open();
    }

    private void AddImage(Node cell, byte image)
    {
        Portrait.Build(cell, 0, 0, 112).Show(BasicInfo.FBID, image);
        images.Add(cell, image);
    }

    private void OnClickBtnUpdate()
    {
        m_DOnChangeImage?.Invoke(chosen);
        popup.Close();
    }
}
