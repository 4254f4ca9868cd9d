using Engine;

namespace Lobby;

/// <summary>
/// Collects what must have happened before the player sees the hall. The flags come in any order; the last one tells the
/// hall. On a return from a game only the scene is missing, so the hall is told again.
/// </summary>
public sealed class LobbyReadyCheck
{
    private bool m_bLobbyPanelReady;
    private bool m_bBasicInfoReady;
    private bool m_bGameEnableReady;
    private bool m_bLobbySideFrameReady;
    private bool m_bXMainLoadSceneReady;
    private bool m_bOnGameTutorialEnd;
    private bool playinfo17Ready;

    public delegate void OnLobbyReady();

    public delegate void OnLoginPackageReady();

    public static LobbyReadyCheck _Instance { get; } = new();

    /// <summary>The hall that is shown; none in a game.</summary>
    public OnLobbyReady? _OnLobbyReady { get; set; }

    /// <summary>Told when the login data and the own player info are both in.</summary>
    public OnLoginPackageReady? onLoginPackageReady { get; set; }

    public bool _bAllReady { get; private set; }

    public bool loginpackageReady => m_bBasicInfoReady && playinfo17Ready;

    /// <summary>The lobby object exists.</summary>
    public bool _bLobbyPanelReady
    {
        get => m_bLobbyPanelReady;
        set => Store(ref m_bLobbyPanelReady, value);
    }

    /// <summary>The hall's scene has loaded.</summary>
    public bool XMainLoadSceneReady
    {
        set => Store(ref m_bXMainLoadSceneReady, value);
    }

    /// <summary>No tutorial game has to be played first.</summary>
    public bool OnTutorialEnd
    {
        set => Store(ref m_bOnGameTutorialEnd, value);
    }

    public bool _bBasicInfoReady => m_bBasicInfoReady;

    public bool _bGameEnableReady => m_bGameEnableReady;

    public void MarkBasicInfoReady() => Mark(ref m_bBasicInfoReady, CheckLoginPackageReady);

    public void MarkOwnInfoReady() => Mark(ref playinfo17Ready, CheckLoginPackageReady);

    public void MarkGameListReady() => Mark(ref m_bGameEnableReady, CheckAllReady);

    public void MarkSideFrameReady() => Mark(ref m_bLobbySideFrameReady, CheckAllReady);

    public void CheckAllReady()
    {
        var ready =
            m_bLobbyPanelReady
            && loginpackageReady
            && m_bGameEnableReady
            && m_bLobbySideFrameReady
            && m_bXMainLoadSceneReady
            && m_bOnGameTutorialEnd;
        if (!ready)
            return;
        _bAllReady = true;
        if (_OnLobbyReady == null)
            Log.Error("m_OnLobbyReady的delegate沒有被註冊");
        else
            _OnLobbyReady();
    }

    public void CheckLoginPackageReady()
    {
        if (loginpackageReady)
            onLoginPackageReady?.Invoke();
    }

    /// <summary>The player has logged out.</summary>
    public void Reset()
    {
        m_bLobbyPanelReady = m_bBasicInfoReady = playinfo17Ready = m_bGameEnableReady = false;
        m_bLobbySideFrameReady = m_bXMainLoadSceneReady = m_bOnGameTutorialEnd = _bAllReady = false;
    }

    private void Store(ref bool flag, bool value)
    {
        flag = value;
        if (value)
            CheckAllReady();
    }

    /// <summary>Only the first time counts.</summary>
    private static void Mark(ref bool flag, Action check)
    {
        if (flag)
            return;
        flag = true;
        check();
    }
}
