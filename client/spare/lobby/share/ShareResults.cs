/*
 * Keeps one pop-up for the outcome of a share and reuses it: the constructor fills in everything
 * but the title, which Results sets for success or failure before opening.
 */
using Engine;
using Public;
using static Utility.ZibUtility;

/// <summary>Tells how a post went, with a button to the page about sharing.</summary>
public sealed class ShareResults
{
    private const int ContentText = 25255;
    private const int AddressText = 25256;
    private const int ButtonText = 25299;

    private readonly Popup popup;

    public ShareResults(Node parent)
    {
        popup = parent.AddPopup("", 640, 460, Tone.Blue);
        popup.Body.AddReward("prize_gift", 0, 80, 140);
        popup.Body.AddLabel(GetSystemMsg(ContentText), 0, -44, 28, TextStyle.Gold, 540);
        // The address is looked up at the press, whereas the button's own text is fixed when the
        // window is built.
        popup.Body.AddTextButton(
            "blue",
            GetSystemMsg(ButtonText),
            0,
            -132,
            () => Device.OpenUrl(GetSystemMsg(AddressText))
        );
    }

    public void Results(bool isSuccess)
    {
        popup.Title.Text = GetSystemMsg(isSuccess ? JuxFBShareMgr.SuccessText : JuxFBShareMgr.FailureText);
        popup.Open();
    }
}
