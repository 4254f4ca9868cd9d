/*
 * Checks the tournament page and the ranking board shown inside a game. The page learns game
 * numbers, times, prizes and places through ParsePacket, and the tests write those packets by hand
 * with Send, Money and TellPlace. The board watches the game panel: it holds back rankings during
 * a spin, hides for features and leaves the game when time is up. Server time comes from the lobby
 * clock, which SetTime moves, so StartShell must come first where time matters.
 * Game251Main.IsTournamentTimeOut is static, and tests that raise it lower it again at the end.
 */
using Communication;
using Engine;
using Game251;
using Lobby;
using Public;

namespace Tests.Client;

public class TournamentPageTests : GameRoomStage
{
    /// <summary>
    /// Level 20 still belongs to the first item, 21 to 49 to the second and 50 to the third. A
    /// wrong level is refused with the name of the fitting class, and a fitting one is still
    /// refused with 59 seconds left.
    /// </summary>
    [Theory]
    [InlineData(20, 0, 600, "")]
    [InlineData(21, 0, 600, "您的等級適合參加「進階賽」！")]
    [InlineData(20, 1, 600, "您的等級適合參加「新手賽」！")]
    [InlineData(49, 1, 600, "")]
    [InlineData(50, 1, 600, "您的等級適合參加「大師賽」！")]
    [InlineData(50, 2, 59, "too late")]
    public void A_game_takes_players_of_its_level_who_come_in_time(int level, int item, int secondsLeft, string refusal)
    {
        var lobby = StartShell();
        // Gives text number 25418 a wording the last case can look for.
        Utility.ZibUtility.initJuxSystem("25418\ttoo late\n");
        var page = Open();
        BasicInfo.Level = level;
        SetTime(lobby, new(2026, 1, 1));
        var entered = 0;
        page.tournamentLobby.Init();
        // Takes the place of really entering, so the test sees just the game number, and 0 if
        // nothing was entered.
        page.tournamentLobby.OnEnterGame = game => entered = game;
        Send(
            page,
            start: lobby.Clock.g_dateServerTime.AddHours(-1),
            end: lobby.Clock.g_dateServerTime.AddSeconds(secondsLeft)
        );
        page.tournamentLobby.tournamentItems[item].OnClickGame();
        // 17, 240 and 243 are the numbers that Send writes into the packet, in the order of the
        // items.
        Assert.Equal(refusal == "" ? new[] { 17, 240, 243 }[item] : 0, entered);
        var texts = XMain.instance!.m_UIMsgBox.Node.GetBelow<Label>().Select(label => label.Text).ToList();
        Assert.Equal(refusal != "", texts.Contains(refusal) && UIMsgBox.IsShow);
    }

    [Fact]
    public void The_page_opens_by_itself_when_the_time_has_come()
    {
        var lobby = StartShell();
        var page = Open();
        var now = new DateTime(2026, 1, 1);
        SetTime(lobby, now);
        Send(page, now.AddSeconds(10), now.AddHours(1));
        var item = page.tournamentLobby.tournamentItems[1];
        Steps(1);
        Assert.Equal((false, true), (item.logoButton.Interactable, item.nextOpenTime.Active));
        // The start itself already counts as open, and no new packet is needed: the item compares
        // the times in its frame update.
        SetTime(lobby, now.AddSeconds(10));
        Steps(1);
        Assert.Equal((true, false), (item.logoButton.Interactable, item.nextOpenTime.Active));
    }

    [Fact]
    public void Prizes_come_one_after_the_other_and_broken_ones_not_at_all()
    {
        var page = Open();
        var win = page.tournamentLobby.winPanel;
        // After the leading 26 come pairs of a rank byte and an amount. Rank 2 gets a sprite and
        // rank 12 a number, while the entry with rank 0 must be passed over, so the second OK
        // closes the panel after the third entry.
        byte[] wins = [26, 2, .. Money(150_000), 0, .. Money(9), 12, .. Money(5000)];
        page.ParsePacket(ref wins);
        Assert.Equal(("150,000", true), (win.prizeLabel.Text, win.spriteRank.Node.Active));
        win.OnClickBtnOk();
        Assert.Equal(("5,000", "12", true), (win.prizeLabel.Text, win.rankLabel.Text, win.textRank.Active));
        win.OnClickBtnOk();
        Assert.False(win.Node.Active);
    }

