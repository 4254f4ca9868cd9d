/*
 * Checks the rules of game 54 in two halves: boards of six towers with their ways, free games and
 * messages, and the duel that crystal balls can start. Towers are written as text and read by
 * `ReadTowers`. A duel is driven by `Script`, which feeds `Duel.Play` a fixed list of numbers in
 * place of chance, with grids drawn as pictures that `Read` turns into such numbers. `Tell` sums
 * up a played grid in one line of text to compare. Each script must hold its numbers in the very
 * order in which the duel asks for them.
 */
using Game54;

namespace Tests.Games;

public sealed class Game54RulesTests
{
    /// <summary>
    /// A wizard's grid with six bars. Its four crystal balls, the 5s, fill slots 0 to 3 of the
    /// first bar, enough to call another fighter.
    /// </summary>
    private const string Calling = """
        5 1 2 3 1 2
        5 1 . . 2 3
        5 . . . . 1
        5 . . . . 2
        1 2 . . 3 1
        2 1 3 2 1 3
        """;

    /// <summary>
    /// A grid of seven bars for the lion, with one icon in all of its 26 cells.
    /// </summary>
    private const string AllCandles = """
        3 3 3 3 3 3 3
        3 3 . . . 3 3
        3 . . . . . 3
        3 . . . . . 3
        3 3 . . . 3 3
        3 3 3 3 3 3 3
        """;

    /// <summary>
    /// Boards are written tower by tower from the top, in hexadecimal digits, and a big wild as its value; wins as symbol,
    /// towers, ways and pay in hundredths of the bet.
    /// </summary>
    [Theory]
    [InlineData("050 56 *2 5518 12344 012346", "5 4 6 24")]
    [InlineData("01 02 33 12 12 12", "0 2 1 3")] // the greatest symbol pays from two towers on
    [InlineData("11 12 33 12 12 12", "")]
    [InlineData("33 33 33 12 12 12", "3 3 8 16")]
    [InlineData("*6 *6 *6 *6 *6 *6", "")] // wilds alone never pay
    [InlineData("*6 22 A2 34 34 34", "2 3 28 56")]
    [InlineData("3A 33 34 12 12 12", "3 3 4 8")]
    [InlineData("3A 4A 3456 99 99 99", "3 3 2 4|4 3 2 4|5 3 1 2|6 3 1 1")]
    [InlineData("9999999 9999999 9999999 9999999 9999999 9999999", "9 6 117649 941192")]
    [InlineData("BC BC BC 12 12 12", "")]
    public void A_way_pays_for_its_first_symbol(string towers, string wins)
    {
        // Ways are the product of the matches on each tower, where A matches as a wild and a big
        // wild counts one more than its value. In the first case symbol 5 has 1 * 1 * 3 * 2 = 6
        // ways at 4 units each, which makes 24.
        var found = new Board(ReadTowers(towers)).Wins.Select(win =>
            $"{win.Symbol} {win.Length} {win.Ways} {win.Units}"
        );
        Assert.Equal(wins, string.Join('|', found));
    }

    /// <summary>
    /// On a paid board two hourglasses bring nothing, three bring 3 games and nine bring 6, while
    /// on a free board a single one brings a game.
    /// </summary>
    [Theory]
    [InlineData("BB 11 11 11 11 11", false, 0)]
    [InlineData("BB B1 11 11 11 11", false, 3)]
    [InlineData("BBBBBBB BB 11 11 11 11", false, 6)]
    [InlineData("B1 11 11 11 11 11", true, 1)]
    public void Hourglasses_bring_free_games(string towers, bool isFree, int games) =>
        Assert.Equal(games, new Board(ReadTowers(towers), isFree).FreeGames);

    [Fact]
    public void Results_put_two_values_into_a_byte()
    {
        var paid = ReadTowers("*5 3334333 *5 1114111 3334333 111BBB1");
        // The digits run on in sequence from tower to tower, so swapped halves or a shifted cell
        // would show.
        var free = ReadTowers("0123456 789AB01 2345678 9AB0123 456789A B012345");
        byte[][] parts =
        [
            Messages.WriteBoard(paid),
            Messages.WriteFreeBoard(free, true),
            Messages.WriteFreeBoard(free, false),
        ];
        // Each tower is its height and then its icons, the first value in the high half of the
        // byte. A big wild has height 1 and its value, so "*5" becomes 15 and the next tower
        // starts with its 7.
        Assert.Equal("157333433315711141117333433371" + "11BBB1", Convert.ToHexString(parts[0]));

        var result = Messages.ReadResult(Messages.Protocol.WriteResult(5, 7, parts));
        Assert.Equal((7, 3, true), (result.Win, result.Boards.Length, result.HasFreeGames));
        Assert.Equal([1, 7, 1, 7, 7, 7], result.Boards[0].Reels.Select(reel => reel.Height));
        Assert.Equal(6, result.Boards[0].Reels[2].Ways);
        Assert.Equal(free.SelectMany(reel => reel.Icons), result.Boards[2].Reels.SelectMany(reel => reel.Icons));
    }

