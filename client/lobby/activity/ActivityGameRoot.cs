using System.Collections;
using Engine;
using static Lobby.CoinInjectionMgr;

namespace Lobby;

/// <summary>The page of an event that is played like a small game. It covers the whole screen, with music of its own.</summary>
public abstract class ActivityGameRoot : Component
{
    /// <summary>Above the bars, below the windows.</summary>
    public const int Depth = 105;

    private Action? OnDestroyGame;
    private bool isClosed;

    /// <summary>A move has been sent, and the page is locked until its answer.</summary>
    public bool AwaitsMove { get; set; }

    /// <summary>Of the page's own bundle.</summary>
    protected EventSounds Sounds { get; private set; } = null!;

    /// <summary>All but the windows; not seen before the server's first answer.</summary>
    protected Node View { get; private set; } = null!;

    public static Node Build<TPage>(string art)
        where TPage : ActivityGameRoot, new()
    {
        var root = new Node(art);
        root.Add<Panel>(panel => panel.Depth = Depth);
        var page = root.Add<TPage>();
        (page.Sounds, page.View) = (new(art), root.AddNode("View"));
        page.View.Active = false;
        page.View.AddCover("Shield", "#000000").Node.Add<HitArea>();
        root.Add<Overlay>(overlay =>
            (overlay.Back, overlay.Close, overlay.IgnoresLock) = (page.DestroyGame, page.DestroyGame, false)
        );
        page.BuildParts(art);
        return root;
    }

    public virtual void Init(Action? onDestroyGame)
    {
        OnDestroyGame = onDestroyGame;
        ScreenMgr.SetUnLockDoEvent(true);
        Sounds.playBGM(Node);
    }

    /// <summary>Also with a window open or a move under way: the server keeps what was won.</summary>
    public void DestroyGame()
    {
        if (isClosed)
            return;
        isClosed = true;
        ScreenMgr.SetUnLockDoEvent(true);
        Node.Active = false;
        Node.Destroy();
        OnDestroyGame?.Invoke();
    }

    /// <param name="showEndMessage">Tells the player, and runs its action when he confirms.</param>
    public virtual void OnActivityChange(Action<Action?> showEndMessage) => showEndMessage(DestroyGame);

    public static IEnumerator AddCoins(long coins, ECoinInjection from, Action? onTouch = null) =>
        AddCoins(BasicInfo.Promise(coins), from, onTouch);

    /// <summary>Adds coins to the money that is shown, at once; a routine may wait for their flight.</summary>
    /// <param name="onTouch">Runs when the first ones reach the money.</param>
    protected internal static IEnumerator AddCoins(
        BasicInfo.CoinPromise coins,
        ECoinInjection from,
        Action? onTouch = null
    )
    {
        var lobby = XMain.instance?.lobby;
        var isFlying = lobby?.CoinInjectionMgr != null;
        lobby?.CoinInjectionMgr?.play(from, () => isFlying = false, () => onTouch?.Invoke());
        coins.Redeem();
        return Wait.While(() => isFlying);
    }

    protected abstract void BuildParts(string art);

    /// <summary>Off to earn more tokens.</summary>
    protected void GoSpin()
    {
        DestroyGame();
        if (XMain.instance is { IsInGame: false })
            GameSelectHandler.RandomChangeToGame();
    }
}
