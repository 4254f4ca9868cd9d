using Engine;

namespace Lobby;

/// <summary>What must have happened before the player sees the hall, in any order.</summary>
public enum EReadyStep
{
    /// <summary>The lobby object exists.</summary>
    LobbyPanel,
    BasicInfo,

    /// <summary>The own player info is in.</summary>
    PlayInfo17,

    /// <summary>The list of open games is in.</summary>
    GameEnable,

    /// <summary>The frame beside the hall stands, or the window needs none.</summary>
    LobbySideFrame,

    /// <summary>The hall's scene has loaded.</summary>
    XMainLoadScene,

    /// <summary>No tutorial game has to be played first.</summary>
    GameTutorialEnd,
}

/// <summary>
/// Tells the hall when the last step is done. On a return from a game only the scene is missing, so the hall is told again.
/// </summary>
public sealed class LobbyReadyCheck
{
    private static readonly int All = Enum.GetValues<EReadyStep>().Length;

    private readonly HashSet<EReadyStep> done = [];

    public delegate void OnLobbyReady();

    public delegate void OnLoginPackageReady();

    public static LobbyReadyCheck _Instance { get; } = new();

    /// <summary>The hall that is shown; none in a game.</summary>
    public OnLobbyReady? _OnLobbyReady { get; set; }

    /// <summary>Told when the login data and the own player info are both in: what it decides about the tutorial is the next step.</summary>
    public OnLoginPackageReady? onLoginPackageReady { get; set; }

    /// <summary>The hall has been shown since the login.</summary>
    public bool _bAllReady { get; private set; }

    public bool loginpackageReady => Has(EReadyStep.BasicInfo) && Has(EReadyStep.PlayInfo17);

    public bool Has(EReadyStep step) => done.Contains(step);

    /// <summary>A step that is done already changes nothing.</summary>
    public void Set(EReadyStep step, bool isDone = true)
    {
        if (!isDone)
            done.Remove(step);
        else if (!done.Add(step))
            return;
        else if (step is EReadyStep.BasicInfo or EReadyStep.PlayInfo17)
            CheckLoginPackageReady();
        else
            CheckAllReady();
    }

    /// <summary>The player has logged out.</summary>
    public void Reset()
    {
        done.Clear();
        _bAllReady = false;
    }

    private void CheckAllReady()
    {
        if (done.Count < All)
            return;
        _bAllReady = true;
        if (_OnLobbyReady == null)
            Log.Error("m_OnLobbyReady的delegate沒有被註冊");
        else
            _OnLobbyReady();
    }

    private void CheckLoginPackageReady()
    {
        if (loginpackageReady)
            onLoginPackageReady?.Invoke();
    }
}
