/*
 * Checks the rules of spin, respin, message and walk without a scene. For the spin, Board lays
 * known icons on one line, and JudgeLines or ResultsData judges the cells. The walk is tested
 * twice: MaryWalk replays written notes turn by turn, and DealtWalk deals thousands of walks whose
 * promises are checked. The board's columns have 3, 5, 4, 5 and 3 cells, numbered through from 0.
 */
using Game39;
using Games.Kit;
using static Game39.Island;

namespace Tests.Games;

public sealed class Game39RulesTests
{
    /// <summary>Never pays and never runs on, so that only the cells under test count.</summary>
    private const int Filler = Bonus;

    /// <summary>
    /// A 9 stands in for the icon it runs with: 9 9 9 4 4 is a run of five 4s. Without such an icon
    /// it pays nothing, and a 10 ends the run, so 3 3 3 10 3 counts three.
    /// </summary>
    [Theory]
    [InlineData(12, new[] { 0, 0, 0, 0, 0 }, 5, 5)]
    [InlineData(12, new[] { 3, 3, 3, 9, 9 }, 5, 2.5f)]
    [InlineData(12, new[] { 3, 3, 3, 9, 5 }, 4, 1)]
    [InlineData(12, new[] { 3, 3, 3, 10, 3 }, 3, 0.5f)]
    [InlineData(12, new[] { 9, 9, 9, 4, 4 }, 5, 2)]
    [InlineData(12, new[] { 9, 9, 9, 3, 10 }, 4, 1)]
    [InlineData(12, new[] { 9, 9, 9, 9, 9 }, 0, 0)]
    [InlineData(12, new[] { 9, 9, 9, 10, 4 }, 0, 0)]
    [InlineData(12, new[] { 10, 9, 9, 9, 9 }, 0, 0)]
    [InlineData(21, new[] { 1, 25, 26, 24, 1 }, 5, 24)]
    [InlineData(21, new[] { 1, 24, 21, 24, 1 }, 0, 0)]
    [InlineData(19, new[] { 1, 24, 26, 5, 5 }, 3, 3.2f)]
    [InlineData(21, new[] { 1, 22, 24, 1, 1 }, 0, 0)]
    public void A_line_pays_for_its_run_times_all_its_multiplying_wilds(int line, int[] icons, int length, float rate)
    {
        // A line without a win is missing from the result, which the rows write as length 0 and
        // rate 0. Wins of other lines are passed over.
        var won = JudgeLines.Find(Board(line, icons)).SingleOrDefault(won => won.g_iLineIndex == line);
        Assert.Equal((length, rate), (won?.g_iListLinePosition.Length ?? 0, won?.g_fLineScore ?? 0));
    }

    [Fact]
    public void The_lines_of_a_board_are_added_before_they_are_rounded()
    {
        // 0.1 + 0.2 + 0.2 in single precision, of a bet that is no round number
        LineData[] lines = [.. ((float[])[0.1f, 0.2f, 0.2f]).Select(rate => new LineData(0, 7, rate, []))];
        // The rates add up to 0.5, and half of 2469 is 1234.5, which becomes 1234. Cut down line
        // by line it would be 246 + 493 + 493 = 1232.
        Assert.Equal(1_234, JudgeLines.WinOf(lines, 2_469));
    }

    [Fact]
    public void One_feature_changes_the_board_before_its_lines_are_read()
    {
        var board = Board(12, [0, 1, 5, 7, 8]);
        var genius = new ResultsData([.. board], [1, 3], totemTarget: 4);
        // Genius goes before totem when both are given. Columns count from 0, so cell 16 lies in
        // column 3 and becomes 9, while cell 8 in column 2 keeps its 5.
        Assert.Equal((Feature.Genius, 9, 5), (genius.Feature, genius.mainResultNew[16], genius.mainResultNew[8]));

        var totem = new ResultsData([.. board], totemTarget: 8);
        Assert.Equal(Feature.Totem, totem.Feature);
        // The totem turns the 5 and the 7 into its target 8, and leaves 0 and 1 alone.
        Assert.Equal([0, 1, 8, 8, 8], OnLine(12, totem.mainResultNew));

        (board[9], board[10]) = (TreeHouse, TreeHouse);
        var house = new ResultsData([.. board]);
        Assert.Equal(Feature.TreeHouse, house.Feature);
        // Two tree houses do the reverse: 0 and 1 become 9, and the other icons stay.
        Assert.Equal([9, 9, 5, 7, 8], OnLine(12, house.mainResultNew));
        // No line is laid here, so the bones alone pay: 100 * (2 + 3 + 3).
        Assert.Equal(800, new ResultsData(Board(12, []), bone: Bone(2, 3, 3)).WinOf(100));
    }