    /// <summary>Cells are told as bar and slot, as in messages.</summary>
    [Theory]
    [InlineData( // two side by side don't burst, three round a corner do; corners don't join
            """
            0 0 2 3 1 2
            2 1 . . 2 3
            3 . . . . 1
            1 . . . . 1
            2 3 . . 3 1
            0 1 3 2 1 3
            """,
        "0",
        "burst 52 53 54, 120 units, +10"
    )]
    [InlineData( // crystal balls don't burst, and three call nobody
            """
            5 0 2 3 1 2
            5 1 . . 2 3
            5 . . . . 1
            1 . . . . 2
            2 3 . . 3 1
            0 1 3 2 1 3
            """,
        "0",
        "0 units"
    )]
    [InlineData( // both medals become candles
            """
            4 3 2 1 0 2
            2 1 . . 2 4
            3 . . . . 1
            1 . . . . 2
            2 1 . . 0 1
            0 2 3 2 1 3
            """,
        "3 0",
        "medals 0 51 > 3, 0 units"
    )]
    [InlineData( // missiles pay what they hit
            """
            0 0 2 3 1 2
            2 1 . . 2 3
            3 . . . . 1
            1 . . . . 1
            2 3 . . 3 1
            0 1 3 2 1 3
            """,
        "2 0 1",
        "burst 52 53 54, 210 units, +10, missiles 0 1"
    )]
    [InlineData(Calling, "0 2", "0 units, balls 0 1 2 3 > Lion")]
    public void On_a_grid(string icons, string numbers, string events) =>
        Assert.Equal(events, Tell(Duel.Play(Script($"1 {Read(icons)} {numbers}")).First()));

    [Fact]
    public void The_lion_leaps_at_all_that_is_left_of_a_kind_and_a_full_bar_ends_the_duel()
    {
        // The three 1s at the top of the first bars burst, which leaves 1s in cells 3, 50 and 55
        // as prey. The two 5s on the last bar are swords and cost 5.
        const string hunt = """
            1 1 1 3 2 1 5
            2 3 . . . 2 5
            3 . . . . . 0
            1 . . . . . 3
            2 0 . . . 3 2
            0 2 3 2 0 1 0
            """;
        // The wizard's grid takes the numbers up to "0 2": no missiles, and 2 calls the lion. The
        // hunt that follows is therefore the second grid.
        var lion = Duel.Play(Script($"1 {Read(Calling)} 0 2 {Read(hunt)} 0")).ElementAt(1);
        Assert.Equal("swords 60 61 -5, burst 0 10 20, 480 units, prey 3 50 55, +20", Tell(lion));

        // The whole duel is played out here, so a third grid would ask the empty script for a
        // number and throw. The 4 is the number of gold swords and the four cells after it are
        // their places; four don't break the spell.
        List<Grid> duel = [.. Duel.Play(Script($"1 {Read(Calling)} 0 2 {Read(AllCandles)} 0 4 0 1 2 55"))];
        Assert.Equal((2, 312, 100, false), (duel.Count, duel[1].Units, duel[1].Gain, duel[1].IsSpellBroken));
    }

    [Fact]
    public void Five_gold_swords_break_the_spell_and_the_wizard_gets_his_grid_back_after_the_mouse()
    {
        const string quiet = """
            0 1 2 3 0
            1 2 . 0 1
            2 . . . 2
            3 . . . 3
            0 1 . 2 1
            1 2 3 1 2
            """;
        // After the 0 for no missiles come five gold swords in cells 0 to 4, one more than in the
        // duel that leaves the spell unbroken.
        var broken = $"{Read(AllCandles)} 0 5 0 1 2 3 4";
        // After the broken spell a new wizard's grid calls with 0, which brings the mouse. The
        // last numbers are a 1, four icons for the cells of the crystal balls, and a 0 for no
        // missiles. `Take(5)` stops there, since the script has nothing for a sixth grid.
        var duel = Duel.Play(
                Script($"1 {Read(Calling)} 0 2 {broken} 1 {Read(Calling)} 0 0 {Read(quiet)} 0 1 0 0 0 0 0")
            )
            .Take(5)
            .ToList();
        Assert.True(duel[1].IsSpellBroken);
        Assert.Equal(
            [Fighter.Wizard, Fighter.Lion, Fighter.Wizard, Fighter.Mouse, Fighter.Wizard],
            duel.Select(grid => grid.Fighter)
        );
        // only the crystal balls have been replaced
        Assert.Equal([0, 0, 0, 0], duel[4].Icons.Take(4));
        // Icons are listed bar by bar, so the first four are the cells the balls had held; the
        // rest must be as in the wizard's grid before the mouse.
        Assert.Equal(duel[2].Icons.Skip(4), duel[4].Icons.Skip(4));
    }

