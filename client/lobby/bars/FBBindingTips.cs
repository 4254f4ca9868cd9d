using Engine;

namespace Lobby;

/// <summary>Invites a guest to bind the account to the social network. The bubble fades in, stays a while and fades out.</summary>
public sealed class FBBindingTips : Component
{
    private bool m_bIsDisplayingTips;
    private float m_fDisplayTimeCount;

    // set by the bar's scene

    /// <summary>Fades the bubble.</summary>
    public TweenAlpha m_taTipsBox { get; set; } = null!;

    public Button m_btnClose { get; set; } = null!;

    public float m_fDisplayDuration { get; set; } = 6;

    /// <summary>Called when the bubble has gone.</summary>
    public Action? OnFinish { get; set; }

    private static bool IsGuest => MainService.loginType == MainService.LoginType.LoginByInstantPlay;

    private Node Bubble => m_taTipsBox.Node;

    public void InitMember()
    {
        m_taTipsBox.Finished.Set(ResetMember);
        RewindFade();
        Bubble.Active = false;
    }

    public void ShowTipsIfNeed()
    {
        if (IsGuest)
            ShowTips();
    }

    /// <summary>Fades the bubble in, or out when it is there.</summary>
    public void ShowTips()
    {
        Bubble.Active = true;
        m_btnClose.Interactable = false;
        m_taTipsBox.Play(!m_bIsDisplayingTips);
    }

    public void OnClickBinding()
    {
        GameSelectHandler.cancelAutoGoToGame();
        if (IsGuest)
            FacebookBinding.OnClickBinding();
    }

    /// <summary>Also called where there may be no bubble, and for one that is only fading in.</summary>
    public void OnClickClose()
    {
        if (!Bubble.Active)
            return;
        m_bIsDisplayingTips = true;
        ResetMember();
        RewindFade();
    }

    protected override void OnUpdate()
    {
        if (!m_bIsDisplayingTips || m_fDisplayTimeCount >= m_fDisplayDuration)
            return;
        m_fDisplayTimeCount += Time.Delta;
        if (m_fDisplayTimeCount >= m_fDisplayDuration)
            ShowTips();
    }

    private void ResetMember()
    {
        m_fDisplayTimeCount = 0;
        m_bIsDisplayingTips = !m_bIsDisplayingTips;
        m_btnClose.Interactable = m_bIsDisplayingTips;
        if (m_bIsDisplayingTips)
            return;
        Bubble.Active = false;
        OnFinish?.Invoke();
    }

    private void RewindFade()
    {
        m_taTipsBox.PlayForward();
        m_taTipsBox.ResetToBeginning();
        m_taTipsBox.Enabled = false;
    }
}