    [Theory]
    [InlineData(new[] { 4, 4, 4, 9, 7 }, 4)]
    [InlineData(new[] { 4, 4, 9, 4, 4 }, 5)]
    [InlineData(new[] { 9, 9, 9, 9, 9 }, 0)]
    [InlineData(new[] { 9, 9, 9, 3, 10 }, 4)]
    [InlineData(new[] { 10, 9, 9, 9, 9 }, 0)]
    [InlineData(new[] { 4, 4, 5, 4, 4 }, 0)]
    public void A_respin_keeps_the_cells_that_win(int[] icons, int settled)
    {
        // The settled cells are the first ones of the line, as many as the run is long. Without a
        // win the slice is empty, and no cell may be settled.
        var spin = new ResultsData(Board(12, icons));
        Assert.Equal(
            JudgeLines.Lines[12][..settled],
            Enumerable.Range(0, Cells).Where(cell => spin.isIconFinish[cell])
        );
    }

    [Fact]
    public void A_respin_fills_the_other_cells_column_by_column()
    {
        var board = Board(12, [4, 4, 4, 7, 7]);
        (board[6], board[7]) = (5, 6);
        var spin = new ResultsData(board, geniusColumns: [1]);
        // of the second column the bonus icon turns again, and of the first and third those that don't win
        Assert.Equal([0, 4, 6, 7, 8], Enumerable.Range(0, Cells).Where(cell => spin.isIconFinish[cell]));
        // Five cells are settled, and the special cells 5, 9, 10 and 14 stay at 28 and use up no
        // icon. That leaves eleven cells for the eleven icons.
        spin.SetReSpinData([1, 2, 3, 4, 5, 6, 7, 8, 0, 1, 2]);
        Assert.Equal([4, 1, 2, 3, 9, 28, 9, 9, 4, 28, 28, 4, 5, 6, 28, 7, 8, 0, 1, 2], spin.reSpinResult);
    }

    [Fact]
    public void A_result_is_read_as_the_servers_write_it()
    {
        const string board = "10325476 1881A938 5476";
        const string spin = $"{board} 25 0F 01 01000000 00000000 AD000100";
        const string walk = "FF 02 21436587 09 11111111 08 03 9504 00 00 00 01 D9";
        // Money and win take six bytes each, high byte first: 0x010005 is 65,541 and 0x012C is
        // 300.
        var payload = Bytes($"14 000000010005 00000000012C {spin} {walk} {board} 00 07 00 03 09090909 21F3");
        var round = Messages.ReadResult(payload);
        Assert.Equal((300, 65_541), (round.Win, round.finalPlayerMoney));
        // Of each byte the low half comes first, so 0x10 gives 0 and 1. In the special cells 20 is
        // added: the 5 in cell 5 is read as 25.
        Assert.Equal([0, 1, 2, 3, 4, 25, 6, 7, 8, 21, 21, 8, 9, 10, 28, 3, 4, 5, 6, 7], round.Main.mainResult);
        Assert.Equal([0, 2], round.Main.changeSlotRow);
        Assert.Equal(1, round.Main.Bone!.allBoneRate[0]);
        Assert.Equal([2, 8, 0], round.Main.Bone.selectboneRateIconIndex);
        // The steps 5, 9 and 4 go round a ring of 14 places: 5 + 9 comes back to 0.
        Assert.Equal([5, 0, 4], round.Walk.Select(turn => turn.Place));
        Assert.Equal([0, 1, 2, 0, 3, 4, 5, 6, 7, 0, 0, 8, 0, 0], round.Walk[0].Ring);
        Assert.Equal((4, 1, 1), (round.Walk[0].Coins, round.Walk[1].Ring[1], round.Walk[2].Coins));
        var free = Assert.Single(round.FreeGames);
        Assert.Equal(7, free.targetIconIndex);
        // Three icons take 0x21 and the low half of 0xF3; the F is left over.
        Assert.Equal([1, 2, 3], free.Respin);

        Assert.Empty(Messages.ReadResult(Bytes($"14 000000000000 000000000000 {spin}")).Walk);
        // a step without a lap
        Assert.Throws<FormatException>(() =>
            Messages.ReadResult(Bytes($"14 000000000000 000000000000 {spin} FF 00 01 03"))
        );

        static byte[] Bytes(string text) => Convert.FromHexString(text.Replace(" ", ""));
    }