    [Fact]
    public void A_result_that_ends_behind_the_mark_of_the_duel_is_shown_without_one()
    {
        // The empty duel writes its mark with no numbers behind it, and reading must accept that
        // instead of throwing.
        var board = Messages.WriteBoard(ReadTowers("*1 *1 *1 *1 *1 *1"));
        Assert.False(
            Messages.ReadResult(Messages.Protocol.WriteResult(0, 0, [board, Messages.WriteDuel([])])).HasBonus
        );
    }

    [Fact]
    public void Crystal_balls_never_come_in_excess_or_beside_hourglasses()
    {
        var croupier = new Croupier();
        var random = new Random(54);
        for (var i = 0; i < 20_000; i++)
        {
            // Every draw goes through the message and back, so the limits are checked on the board
            // the client gets: at most three balls, each on a tower of its own. The fixed seed
            // makes a failure repeatable.
            var spin = croupier.Draw(random, 100);
            var board = Messages.ReadResult(Messages.Protocol.WriteResult(0, spin)).Boards[0];
            Assert.InRange(board.BonusIcons.Length, 0, 3);
            Assert.Distinct(board.BonusIcons.Select(cell => board.PlaceOf(cell).Column));
            Assert.False(board.BonusIcons.Length > 0 && board.FreeIcons.Length > 0);
        }
    }

    /// <summary>
    /// The exception must come from reading the result, before anything of the duel is played.
    /// </summary>
    [Theory]
    [InlineData("3")]
    [InlineData("1 0 6")] // no such icon
    public void A_duel_that_makes_no_sense_is_refused(string numbers) =>
        Assert.Throws<FormatException>(() =>
            Messages.ReadResult(
                Messages.Protocol.WriteResult(
                    0,
                    0,
                    [
                        Messages.WriteBoard(ReadTowers("*1 *1 *1 *1 *1 *1")),
                        Messages.WriteDuel(numbers.Split(' ').Select(byte.Parse)),
                    ]
                )
            )
        );

    /// <summary>
    /// Lists events in a fixed order and leaves out those without cells, together with their
    /// extras. The units are told even when they are 0, so the text is never empty.
    /// </summary>
    private static string Tell(Grid grid)
    {
        List<string> events = [];
        Add("medals", grid.Medals, $" > {grid.MedalIcon}");
        Add("swords", grid.Swords, $" -{grid.Loss}");
        Add("burst", grid.Burst);
        events.Add($"{grid.Units} units");
        Add("prey", grid.Prey);
        if (grid.Gain > 0)
            events.Add($"+{grid.Gain}");
        Add("missiles", grid.Missiles);
        Add("balls", grid.Balls, $" > {grid.Called}");
        return string.Join(", ", events);

        void Add(string name, int[] cells, string more = "")
        {
            // A cell's code is ten times its bar plus its slot, so slot 2 of bar 5 is 52 and slot
            // 1 of bar 0 is just 1.
            if (cells.Length > 0)
                events.Add($"{name} {string.Join(' ', cells.Select(Duel.CodeOf))}{more}");
        }
    }

    /// <summary>Numbers in the order in which they are asked for.</summary>
    private static NextNumber Script(string numbers)
    {
        // The range asked for is ignored. Too few numbers make `Dequeue` throw and so fail the
        // test, but numbers left over go unnoticed.
        var left = new Queue<int>(numbers.Split(' ').Select(int.Parse));
        return (_, _) => left.Dequeue();
    }

    /// <summary>A picture of a grid, bar by bar and without its holes.</summary>
    private static string Read(string picture)
    {
        // Trimming removes the indentation. Each row needs as many entries as the first, so holes
        // must be drawn; they are dropped only after the columns are read, and `Calling` starts
        // with 5 5 5 5 1 2, then 1 1 2 1.
        var rows = picture.Split('\n').Select(row => row.Trim().Split(' ')).ToArray();
        var icons = Enumerable.Range(0, rows[0].Length).SelectMany(bar => rows.Select(row => row[bar]));
        return string.Join(' ', icons.Where(icon => icon != "."));
    }

    /// <summary>
    /// A star takes one decimal digit as the value of a big wild; otherwise each digit is one icon,
    /// and the length of the text is the height of the tower.
    /// </summary>
    private static Reel[] ReadTowers(string towers) =>
        [
            .. towers
                .Split(' ')
                .Select(tower =>
                    tower[0] == '*'
                        ? Reel.BigWild(tower[1] - '0')
                        : new Reel([.. tower.Select(digit => Convert.ToInt32($"{digit}", 16))])
                ),
        ];
}
