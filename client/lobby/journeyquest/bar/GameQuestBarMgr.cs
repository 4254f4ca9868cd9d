/*
 * Runs the journey's bar over a game: emblem, progress, unfolded missions, hint, mission board and
 * clear board. GameQuestPacketParse sets Quest and then drives it through Init, the updates and
 * the Show methods; clicks go back to Quest. The boards open from routines that wait until the
 * game has loaded, and Hide stops these. ShowProgress and ShowHint each set their own view, so
 * Hide comes before them when the scene changes. Once a reward has been counted up,
 * RequestNewMission leads to the page or lets the spins go on.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Public;
using Utility;

namespace Lobby.GameQuest;

/// <summary>
/// The journey beside a game. In the current game it shows the progress, folded or mission by mission; in any other it
/// offers the way there.
/// </summary>
public sealed class GameQuestBarMgr : Component
{
    /// <summary>
    /// The bundle of the pictures, of the journey's sounds and of the stage table.
    /// </summary>
    internal const string Art = "gamequestbar";

    private const float X = -533.3f;
    private const float HintSeconds = 10;

    private static readonly Vector3 LogoPos = new(X, 216, 0);
    private static readonly Vector3 ARROW_OPEN_POS = new(X, -220.2f, 0);
    private static readonly Vector3 ARROW_CLOSE_POS = new(X, 102, 0);

    // on the control panel
    private static readonly Vector3 CornerArrowPos = new(-42, 38, 0);
    private const float CornerArrowSize = 0.7f;

    private GameQuestBar[] gameQuestBars = [];
    private Node view = null!;
    private Node m_goBGOpen = null!;
    private Node m_goArrow = null!;
    private Node Hint = null!;
    private Sprite HintGameLogo = null!;
    private ProgressBar m_MainProgress = null!;
    private MissionBoard m_MissionBoard = null!;
    private QuestClear m_QuestClear = null!;
    /// <summary>
    /// The game that the hint leads to, from the last Init.
    /// </summary>
    private int currentGameID;

    /// <summary>
    /// Has to be set right after the bar is built, since clicks and routines use it without a
    /// check.
    /// </summary>
    public GameQuestPacketParse Quest { get; set; } = null!;

    public bool IsClearBoardOpen => m_QuestClear.IsOpen;

    public static Node Build()
    {
        var node = new Node("GameQuestBar");
        node.Add<GameQuestBarMgr>().BuildParts(node);
        return node;
    }

    public void Init(GameQuestDataSet stage)
    {
        // Taken over before the check, so it is current even for a stage without data for its
        // game.
        currentGameID = stage.GameID;
        if (stage.NowGameQuestData is not { } game)
            return;
        AtlasRegisterManager.RegisterGameLogoAtlas(currentGameID, false, HintGameLogo);
        m_MissionBoard.SetItem(game);
        m_QuestClear.SetReward(game);
        UpdateProgress(game);
    }

    public void UpdateProgress(GameQuestData game)
    {
        (m_MainProgress.Value, m_MainProgress.Label.Text) = (
            game.iGameQuestProgress / 100f,
            $"{game.iGameQuestProgress} %"
        );
        // Rows and missions are paired by position, and the shorter of the two ends the loop.
        foreach (var (row, mission) in gameQuestBars.Zip(game.MissionDatas))
            row.UpdateProgress(mission);
    }

    /// <summary>The server has paid the game's reward.</summary>
    public void UpdateReward(GameQuestData game)
    {
        Quest.CancelWaitServer();
        // RequestNewMission is handed over as a callback, to follow the counting.
        m_QuestClear.CountUp(game, RequestNewMission);
    }

    public void Hide()
    {
        // Comes first: a routine still waiting for the game to load would otherwise open its board
        // after this.
        StopRoutines();
        view.Active = Hint.Active = false;
        m_MissionBoard.Frame.Close();
        m_QuestClear.Close();
    }

    public void ShowProgress(bool withMissionBoard)
    {
        view.Active = true;
        // Starts folded; the callback given to the mission board unfolds the list.
        Show(expanded: false);
        m_goArrow.Active = withMissionBoard;
        if (withMissionBoard)
            Run(OpenMissionBoard());
    }

    public void ShowHint()
    {
        ShowLogoAlone();
        Run(OfferCurrentGame());
    }

    /// <summary>As soon as the game that is being entered can be seen.</summary>
    public void ShowClearBoard(bool withCloseButton) => Run(OpenClearBoard(withCloseButton));

    public void StartWaitLobbyReady() => Run(MarkLogoInHall());

    /// <summary>
    /// On the control panel the list unfolds upwards, and the arrow stays at the emblem's corner, as other collectors have
    /// it; it folds before a series of spins, which it would cover.
    /// </summary>
    protected override void OnLateUpdate()
    {
        // The state is read anew in every frame, so neither the corner nor the choice of a count
        // has to report a change.
        if (m_goBGOpen.Active && TakenCorner.IsShown && PlayController.IsChoosingCount)
            Show(expanded: false);
        var isCrowded = TakenCorner.IsShown;
        var place = m_goBGOpen.Active ? ARROW_OPEN_POS : ARROW_CLOSE_POS;
        var size = isCrowded ? CornerArrowSize : 1;
        // The arrow hangs below the emblem's node, so the emblem's place is taken off: folded it
        // sits at 102 - 216 = -114, unfolded at -220.2 - 216 = -436.2. On the control panel the
        // place is already relative.
        m_goArrow.LocalPosition = isCrowded ? CornerArrowPos : place - LogoPos;
        // The picture points down. Beside the game it turns over when the list is open; on the
        // control panel, where the list goes up, it turns over when the list is folded.
        m_goArrow.LocalAngle = m_goBGOpen.Active != isCrowded ? 180 : 0;
        m_goArrow.LocalScale = new(size, size, 1);
    }

    /// <summary>
    /// Outside a game this is false, so a routine that waits for it goes on at once.
    /// </summary>
    private static bool IsGameLoading() =>
        XMain.instance is { IsInGame: true } root && (root.loadingMgr.IsLoading || !GameFramework.isChangedToGame);

    private IEnumerator OpenMissionBoard()
    {
        yield return Wait.While(IsGameLoading);
        m_MissionBoard.Frame.Open();
    }

    private IEnumerator OpenClearBoard(bool withCloseButton)
    {
        yield return Wait.While(IsGameLoading);
        m_QuestClear.Show(withCloseButton);
    }

    private IEnumerator MarkLogoInHall()
    {
        // Waits half a second at least, and then in steps of half a second until the logos exist.
        do yield return Wait.Seconds(0.5f);
        while (!GameSelectHandler.IsGameLogoReady);
        Quest.SetLobbyGameHint();
    }

    /// <summary>Its seconds count from when the game can be seen: a first download may take longer than they.</summary>
    private IEnumerator OfferCurrentGame()
    {
        Hint.Active = true;
        yield return Wait.While(IsGameLoading);
        yield return Wait.Seconds(HintSeconds);
        Hint.Active = false;
    }

    private void ShowLogoAlone()
    {
        // Has to run first: folding the list switches the main progress on, and the next line
        // switches it off again.
        Show(expanded: false);
        (view.Active, m_MainProgress.Node.Active, m_goArrow.Active) = (XMain.instance!.IsInGame, false, false);
    }

    /// <summary>
    /// Either the list or the single progress bar is seen, never both.
    /// </summary>
    private void Show(bool expanded) => (m_goBGOpen.Active, m_MainProgress.Node.Active) = (expanded, !expanded);

    /// <summary>
    /// Runs when the reward has been counted. If the player dismissed the board, the waiting step
    /// before the next spin ends here; otherwise the page opens and the step goes on until that
    /// closes.
    /// </summary>
    private void RequestNewMission()
    {
        ShowLogoAlone();
        XMain.instance!.localSetting.NeedShowNextGameAni = true;
        m_QuestClear.Close();
        if (m_QuestClear.WasDismissed)
            XMain.instance.lobby!.g_beforeAutoBetEventMgr.OnEventEnd();
        else
            Quest.ShowGameQuest();
    }

    private void onClickLogo()
    {
        // Clicks are ignored while going back is blocked, as leaving the game is then not
        // possible.
        if (!BasicInfo.BackEnabled)
            return;
        Quest.ShowGameQuest();
        SoundMgr.PlaySound(SoundMgr.AudioSet.Open);
    }

    private void OnClickToGame()
    {
        if (!BasicInfo.BackEnabled)
        {
            Log.Info("目前無法轉移");
            return;
        }
        // The hint goes away at the click, without waiting for its ten seconds to end.
        Hint.Active = false;
        GameQuestPacketParse.OnClickToGame(currentGameID);
    }

    private void BuildParts(Node root)
    {
        view = root.AddNode("Bar");
        view.Active = false;
        var place = CollectorPlace.Build(view, view.AddNode("Corner", LogoPos.X, LogoPos.Y));
        m_goBGOpen = CollectorPlace
            .AddBubble(place, -230, 420, scale: 0.73f)
            .AddSprite("board", 0, 0, 150, 420, Art)
            .Node;
        m_goBGOpen.Add<HitArea>();
        // Three rows, one for each mission of a game, at the heights 112, 0 and -112.
        gameQuestBars = [.. Enumerable.Range(0, 3).Select(i => GameQuestBar.Build(m_goBGOpen, 112 - i * 112))];
        m_MainProgress = new(place, 0, -74, 136, 30);
        var logo = place.AddSprite("logo", atlas: Art).Node;
        logo.Name = "QuestLogo";
        logo.Add<Button>().Click.Add(onClickLogo);
        // The one button both folds and unfolds, by reversing what is shown at the time of the
        // click.
        m_goArrow = place.AddRoundButton("blue", "down", 0, 0, 46, () => Show(!m_goBGOpen.Active)).Node;
        m_goArrow.Name = "FoldQuest";
        // low enough to leave the heads of the games' heroes free
        var bubble = CollectorPlace.AddBubble(place, -147, 168, scale: 0.84f);
        Hint = bubble.AddSprite("board", 0, 0, 164, 168, Art).Node.SpringingUp();
        Hint.AddLabel("旅程的下一站", 0, 62, 18, TextStyle.Gold);
        HintGameLogo = Hint.AddSprite("", 0, 0, 108, 98);
        var go = HintGameLogo.Node;
        go.Name = "QuestHint";
        // with the words below the picture
        go.Add<HitArea>(area => (area.Center, area.Size) = (new(0, -14), new(112, 128)));
        go.Add<Button>().Click.Add(OnClickToGame);
        go.AddLabel("點我出發", 0, -62, 17, TextStyle.Outlined).Node.Beating();
        m_MissionBoard = new(root, () => Show(expanded: true));
        // The clear board reports whether the doubled reward was chosen, and the request goes out
        // through Quest.
        m_QuestClear = new(root, isDoubled => Quest.sendGetRewardPacket(isDoubled));
    }
}
