/// <summary>Shows the missions' button, once, to a player who knows the rest. Pressing it ends the tutorial.</summary>
public sealed class OldPlayerTutorial() : SteppedTutorial(TutorialDataList.OldPlayer, delayToShowHintTime: 1)
{
    public override void ContinueTutorial() => CloseTutorial();
}
