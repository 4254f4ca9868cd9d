/*
 * Tests the cascade games 17 and 245 at two levels. Boards and payloads written as short digit
 * strings are evaluated directly to check scores, exploding cells, refills and the end of bonus
 * rounds. The same payloads, or named deals, are then played in a scene to check the final reels,
 * the history and the frames at which sounds start. Board turns digits into faces and Payload
 * packs them into a server message, which Read parses and Play hands to a running game.
 */
using Cascades;
using Engine;
using Games.Kit;
using Public;

namespace Tests.Games;

public sealed class CascadeTests
{
    /// <summary>Fifteen codes that win nothing, on lines or by ways.</summary>
    private const string Loser = "01234 01234 01234";

    [Theory]
    [InlineData("..... 222.. .....", 40, "5 6 7 8 9")] // the whole line explodes
    [InlineData("99491 ..... .....", 80, "0 1 2 3 4")]
    [InlineData("..... ..... 99999", 0, "")]
    [InlineData("9AA.. ..... .....", 0, "")]
    [InlineData("A...A ..... ..A..", 0, "0 4 12")]
    [InlineData("00000 ..... 888..", 1210, "0 1 2 3 4 10 11 12 13 14")]
    public void A_base_board_pays_and_explodes(string cells, long units, string exploding)
    {
        // Large enough that 1210 units make 24,200,000,000, which overflows an int; the score has
        // to be added up as a long.
        const int unit = 20_000_000;
        var board = new NormalGameData(Board(cells), unit);
        Assert.Equal((units * unit, exploding), (board.m_iScore, Exploding(board)));
    }

    /// <summary>
    /// The multipliers in a column are added and the columns multiplied: (1 + 1) * 3 * 1 = 6 ways,
    /// at 20 each 120 units. In the last case icon 1 has 1 * 3 * 1 * 1 * 2 = 6 ways, while the run
    /// of icon 2 ends at the gap, so cell 9 does not explode.
    /// </summary>
    [Theory]
    [InlineData("555.. 5.... .....", "13111 11111 11111", 120, "0 1 2 5")]
    [InlineData("55.55 ..... .....", "33333 11111 11111", 0, "")]
    [InlineData("595.. ..... .....", "11111 11111 11111", 0, "")] // no wilds here
    [InlineData("11111 222.2 .1...", "11112 11113 12111", 260, "0 1 2 3 4 5 6 7 11")]
    public void A_bonus_board_pays_by_ways(string cells, string multipliers, long units, string exploding)
    {
        var faces = Board(cells).Zip(Board(multipliers), (face, times) => face with { Base = times.Icon });
        var board = new BonusGameData([.. faces], 1);
        Assert.Equal((units, exploding), (board.m_iScore, Exploding(board)));
    }

    [Fact]
    public void Codes_fill_from_the_bottom_and_survivors_fall()
    {
        // The first five codes are the bottom row. The row of 2s explodes whole, so 34501 falls
        // into the middle and the four-digit-free remainder 67867 refills the top.
        var result = Read("01345 22278 34501" + "67867");
        Assert.Equal([40 * 3, 0], result.m_RoundDataList.Select(board => board.m_iScore));
        Assert.Equal(Board("34501 22278 01345"), result.m_RoundDataList[0].Faces);
        Assert.Equal(Board("67867 34501 01345"), result.m_RoundDataList[1].Faces);
        // These are the two six-byte numbers in the header of Payload: 1 * 256 + 2 = 258, and 3.
        Assert.Equal((258L, 3L, false), (result.PlayerMoney_Server, result.GameScore_Server, result.HasBonus));
    }

    [Fact]
    public void A_bonus_game_goes_on_until_a_round_wins_nothing()
    {
        // a doubled cell, a filler, and a cell that keeps its icon
        var winner = "C55F501 12346 23467" + "E78";
        // The three A icons explode and take the codes 5, 6 and 7; they also open the bonus that
        // the second string describes.
        var result = Read("A1A3A 01234 01234" + "567", winner + Loser);
        var rounds = result.m_RoundDataList[0].m_Bonus;
        // The first round wins once, 2 * 1 * 1 ways at 20 units of 3, and then nothing. The codes
        // of Loser make up the second round, which ends the bonus.
        Assert.Equal(
            [
                [40 * 3, 0],
                [0],
            ],
            rounds.Select(round => round.Select(board => board.m_iScore).ToArray())
        );
        // C doubles the 5 after it, and both codes go to one cell: the first of the bottom row,
        // cell 10.
        Assert.Equal(new Face(5, 2), rounds[0][0].Faces[10]);
        // E leaves the top left cell the icon 2 it had before the fall, while 7 and 8 fill the
        // tops of the next two columns.
        Assert.Equal(Board("27867 23446 12301"), rounds[0][1].Faces);
        Assert.True(result.HasBonus);
        // Without a losing round the codes run out while the bonus is still going on, which must
        // be an error and not an early end.
        Assert.Throws<FormatException>(() => Read("A1A3A 01234 01234" + "567", winner));
    }

