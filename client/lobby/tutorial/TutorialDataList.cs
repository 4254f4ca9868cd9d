/*
 * Supplies the steps that the tutorials play: the words, the guide's place, the hole and the way
 * each step moves on. SteppedTutorial walks an array by index and stays on its last entry.
 * NewPlayerTutorial turns that index into the step number it reports to the server, so inserting,
 * removing or moving one of its entries shifts the meaning of those after it. What a step points
 * at is a function, not a node: it is asked again at every late update, because windows and scenes
 * come and go long after this data is built.
 */
using System.Numerics;
using Engine;
using static TutorialData.Mask;

/// <summary>The steps of the three tutorials.</summary>
internal static class TutorialDataList
{
    /// <summary>
    /// The sign of X also decides which way he faces and where his bubble goes. X is below 0 here,
    /// so the bubble lies 450 to the right and 20 up, with its middle at (50, -30).
    /// </summary>
    private static readonly Vector2 Left = new(-400, -50);
    /// <summary>
    /// Keeps the X of Left, so only the height changes: the bubble's middle drops to (50, -150),
    /// and with HighLeft it rises to (50, 190).
    /// </summary>
    private static readonly Vector2 LowLeft = new(-400, -170);
    private static readonly Vector2 HighLeft = new(-400, 170);

    /// <summary>Over the free coins of the lobby.</summary>
    private static readonly Vector2 AtCoins = new(-470, -70);
    /// <summary>
    /// X above 0 turns him to the left and lets him come in from X = 1000. The bubble's middle is
    /// then at (420 - 450, -20 + 20) = (-30, 0).
    /// </summary>
    private static readonly Vector2 Right = new(420, -20);

    /// <summary>In the order of <see cref="NewPlayerStep"/>.</summary>
    public static readonly TutorialData[] NewPlayer =
    [
        Told("歡迎光臨！", "我是小魔兔，帶您逛一圈。\n走完就送您 150,000 金幣！", Left),
        new TutorialData("先來試試手氣", "按下「旋轉」，看看會轉出什麼！", Left).On(
            () => Named("Spin"),
            176,
            164,
            FocusAndTapTowardDown
        ) with
        {
            Stays = true,
        },
        Told("轉得漂亮！", "就是這麼簡單。\n長按「旋轉」還能自動玩喔！", Left),
        Told("每一轉都有經驗", "升級就有獎金，\n還會開放新遊戲和更高的押注！", Left)
            .On(() => Player?.m_expMgr?.Node, 216, 38) with
        {
            Stays = true,
        },
        new TutorialData("大廳有禮物等您", "按這裡回大廳，一起去領吧！", Left).On(
            () => Player?.btnBack?.Node,
            64,
            62,
            FocusAndTapTowardUp
        ) with
        {
            Stays = true,
        },
        // moves on by itself for a player whose free coins are not due
        new TutorialData("免費金幣", "這袋金幣是您的，快領走！", AtCoins).On(
            () => Named("FreeCoins")?.Find("Ready/btn_green"),
            262,
            // above the button stands how much there is
            104,
            FocusAndTapTowardLeft
        ) with
        {
            autoNextStepSecond = 20,
            Prize = "prize_bag",
        },
        Told("每半小時一袋", "記得常回來領，\n每天前幾袋特別大！", AtCoins) with
        {
            Stays = true,
        },
        ToMissions("還想要更多金幣？", "打開「任務」看看！"),
        Told("每日任務", "每天六個新任務，\n邊玩邊完成，就能拿到點數。", HighLeft)
            .On(() => Named("DailyList"), 1020, 312),
        Told("點數換金幣", "點數達標就有金幣，\n集滿還能打開大寶箱！", LowLeft).On(() => Named("AwardBar"), 1056, 140),
        new TutorialData("還有遊戲任務", "點這個分頁看看。", LowLeft).On(
            () => Named("GameMissionTab"),
            234,
            58,
            FocusAndTapTowardUp
        ) with
        {
            Stays = true,
        },
        new TutorialData("一關接一關", "到指定的遊戲完成任務，\n獎金一關比一關多！", LowLeft).On(
            () => Named("GameMissionItem"),
            492,
            176
        ) with
        {
            Stays = true,
            hasHintText = true,
            hasFullscreenCollider = true,
        },
        Told("獎勵寄到信箱", "任務的獎勵都會寄到大廳的信箱，\n別忘了去領！", LowLeft) with
        {
            Stays = true,
        },
        new TutorialData("最後一站", "先關上任務視窗吧。", LowLeft).On(
            () => Named("CloseMission"),
            76,
            76,
            FocusAndTapTowardUp
        ) with
        {
            Stays = true,
        },
        new TutorialData("您的見面禮到了", "點一下您的頭像。", Left).On(() => Picture, 66, 64, FocusAndTapTowardUp) with
        {
            Prize = "prize_gift",
        },
        new TutorialData("第一個成就", "禮物就在「成就」裡！", Right with { Y = -170 }).On(
            () => Named("AchievementTab") ?? Picture,
            190,
            58,
            FocusAndTapTowardUp
        ) with
        {
            Prize = "prize_trophy",
        },
        new TutorialData("恭喜完成！", "收下 150,000 金幣，\n祝您玩得開心！", Right with { Y = -170 }).On(
            () => Named("Achievement1001")?.Find("Reward/btn_green") ?? Named("AchievementTab"),
            200,
            76,
            FocusAndTapTowardUp
        ) with
        {
            IsBubbleAbove = true,
            Stays = true,
        },
    ];

