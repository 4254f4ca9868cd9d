using System.Globalization;
using Engine;
using Public;

namespace Lobby;

/// <summary>The player's way to the next level, a board that tells more about it, and the time of double experience.</summary>
public sealed class ExpMgr : Component
{
    private static readonly byte[] AskDoubleTime = [0, (byte)EMainCommand.UpdateExp, 2];

    private bool m_bIsShowDetail;
    private bool m_bIsDetailPanelMoveOver = true;
    private long m_lRequiredExp;
    private float m_fDetailAutoCloseTimeCount;
    private ExpTimer? m_ExpTimer;
    private LvAward? m_LvAward;

    // set by the bar's scene

    public ExpBar expBar { get; set; } = null!;

    /// <summary>Shown while experience counts double.</summary>
    public Node m_goDoubleBoard { get; set; } = null!;

    public Label m_lbTime { get; set; } = null!;

    /// <summary>Slides the detail board in and out.</summary>
    public MoveMachine m_mmDetail { get; set; } = null!;

    public Node m_goDetailBoard { get; set; } = null!;

    /// <summary>What the next level still takes.</summary>
    public Label m_lbExpRatio { get; set; } = null!;

    /// <summary>The next award, and the level that brings it.</summary>
    public Label m_lbAward { get; set; } = null!;

    public Label m_lbLevel { get; set; } = null!;

    public float m_fDetailAutoCloseTime { get; set; } = 4;

    public float expRatio { get; private set; }

    /// <param name="permille">Above 1000 when a new level was reached.</param>
    /// <param name="requiredExp">What the next level still takes.</param>
    public void SetExp(int permille, long requiredExp)
    {
        m_lRequiredExp = requiredExp;
        expRatio = permille / 10 / 100f;
        if (m_bIsShowDetail)
            ChangeDetailBoard();
        expBar.Run(expRatio);
    }

    public void ContinueExpBarAnimation() => expBar.GoOn();

    /// <summary>The table of the levels that pay a bonus.</summary>
    public void SetsDetailData(string text) => m_LvAward = new(text);

    /// <summary>The next level that pays a bonus.</summary>
    public string GetNextBonusLevel(int level) => m_LvAward?.getNextAward(level) ?? "";

    public void SetDoubleExpTime(int seconds)
    {
        expBar.SetIsDoubleExp(seconds > 0);
        ChangeDoubleExpTimeDisplay(seconds);
    }

    public void ChangeDoubleExpTimeDisplay(int seconds)
    {
        m_goDoubleBoard.Active = seconds > 0;
        m_ExpTimer = seconds > 0 ? new(seconds) : null;
        if (m_ExpTimer != null)
            SetDoubleTime(m_ExpTimer.toTimeString());
    }

    public void SetDoubleTime(string text) => m_lbTime.Text = text;

    public void RequestTime() => XMain.instance?.send(AskDoubleTime);

    public void ChangeDetailBoard()
    {
        m_lbExpRatio.Text = m_lRequiredExp.ToString("N0", CultureInfo.InvariantCulture);
        if (m_LvAward == null)
            return;
        (m_lbAward.Text, var level) = m_LvAward.getLevelAward(BasicInfo.Level);
        m_lbLevel.Text = $"{level} 級";
    }

    public void OnPressExpPanel(bool pressed)
    {
        if (!pressed || !m_bIsDetailPanelMoveOver)
            return;
        m_bIsShowDetail = !m_bIsShowDetail;
        m_bIsDetailPanelMoveOver = false;
        if (m_bIsShowDetail)
            OpenDetail();
        else
            CloseDetail();
        XMain.instance?.lobby?.sounds?.Play(SoundsLoader.ESound.MoveScreen);
    }

    protected override void OnCreated()
    {
        Touch.On(expBar.Node).Press.Add(press => OnPressExpPanel(press.Down));
        m_mmDetail.init(m_goDetailBoard);
        m_goDetailBoard.Active = m_goDoubleBoard.Active = false;
    }

    protected override void OnStart() => RequestTime();

    protected override void OnPause(bool paused)
    {
        if (paused)
            SetDoubleTime("");
        else
            RequestTime();
    }

    protected override void OnUpdate()
    {
        CountDoubleTime();
        if (!m_bIsShowDetail)
            return;
        m_fDetailAutoCloseTimeCount += Time.Delta;
        if (m_fDetailAutoCloseTimeCount >= m_fDetailAutoCloseTime)
            OnPressExpPanel(true);
    }

    /// <summary>A board that is hidden on its way would never arrive, and nobody could open it again.</summary>
    protected override void OnDisabled()
    {
        m_mmDetail.stopMove();
        (m_bIsShowDetail, m_bIsDetailPanelMoveOver, m_goDetailBoard.Active) = (false, true, false);
    }

    private void CountDoubleTime()
    {
        if (m_ExpTimer?.reciprocalTime(Time.RealDelta) != true)
            return;
        SetDoubleTime(m_ExpTimer.toTimeString());
        if (m_ExpTimer.isTimeOut())
            SetDoubleExpTime(0);
    }

    private void OpenDetail()
    {
        ChangeDetailBoard();
        m_fDetailAutoCloseTimeCount = 0;
        m_goDetailBoard.Active = true;
        m_mmDetail.startMove(MoveMachine.EPlayType.NORMAL_PLAY, () => m_bIsDetailPanelMoveOver = true);
    }

    private void CloseDetail() =>
        m_mmDetail.startMove(
            MoveMachine.EPlayType.PLAY_BACK,
            () =>
            {
                m_bIsDetailPanelMoveOver = true;
                m_goDetailBoard.Active = false;
            }
        );
}