    /// <summary>
    /// Icons are counted column by column. If the second one is in the last column, no reel is left
    /// to wait for, so the answer is null.
    /// </summary>
    [Theory]
    [InlineData("A.... .A... .....", 1)]
    [InlineData("...A. ....A .....", null)]
    [InlineData("A.... A.... ....A", 0)]
    public void The_reels_pause_after_the_second_bonus_icon(string cells, int? column) =>
        Assert.Equal(column, new NormalGameData(Board(cells), 1).TeaserColumn);

    [Theory]
    [InlineData(17)]
    [InlineData(245)]
    public void The_reels_end_on_the_last_board_and_the_history_counts_the_round(int game)
    {
        using var guest = new Guest(GameBook.Find(game)!);
        guest.Enter();
        var root = Scenes.Current.GetBelow<GameRoot>().Single();
        var reels = Scenes.Current.GetBelow<Bar>().ToArray();
        foreach (var deal in (string[])["long cascade", "late bonus"])
        {
            guest.Spin(deal);
            guest.UntilRoundEnds();
            // Cells count along the rows, so the remainder by 5 is the reel and the quotient is
            // the row on it.
            var icons = Enumerable.Range(0, 15).Select(cell => reels[cell % 5].GetIconType(cell / 5));
            Assert.Equal(root.Result!.m_RoundDataList[^1].Faces, Face.Of(icons));
            foreach (var reel in reels)
            {
                var cells = reel.Node.Children.OrderByDescending(cell => cell.LocalPosition.Y).ToArray();
                // Each reel keeps five cells 140 apart after any number of falls. The inner three
                // are the visible rows and must be opaque again.
                Assert.Equal([280, 140, 0, -140, -280], cells.Select(cell => cell.LocalPosition.Y));
                Assert.All(cells[1..4], cell => Assert.Equal(1, cell.Need<Sprite>().Alpha));
            }
        }
        string[] paths = ["Bonus/txtBonus0", "Rounds/txtRounds0", "Score/txtScore0", "NoBonusRounds/txtNoBonusRound1"];
        string[] expected = ["1", "2", $"{guest.Account.Coins.Won:N0}", "1"];
        // Checked again after leaving and coming back, so the counts must outlast the scene.
        Assert.Equal(expected, Shown());
        guest.Leave();
        guest.Enter();
        guest.Frames(30);
        Assert.Equal(expected, Shown());
        Assert.Empty(guest.Errors);

        string[] Shown()
        {
            // Inactive nodes are searched too, so the labels are found even while the history is
            // hidden.
            var history = Scenes.Current.GetBelow<CHistoricalInfo>(inactiveToo: true).Single().Node;
            return Array.ConvertAll(paths, path => history.Find(path)!.Need<Label>().Text);
        }
    }

    /// <summary>
    /// Each cue is a name and its frame counted from the first cue named. Only as many cues are
    /// compared as the string lists, so later sounds do not matter.
    /// </summary>
    [Theory]
    [InlineData(17, "charge", "charge@0 line@14 number@14 win_small@44 coins@45")]
    [InlineData(17, "explode", "explode@0 reel_stop@23 reel_stop@26 reel_stop@29 reel_stop@32 reel_stop@35")]
    [InlineData(245, "line", "line@0 win_small@10 coins@11")]
    [InlineData(245, "explode", "explode@0 reel_stop@16 reel_stop@19")]
    public void A_cascade_sounds(int game, string first, string cues) =>
        Assert.Equal(cues, Play(game, Payload("01345 22278 34501" + "67867")).From(first, cues.Split(' ').Length));

