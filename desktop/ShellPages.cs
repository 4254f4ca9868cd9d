using Engine;

namespace Desktop;

/// <summary>The shell's screens by themselves, to be looked at without a server.</summary>
internal sealed class ShellPages : LookPages
{
    public override void RegisterScenes()
    {
        Scenes.Register("login", Login);
        Scenes.Register("message", scene => Box(scene, EMessageType.NORMAL, "確定要離開遊戲嗎？"));
        Scenes.Register("error", scene => Box(scene, EMessageType.ERROR, "與伺服器的連線已中斷，請重新登入。"));
        Scenes.Register("askdownload", scene => Box(scene, EMessageType.Download, "12.4 MB"));
        Scenes.Register("notice", Notice);
        Scenes.Register("kit", Kit);
    }

    private static void Login(Node scene)
    {
        Assets.Load("ui", "loading");
        LoginScene.Build(scene);
        // the buttons stay, but nobody is there to log in to
        scene.GetBelow<Login.LoginMainProcess>().First().Enabled = false;
    }

    private static void Kit(Node scene)
    {
        Login(scene);
        Assets.Load("playerimage");
        KitPage.Build(scene);
    }

    private static void Box(Node scene, EMessageType type, string message)
    {
        Login(scene);
        UIMsgBox.Build(scene).Initialize();
        UIMsgBox.Show(type, message, buttons: MsgBoxType.MsgBoxType_OK_CANCEL);
    }

    private static void Notice(Node scene)
    {
        Login(scene);
        Assets.Load("playerimage");
        var notices = NotifyPanel.Build(scene);
        notices.SetNeedShow("好友「龍門小虎」上線了！", Atlas.Find("ui"), "icon_friends");
        notices.AddMissionCompleteNotify("任務完成：贏得 10 次獎金");
    }
}