    [Fact]
    public void The_ranking_waits_for_the_end_of_the_spin_and_fills_up_with_empty_places()
    {
        var panel = OpenPanel();
        var board = TournamentBoardScene.Create(Root);
        board.GameControlMgr = panel;
        board.Init();
        Steps(2);
        // Puts the panel into a running spin before the ranking arrives; otherwise the names would
        // not be held back.
        panel.SetStatePlaying();
        var ranking = new 封包解析();
        ranking.Add_Bytes([25, 2]);
        // Writes two entries, with scores 1000 / 1 = 1000 and 1000 / 2 = 500.
        for (byte rank = 1; rank <= 2; rank++)
        {
            ranking.Add_Byte(rank);
            ranking.Add_ULong_6(1000 / rank);
            foreach (var text in new[] { "X@a", "" })
                ranking.Add_String_含長度(text);
            ranking.Add_Byte(3);
            ranking.Add_String_含長度("name" + rank);
        }
        board.ParsePacket(ranking.ToByteArray());
        Assert.Equal("", Rows(board)[0].nameLabel.Text);
        // The held ranking is shown when the score has run out, so the standing does not give away
        // the result of the spin early.
        panel.onRunScoreEnd.Call();
        Assert.Equal(["name1", "name2", "", "", ""], Rows(board).Take(5).Select(row => row.nameLabel.Text));
        // The first three rows carry no rank number, even the empty third one; numbers start with
        // the fourth.
        Assert.Equal(["", "", "", "4", "5"], Rows(board).Take(5).Select(row => row.rankLabel.Text));
        // Indexes 4 and 5 are the fifth and sixth rows: five places stay visible even when empty,
        // and the sixth is transparent.
        Assert.Equal([1, 0], new[] { 4, 5 }.Select(row => (int)Rows(board)[row].content.Alpha));
    }

    [Fact]
    public void The_ranking_gives_way_to_a_feature_but_not_to_the_games_own_pools()
    {
        var board = TournamentBoardScene.Create(Root);
        board.Init();
        // IsOfGame marks a corner taken by the game's own display, which must not push the ranking
        // away.
        Root.AddNode("Pools").Add<TakenCorner>(corner => corner.IsOfGame = true);
        Steps(1);
        Assert.True(board.gameRankMgr.Node.Active);
        var wheel = Root.AddNode("Wheel").Add<TakenCorner>().Node;
        Steps(1);
        Assert.False(board.gameRankMgr.Node.Active);
        // Switching the node off is enough to bring the ranking back; it need not be destroyed.
        wheel.Active = false;
        Steps(1);
        Assert.True(board.gameRankMgr.Node.Active);
    }

    [Fact]
    public void When_the_time_is_up_the_running_spin_is_the_last()
    {
        var lobby = StartShell();
        var panel = OpenPanel();
        var left = 0;
        ScreenData.OnClose leave = () => left++;
        // The same delegate hangs on the back button's event and on onExitGame, so left also shows
        // if leaving were carried out twice.
        Bar.addGameBackEvent(null, leave);
        var board = TournamentBoardScene.Create(Root);
        (board.GameControlMgr, board.BasicInfo, board.onExitGame) = (panel, Bar, leave);
        board.Init();
        panel.m_PlayController.OnClickCountButton(10);
        board.OnTimeUp();
        // The first spin of the series is still running, so a second's worth of frames must not
        // lead out of the game.
        Steps(60);
        Assert.Equal(0, left);
        // Ends that spin. The series of ten must not go on, and the exit follows within 32 frames.
        panel.ScoreRunEndCall();
        Steps(32);
        Assert.Equal((1, true, false), (left, panel.IsGameIdle(), PlayController.IsAutoPlay));
        Game251Main.IsTournamentTimeOut = false;
    }