    [Fact]
    public void A_walk_plays_by_its_rules()
    {
        int[] ring = [0, 2, 10, 0, 11, 12, 13, 3, 1, 0, 0, 14, 0, 0];
        var notes = new MaryGameGameData
        {
            Steps = { 9, 4, 2, 6, 1, 4, 2, 10, 9, 1 },
            roundIconNumData = { ring, ring },
            princessStopIndex = { 1, MaryGameGameData.NoPrincess },
            addEnergy = { 2, 0 },
            addFS = { 4 },
            isFairy = { true },
            miniGameMission = { new(3, 4, MiniGameMission.MULTIPLICATION) },
        };
        var walk = new MaryWalk(notes);
        // Eight steps give nine turns, because the genius gets one of its own. Places go round the
        // ring: 13 + 2 is place 1, and 12 + 2 is place 0. The rate of 12 at the end is the mini
        // game's 3 * 4.
        MaryTurn[] turns = [.. notes.Steps.Take(8).SelectMany(walk.Land)];
        Assert.Equal(
            [
                // the hook carries the princess to place 1, and the genius joins on place 13
                (9, IconEventMode.Icon9_1, 4, 0, 0),
                (13, IconEventMode.Icon13_1, 3, 0, 0),
                // the princess: two free spins of the place, four of hers, and a heart less
                (1, IconEventMode.Icon1_1, 1, 0, 6),
                (0, IconEventMode.Icon1_1, 1, 0, 0),
                (7, IconEventMode.Icon7, 0, 0, 3),
                (8, IconEventMode.Icon8_0, 0, 0, 1),
                (12, IconEventMode.Icon12_0, 0, 0, 0),
                (0, IconEventMode.Icon0, 5, 0, 0),
                (10, IconEventMode.Non, 4, 12, 0),
            ],
            turns.Select(turn => (turn.Place, turn.Event, turn.EnergyAfter, turn.Rate, turn.FreeSpins))
        );
        Assert.Equal([false, false, false, true], turns.Take(4).Select(turn => turn.IsGenius));
        // ToArray runs through the turns, so an exception raised only while they are enumerated is
        // caught too.
        Assert.Throws<FormatException>(() => walk.Land(7).ToArray());
    }

    /// <summary>Who is called to the princess can free her, nobody reaches her in vain, and the fairy finds a prize.</summary>
    [Fact]
    public void A_dealt_walk_keeps_its_word()
    {
        var (random, freed) = (new Random(1), 0);
        for (var i = 0; i < 5000; i++)
        {
            var princess = default(int?);
            foreach (var turn in DealtWalk.Deal(random).Turns)
            {
                if (turn.IsGenius)
                    Assert.True(turn.Coins + turn.FreeSpins > 0, "The fairy has found nothing.");
                else if (turn.Event == IconEventMode.Icon9_1)
                    Assert.True(turn.EnergyAfter > 1, "He is called to free the princess, and can't.");
                else if (turn.Place == princess)
                {
                    Assert.Null(turn.PrincessAt);
                    freed++;
                }
                // Stored after the checks, so that each turn is judged by where the princess stood
                // before it.
                princess = turn.PrincessAt;
            }
        }
        // The seed makes the count repeatable. The lower bound shows that the check of a freed
        // princess was really reached, and often.
        Assert.InRange(freed, 300, 5000);
    }

    /// <summary>
    /// Rates go to the first cells and the rest stay 0. Cells 0, 1 and 2 are the selected ones, so
    /// up to three rates count.
    /// </summary>
    private static BoneData Bone(params int[] rates)
    {
        var all = new int[Cells];
        rates.CopyTo(all, 0);
        return new(all, [0, 1, 2]);
    }

    private static int[] OnLine(int line, int[] board) => Array.ConvertAll(JudgeLines.Lines[line], cell => board[cell]);

    /// <summary>
    /// The order matters: the line's icons come last, so that they replace Empty where the line
    /// crosses a special cell. Zip stops at the shorter list, so an empty one lays no line at all.
    /// </summary>
    private static int[] Board(int line, int[] icons)
    {
        var board = new int[Cells];
        Array.Fill(board, Filler);
        foreach (var cell in SpecialCells)
            board[cell] = Empty;
        foreach (var (cell, icon) in JudgeLines.Lines[line].Zip(icons))
            board[cell] = icon;
        return board;
    }
}
