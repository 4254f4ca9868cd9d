using Engine;

namespace Lobby;

/// <summary>The two sounds with which the lobby answers.</summary>
public sealed class SoundsLoader : Component
{
    public enum ESound
    {
        LobbyButton,
        MoveScreen,
    }

    public Sound? m_clipMoveScreen { get; set; }

    /// <summary>The shell's own, where there is one.</summary>
    public Sound? m_clipLobbyButton { get; set; }

    public void Play(ESound sound)
    {
        var isButton = sound == ESound.LobbyButton;
        var clip = isButton ? m_clipLobbyButton : m_clipMoveScreen;
        if (clip != null)
            AudioPlayer._instance?.PlaySound(clip, _bDoNotClearWhilePlaying: isButton);
    }

    protected override void OnCreated() =>
        m_clipLobbyButton = XMain.instance?.GetClipButtonSound() ?? m_clipLobbyButton;
}
