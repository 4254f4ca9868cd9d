/// <summary>Leads the player through the first steps with dialogs and masks.</summary>
public interface ITutorial
{
    void StartTutorial();

    void ContinueTutorial();

    void FinishTutorial();

    void Hide();
}

public enum ETutorialType
{
    Friend,
    New_Player,
    Old_Player,
}
