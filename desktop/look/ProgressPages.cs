/*
 * Lists lobby scenes for gifts, levels, missions and tutorials. Much of the difference between
 * them lies in Prepare, which sets up the account before the client hears of it: with gifts, one
 * point short of a level, or at a certain step of the tutorial. The action then opens a window, or
 * plays rounds in game 240 until the wanted state is reached. A scene without an action shows what
 * the prepared account brings about by itself.
 */
using Engine;
using House;
using Lobby.Inbox;

namespace Desktop;

/// <summary>The inbox, a new level, the missions and the tutorials.</summary>
internal sealed class ProgressPages : LookPages
{
    /// <summary>
    /// One gift of each kind listed, without an end: that depends on the clock, so GiveAllKinds
    /// sets it on a copy and these stay as they are.
    /// </summary>
    private static readonly Gift[] Gifts =
    [
        new(EGiftIndex.MothersDayFoodIngredient, 3) { Detail = 105 },
        new(EGiftIndex.FrameEffect, 4320) { Content = "2,1,0415,0421" },
        new(EGiftIndex.FrameReward, 4320) { Detail = 1, Content = "2,1,0415,0421" },
        new(EGiftIndex.FreeSpinTime, 10) { Content = "4,12,0415,0421" },
        new(EGiftIndex.BetDiscount, 90) { Detail = 80, Content = "3,7,0415,0421" },
        new(EGiftIndex.RankingPrize, 123_456_789_012) { Content = "5,3,0415,0421" },
        new(EGiftIndex.ExtraDayCoin, 300_000) { Detail = 2 },
        new(EGiftIndex.ConnectFB, 500_000) { Content = "520109" },
        new(EGiftIndex.Mission, 50_000) { Content = "520191" },
        new(EGiftIndex.LevelUp, 60_000) { Content = "520190" },
        new(EGiftIndex.GameMission, 15_000) { Game = 240, Content = "201" },
    ];

    public override IEnumerable<LobbyPage> InLobby =>
        [
            new("inbox", _ => Hall.g_BottomBar!.OnPressDownInBox()) { Prepare = GiveAllKinds },
            new("inbox/empty", _ => Hall.g_BottomBar!.OnPressDownInBox()),
            new("level-up", SpinOnce) { Prepare = account => NearlyAt(5, account) },
            new("level-up/plain", SpinOnce) { Prepare = account => NearlyAt(7, account) },
            new("missions", _ => Hall.g_BottomBar!.OnClickMission()) { Prepare = account => account.Level = 12 },
            new("missions/played", PlayAndOpenMissions) { Prepare = Enrich },
            new("tutorial") { Prepare = Tutorial.Enrol, MeetsOffers = true },
            new("tutorial/hall") { Prepare = account => account.TutorialStep = (int)NewPlayerStep.Leave_Game },
            new("tutorial/end") { Prepare = account => account.TutorialStep = (int)NewPlayerStep.TapAchievement },
            new("tutorial/returning", _ => Hall.g_Creator.CreateTutorial(ETutorialType.Old_Player).StartTutorial()),
            new("tutorial/dice", _ => ShowDiceHint()),
            new("missions/log", LogMissions),
        ];

    private static Lobby.Lobby Hall => XMain.instance!.lobby!;

    private static void GiveAllKinds(Account account)
    {
        var now = Stage.Clock.UtcNow;
        // The ends fall by 20 hours from gift to gift: with eleven gifts the first lasts 220 hours
        // and the last 20. All are measured from the one moment read above.
        foreach (var (place, gift) in Gifts.Index())
            account.Gifts.Add(gift with { End = now.AddHours((Gifts.Length - place) * 20) }, now);
    }

    /// <summary>With an arrow that points at its button.</summary>
    private static void ShowDiceHint()
    {
        var hint = new GetDiceHint(Hall.functionPanel);
        hint.OnClickPlay = () => hint.setActive(false);
        hint.setDiceQuantity(3);
        hint.setActive(true);
        // Takes the last popup below the panel for the hint's own, so the hint has to be shown
        // first and no other popup opened in between.
        var arrow = Hall.functionPanel.GetBelow<Popup>().Last().Body.AddNode("Arrow", 290, -80);
        arrow.AddSprite("hand", atlas: TutorialScene.Art);
        arrow.LocalAngle = 90;
        arrow.Add<TeachingArrowBounce>();
    }

    /// <summary>Prints what the window shows as the debugger writes it down.</summary>
    private static void LogMissions(RealGame game)
    {
        Hall.g_Mission.OpenMissionPanel();
        // The missions may arrive after the window opens, and a log written before that would list
        // none.
        game.Until(() => Hall.g_Mission.DailyMissions.Count > 0);
        new Lobby.MissionDebugger("missions", Lobby.MissionDebugger.OutputMode.Txt).DebugDailyMissions(Hall.g_Mission);
        // The file bears the name handed to the debugger above, with ".txt" added.
        Console.Write(File.ReadAllText(Path.Combine(Device.DataFolder, "missions.txt")));
    }

    private static void NearlyAt(int level, Account account)
    {
        // The level comes first, so that ExperienceOfLevel is read for the level just set. For 5
        // the account stands at level 4, one point short of its end.
        account.Level = level - 1;
        account.Experience = account.ExperienceOfLevel - 1;
    }

    /// <summary>Fifty rounds at the bets of his level may well cost all that a new guest has.</summary>
    private static void Enrich(Account account)
    {
        account.Level = 30;
        account.Coins.Pay(1_000_000_000);
    }

    private static void SpinOnce(RealGame game)
    {
        game.EnterGame(240);
        // Play goes on until a LevelUpControl is found; as one point is missing, little play is
        // needed.
        game.PlayUntil(() => Stage.Persistent.GetBelow<LevelUpControl>().Any());
    }

    private static void PlayAndOpenMissions(RealGame game)
    {
        // Set before play begins, so that the windows of levels gained on the way close by
        // themselves.
        XMain.instance!.localSetting.IfAutoCloseLevelUpPanel = true;
        game.EnterGame(240);
        // Ends once more than fifty rounds are counted, so at 51 or later.
        game.PlayUntil(() => Public.GameControlPanel.HasSpinnedCount > 50);
        Hall.g_Mission.OpenMissionPanel();
    }
}
