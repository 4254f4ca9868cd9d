/*
 * Leads the player from the start page through the groups of questions to the last page and
 * uploads the answers. Ask shows one group, and its button appends the answers to result before it
 * opens the next group or ShowEnd. The form's events then decide: success reports the validator's
 * verdict and leaves the window to its owner, who calls Destroy, while failure closes it. Closed
 * serves both failure and cancelling, and hasFailed tells them apart.
 */
using Engine;
using Public;

namespace Lobby;

/// <summary>The survey's window: a start page, pages of questions, and a last page that sends the answers to the web form.</summary>
internal sealed class Survey
{
    private const string errorMessage = "連線失敗，問卷沒有送出。";

    /// <summary>The first five stand in the order that <see cref="SurveyValidator"/> needs.</summary>
    private readonly QuestionnaireItem[][] questionnaireItemGroups =
    [
        [
            new YesOrNoQuestion("您願意把這款遊戲推薦給朋友嗎？", "ask_friends"),
            new FiveStarsQuestion("您對遊戲的畫面滿意嗎？", "ask_picture"),
            new FiveStarsQuestion("您對音樂和音效滿意嗎？", "ask_music"),
        ],
        [
            new FiveStarsQuestion("您對獎勵和活動滿意嗎？", "ask_rewards"),
            new FiveStarsQuestion("整體來說，您對這款遊戲滿意嗎？", "ask_all"),
        ],
        [
            new MultipleOptionQuestion(
                "您最喜歡哪些內容？（可複選）",
                "ask_favourites",
                "老虎機",
                "牌桌遊戲",
                "限時活動",
                "任務和成就"
            ),
        ],
    ];

    /// <summary>
    /// Grows page by page in the order of the questions; SurveyValidator reads it by place, the yes
    /// or no at 0 and the ratings at 1 to 4.
    /// </summary>
    private readonly List<string> result = [];
    private readonly Popup popup;
    private readonly GoogleSendFormManager form;
    private Node? page;
    private bool hasFailed;

    /// <param name="onFinished">The answers have arrived; told whether they are consistent. The window stays for the reward.</param>
    public Survey(Node parent, Action<bool> onFinished, Action onCanceled, Action onUploadFail)
    {
        popup = parent.AddPopup("玩家問卷", 1160, 620, Tone.Red);
        popup.Body.AddRays(-408, -20, 560);
        Rabbit.Create(popup.Body, -412, -264, 414, pointing: true);
        // Reads hasFailed when the window closes, not when this is set up.
        popup.Closed.Add(() => (hasFailed ? onUploadFail : onCanceled)());
        // The 1 is for the free text of the last page: 3 + 2 + 1 questions and that make 7.
        var answers = questionnaireItemGroups.Sum(group => group.Length) + 1;
        form = popup.Node.Add<GoogleSendFormManager>();
        (form.URL_FORMAT, form.formID) = (PathMgr.ServerAddress + "/forms/{0}", "survey");
        // Numbered "1" to "7", in the order in which ShowEnd hands over the answers.
        form.questionID = [.. Enumerable.Range(1, answers).Select(number => $"{number}")];
        form.onUploadSuccess.Add(() => onFinished(SurveyValidator.IsValid(result)));
        form.onUploadFail.Add(OnUploadResultFail);
        ShowStart();
        popup.Open();
    }

    public void Destroy() => popup.Node.Destroy();

    private Node TurnPage()
    {
        // The old page is only hidden, so its questions keep their inputs.
        page?.Active = false;
        return page = popup.Body.AddNode("Page", 144);
    }

    private void ShowStart()
    {
        var start = TurnPage();
        start.AddCard(0, 40, 720, 370, Tone.Violet);
        start.AddReward("prize_chest", 0, 92, 250);
        start.AddLabel("花一分鐘告訴我們您的想法", 0, -60, 40, TextStyle.Title, 680);
        start.AddLabel("完成問卷就有金幣可以領取！", 0, -112, 28, TextStyle.Outlined, 680);
        start.AddTextButton("green", "開始", 0, -218, () => Ask(0));
    }

    private void Ask(int groupIndex)
    {
        var (sheet, group) = (TurnPage(), questionnaireItemGroups[groupIndex]);
        // Made before the questions, because AllowNext, which they are given, switches it.
        var nextButton = sheet.AddTextButton("green", "下一頁", 0, -230, GoOn);
        // Centres the stack at y 21. Three rows of 136 make 408, so top is 225 and the rows stand
        // at 157, 21 and -115.
        var top = 21 + group.Sum(question => question.Height) / 2f;
        foreach (var question in group)
        {
            question.Build(sheet, top - question.Height / 2, AllowNext);
            top -= question.Height;
        }
        // One dot for each group; the 1 is the middle index of three, which puts them at -36, 0
        // and 36.
        for (var i = 0; i < questionnaireItemGroups.Length; i++)
            sheet.AddSprite(i <= groupIndex ? "page_on" : "page_off", (i - 1) * 36, 244, 24, 24);
        // Sets the button before the first answer: off for ratings, on for the multiple choice,
        // whose result is never null.
        AllowNext();

        void AllowNext() => nextButton.Interactable = group.All(question => question.GetResult() != null);

        void GoOn()
        {
            // The button works only when no result is null. No page leads back, so a group is
            // added once.
            result.AddRange(group.Select(question => question.GetResult()!));
            if (groupIndex + 1 < questionnaireItemGroups.Length)
                Ask(groupIndex + 1);
            else
                ShowEnd();
        }
    }

    private void ShowEnd()
    {
        var end = TurnPage();
        // From here on the outcome of the upload ends the window, not the player.
        popup.Closable = false;
        end.AddReward("prize_chest", 0, 104, 220);
        end.AddLabel("謝謝您！還有什麼想告訴我們的嗎？", 0, -54, 32, TextStyle.Title, 700);
        var endPageInput = end.AddInput("可以不填", 0, -124, 700, 60);
        endPageInput.MaxLength = 300;
        var getButton = end.AddTextButton("green", "領取獎勵", 0, -218, width: 240);
        getButton.Click.Add(() =>
        {
            // Stops a second click from sending twice; it needs no way back on, since a failure
            // closes the window.
            getButton.Interactable = false;
            XMain.instance!.loadingMgr.SetLoadingMsg("");
            // Ended by OnUploadResultFail, or after a success by SurveyController when the
            // server's reply arrives.
            XMain.instance.loadingMgr.addLoadingEvent(LoadingMgr.ELoadingType.WAIT_FOR_SERVER);
            form.SendAnswer([.. result, endPageInput.Value]);
        });
    }

    private void OnUploadResultFail()
    {
        XMain.instance!.loadingMgr.EndWaitForServer();
        UIMsgBox.Show(EMessageType.ERROR, errorMessage);
        // Must be set before Close, or the failure would be reported as cancelling.
        hasFailed = true;
        popup.Close();
    }
}
