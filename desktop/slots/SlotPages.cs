using Engine;
using Public;
using static Public.ASuperWinControl;

namespace Desktop;

/// <summary>What slot games share, each by itself, to be looked at without a game.</summary>
internal static class SlotPages
{
    public static void RegisterAll()
    {
        Scenes.Register("bigwin", scene => ShowWin(scene, 22));
        Scenes.Register("bigwin/super", scene => ShowWin(scene, 44));
        Scenes.Register("bigwin/mega", scene => ShowWin(scene, 125));
        Scenes.Register("reels", BoardPage.Build);
    }

    /// <summary>A win of so many times the bet, as auto play shows it.</summary>
    private static void ShowWin(Node scene, int times)
    {
        Assets.Load("fonts", "ui");
        Sky.Build(scene);
        var control = SuperWinScene.Build(scene, name => Assets.FindSound("ui", name));
        control.SetSpecailWinFinishCallBack(() => { }, () => { }, () => { });
        control.SetSuperWinOfGame(0);
        control.Later(0.5f, () => control.Show(times * 100_000L, 100_000, true, EFinishType.RunScore));
    }
}
