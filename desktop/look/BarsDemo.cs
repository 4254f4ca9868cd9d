/*
 * Puts the running lobby's bars, its hint panel and the player's account into chosen displays by
 * handing them made-up values. The methods that touch the bars go through LobbyObject, so XMain
 * and its lobby must already exist when they are called. Values that a message from the server
 * would overwrite are set half a second later through Later. For the tournament rank, game 251 is
 * entered and awaited first.
 */
using Engine;
using Lobby;

namespace Desktop;

/// <summary>Shows the lobby's bars in states that take time or luck to come about.</summary>
internal static class BarsDemo
{
    private static global::Lobby.Lobby LobbyObject => XMain.instance!.lobby!;

    /// <summary>Once the server has told that there is none.</summary>
    public static void ShowEvent()
    {
        var bar = LobbyObject.g_BottomBar!;
        var now = LobbyObject.Clock.g_dateServerTime;
        bar.Later(0.5f, () => bar.changeActivity(EActivity.SnakeLadder, now, now.AddHours(7), showMessage: true));
    }

    /// <summary>Leads the ranking, and gains double experience.</summary>
    public static void MakeLeader(RealGame game)
    {
        var now = Stage.Clock.UtcNow;
        game.Player.Frame = new(1, now.AddDays(1), true, now.AddDays(1));
        game.Player.DoubleExperienceUntil = now.AddMinutes(30);
        // The product is formed before the division: 900 points for the level give 1800 / 3 = 600.
        // In whole numbers, 2 / 3 by itself would be 0 and nothing would be gained.
        game.Player.GainExperience(game.Player.ExperienceOfLevel * 2 / 3);
    }

    public static void ShowBubbles()
    {
        LobbyObject.g_TopBar!.ShowFBBindingTipsIfNeed();
        LobbyObject.OpenHintPanel(HintPanel.EHint.Mission);
        var now = LobbyObject.Clock.g_dateServerTime;
        LobbyObject.g_TopBar.InitHundredfoldActivityLobbyBtn(true, now, now.AddHours(5), () => { });
        LobbyObject.g_TopBar.SetHundredfoldActivityTime(now, now);
        LobbyObject.g_BottomBar!.SetFriendCountHintPoint(100);
        LobbyObject.g_BottomBar.SetInBoxInfo(128, "LookAD");
        LobbyObject.g_BottomBar.SetInboxExpiredMessage(true, 60);
        LobbyObject.g_BottomBar.SetRankingEffect(true);
        LobbyObject.g_BottomBar.SetRankText(12);
        LobbyObject.g_BottomBar.SetRankEndTime(125);
        LobbyObject.g_BottomBar.ShowCollectionBookPoint(true);
    }

    public static void EnterTournament(RealGame game)
    {
        Lobby.GameSelectHandler.changeToGameHall(251, askBeforeDownload: false);
        // Entering goes on over several frames. ShowTournamentRank reads basicInfo right after
        // this returns, so the wait covers both the game's main object and the end of loading.
        game.Until(() => Game251.Game251Main.Instance != null && !XMain.instance!.loadingMgr.IsLoading);
    }

    /// <summary>Once the server has told that he has none.</summary>
    public static void ShowTournamentRank(RealGame game)
    {
        EnterTournament(game);
        var bar = LobbyObject.basicInfo!;
        bar.Later(
            0.5f,
            () =>
            {
                bar.SetTournamentRank(12);
                bar.SetTournamentScore(1_234_500);
            }
        );
    }
}