    /// <summary>
    /// The first two steps move on by a click anywhere. The last has no such click and no timer, so
    /// it stays until the tutorial is closed from outside. Stays makes him start where he ends,
    /// which looks right only while all three share one position.
    /// </summary>
    public static readonly TutorialData[] OldPlayer =
    [
        Told("歡迎回來！", "好久不見，小魔兔好想您！", Right),
        Told("任務天天更新", "完成每日任務和遊戲任務，\n金幣就會寄到您的信箱。", Right) with
        {
            Stays = true,
        },
        ToMissions("今天有什麼任務？", "點開來看看吧！") with
        {
            Stays = true,
        },
    ];

    /// <summary>
    /// A single step rather than a list, with neither a hole nor a click that moves on, so nothing
    /// in this data ends it.
    /// </summary>
    public static readonly TutorialData Friend = new(
        "您的第一位好友",
        "金幣不夠時可以向好友求助，\n也別忘了幫幫他們！",
        Right with
        {
            Y = -150,
        }
    );

    /// <summary>
    /// Null while there is no lobby. A step that points through it then has no target, which opens
    /// the mask instead of failing.
    /// </summary>
    private static Lobby.BasicInfo? Player => XMain.instance?.lobby?.basicInfo;

    /// <summary>
    /// The target of one step and the fallback of the next: while the achievement tab cannot be
    /// found, the hole returns to the picture that opens its window.
    /// </summary>
    private static Node? Picture => Player?.m_PlayerPhoto?.Node;

    /// <summary>A step that the player only reads.</summary>
    private static TutorialData Told(string headline, string text, Vector2 guide) =>
        new(headline, text, guide) { hasHintText = true, hasFullscreenCollider = true };

    /// <summary>
    /// Shared by both lists. He slides in from the right unless the caller adds Stays, as the
    /// returning player's list does because he already stands there.
    /// </summary>
    private static TutorialData ToMissions(string headline, string text) =>
        new TutorialData(headline, text, Right).On(() => Named("menu_mission"), 100, 104, FocusAndTapTowardDown);

    /// <summary>Without a size the hole has that of the node's own picture.</summary>
    private static TutorialData On(
        this TutorialData step,
        Func<Node?> focus,
        int width,
        int height,
        TutorialData.Mask mask = Focus
    ) => step with { Focus = focus, focusSize = new(width, height), mask = mask };

    /// <summary>
    /// Persistent nodes win over a node of the same name in the current scene. Null when neither
    /// tree has an active match.
    /// </summary>
    private static Node? Named(string name) => Search(Stage.Persistent, name) ?? Search(Scenes.Current, name);

    /// <summary>
    /// Goes depth first and stops at the first match. An inactive node hides its whole subtree, so
    /// a button inside a hidden window counts as absent, even though it exists.
    /// </summary>
    private static Node? Search(Node node, string name) =>
        !node.Active ? null
        : node.Name == name ? node
        : node.Children.Select(child => Search(child, name)).FirstOrDefault(found => found != null);
}
