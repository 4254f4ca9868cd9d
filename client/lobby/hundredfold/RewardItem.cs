/*
 * Shows one envelope of the panel and switches its look between taken, waiting and due. The
 * constructor builds all parts once, and SetReward picks which of them show. Only the next
 * envelope gets a LogTime; UpdateTime moves it on, and when it runs out its action calls SetState
 * to make the envelope clickable.
 */
using Engine;
using Utility;

namespace HundredfoldActivity;

/// <summary>One envelope: taken, due, next with its countdown, or still far off.</summary>
public sealed class RewardItem
{
    /// <summary>
    /// From here on amounts are shortened by whole division, which drops the rest: 999,999 keeps
    /// all its digits, while 1,999,999 becomes 1M.
    /// </summary>
    private const long Million = 1_000_000;
    private const long Billion = 1_000_000_000;

    /// <summary>The last one is golden from the first day on.</summary>
    private readonly bool isBest;

    private readonly Button envelope;
    private readonly Label m_uilReward;
    private readonly Label m_showTime;
    private readonly Node light;
    private readonly Node m_collectText;
    private readonly Node m_transTip;
    private readonly Node tick;
    /// <summary>
    /// Null for each envelope without a countdown, so UpdateTime does nothing there.
    /// </summary>
    private LogTime? m_logTime;

    internal RewardItem(Node place, int day, Action onClick)
    {
        isBest = day == HundredfoldMessages.RewardCount;
        light = place.AddRays(0, 0, 340);
        envelope = place.AddButton("btn_2", "", atlas: HundredfoldActivityMgr.Art);
        // Envelopes that are not due are disabled buttons, and white keeps their pictures from
        // being tinted.
        envelope.DisabledColor = Color.White;
        envelope.Click.Add(onClick);
        place.SpringingUp(day * 0.06f);
        var face = envelope.Node;
        face.AddLabel($"第 {day} 天", 0, 84, 17, TextStyle.Outlined);
        m_uilReward = face.AddLabel("", 0, 0, 28, TextStyle.Amount, 122);
        m_showTime = face.AddLabel("", 0, -66, 22, TextStyle.Outlined);
        m_collectText = face.AddSprite("btn_green", 0, -64, 116, 50).Node.Beating();
        m_collectText.AddLabel("領紅包", 0, 2, 22, TextStyle.Outlined);
        var tip = place.AddSprite("sign_up", 0, -120, 46, 46);
        tip.Color = Color.FromHex("#ffd970");
        m_transTip = tip.Node.Bobbing(6, 0.5f);
        tick = face.AddSprite("sign_check", 0, -30, 56, 56).Node;
    }

    /// <summary>Millions and billions are cut to whole ones.</summary>
    public static string RewardParseString(long reward) =>
        reward >= Billion ? ZibUtility.GetNumberWithComma(reward / Billion) + "B"
        : reward >= Million ? ZibUtility.GetNumberWithComma(reward / Million) + "M"
        : ZibUtility.GetNumberWithComma(reward);

    /// <param name="due">Only the next reward has a time.</param>
    internal void SetReward(long reward, DateTime now, DateTime? due)
    {
        m_uilReward.Text = reward > 0 ? "$" + RewardParseString(reward) : "";
        // The amount stands higher when a countdown has to fit below it.
        m_uilReward.Node.LocalPosition = new(0, due == null ? -34 : -14, 0);
        (tick.Active, m_showTime.Enabled, m_logTime) = (reward == 0, due != null, null);
        // Each envelope starts as not due, which also takes back the light and the button of an
        // earlier state. A taken one gets its own picture, even the last.
        SetState(
            reward == 0 ? "btn_3"
                : isBest ? "btn_best"
                : "btn_2",
            isDue: false
        );
        if (due is not { } time)
            return;
        // The field is replaced with each new state, so a countdown from an earlier one can no
        // longer switch the envelope.
        m_logTime = new(() => SetState(isBest ? "btn_best" : "btn_1", isDue: true));
        m_logTime.Init(now, time, m_showTime);
    }

    internal void UpdateTime() => m_logTime?.UpdateTime();

    private void SetState(string sprite, bool isDue)
    {
        envelope.SetSprites(sprite);
        envelope.Interactable = light.Active = m_collectText.Active = m_transTip.Active = isDue;
        // This can only hide the countdown, never show it. SetReward therefore has to set the
        // label before it calls SetState, and an envelope that is not due keeps that choice.
        m_showTime.Enabled &= !isDue;
    }
}
