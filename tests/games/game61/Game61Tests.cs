/*
 * Pins Game61 from its pay tables to the timing of its show. A spin has three boards of 20 cells,
 * four to a reel, numbered 0 to 59 in one array, so cell / 20 is the board. The first tests count
 * lines and read messages built by hand, with Board making the cells and Read adding the header.
 * The later ones run the scenes through Guest or CueSheet, which must be given their message or
 * stop mode before the spin that uses it.
 */
using Engine;
using Game61;
using Games.Kit;
using static Game61.enuGameType;
using static Game61.Rules;

namespace Tests.Games;

public sealed class Game61Tests
{
    private const int Wild = 10;
    /// <summary>
    /// Dice end a line: three wilds before one pay only for the three, and one on the first reel
    /// leaves nothing.
    /// </summary>
    private const int Dice = 11;

    /// <summary>
    /// The cells 1, 5, 9, 13 and 17 are the second cell of each reel on the first board. The kind
    /// of spin picks the table: the same three wilds, 5 and 6 pay 460 in a free spin and 230 in a
    /// super wild spin.
    /// </summary>
    [Theory]
    [InlineData(Normal, new[] { Wild, Wild, Wild, Wild, Wild }, 1200)]
    [InlineData(Normal, new[] { Wild, Wild, Wild, Wild, 9 }, 530)]
    [InlineData(Normal, new[] { Wild, Wild, 3, 3, 8 }, 240)]
    [InlineData(Normal, new[] { Wild, Wild, Wild, Dice, 0 }, 300)]
    [InlineData(Normal, new[] { Dice, Wild, Wild, Wild, Wild }, 0)]
    [InlineData(Normal, new[] { 0, 0, Dice, 0, 0 }, 0)]
    [InlineData(Free, new[] { Wild, Wild, 3, 3, 8 }, 200)]
    [InlineData(Free, new[] { 3, 3, 3, 8, Wild }, 50)]
    [InlineData(Free, new[] { Wild, Wild, Wild, 5, 6 }, 460)]
    [InlineData(SuperWild, new[] { Wild, Wild, Wild, 5, 6 }, 230)]
    public void A_line_pays_by_the_table_of_its_kind_of_spin(enuGameType type, int[] icons, int pay) =>
        Assert.Equal(7 * pay, Count(type, Board([1, 5, 9, 13, 17], icons), baseBet: 7).IWinMoney);

    [Theory]
    [InlineData(0, 60)]
    [InlineData(1, 0)]
    [InlineData(2, 0)]
    public void Only_the_first_board_pays_the_last_ten_lines(int board, int pay)
    {
        // The shape takes the fourth cell on the outer reels and the first on the inner three.
        // Adding 20 moves it to the same place on the next board.
        var icons = Board([.. ((int[])[3, 4, 8, 12, 19]).Select(cell => cell + 20 * board)], [8]);
        Assert.Equal(pay, Count(Normal, icons, 1).IWinMoney);
    }

    [Fact]
    public void Thrown_wilds_count_but_are_not_on_the_reels_and_come_from_the_board_before()
    {
        var icons = Board([21, 25, 29, 2, 7], [4, 4, 9, 0, 0]);
        var result = Read([.. HalfBytes.Pack(icons), 5, 45, 33, 29, 99, 29]);
        // The list comes out sorted, with the second 29 dropped and 99 left out because the cells
        // end at 59.
        Assert.Equal([29, 33, 45], result.m_listWildIndex);
        // The win counts 29 and 33 as wilds, which makes four fours on cells 21, 25, 29 and 33,
        // while the icons keep the 9 from the reel.
        Assert.Equal((140, 9), (result.m_lWinMoney, result.m_NormalData.Icons[29]));
        // Each pair is the cell that throws and the cell that is hit. Cells 2 and 7 show icon 0
        // and throw; the second board has no such icon, so its throw comes from -1.
        Assert.Equal([(2, 29), (7, 33)], result.ThrowsOf(0));
        Assert.Equal([(-1, 45)], result.ThrowsOf(1));
        Assert.False(result.m_bDice);
    }

