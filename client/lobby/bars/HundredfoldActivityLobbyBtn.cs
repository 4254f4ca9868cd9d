using Engine;

namespace HundredfoldActivity;

/// <summary>The button of the rewards that come one after the other: how long there are any, and whether the next one is due.</summary>
public sealed class HundredfoldActivityLobbyBtn : Component
{
    private readonly LogTime m_logTime;
    private readonly LogTime m_rewardLogTIme;

    /// <summary>The place is kept until the servers tell whether there are rewards.</summary>
    private bool m_bCanShow = true;

    public HundredfoldActivityLobbyBtn()
    {
        m_logTime = new(() => Node.Active = m_bCanShow = false);
        m_rewardLogTIme = new(() => m_gobjTip.Active = true);
    }

    // set by the bar's scene

    public Label m_showTime { get; set; } = null!;

    /// <summary>Marks a reward that is due.</summary>
    public Node m_gobjTip { get; set; } = null!;

    public Action? m_dOnClickBtn { get; set; }

    public void Init(bool shown, DateTime serverTime, DateTime targetTime, Action onClick)
    {
        Node.Active = m_bCanShow = shown;
        m_dOnClickBtn = onClick;
        if (!shown)
            return;
        m_gobjTip.Active = false;
        m_logTime.Init(serverTime, targetTime, m_showTime);
    }

    public void SetRewardTime(DateTime serverTime, DateTime targetTime) => m_rewardLogTIme.Init(serverTime, targetTime);

    public void SetActive(bool active) => Node.Active = active && m_bCanShow;

    public void OnClickBtn() => m_dOnClickBtn?.Invoke();

    protected override void OnUpdate()
    {
        m_logTime.UpdateTime();
        m_rewardLogTIme.UpdateTime();
    }
}
