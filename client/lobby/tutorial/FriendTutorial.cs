using System.Collections;
using Engine;

/// <summary>Closes in on the first friend of the friends' window, and lets a click end it after a moment.</summary>
public sealed class FriendTutorial : ITutorial
{
    private const float MaskSpeed = 2;
    private const float EnteringSeconds = 1;
    private const float ReadingSeconds = 2;

    private static readonly Rect FirstFriend = Rect.Around(new(-114, 112), new(424, 116));

    public override void StartTutorial()
    {
        ResetTutorial();
        View.CatchClicks(null);
        View.Mask.ReadyMaskFocusAnimation(Screen.Canvas, FirstFriend, MaskSpeed, false, () => Run(Explain()));
    }

    public override void ContinueTutorial() => CloseTutorial();

    private IEnumerator Explain()
    {
        Run(EnterGuide(TutorialDataList.Friend, EnteringSeconds));
        yield return Wait.Seconds(ReadingSeconds);
        View.HintText.Active = true;
        View.CatchClicks(EndTutorial);
    }
}
