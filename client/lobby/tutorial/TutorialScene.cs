internal static class TutorialScene
{
    public const string Art = "tutorial";
}