    [Fact]
    public void The_walk_adds_multiplies_and_takes_the_golden_paths()
    {
        // always the treasures 0, 1, 2, 3, 3, 1: two threes and two ones make 8
        int[] dice = [6, 3, 3, 2, 5, 6, 3, 5, 3, 5];
        // Treasures take two bits each, lowest first: 0xE4 holds 0, 1, 2 and 3, and the 7 holds 3
        // and 1. The die sits in the high half of the second byte.
        byte[] block = [0, (byte)dice.Length, .. dice.SelectMany(die => new[] { (byte)0xE4, (byte)(die << 4 | 7) })];
        var result = Read([.. HalfBytes.Pack(Board([], [])), 0, 1, 0x32, 0x60, 0x61, 9, .. block], baseBet: 2);
        var rounds = result.m_BonusData!.m_listGameData;
        // The ring has 36 fields, 0 to 35. A walk that starts on 12 or 27 takes a golden path over
        // the fields from 36 up, so 2 from 12 ends on 37; the ninth walk starts on 13 and stays on
        // the ring.
        Assert.Equal([6, 9, 12, 37, 27, 5, 8, 13, 16, 21], rounds.Select(round => round.IPosIndex));
        Assert.Equal([40L, 18, 8, 33, 8, 10, 8, 8, 80, 8], rounds.Select(round => round.WinScore));
        Assert.Equal([27, 40, 41, 42, 43, 4, 5], rounds[5].Path);
        Assert.Equal([1, 3, 4, 5], rounds[0].MatchIndexs);
        // The scores add up to 221 and are paid at 200 each for a base bet of 2.
        Assert.Equal((221 * 200, 0), (result.m_lWinMoney, result.m_BonusData.LivesLeft));
        Assert.Equal([3, 6, 6], result.GetDiceArray());
        Assert.Equal([33, 34, 35, 0, 1, 2], CBonusData.Walk(33, 5));
        // Passing over 12 does not lead onto the golden path; only starting from it does.
        Assert.Equal([11, 12, 13], CBonusData.Walk(11, 2));
    }

    [Fact]
    public void Runs_and_squares_of_wilds_hide_under_plain_symbols_until_they_are_shown()
    {
        int[] wholeReels = [0, 1, 2, 3, 20, 21, 22, 23, 40, 41, 42, 43];
        var free = new FreeGameData(Count(Free, Board([.. wholeReels, 5, 6, 8], [Wild]), 1));
        Assert.Equal((2, 2), (free.m_FreeIcons.Count, free.m_Free1x4s.Count));
        Assert.Equal(new(2, 1), free.m_FreeIcons[1]);
        // Of the 15 wilds three stay in sight, as many as the single ones on 5, 6 and 8; those of
        // the whole reels are hidden.
        Assert.Equal(3, free.Icons.Count(icon => icon == Wild));
        Assert.All(free.PlayIcons, cell => Assert.Equal(Wild, free.Icons[cell]));

        var great = new SuperWildData(Count(SuperWild, Board([25, 26, 29, 30, 55], [Wild]), 1));
        // Cells 25, 26, 29 and 30 form a square that begins on cell 5 of board 1, as 25 = 20 + 5.
        Assert.Equal([new(1, 2, 5)], great.m_listSWs);
        // IndexOf finds the first wild, so 55 means that the four of the square are covered.
        Assert.Equal(55, Array.IndexOf(great.Icons, Wild));
    }

    [Fact]
    public void A_dice_show_without_a_feature_ends_and_the_reels_show_the_thrown_wilds()
    {
        using var guest = new Guest(GameBook.Find(61)!);
        guest.Enter();
        var game = Scenes.Current.GetBelow<Game61Main>().Single();
        // when all three boards show a die, the features that follow take the thrown wilds away
        do
        {
            guest.Spin("thrown wilds");
            guest.UntilRoundEnds();
        } while (game.Result!.m_bDice);
        // The data keeps the icons of the reels, so the thrown wilds are laid over them before the
        // comparison with the screen.
        var boards = Scenes.Current.GetBelow<Game61.CBarManager>().ToArray();
        Assert.Equal(
            game.Result.m_NormalData.Icons.Select(
                (icon, cell) => game.Result.m_listWildIndex.Contains(cell) ? Wild : icon
            ),
            Enumerable.Range(0, Cells).Select(cell => boards[cell / 20].GetSlotUnit(cell % 20).getIconIndex())
        );

        // With the line silent, the spin gets its answer from the payload below: no thrown wilds,
        // then 1 and three dice with nothing after them, so no feature follows.
        guest.SilenceLine();
        guest.Spin();
        byte[] payload = [20, .. new byte[12], .. HalfBytes.Pack(Board([], [])), 0, 1, 0x10, 0x21, 0x32];
        guest.Frames(2);
        game.NetworkHandle(ref payload);
        guest.RestoreLine();
        guest.Until(() => !boards[0].Node.ActiveInTree, "the dice show");
        // This wait is only worth something after the one above, since the boards are in the tree
        // before the dice show too.
        guest.Until(() => boards[0].Node.ActiveInTree, "the boards again");
    }

