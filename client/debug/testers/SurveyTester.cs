using Engine;

namespace Lobby;

/// <summary>For trying the survey: it only logs how it ended, and asks the server for no reward.</summary>
public sealed class SurveyTester : Component
{
    private Survey? survey;

    public void Restart()
    {
        survey?.Destroy();
        survey = new(
            Node,
            isValid => End($"完成{(isValid ? "有" : "無")}效問卷"),
            () => End("使用者拒絕填答問卷"),
            () => End("上傳結果失敗")
        );
    }

    protected override void OnCreated() => Restart();

    private void End(string how)
    {
        XMain.instance!.loadingMgr.EndWaitForServer();
        survey?.Destroy();
        survey = null;
        Log.Info(how);
    }
}
