/*
 * Lays out the page of the day's missions and refills it whenever Mission calls Show with the
 * current data. The constructor builds the lasting parts once, while Show refills the list and bar
 * and replaces the award markers. The clock runs apart from that: SetDailyServerTime starts it,
 * and its end calls onDayOver.
 */
using Engine;

namespace Lobby;

/// <summary>The page of the day's missions: the bar of their points, the list, and the time until midnight.</summary>
internal sealed class DailyMission
{
    /// <summary>
    /// Both the length of the bar and the scale for the award markers, so the two stay in line.
    /// </summary>
    private const int BarWidth = 800;

    private static readonly Color Gray = Color.FromHex("#808080");

    private readonly ScrollList list;
    private readonly ProgressBar m_spAwardProgress;
    private readonly Label m_lbAwardPoint;
    /// <summary>
    /// Counts down to midnight of the time it is given: from 18:30:00 it starts just under 5:30:00.
    /// </summary>
    private readonly CountDownTimeShower m_dailyLogTime;
    private Node m_tfAwardGroup;

    /// <param name="onDayOver">Asks for the next day's missions.</param>
    public DailyMission(Node page, Action onDayOver)
    {
        var board = page.AddCard(0, 116, 1056, 140, Tone.Violet).Node;
        board.Name = "AwardBar";
        board.AddSprite("point", -462, 14, 78, 78, Mission.Art).Node.Beating(1.05f);
        m_lbAwardPoint = board.AddLabel("", -462, -38, 26, TextStyle.Amount, 120);
        m_spAwardProgress = new(board, 14, -36, BarWidth, 28, "gold");
        // Gives the first Show a group to destroy; the later ones hang under the progress bar
        // instead.
        m_tfAwardGroup = board.AddNode("Awards");
        list = new(page, -14, -112, 1004, 300);
        list.View.Node.Name = "DailyList";
        var clock = page.AddSprite("panel_inset", 380, 220, 270, 54).Node;
        clock.AddSprite("icon_clock", -108, 1, 34, 34);
        m_dailyLogTime = clock.Add<CountDownTimeShower>(time =>
        {
            time.m_sTimeFormat = "{0:00}:{1:00}:{2:00} 後更新";
            time.m_lblTime = clock.AddLabel("", 16, 1, 22, TextStyle.Outlined, 200);
            time.SetTimeUpEvent(onDayOver);
        });
    }

    /// <summary>A moment less than a day at midnight, because the clock shows no days.</summary>
    public void SetDailyServerTime(DateTime now) =>
        m_dailyLogTime.StartShowCountDownTime(TimeSpan.FromDays(1) - now.TimeOfDay - TimeSpan.FromTicks(1));

    public void Show(MissionPacketParse day)
    {
        list.Fill(day.DailyMissions, 100, DailyItem.Build, columns: 2);
        var (points, highest) = (day.g_lUserPoint, day.g_iHighestPoint);
        (m_spAwardProgress.Value, m_lbAwardPoint.Text) = ((float)points / highest, $"{points}/{highest}");
        // Hidden before it is destroyed, so the old markers cannot be seen among the new ones,
        // however late Destroy takes effect.
        m_tfAwardGroup.Active = false;
        m_tfAwardGroup.Destroy();
        // The group's origin is the left end of the bar, so a marker's x runs from 0 to 800. An
        // award at 50 points of 100 stands at 400, the middle.
        m_tfAwardGroup = m_spAwardProgress.Node.AddNode("Awards", -BarWidth / 2, 0);
        foreach (var award in day.DailyAwards)
            AddAward(
                award,
                (float)award.g_iPoint * BarWidth / Math.Max(1, highest),
                points,
                award == day.DailyAwards[^1]
            );
    }

    /// <summary>
    /// An award counts as reached at exactly its points, too. Then it gets rays, a beating prize
    /// with a check mark, and a grey coin.
    /// </summary>
    private void AddAward(DailyAwardData award, float x, int points, bool isLast)
    {
        var (item, isReached) = (m_tfAwardGroup.AddNode("Award", x, 0), points >= award.g_iPoint);
        if (isReached)
            item.AddRays(-36, 54, 150);
        var prize = item.AddSprite(isLast ? "prize_chest" : "prize_bag", -42, 52, 82, 82);
        if (isReached)
            prize.Node.Beating(1.06f).AddSprite("sign_check", 20, -16, 40, 40).Color = Color.FromHex("#7aff8a");
        item.AddSprite("icon_coin", 0, 0, 52, 52).Color = isReached ? Gray : Color.White;
        item.AddLabel($"{award.g_iPoint}", 0, 1, 21, TextStyle.Outlined, 36);
        item.AddLabel(award.g_stAward, 4, 48, 24, TextStyle.Amount, 80, Align.Left);
    }
}
