/*
 * Fills the achievements tab with a list of games and a pager of cards, three to a page. Show sets
 * the player and must come first, since the rows and cards read him; it then chooses a game
 * through OnClickGameNameCallBack, as a click on a row does. That method refills both halves and
 * remembers the game in m_iChooseGameID. A card with waiting coins leads through AddReward either
 * to Collect, which asks the server for them, or to the tutorial's own reward.
 */
using Engine;
using static Utility.ZibUtility;

namespace Lobby;

/// <summary>The second tab of the player's window: the games on the left, and the chosen one's achievements on cards.</summary>
internal sealed class JuxPlayerInfoAchievementPanel
{
    private const int TutorialGame = 1;
    private const long TutorialCoins = 150_000;
    private const int NameHeight = 64;
    private const int NamesHeight = 448;

    /// <summary>
    /// Read once, so the table must be loaded before the panel is built.
    /// </summary>
    private readonly int[] games = AchievementMgr.getAllAchievementOfGameID();
    private readonly ScrollList names;
    private readonly Pager pages;
    private readonly Action<int> onCollected;
    private JuxPlayerInfoBasicInfoData player = null!;
    private int m_iChooseGameID;

    /// <param name="onCollected">Told the achievement whose coins were asked for.</param>
    public JuxPlayerInfoAchievementPanel(Node page, Action<int> onCollected)
    {
        this.onCollected = onCollected;
        names = new(page, -386, -38, 250, NamesHeight);
        pages = new(page, 150, -16, 726, 404, columns: 3, rows: 1);
    }

    private static Lobby LobbyObject => XMain.instance!.lobby!;

    /// <param name="focusGame">Chosen and scrolled to; none stays with the chosen one.</param>
    public void Show(JuxPlayerInfoBasicInfoData shown, int? focusGame)
    {
        player = shown;
        if (games.Length == 0)
            return;
        // The tutorial overrides any wish. A game that the table lacks, such as the initial 0 if
        // no game has that ID, gives way to the first one.
        var game = LobbyObject.Tutorials.InTutorial ? TutorialGame : focusGame ?? m_iChooseGameID;
        OnClickGameNameCallBack(games.Contains(game) ? game : games[0]);
        if (focusGame == null)
            return;
        // Brings the row's lower edge to the middle of the window: the tenth of 20 games gives 64
        // * 10 - 224 = 416, while the third gives -32, which is clamped to 0.
        var way = NameHeight * (Array.IndexOf(games, m_iChooseGameID) + 1) - NamesHeight / 2;
        // Seven rows fill the window, so up to seven games give 0; Max also keeps Clamp from
        // throwing on a negative upper bound.
        var most = Math.Max(0, NameHeight * games.Length - NamesHeight);
        names.View.MoveRelative(new(0, names.View.Panel.ClipOffset.Y + Math.Clamp(way, 0, most)));
    }

    private static void AddCoins(Node card, float y, long coins) =>
        new Amount(card, 0, y, 30, 190).Show(ConvertNumberToShortString(coins, true));

    private void OnClickGameNameCallBack(int game)
    {
        // Compares with the previous game, so it must run before the field is set; the names are
        // filled after that, so that the new choice is marked.
        pages.Fill(JuxPlayerInfoAchievementData.ShownOf(game, player.Progress), AddCard, game != m_iChooseGameID);
        m_iChooseGameID = game;
        names.Fill(games, NameHeight, AddName);
    }

    private void AddName(Node cell, int game)
    {
        var row = cell.AddRow(246, NameHeight - 4, own: game == m_iChooseGameID).Node;
        // The last achievement of the game lends its picture to the row.
        row.AddAchievement(AchievementMgr.getAchievementDataByGameID(game)![^1].g_iAchievementID, -90, 0, 54);
        row.AddLabel(GetGameName(game), -56, 0, 23, TextStyle.Outlined, 140, Align.Left);
        if (player.IsSelf)
            new Badge(row, 100, 0).Count = player.Progress.Count(ratio => ratio.g_iGameID == game && ratio.g_lCoin > 0);
        row.Add<Button>(button => button.HoverScale = 1)
            .Click.Add(() =>
            {
                ClickSound.Play();
                OnClickGameNameCallBack(game);
            });
    }

