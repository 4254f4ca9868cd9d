using System.Numerics;
using Engine;

public enum ETutorialType
{
    Friend,
    New_Player,
    Old_Player,
}

/// <summary>A guide who explains the screen over a focus mask. The screens that he points at move him on.</summary>
public abstract class ITutorial : Component
{
    /// <summary>Told when it has been seen to its end.</summary>
    public Action? g_onTutorialFinished { get; set; }

    public TutorialScene View { get; private set; } = null!;

    /// <summary>None under the tester.</summary>
    protected static Lobby.Lobby? LobbyObject => XMain.instance?.lobby;

    /// <summary>It lives under the lobby, and so outlasts a change of scene.</summary>
    public static ITutorial CreateTutorial(ETutorialType type, Node parent)
    {
        var view = new TutorialScene(parent);
        ITutorial tutorial = type switch
        {
            ETutorialType.Friend => view.Node.Add<FriendTutorial>(),
            ETutorialType.New_Player => view.Node.Add<NewPlayerTutorial>(),
            _ => view.Node.Add<OldPlayerTutorial>(),
        };
        tutorial.View = view;
        return tutorial;
    }

    public abstract void StartTutorial();

    public abstract void ContinueTutorial();

    public virtual void HideTutorial() => ResetTutorial();

    public virtual void CloseTutorial()
    {
        LobbyObject?.Tutorials.ForgetTutorial(this);
        Node.Active = false;
        Node.Destroy();
    }

    public void EndTutorial()
    {
        var finished = g_onTutorialFinished;
        g_onTutorialFinished = null;
        finished?.Invoke();
        CloseTutorial();
    }

    /// <summary>Shows nothing, and waits for nothing.</summary>
    protected virtual void ResetTutorial()
    {
        StopRoutines();
        View.Reset();
    }

    /// <summary>The guide comes in unless he stands there already; then his bubble opens.</summary>
    protected System.Collections.IEnumerator EnterGuide(TutorialData step, float seconds)
    {
        var (from, to) = (new Vector3(step.guideMoveFrom, 0), new Vector3(step.guideMoveTo, 0));
        View.SetContent(step);
        for (var time = 0f; from != to && time < seconds; time += Time.Delta)
        {
            View.Guide.LocalPosition = Vector3.Lerp(from, to, Ease.OutCubic.At(time / seconds));
            yield return null;
        }
        (View.Guide.LocalPosition, View.Bubble.Active) = (to, true);
        ClickSound.Play("message");
    }
}
