using Engine;

namespace Public;

/// <summary>Offers a reward for watching an advertisement.</summary>
public class AdBox : Component
{
    public delegate void ClickCallBack();

    public Label m_lbMsg = null!;
    public Button m_btnShowAd = null!;
    public Button m_btnClose = null!;

    private ClickCallBack? m_clickShowAdCallBack;
    private ClickCallBack? m_clickCloseCallBack;

    public bool bIsOpen => Node.Active;

    /// <summary>A box that is open keeps its message; a game that was about to open by itself stays away either way.</summary>
    public void openAdBox(string message, ClickCallBack? showAd, ClickCallBack? close)
    {
        Lobby.GameSelectHandler.cancelAutoGoToGame();
        if (bIsOpen)
            return;
        (m_clickShowAdCallBack, m_clickCloseCallBack) = (showAd, close);
        m_lbMsg.Text = message;
        Node.Active = true;
    }

    public void closeAdBox() => Node.Active = false;

    /// <summary>Leaves the box open: whoever shows the advertisement closes it.</summary>
    public void onClickShowAd()
    {
        if (m_clickShowAdCallBack == null)
            return;
        m_clickShowAdCallBack();
        ClickSound.Play();
    }

    public void onClickClose()
    {
        m_clickCloseCallBack?.Invoke();
        closeAdBox();
        ClickSound.Play();
    }

    protected override void OnStart()
    {
        m_btnClose.Click.Add(onClickClose);
        m_btnShowAd.Click.Add(onClickShowAd);
    }
}
