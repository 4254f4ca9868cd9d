/*
 * Keeps the title and rule of each board, and the popup that explains one of them. The other
 * ranking windows take their titles from the static Title, where an empty string means that there
 * is no such board. OpenRankInfo reuses one popup and writes title, rule and picture before
 * opening it.
 */
using Engine;
using Public;

namespace Rank;

/// <summary>The page that says what a board counts.</summary>
internal sealed class RankInfo
{
    /// <summary>
    /// Indexed by the number of a RankType, so the order must follow the enum. Entry 0 is blank and
    /// counts as no board.
    /// </summary>
    private static readonly (string Title, string Rule)[] Boards =
    [
        ("", ""),
        ("免費遊戲", "進入免費遊戲的次數越多，名次越高。"),
        ("獎金遊戲", "進入獎金遊戲的次數越多，名次越高。"),
        ("大獎", $"贏得押注 {GameControlPanel.BigWinBet} 倍以上的次數越多，名次越高。"),
        ("旋轉", "轉動的次數越多，名次越高。"),
        ("最高贏分", "單局贏得的金幣越多，名次越高。"),
        ("總贏分", "累積贏得的金幣越多，名次越高。"),
        ("中獎", "中獎的局數越多，名次越高。"),
        ("最高押注", "以最高押注轉動的次數越多，名次越高。"),
    ];

    private readonly Popup page;
    private readonly Sprite m_uisMessage;
    private readonly Label rule;

    public RankInfo(Node parent)
    {
        page = parent.AddPopup("", 780, 480, Tone.Blue);
        m_uisMessage = page.Body.AddReward("info_1", 0, 90, 170, RankMgr.Art);
        rule = page.Body.AddLabel("", 0, -44, 30, TextStyle.Gold, 680);
        page.Body.AddLabel("所有老虎機都算，錦標賽除外。", 0, -104, 23, TextStyle.Outlined);
        page.Body.AddLabel(
            $"每天午夜結算，前 {RewardData.Places} 名的獎勵會送到信箱。",
            0,
            -144,
            23,
            TextStyle.Outlined
        );
    }

    /// <summary>
    /// A number outside the table yields a default tuple with a null title, which becomes an empty
    /// string.
    /// </summary>
    public static string Title(RankType type) => Boards.ElementAtOrDefault((int)type).Title ?? "";

    /// <summary>The picture of what a board counts.</summary>
    public static string SpriteOf(RankType type) => $"info_{(int)type}";

    public void OpenRankInfo(RankType type)
    {
        // This also guards the index below, since a type outside the table has an empty title.
        if (Title(type) == "")
            return;
        (page.Title.Text, rule.Text) = (Title(type) + "榜", Boards[(int)type].Rule);
        m_uisMessage.SpriteName = SpriteOf(type);
        page.Open();
    }
}
