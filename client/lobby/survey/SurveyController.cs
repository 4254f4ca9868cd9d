/*
 * Decides whether a survey is due and sees it through to the reward. RevSurveyData notes the
 * server's offer, and StartSurveyIfNeed opens the window or calls back at once. After the upload
 * SendSurveyFinished tells the server, whose reply starts the coins, and these end in EndSurvey.
 * Cancelling and failure go there directly.
 */
using Communication;
using Engine;
using Public;

namespace Lobby;

/// <summary>Offers the survey to a player whom the server names for it and who has played enough, and brings him his reward.</summary>
public sealed class SurveyController : LobbyFeature
{
    private const int canSurveyAfterSpinCount = 100;
    private const int canSurveyLevel = 10;
    private const byte Offer = 0;
    private const byte Answered = 1;

    private Lobby lobby = null!;
    private bool? hasSurvey;
    private Action? onSurveyFinished;
    private Survey? survey;

    public bool NeedDoSurvey
    {
        get
        {
            // Null means that no offer packet has come yet, which counts as no survey.
            if (hasSurvey == null)
                Log.Warn("無法判斷是否有問卷，因為沒有從伺服器收到相關資料");
            return hasSurvey == true
                && BasicInfo.Level >= canSurveyLevel
                && GameControlPanel.HasSpinnedCount >= canSurveyAfterSpinCount;
        }
    }

    public override void Attach(Lobby lobby)
    {
        this.lobby = lobby;
        lobby.Hear(EMainCommand.Survey, RevSurveyData);
    }

    public void StartSurveyIfNeed(Action onFinished)
    {
        if (NeedDoSurvey)
            StartSurvey(onFinished);
        else
            onFinished();
    }

    private void StartSurvey(Action onFinished)
    {
        onSurveyFinished = onFinished;
        survey = new(lobby.functionPanel, SendSurveyFinished, EndSurvey, EndSurvey);
    }

    private static void SendSurveyFinished(bool isValid)
    {
        XMain.instance!.send([0, (byte)EMainCommand.Survey, Answered, isValid ? (byte)1 : (byte)0]);
        Log.Info($"傳送「{(isValid ? "有" : "無")}效」問卷給伺服器");
    }

    private bool RevSurveyData(ref byte[] payload)
    {
        // The third byte is the kind and the fourth the flag; a payload too short for its pattern
        // changes nothing.
        if (payload is [_, _, Offer, var flag, ..])
            hasSurvey = flag == 1;
        else if (payload is [_, _, Answered, ..])
        {
            var prize = BasicInfo.PromiseUpTo(new 封包解析(payload, 3).Get_Long(6));
            // Ends the wait that the survey's last page began.
            XMain.instance!.loadingMgr.EndWaitForServer();
            lobby.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Notice, EndSurvey, prize.Redeem);
        }
        return true;
    }

    private void EndSurvey()
    {
        // Kept aside because the fields are cleared before the call: a callback that asks for a
        // survey again finds none due, and nothing it stores is wiped afterwards.
        var finished = onSurveyFinished;
        survey?.Destroy();
        (hasSurvey, survey, onSurveyFinished) = (false, null, null);
        finished?.Invoke();
    }
}
