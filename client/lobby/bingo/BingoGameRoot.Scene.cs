/*
 * Builds the Bingo page's nodes and fills them with a stage's or a card's state. BuildParts makes
 * the stage selector, the board and the windows once, and keeps the parts that change in fields.
 * Afterwards ShowStage sets what depends on the stage, and ShowBoard sets the card, the rack and
 * the markers of the boards left. The board and the banners start hidden, and the other half of
 * the class decides when they appear.
 */
using Engine;
using static Lobby.Bingo.DataType;

namespace Lobby.Bingo;

/// <summary>A fair by night: the drum on the left, the rack over the card, the stage's prize and the button on the right.</summary>
public sealed partial class BingoGameRoot
{
    private const string BoardLevelFormat = "Bingo Board : {0}";
    private const float Side = 440;
    private const float RackY = 258;
    private const float DrumY = -30;

    private StageSelector m_stageSelector = null!;
    private Node boardView = null!;
    private BingoCard m_bingoCard = null!;
    private AnimationMgr m_ballAnimation = null!;
    private dot[] drumBalls = [];
    private Node[] m_spArrLeftCard = [];
    private Sprite ride = null!;
    private Label m_lbBingoBalls = null!;
    private Label m_lbBoardLevel = null!;
    private Amount m_cSpriteNumber = null!;
    private Button m_btnPlay = null!;
    private Node banners = null!;
    private Node m_spBingo = null!;
    private Label m_lbBoardQuantity = null!;
    private PrizeWindow m_goGetReward = null!;
    private Popup m_goNoBingoBalls = null!;
    private Popup m_goHelpInfo = null!;

    /// <summary>
    /// The order matters: boardView has to exist before the markers, the card, the drum and the
    /// right side are added to it.
    /// </summary>
    protected override void BuildParts(string art)
    {
        View.AddScenery("scenery", Art);
        View.AddGlints(0, 160, 1500, 400, rate: 6);
        m_stageSelector = new(View, openBingoCard, onStageSelectorCloseBtnClick, openGameHelp);
        // The back action does the same as the selector's own close button.
        m_stageSelector.Node.Add<Overlay>(overlay => overlay.Back = onStageSelectorCloseBtnClick);
        boardView = View.AddNode("Board");
        boardView.Active = false;
        // One marker fewer than there are stages, as the card in play needs none.
        m_spArrLeftCard = [.. Enumerable.Range(0, MAX_STAGE - 1).Select(AddLeftCard)];
        m_bingoCard = new(boardView.AddNode("Card", 0, -66));
        BuildDrum();
        BuildRight();
        boardView.AddCornerButtons(ScreenMgr.DoScreenEvent, openGameHelp);
        var corner = boardView.AddEdge("Back", left: 0, top: 0);
        corner.AddRoundButton("orange", "back", 48, -46, 68, showStageSelector).Node.Name = "ShowStages";
        // Without a root the page is built without the purse.
        if (XMain.instance != null)
            View.AddPurse();
        BuildWindows();
    }

    private Node AddLeftCard(int index)
    {
        // Each further marker lies 74 lower: the first at 110, the second at 36.
        var card = boardView.AddSprite("left_card", 252, 110 - index * 74, atlas: Art).Node;
        card.LocalAngle = -12;
        return card;
    }

    private void BuildDrum()
    {
        var drum = boardView.AddNode("Drum", -Side, DrumY);
        drum.AddSprite("tube", 0, 200, 220, 78, Art).Node.LocalAngle = 90;
        boardView.AddSprite("tube", -114, RackY, 730, 78, Art);
        boardView.AddSprite("rack", 40, RackY, atlas: Art);
        drum.AddSprite("drum", 0, -70, atlas: Art);
        // Twenty balls for show, unrelated to the draw. Stepping by 17 modulo 50 scatters the
        // numbers without repeats: 1, 18, 35, 2 and so on, all from 1 to 50. The colours go round
        // from 1 to 5.
        drumBalls =
        [
            .. Enumerable
                .Range(0, 20)
                .Select(i => AnimationMgr.AddBall(drum, 1 + i * 17 % 50, 1 + i % 5, 48).Add<dot>()),
        ];
        // Needs drumBalls to be filled, as it sets the speed of each ball in it.
        Stir(false);
        drum.AddSprite("glass", atlas: Art);
        drum.AddLabel("剩餘球數", 0, -200, 22, TextStyle.Outlined);
        m_lbBingoBalls = drum.AddNode("Balls", 0, -244).AddLabel("", 0, 0, 48, TextStyle.Amount, 150);
        // The second argument is the drum's place as seen from the rack, which is the parent of
        // the rolling balls: -440 - 40 gives -480, and -30 - 258 gives -288. Moving the drum or
        // the rack sideways means changing these numbers too.
        m_ballAnimation = new(boardView.AddNode("Rack", 40, RackY), new(-Side - 40, DrumY - RackY, 0));
    }

