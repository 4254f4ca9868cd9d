/*
 * Checks the reels that a player sees before the first spin. For games with tall or giant
 * pictures, a croupier answers a Seat's request, and the game's own reader turns the sent bytes
 * into icons that CutsPicture searches. For tournaments a fake first packet goes through four
 * readers instead.
 */
using Game251;
using Games.Kit;
using Games.ValuedCells;
using TwinWindows;

namespace Tests.Games;

/// <summary>What a player finds on the reels of games with tall or giant pictures.</summary>
public sealed class FirstBoardTests
{
    /// <summary>
    /// Maps a game's number to a test of the raw machine bytes that is true when a picture is cut.
    /// A game added to the theory below needs an entry here, or the lookup throws.
    /// </summary>
    private static readonly Dictionary<int, Func<byte[], bool>> CutsPicture = new()
    {
        [23] = machine =>
            Game23
                .MergeMegaIconMgr.changeIcons(Game23.Messages.ReadMachine(machine).Board!, isFree: false)
                .Chunk(4)
                .Any(reel => reel[0].RowsAbove > 0 || reel[^1].RowsBelow > 0),
        [44] = machine => HasPartOfCharacter(Game44.Messages.ReadMachine(machine).Icons),
        [46] = machine => HasPartOfCharacter(Game46.Messages.ReadMachine(machine).Icons),
        [247] = machine =>
            TallSymbol
                .Pair(
                    new BoardShape(5, 4, 0, 0).ToColumns(
                        Array.ConvertAll(BoardMessages.ReadMachine(machine, 20).Boards[0], icon => (int)icon)
                    ),
                    cuts: true
                )
                .Chunk(4)
                .Any(reel => reel[0] == TallSymbol.Lower || reel[^1] == TallSymbol.Upper),
    };

    [Theory]
    [InlineData(23)]
    [InlineData(44)]
    [InlineData(46)]
    [InlineData(247)]
    public void No_picture_is_cut_when_a_player_sits_down(int game)
    {
        var seat = new Seat();
        var croupier = Croupier.Create(game);
        croupier.Seat = seat;
        for (var i = 0; i < 20; i++)
            croupier.Received([11, 1]);
        Assert.All(seat.Sent, machine => Assert.False(CutsPicture[game](machine)));
    }

    /// <summary>The tournament's service tells no board.</summary>
    [Fact]
    public void A_tournaments_game_begins_with_mixed_reels()
    {
        static byte[] Machine(int game)
        {
            var (count, hasFreeGameByte) = TournamentBoards.Of(game);
            return GameFramework.CreateFakeInitialPacket(111, count, 0, hasFreeGameByte);
        }

        int[] kinds =
        [
            Cascades.NewGameData.ReadMachine(Machine(17)).Board.Distinct().Count(),
            global::Games.CampRoulette.Messages.ReadMachine(Machine(236)).Board.Distinct().Count(),
            BoardMessages.ReadMachine(Machine(240), 24).Boards[0].Distinct().Count(),
            BoardMessages.ReadMachine(Machine(243), 20).Boards[0].Distinct().Count(),
        ];
        // Eight different pictures are expected of each reader, so a board filled with a single
        // one fails.
        Assert.All(kinds, count => Assert.Equal(8, count));
    }

    /// <summary>
    /// A strip that shows a character, an icon below FirstPlainIcon, is whole only if all its cells
    /// hold that same icon. Any second icon beside it means that part of the character lies off the
    /// board.
    /// </summary>
    private static bool HasPartOfCharacter(int[] icons) =>
        Enumerable
            .Range(0, TwinBoard.Cells)
            .GroupBy(TwinBoard.StripOf, cell => icons[cell])
            .Any(reel => reel.Any(icon => icon < TwinBoard.FirstPlainIcon) && reel.Distinct().Count() > 1);
}
