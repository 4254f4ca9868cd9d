using Engine;

namespace Desktop;

/// <summary>Every scene that can be opened by name. Whoever has one to show adds a line.</summary>
internal static class SceneBook
{
    public static void RegisterAll()
    {
        Scenes.Register("gallery", Gallery.Build);
        PageBook.RegisterAll();
        ShellPages.RegisterAll();
        Scenes.Register("stress", Stress.Build);
        LoadingPages.Register();
        PanelPages.RegisterAll();
        SlotPages.RegisterAll();
    }
}
