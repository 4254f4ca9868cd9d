/*
 * Registers three scenes that open the same loading page under different flags: plain, on the way
 * to a game, and with a spinner. Open loads the assets before it builds anything, then sets mode,
 * progress and message; the game scene goes on to add the logo group.
 */
using Engine;
using Public;

namespace Desktop;

/// <summary>The loading page in its three modes, without anything to wait for.</summary>
internal sealed class LoadingPages : LookPages
{
    private const int SomeGame = 223;

    public override void RegisterScenes()
    {
        Scenes.Register("loading", root => Open(root, false, false));
        Scenes.Register("loading/game", root => Open(root, false, true));
        Scenes.Register("loading/spinner", root => Open(root, true, false));
    }

    private static void Open(Node root, bool spinner, bool toGame)
    {
        Assets.Load("ui", "loading", "gamelogo", "togameloadinggroup");
        Sky.Build(root);
        var page = Loading.Build(root);
        page.ShowLoading();
        page.SetLoadingDisplayMode(spinner, true, toGame, SomeGame);
        // Progress is set a tenth of a second after the page is shown, not in the same call.
        page.Later(0.1f, () => page.SetProgress(0.62f, true));
        page.SetLoadingMessage("載入中");
        if (!toGame)
            return;
        var group = Template.Find("ToGameLoadingGroup")!.Create<ToGameLoadingGroup>(page.Node.Find("Background"));
        group.SetLogo(SomeGame);
        // the shell fetches the logos, and there is none here
        var logo = group.Node.Find("Logo")!.Need<Sprite>();
        (logo.Atlas, logo.SpriteName) = (Atlas.Find("gamelogo"), $"Game{SomeGame}");
    }
}
