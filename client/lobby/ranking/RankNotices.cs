/*
 * Builds the notices that slide in while a game runs. Each Show method chooses a picture and a
 * system message and passes them to ShowTip, which checks whether a notice may appear, lays out
 * its parts and adds the button. Nothing is queued: a notice that fails the check is lost, so
 * callers can report news without asking where the player is.
 */
using Engine;
using static NotifyPanel;
using static Utility.ZibUtility;

namespace Rank;

/// <summary>The notices that slide in during a game, each with a button that opens the leaderboard.</summary>
internal static class RankNotices
{
    private const int RankOpen_MoneyOver1B = 520166;
    private const int RankOpen_MoneyLess1B = 520167;
    private const int RankWillEnd = 520168;
    private const int RankResult = 520169;
    private const int RankDown = 520170;
    private const int RankUp = 520171;
    private const string TipBackground = "tip_bg_2";

    private static Atlas? Art => Atlas.Find(RankMgr.Art);

    /// <summary>
    /// The message for the very rich takes no board title; only the other one names the board.
    /// </summary>
    public static void ShowOpenTip(RankType type) =>
        ShowTip(
            "tip_word_1",
            RankPacketParse.IsMoneyOverOneBillion
                ? GetSystemMsg(RankOpen_MoneyOver1B)
                : GetSystemMsg(RankOpen_MoneyLess1B, RankInfo.Title(type))
        );

    /// <summary>
    /// The three numbers are components of the span and not totals: 90 minutes read 01h:30m:00s.
    /// </summary>
    public static void ShowWillCloseTip(TimeSpan left) =>
        ShowTip("tip_word_2", GetSystemMsg(RankWillEnd, $"{left.Hours:00}h:{left.Minutes:00}m:{left.Seconds:00}s"));

    public static void ShowRankEndHint(RankType type, int rank, DateTime open, DateTime close) =>
        ShowTip("tip_word_3", GetSystemMsg(RankResult, rank, RankInfo.Title(type), HistoryMgr.Days(open, close)), type);

    /// <param name="total">How many players he has passed.</param>
    public static void ShowRankUpTip(int rank, RankType type, int total) =>
        ShowTip("tip_word_4", GetSystemMsg(RankUp, total, Ordinal(rank)), type);

    public static void ShowRankDownTip(int rank, RankType type, string name, string socialID, byte image) =>
        ShowTip(
            "tip_word_4",
            // the blanks leave room for his photo; a bracket in his name would begin a colour code
            GetSystemMsg(RankDown, new string(' ', 12) + name.Replace('[', '('), $"[FFFF00]{Ordinal(rank)}[-]"),
            type,
            new OtherSetting
            {
                type = SettingType.Photo,
                g_sText = socialID,
                ImageIndex = image,
                g_v3Pos = new(-422, 0, 0),
            }
        );

    /// <summary>
    /// Place 3 gives "3rd"; a place over 100 gets no ending, so 101 stays "101".
    /// </summary>
    private static string Ordinal(int rank) => rank + RankPacketParse.ConvertToOdrinalNumber(rank);

    /// <param name="board">Its title stands above the button. News of the whole period has none.</param>
    private static void ShowTip(string picture, string text, RankType board = RankType.Null, OtherSetting? photo = null)
    {
        // RankType.Null means that no board is named: the title is left out and the button sits at
        // 0 instead of -24.
        var hasTitle = board != RankType.Null;
        // One pattern tests the shell, the game, the lobby and the tutorial, and binds the lobby
        // that the button's action uses later. A missing atlas drops the notice too.
        if (
            XMain.instance is not { IsInGame: true, lobby: { Tutorials.DoingNewPlayerTutorial: false } lobby }
            || Art is not { } art
        )
            return;
        // A missing title or photo stays in the list as null; OfType leaves the nulls out when the
        // array for the panel is made.
        OtherSetting?[] parts =
        [
            new()
            {
                type = SettingType.BG,
                g_Atlas = art,
                spName = TipBackground,
                g_Width = 560,
                g_Height = 104,
            },
            Picture(SettingType.Icon, picture, -468, 0),
            hasTitle ? Picture(SettingType.Title, $"title_s_{board}", -31, 15) : null,
            photo,
            Picture(SettingType.SplitPic, "tip_split", -460, 0),
            new()
            {
                type = SettingType.Message,
                g_sText = text,
                g_v3Pos = new(-450, 0, 0),
            },
        ];
        var button = new ButtonSetting(
            art,
            new("tip_button", "", "", ""),
            OpenInGame,
            new(-106, hasTitle ? -24 : 0, 0)
        );
        lobby.g_NotifyPanel?.AddRankPicNotify(
            art,
            picture,
            art,
            TipBackground,
            button,
            [.. parts.OfType<OtherSetting>()]
        );

        // Runs at the click, which can come long after the notice was built.
        void OpenInGame()
        {
            // The windows are looked at now, so a leaderboard opened in the meantime is left as it
            // is and the click does nothing.
            if (!lobby.functionPanel.GetBelow<RankMgr>().Any(window => window.Active))
                lobby.g_BottomBar?.OnClickCharts();
        }
    }

    /// <summary>
    /// Looks the atlas up again through Art; ShowTip calls it only after its own lookup has
    /// succeeded.
    /// </summary>
    private static OtherSetting Picture(SettingType type, string sprite, float x, float y) =>
        new()
        {
            type = type,
            g_Atlas = Art,
            spName = sprite,
            g_v3Pos = new(x, y, 0),
        };
}