    private void AddCard(Node cell, JuxPlayerInfoAchievementData one)
    {
        var id = one.Table.g_iAchievementID;
        var isTutorials = id == JuxPlayerInfoBasicInfoData.DEFAULT_COMPLETE_BADGE && LobbyObject.Tutorials.InTutorial;
        // The tutorial's card offers its fixed sum whatever the server has said, and another
        // player's coins count as none, so his cards get no reward button.
        var waiting =
            isTutorials ? TutorialCoins
            : player.IsSelf ? one.g_lCoin
            : 0;
        var tone =
            waiting > 0 ? Tone.Gold
            : one.IsReached ? Tone.Green
            : Tone.Violet;
        var card = cell.AddCard(0, 0, 234, 396, tone).Node;
        card.Name = $"Achievement{id}";
        AddBadge(card, one);
        card.AddLabel(one.Table.g_stTitle, 0, 14, 28, TextStyle.Title, 204);
        card.AddLabel(one.Table.g_stContent, 0, -40, 20, TextStyle.Outlined, 204).Height = 60;
        // A reached achievement of another player shows as complete even if his coins still wait;
        // an unreached one shows neither progress nor reward.
        if (waiting > 0)
            AddReward(card, waiting, isTutorials ? LobbyObject.Tutorials.CollectTutorialReward : () => Collect(one));
        else if (one.IsReached)
            card.AddSprite("complete", 0, -134, atlas: JuxPlayerInfo.Art);
        else if (player.IsSelf)
        {
            var bar = new ProgressBar(card, 0, -100, 196);
            (bar.Value, bar.Label.Text) = (one.g_fRatio, $"{one.g_iNowCount:N0}/{one.Table.g_iAchievementTarget:N0}");
            AddCoins(card, -152, one.Table.g_lCoin);
        }
    }

    /// <summary>The dark badge lights up from below as the player gets nearer.</summary>
    private static void AddBadge(Node card, JuxPlayerInfoAchievementData one)
    {
        var place = card.AddNode("Badge", 0, 112);
        if (one.IsReached)
            place.AddRays(0, 0, 220);
        else
            place.AddAchievement(one.Table.g_iAchievementID, 0, 0, 144, isLit: false);
        // Lies over the dark one and is cut to the ratio: 30 of 120 lights the lowest quarter.
        var lit = place.AddAchievement(one.Table.g_iAchievementID, 0, 0, 144);
        (lit.Kind, lit.Fill, lit.FillAmount) = (SpriteKind.Filled, FillKind.Vertical, one.g_fRatio);
        if (one.IsReached)
            place.AddGlints(0, 0, 150, 150);
    }

    private static void AddReward(Node card, long coins, Action collect)
    {
        var reward = card.AddNode("Reward");
        AddCoins(reward, -96, coins);
        reward.AddTextButton("green", "領取", 0, -152, Take, 180, 62);
        // the tutorial's hole shows the whole card
        Touch.On(card).Click.Add(_ => Take());

        void Take()
        {
            // The button and the whole card both lead here; hiding the reward before collecting
            // makes further clicks do nothing, so the coins are asked for once.
            if (!reward.Active)
                return;
            reward.Active = false;
            card.AddSprite("complete", 0, -134, atlas: JuxPlayerInfo.Art);
            collect();
        }
    }

    private void Collect(JuxPlayerInfoAchievementData one)
    {
        LobbyObject.SendGetAchievementCoin(one.Table.g_iAchievementID);
        // The coins are promised and redeemed at once, without waiting here for the server's
        // reply.
        BasicInfo.Promise(one.g_lCoin).Redeem();
        LobbyObject.basicInfo!.MinusCanGetAchievementCount();
        ClickSound.Play("reward");
        onCollected(one.Table.g_iAchievementID);
    }
}