    private void BuildRight()
    {
        var prize = boardView.AddCard(Side + 20, 96, 290, 330, Tone.Red).Node;
        m_lbBoardLevel = prize.AddLabel("", 0, 130, 26, TextStyle.Gold, 250);
        ride = prize.AddReward("ride_1", 0, 22, 170, Art);
        prize.AddLabel("過關獎金", 0, -86, 22, TextStyle.Outlined);
        m_cSpriteNumber = new(prize, 0, -122, 32, 250);
        boardView.AddRays(Side + 20, -216, 380);
        m_btnPlay = boardView.AddButton("btn_play", "", Side + 20, -216, atlas: Art);
        m_btnPlay.Node.Name = "DrawBall";
        (m_btnPlay.NormalColor, m_btnPlay.DisabledColor) = (Color.White, Color.Gray);
        m_btnPlay.Click.Add(onClickPlayButton);
    }

    private void BuildWindows()
    {
        banners = Node.AddNode("Banners");
        banners.Active = false;
        // Puts the banners three levels above the page's own depth.
        banners.Add<Panel>(panel => panel.Depth = Depth + 3);
        banners.AddCover("BlackBG", "#00000090").Node.Add<HitArea>();
        m_spBingo = banners.AddNode("Bingo");
        m_spBingo.AddRays(0, 0, 1200);
        // The five letters are centred on the middle one, from -392 to 392 in steps of 196. The
        // delay and the bobbing grow with the index, so they don't move in step.
        foreach (var (i, letter) in "BINGO".Index())
            m_spBingo
                .AddNode("Letter", (i - 2) * 196, 0)
                .SpringingUp(0.1f * i)
                .AddSprite($"letter_{letter}", atlas: Art)
                .Node.Bobbing(26, 0.3f + 0.04f * i);
        m_spBingo.AddConfetti().Rate = 120;
        // The ribbon belongs to banners and not to m_spBingo, so it can be shown without the
        // letters.
        var ribbon = banners.AddSprite("panel_title", 0, 0, 760, 130).Node.SpringingUp();
        m_lbBoardQuantity = ribbon.AddLabel("Bingo Board", 0, 8, 54, TextStyle.Title, 600);
        m_goGetReward = new(Node, "恭喜中獎", Tone.Red, "領取");
        m_goNoBingoBalls = Node.AddPopup("賓果球用完了", 680, 500, Tone.Red);
        m_goNoBingoBalls.Body.AddReward("prize_slots", 0, 70, 190);
        m_goNoBingoBalls.Body.AddLabel("玩老虎機集滿進度，就能獲得賓果球！", 0, -66, 29, TextStyle.Outlined, 580);
        m_goNoBingoBalls.Body.AddTextButton("orange", "去玩老虎機", 0, -156, GoSpin, 290);
        // The limit in the first rule is taken from MostBalls, so the text follows that constant.
        m_goHelpInfo = Node.AddRules(
            Tone.Red,
            Art,
            "賓果球",
            ("prize_slots", "ui", $"玩老虎機賺賓果球\n最多可以存 {MostBalls} 顆"),
            ("btn_play", Art, "一次開一顆球\n卡片上有就蓋章"),
            ("help_line", Art, "直、橫、斜連成一線\n就是賓果！"),
            ("prize_coins", "ui", "蓋到金幣格\n馬上領獎金"),
            ("prize_chest", "ui", "第幾關就有幾張卡\n全部賓果領過關獎金"),
            ("ride_6", Art, "逛完六個遊樂設施\n獎金一關比一關高\n押注越高，獎金越大")
        );
        // Hangs on the popup's Closed event, so closeGameHelp runs however the window is closed.
        m_goHelpInfo.Closed.Add(closeGameHelp);
    }

    /// <summary>
    /// The drum's balls keep turning slowly at 130 and speed up to 900 while one is drawn.
    /// </summary>
    private void Stir(bool isDrawing) => Array.ForEach(drumBalls, ball => ball.Speed = isDrawing ? 900 : 130);

    /// <summary>
    /// Stages count from 1: stage 3 uses background 3 and ride_3, but entry 2 of the rewards. A
    /// stage of 0 would fall outside the array.
    /// </summary>
    private void ShowStage(InitialData state)
    {
        m_bingoCard.setBackGround(state.iStage);
        ride.SpriteName = $"ride_{state.iStage}";
        m_lbBoardLevel.Text = string.Format(BoardLevelFormat, state.iStage);
        m_cSpriteNumber.Value = state.lStageClearReward[state.iStage - 1];
    }

    private void ShowBoard(BingoCardData card)
    {
        m_bingoCard.setCardItemData(card);
        // The selected numbers are passed whole, with the free cell's first, which init skips.
        m_ballAnimation.init(card.iArrSelectedItem);
        // With two boards left the first two markers show, and the rest are hidden.
        foreach (var (i, marker) in m_spArrLeftCard.Index())
            marker.Active = i < boardsLeft;
    }
}
