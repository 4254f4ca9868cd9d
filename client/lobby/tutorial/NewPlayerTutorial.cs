using static Public.LoadingMgr;
using Step = NewPlayerStep;

/// <summary>
/// Leads a new player through one spin, the free coins and the missions to his first achievement. The server keeps the
/// last step that he has done, so that he can stop anywhere.
/// </summary>
public sealed class NewPlayerTutorial : SteppedTutorial
{
    private bool hasAskedForReward;

    public NewPlayerTutorial()
        : base(TutorialDataList.NewPlayer, delayToShowHintTime: 0.6f) =>
        GoOnAfter((Step?)XMain.instance?.localSetting.TutorialStep ?? Step.Default);

    public Step step
    {
        get => Step.Greet + (byte)m_iCurrentTutorialIndex;
        private set =>
            m_iCurrentTutorialIndex = Math.Clamp((int)value, (int)Step.Greet, (int)Step.End) - (int)Step.Greet;
    }

    public void GoOnAfter(Step finished) => step = finished == Step.Spin ? Step.Level_Introduction : finished + 1;

    public override void StartTutorial()
    {
        // the game has turned him away: its steps would point at nothing
        if (step < Step.Collect && XMain.instance is { IsInGame: false })
            step = Step.Collect;
        base.StartTutorial();
        switch (step)
        {
            case Step.Greet or Step.Compliment or Step.Collect:
                SendCompletedAction();
                break;
            case Step.Spin:
                LobbyObject?.g_beforeAutoBetEventMgr.RegisterEvent(Lobby.RoundEndSteps.Tutorial, OnSpinOver);
                break;
            case Step.GameMission:
                View.Mask.SetClickMaskEvent(NextStep);
                break;
            case Step.Mission_Award:
                View.ShowIcon("menu_mail", Lobby.LobbyScene.Art);
                break;
            case Step.Close_Mission:
                View.ShowIcon("close_1", "ui", PressFocus);
                break;
        }
    }

    public override void ContinueTutorial()
    {
        NextStep();
        if (step == Step.Mission_Award)
            LobbyObject?.g_Mission.OpenMissionPanel(Lobby.MissionType.Game);
    }

    /// <summary>The player has done what the step asked for. Other steps stay, because nothing would bring them back.</summary>
    public override void HideTutorial()
    {
        if (
            step
            is not (
                Step.Spin
                or Step.Leave_Game
                or Step.Collect
                or Step.Bottom_Bar_Mission
                or Step.GameMission
                or Step.Close_Mission
            )
        )
            return;
        ResetTutorial();
        View.BarGuard.Active = step != Step.GameMission;
        if (step is Step.Spin or Step.Collect or Step.GameMission)
            SendCompletedAction();
        if (step == Step.Collect)
            DelayToAutoNextStep(2);
    }

    public override void CloseTutorial()
    {
        LobbyObject?.g_beforeAutoBetEventMgr.UnRegisterEvent(Lobby.RoundEndSteps.Tutorial);
        LobbyObject?.Tutorials.DoingNewPlayerTutorial = false;
        base.CloseTutorial();
        LobbyObject?.ShowEditProfile();
    }

    /// <summary>Asks for the reward, whose count-up ends the tutorial.</summary>
    public void DoCoinAnimation()
    {
        if (hasAskedForReward)
            return;
        (hasAskedForReward, step) = (true, Step.End);
        ResetTutorial();
        View.CatchClicks(null);
        View.Node.AddConfetti();
        ClickSound.Play("level_up");
        SendCompletedAction();
        XMain.instance!.loadingMgr.addLoadingEvent(ELoadingType.WAIT_FOR_SERVER, true, true);
    }

    protected override void OnLeavingStep() => SendCompletedAction();

    private void SendCompletedAction() =>
        XMain.instance?.send([0, (byte)EMainCommand.TutorialFinishedMoney, (byte)step]);

    public void OnSpinOver()
    {
        View.CatchClicks(NextStep);
        DelayToAutoNextStep(3);
        LobbyObject?.g_beforeAutoBetEventMgr.OnEventEnd();
        LobbyObject?.g_beforeAutoBetEventMgr.UnRegisterEvent(Lobby.RoundEndSteps.Tutorial);
    }
}