    [Theory]
    [InlineData(Game61.CBarMachine.EPlayStatus.InOrderStop, false)]
    [InlineData(Game61.CBarMachine.EPlayStatus.Simultaneous, true)]
    [InlineData(Game61.CBarMachine.EPlayStatus.OrderAndSimultaneous, true)]
    public void Boards_that_stop_together_do_not_wait_for_the_third_die(
        Game61.CBarMachine.EPlayStatus mode,
        bool together
    )
    {
        using var guest = new Guest(GameBook.Find(61)!);
        guest.Enter();
        Scenes.Current.GetBelow<Game61.GameView>().Single().m_BarMachine.m_eStopRollStauts = mode;
        var boards = Scenes.Current.GetBelow<Game61.CBarManager>().ToArray();
        guest.Spin("two dice");
        guest.Until(() => boards[0].IsRunning, "the start");
        guest.Until(() => !boards[0].IsRunning, "the first board's rest");
        // Boards that stop together get two frames to come to rest; in order, the third must still
        // be running by then.
        guest.Frames(2);
        Assert.Equal(!together, boards[2].IsRunning);
        guest.UntilRoundEnds();
    }

    /// <summary>Counted from the call for the dice.</summary>
    [Theory]
    [InlineData(0x60, 0x11, 0x12, "bubble@147 bubble@207 free@323")]
    [InlineData(0x60, 0x61, 0x12, "bubble@144 bubble@147 win_medium@213 bubble@323 free@423")]
    [InlineData(0x60, 0x61, 0x62, "bubble@147 bubble@150 bubble@153 win_large@213 free@393")]
    public void The_gods_speak_by_the_frame_and_free_games_come_before_super_wilds(
        byte bonus,
        byte free,
        byte superWild,
        string cues
    )
    {
        var spin = HalfBytes.Pack(Board([], []));
        byte[] spins = [.. Enumerable.Repeat(spin, 5).SelectMany(it => it)];
        byte[] dice = [1, bonus, free, superWild];
        // After the dice come the two features, each a byte followed by five spins. All boards
        // show only dice and win nothing, so no cue of a win gets in between.
        byte[] result = [20, .. new byte[12], .. spin, 0, .. dice, 2, .. spins, 1, .. spins];
        var sheet = new CueSheet(61);
        Machine.All<Game61Main>().Single().Sample = () => result;
        sheet.Spin();
        cues = "dice_call@0 bubble@70 dice_roll@85 rejoicing@144 " + cues;
        // The count of the expected cues sets how many are read from the sheet.
        Assert.Equal(cues, sheet.From("dice_call", cues.Split(' ').Length, except: "voice"));
        Assert.Equal("free_end@0 super_wild@50", sheet.From("free_end", 2));
    }

    private static CGameData Read(byte[] body, int baseBet = 1) =>
        Messages.ReadResult([20, .. new byte[12], .. body], baseBet);

    /// <summary>All other cells show dice, which pay nothing. A single icon fills all the cells.</summary>
    private static int[] Board(int[] cells, int[] icons)
    {
        // Two empty lists give a board of dice, as the loop never runs; cells without icons would
        // divide by zero.
        int[] board = [.. Enumerable.Repeat(Dice, Cells)];
        foreach (var (index, cell) in cells.Index())
            board[cell] = icons[index % icons.Length];
        return board;
    }
}
