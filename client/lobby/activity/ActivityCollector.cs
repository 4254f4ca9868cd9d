using Engine;
using Lobby;

/// <summary>
/// The widget of an event above a game. It has a big and a small half, of which one is seen: when the one has slid out,
/// the other slides in.
/// </summary>
public abstract class ActivityCollector : Component
{
    public Sound? buttonSound { get; set; }

    public virtual void OnClickGoButton()
    {
        if (BasicInfo.BackEnabled)
            GoToActivity();
    }

    public abstract void OnClickToSmall();

    public abstract void OnClickToBig();

    /// <param name="isShowing">It has slid in.</param>
    public abstract void OnBigCollectorTweenFinished(bool isShowing);

    /// <param name="isShowing">It has slid in.</param>
    public abstract void OnSmallCollectorTweenFinished(bool isShowing);

    public void GoToActivity()
    {
        OptionalSound.Play(buttonSound);
        XMain.instance?.lobby?.g_BottomBar?.gotoActivityPage();
    }

    public void Show() => Node.Active = true;

    public void Close() => Node.Active = false;
}
