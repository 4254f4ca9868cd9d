/*
 * Runs the offer and the turn of the bought wheel. showPage opens it, either with the button or,
 * for a turn already paid, with the good luck sign; doRouletteAni then picks a cell for the reward
 * and starts wheel and lamps. RouletteAni reports back at each peg and at the end, and after a
 * short delay the result callback runs.
 */
using Engine;
using Game.Tool;
using Jux;

namespace Lobby.DailyBonus;

/// <summary>The paid wheel with the button that buys a turn.</summary>
public sealed class RoulettePage : Component
{
    private const float ROTATE_END_DELAY = 1;

    private SoundMgr sound = null!;
    /// <summary>
    /// Indexed like the wheel's cells.
    /// </summary>
    private long[] m_lArrReward = [];
    private Action m_onRotateEnd = null!;
    private Action m_onClose = null!;

    /// <summary>
    /// Also true behind the tips page, which hides only the wheel.
    /// </summary>
    public bool bDisplayPage => Node.Active;

    // set by the view's scene

    public WheelLightMgr m_WheelLightMgr { get; set; } = null!;

    public RouletteAni m_RouletteAni { get; set; } = null!;

    public RoulettePointAni m_RoulettePointAni { get; set; } = null!;

    public Node m_tfRoulette { get; set; } = null!;

    public Node m_tfPurchaseBtnText { get; set; } = null!;

    /// <summary>Takes the place of the button's text once the turn is paid.</summary>
    public Node goodLuck { get; set; } = null!;

    public Button m_btnPurchase { get; set; } = null!;

    public Node m_btnClose { get; set; } = null!;

    public TweenScale m_tsShowPageAni { get; set; } = null!;

    /// <summary>Lights the frame that marks the prize.</summary>
    public TweenAlpha m_taFrameShine { get; set; } = null!;

    public int m_iExtraRotaryCount { get; set; }

    public float m_fRotaryDuration { get; set; }

    public void initMember(Action onRotateEnd, Action onClose, SoundMgr sounds, long[] prizes)
    {
        (m_onRotateEnd, m_onClose, sound, m_lArrReward) = (onRotateEnd, onClose, sounds, prizes);
        m_RouletteAni.initRouletteParam(prizes.Length, m_iExtraRotaryCount, m_fRotaryDuration);
        m_RouletteAni.registerEndCallBack(OnRotateEnd);
        m_RouletteAni.registerBlockCallBack(onTriggerRouletteBlock);
        // The lamps get the wheel's duration to spread their rounds over it: 6 seconds, 6 rounds
        // and 24 lamps give 6 / (6 * 25 - 1), about 0.04 seconds a step.
        m_WheelLightMgr.initMember(m_fRotaryDuration);
    }

    /// <param name="onOpen">For a turn that has been paid already: it can be neither bought again nor declined.</param>
    public void showPage(Action? onOpen = null)
    {
        Node.Active = true;
        ShowOffer(onOpen == null);
        m_tsShowPageAni.Finished.Set(onOpen);
        m_tsShowPageAni.PlayForward();
    }

    public void hideRoulette() => m_tfRoulette.Active = false;

    public void doRouletteAni(long reward)
    {
        // A prize may stand in several cells: with 100, 500, 100, 200 a reward of 100 finds cells
        // 0 and 2, and one is drawn at random. Without a match the wheel stops at cell 0, while
        // the result page still shows the reward it was given.
        var cells = Enumerable.Range(0, m_lArrReward.Length).Where(cell => m_lArrReward[cell] == reward).ToArray();
        if (cells.Length == 0)
            Log.Error("[付費輪盤] 獎勵不符合資料編號!!!");
        // The tips page may have hidden it.
        m_tfRoulette.Active = true;
        ShowOffer(false);
        m_RouletteAni.startRotation(cells.Length == 0 ? 0 : cells[Maths.RandomInt(0, cells.Length)]);
        m_WheelLightMgr.changeShineStatus(WheelLightMgr.EShineStatus.ROTARY);
    }

    public void onPressDownClose() => m_onClose();

    private void ShowOffer(bool shown)
    {
        m_tfPurchaseBtnText.Active = m_btnPurchase.Interactable = m_btnClose.Active = shown;
        goodLuck.Active = !shown;
    }

    private void onTriggerRouletteBlock()
    {
        // At 60 frames a second a share of 0.005 adds 0.005 * 60 * 60 + 20 = 38 degrees, and the
        // pointer then loses a fifth of its angle each frame.
        m_RoulettePointAni.increasePoint(m_RouletteAni.getRotaryRate());
        sound.playSound(SoundMgr.Cue.Tick);
    }

    private void OnRotateEnd()
    {
        m_WheelLightMgr.changeShineStatus(WheelLightMgr.EShineStatus.RESULT);
        sound.playSound(SoundMgr.Cue.Stop);
        // Turns the frame by the offset at which the table stopped, so that it fits the cell.
        m_taFrameShine.Node.LocalAngle = m_RouletteAni.getOffsetDeg();
        m_taFrameShine.PlayForward();
        Later(
            ROTATE_END_DELAY,
            () =>
            {
                m_WheelLightMgr.changeShineStatus(WheelLightMgr.EShineStatus.END);
                m_onRotateEnd();
            }
        );
    }
}