    [Theory]
    [InlineData(17, "scatter_3", "scatter_3@0 reel_stop@1 coil@5 anticipation@5")]
    [InlineData(17, "bonus_intro", "bonus_intro@0 bonus@239 round@250 spin@330 reel@330")]
    [InlineData(17, "bonus_end", "bonus_end@0 music@179 charge@180 explode@240")]
    [InlineData(245, "scatter_3", "scatter_3@0 bonus_intro@46 bonus@76 round@87")]
    public void A_bonus_game_sounds(int game, string first, string cues)
    {
        var sheet = Play(game, Payload("A1A3A 01234 01234" + "567", Loser));
        Assert.Equal(cues, sheet.From(first, cues.Split(' ').Length, except: "thunder"));
        // Thunder is left out of the comparison above and checked here alone: game 17 must have
        // it, game 245 must not.
        Assert.Equal(game == 17, sheet.From("thunder", 1) != "");
    }

    [Fact]
    public void Winners_keep_their_frames_until_their_reel_explodes()
    {
        List<int> framed = [];
        new CueSheet(17).Spin(() =>
        {
            var result = Payload("01345 22278 34501" + "67867");
            Machine.All<GameRoot>().Single().NetworkHandle(ref result);
            Machine.Until(() => Framed() > 0);
            Machine.Until(() =>
            {
                framed.Add(Framed());
                return framed[^1] == 0;
            });
        });
        // Distinct keeps the order of first appearance, so the three winners must lose their
        // frames one at a time and not together.
        Assert.Equal([3, 2, 1, 0], framed.Distinct());

        static int Framed() => Machine.All<SymbolAnimation>().Count(symbol => symbol.Frame.Alpha > 0);
    }

    [Fact]
    public void A_long_frame_starts_its_animations_and_a_frame_later_its_particles()
    {
        Stage.Begin(new ManualClock());
        var frame = Scenes.Current.Add<LongFrame>();
        var (light, sparks) = (Scenes.Current.AddNode("Light"), Scenes.Current.AddNode("Sparks"));
        frame.m_Ani.Add(light.Add<ClipPlayer>());
        frame.m_ParticleSystem.Add(sparks.Add<Particles>());
        Machine.Steps(1);
        frame.Play();
        // Until returns the frames it waited, and the tuple is evaluated from left to right: the
        // sparks come one frame after the light.
        Assert.Equal((1, 1), (Machine.Until(() => light.Active), Machine.Until(() => sparks.Active)));
        frame.Stop();
        Assert.False(light.Active || sparks.Active);
    }

    private static CueSheet Play(int game, byte[] result)
    {
        var sheet = new CueSheet(game);
        sheet.Spin(() => Machine.All<GameRoot>().Single().NetworkHandle(ref result));
        return sheet;
    }

    /// <summary>A hexadecimal digit for each cell; a dot is an icon that no other cell has.</summary>
    private static Face[] Board(string rows) =>
        Face.Of(rows.Replace(" ", "").Select((it, cell) => it == '.' ? 20 + cell : Convert.ToInt32($"{it}", 16)));

    private static string Exploding(Step board) =>
        string.Join(' ', Enumerable.Range(0, 15).Where(cell => board.m_IsExplode[cell]));

    /// <summary>At a bet of 399, whose unit is 3.</summary>
    private static NewGameData Read(string codes, string? bonus = null) => NewGameData.Read(Payload(codes, bonus), 399);

    /// <summary>
    /// Codes must be below 16, as each gets half a byte. A dot from Board would spill over, so
    /// payload strings spell out every cell.
    /// </summary>
    private static byte[] Payload(string codes, string? bonus = null)
    {
        // The byte 255 separates the bonus codes from those of the base game; without a bonus
        // nothing follows.
        byte[] rest = bonus == null ? [] : [255, .. Pack(bonus)];
        return [20, 0, 0, 0, 0, 1, 2, 0, 0, 0, 0, 0, 3, .. Pack(codes), .. rest];

        // Two codes share a byte, the first in the low half: 0 and 1 give 16. The added F
        // completes an odd number of codes; after an even number it is left alone in its chunk and
        // dropped.
        static IEnumerable<byte> Pack(string codes) =>
            Board(codes + "F")
                .Chunk(2)
                .Where(pair => pair.Length == 2)
                .Select(pair => (byte)(pair[0].Icon + 16 * pair[1].Icon));
    }
}
