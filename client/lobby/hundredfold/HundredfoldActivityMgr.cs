/*
 * Builds and drives the panel with the row of envelopes. Build lays out the nodes, Init then
 * connects the actions, and SetReward fills the envelopes each time the state is known. A click
 * locks the panel and calls the collect action; SetReward or Unlock releases it. OnUpdate moves
 * the countdowns on, and when the event's own countdown ends a message leads to the closing of the
 * window.
 */
using Engine;
using Lobby;
using Utility;

namespace HundredfoldActivity;

/// <summary>The panel of the seven red envelopes. While one is due it stays until that is taken.</summary>
public sealed class HundredfoldActivityMgr : Component
{
    internal const string Art = "hundredfoldactivity";

    private const int EndedText = 12224;

    private readonly EventSounds sounds = new(Art);
    private readonly List<RewardItem> m_rewardItems = [];
    private readonly LogTime m_endTime;
    private Popup window = null!;
    private Label m_showTime = null!;
    private Node m_loading = null!;
    private Particles confetti = null!;
    private Action onCollect = null!;
    private Action m_dOnActivityTimeout = null!;
    /// <summary>
    /// The end message is on screen. Both the countdown and ShowRewards can report the end, and
    /// this keeps a second message from appearing.
    /// </summary>
    private bool isEnding;

    public HundredfoldActivityMgr() => m_endTime = new(OnEndTimeTimeOut);

    public bool IsOpen => window.IsOpen;

    /// <summary>From the click until the coins have flown.</summary>
    public bool IsCollecting { get; private set; }

    public static Node Build()
    {
        var root = new Node("HundredfoldActivity");
        root.Add<HundredfoldActivityMgr>().Lay();
        return root;
    }

    /// <summary>
    /// Comes after Build, which creates the window. It is meant for one call per panel, since each
    /// call adds another close action.
    /// </summary>
    public void Init(Action onClickCollect, Action onClose, Action onActivityTimeout)
    {
        (onCollect, m_dOnActivityTimeout) = (onClickCollect, onActivityTimeout);
        window.Closed.Add(onClose);
    }

    public void Open()
    {
        window.Open();
        sounds.playBGM(window.Node);
    }

    public void SetReward(long[] rewards, DateTime now, DateTime nextReward, DateTime end)
    {
        IsCollecting = m_loading.Active = false;
        // Rewards are taken in order, so the number of zeros is the index of the next one: 0, 0,
        // 300 gives 2. When all are taken the index lies past the last envelope and none gets a
        // time.
        var current = rewards.Count(reward => reward == 0);
        // The window is locked only while nothing has been taken yet and the first reward is due.
        window.Closable = current > 0 || nextReward > now;
        // The array needs an entry for each envelope; a shorter one would throw here.
        foreach (var (index, item) in m_rewardItems.Index())
            item.SetReward(rewards[index], now, index == current ? nextReward : null);
        m_endTime.Init(now, end, m_showTime);
    }

    /// <summary>The server has not paid: the player may try again, or leave.</summary>
    public void Unlock() => (IsCollecting, m_loading.Active, window.Closable) = (false, false, true);

    /// <summary>
    /// Removes the wait cover but leaves IsCollecting set, so clicks stay without effect until
    /// SetReward runs after the coins.
    /// </summary>
    public void Celebrate()
    {
        m_loading.Active = false;
        sounds.playSound("collect");
        confetti.Emit(90);
    }

    public void OnEndTimeTimeOut()
    {
        if (isEnding)
            return;
        isEnding = true;
        UIMsgBox.Show(
            EMessageType.NORMAL,
            ZibUtility.GetSystemMsg(EndedText),
            _ =>
            {
                isEnding = false;
                // Comes before the closing, because the close action redraws the lobby button and
                // must already find the event ended.
                m_dOnActivityTimeout();
                window.Close();
            }
        );
    }

    protected override void OnUpdate()
    {
        // Countdowns stand still while the window is closed; opening it is followed by SetReward,
        // which starts them anew.
        if (!IsOpen)
            return;
        m_endTime.UpdateTime();
        m_rewardItems.ForEach(item => item.UpdateTime());
    }

    private void Lay()
    {
        window = Node.AddPopup("百倍紅包", 1180, 600, Tone.Red);
        // the first envelope has to be taken
        window.Overlay.Back = () =>
        {
            if (window.Closable)
                window.Close();
        };
        var night = window.Body.AddSprite("scenery", atlas: Art).Node;
        night.SiblingIndex = 1;
        foreach (var side in (int[])[-1, 1])
        {
            var dragon = night.AddSprite("dragon", side * 380, 158, atlas: Art);
            dragon.Flip = side < 0 ? Flip.Horizontal : Flip.None;
            dragon.Node.Bobbing(10, 1.8f + side * 0.2f);
            night.AddNode("Hook", side * 500, 262).Swaying(7, 1.4f).AddSprite("lantern", 0, -48, atlas: Art);
        }
        night.AddSprite("title", 0, 176, atlas: Art).Node.Beating(1.03f);
        night.AddLabel("每天領一包，第七包是第一包的一百倍！", 0, 100, 26, TextStyle.Outlined);
        night.AddGlints(0, 60, 1040, 380, 8);
        // behind the last envelope
        night.AddRays(429, -70, 430);
        for (var day = 0; day < HundredfoldMessages.RewardCount; day++)
            AddEnvelope(night, day);
        var clock = night.AddSprite("panel_dark", 0, -240, 300, 44).Node;
        clock.AddLabel("活動倒數", -70, 1, 21, TextStyle.Outlined);
        m_showTime = clock.AddLabel("", 56, 1, 24, TextStyle.Amount);
        confetti = night.AddConfetti();
        // With no steady rate, the confetti comes from the burst in Celebrate.
        confetti.Rate = 0;
        m_loading = window.Body.AddWaitCover(1180, 600);
    }

    /// <summary>They stand on one line, and each is larger than the one before.</summary>
    private void AddEnvelope(Node night, int day)
    {
        const float first = 0.8f;
        const float growth = 0.07f;
        // The second value is the sum of all smaller sizes, by the formula for an arithmetic
        // series. For day 6 the size is 1.22 and the sum 6 * (0.8 + 0.07 * 2.5) = 5.85, the same
        // as adding 0.8 to 1.15 one by one.
        var (size, before) = (first + growth * day, day * (first + growth * (day - 1) / 2));
        // Half the own size leads to the envelope's centre, and the height grows with the size to
        // keep the lower edges level. Day 6 lands at about 429, -70, where the rays in Lay are
        // placed; a change here has to move them too.
        var place = night.AddNode($"Day{day + 1}", -532 + 146 * (before + size / 2) + day * 3, -196 + 103 * size);
        place.LocalScale = new(size, size, 1);
        m_rewardItems.Add(new(place.AddNode("Envelope"), day + 1, OnClickItem));
    }

    private void OnClickItem()
    {
        // A second click before the reply would send another request.
        if (IsCollecting)
            return;
        IsCollecting = m_loading.Active = true;
        onCollect();
    }
}