    [Fact]
    public void A_refused_bet_ends_the_game_only_when_the_tournament_is_over()
    {
        var lobby = StartShell();
        var (page, panel, board) = (Open(), OpenPanel(), TournamentBoardScene.Create(Root));
        var now = new DateTime(2026, 1, 1);
        SetTime(lobby, now);
        // The board is never handed the end of the tournament directly; it arrives with the page's
        // packet.
        Send(page, now.AddHours(-1), now.AddHours(1));
        board.GameControlMgr = panel;
        board.Init();
        panel.onBetFail.Call();
        Assert.False(Game251Main.IsTournamentTimeOut);
        // Exactly at the end counts as over, whereas the same refusal an hour earlier left the
        // flag down.
        SetTime(lobby, now.AddHours(1));
        panel.onBetFail.Call();
        Assert.True(Game251Main.IsTournamentTimeOut);
        Game251Main.IsTournamentTimeOut = false;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void At_the_end_he_is_told_his_prize_or_else_his_last_place_also_when_it_comes_late(bool hasWon)
    {
        var lobby = StartShell();
        var page = Open();
        TellPlace(1);
        Game251Main.IsTournamentTimeOut = true;
        page.BackToTournamentLobby();
        // The test fires the lobby's ready callback itself, after the return has been asked for.
        lobby.g_onLobbyReady!.Invoke();
        // The late place replaces the earlier 1, and no message may appear yet because a prize
        // could still follow.
        TellPlace(12);
        Assert.False(UIMsgBox.IsShow);
        if (hasWon)
        {
            byte[] wins = [26, 12, .. Money(5000)];
            page.ParsePacket(ref wins);
        }
        // the next tournament, in which he has none yet
        Send(page, new(2026, 1, 1, 2, 0, 0), new(2026, 1, 1, 3, 50, 0));
        // The packet of the next tournament settles it: either the prize panel or the message is
        // up, not both.
        Assert.Equal((hasWon, !hasWon), (page.tournamentLobby.winPanel.Node.Active, UIMsgBox.IsShow));
        var texts = XMain.instance!.m_UIMsgBox.Node.GetBelow<Label>().Select(label => label.Text);
        Assert.Equal(!hasWon, texts.Any(text => text.EndsWith("您的名次：第 12 名")));
        Game251Main.IsTournamentTimeOut = false;

        void TellPlace(byte place)
        {
            byte[] packet = [28, place, .. Money(5000)];
            page.ParsePacket(ref packet);
        }
    }

    /// <summary>
    /// Sorted by height, so index 0 is the top row whatever the order in the node tree.
    /// </summary>
    private static GameRankItem[] Rows(Game251GameControl board) =>
        [.. board.Node.GetBelow<GameRankItem>(true).OrderByDescending(row => row.Node.LocalPosition.Y)];

    /// <summary>
    /// Takes one frame after hanging the page in, so its components have started before a packet
    /// reaches them.
    /// </summary>
    private static Game251Main Open()
    {
        var page = TournamentLobbyScene.Build();
        page.Parent = Root;
        Steps(1);
        return page.Need<Game251Main>();
    }

    private static void Send(Game251Main page, DateTime start, DateTime end)
    {
        var data = new 封包解析();
        // After the leading 80 come three game numbers of two bytes, high byte first: 0, 17 is 17.
        data.Add_Bytes([80, 0, 17, 0, 240, 0, 243]);
        data.Add_DateTime(start);
        data.Add_DateTime(end);
        data.Add_Bytes(new byte[7]);
        var packet = data.ToByteArray();
        page.ParsePacket(ref packet);
    }

    private static byte[] Money(long amount) => 封包解析.數值轉byte_6(amount);
}
