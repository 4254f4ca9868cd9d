namespace Baker.Sounds;

/// <summary>
/// Writes tunes that one can hum: a few short figures come back over changing chords, and every eighth bar comes home.
/// </summary>
internal sealed class Melody
{
    /// <summary>Bars as lengths in half beats, by beats and pace.</summary>
    private static readonly Dictionary<(int Beats, int Pace), string[]> Rhythms = new()
    {
        [(4, 0)] = ["44", "62", "314", "422", "26"],
        [(4, 1)] = ["2222", "3122", "2114", "224", "332", "422"],
        [(4, 2)] = ["21122", "112112", "111122", "211211", "31112", "12122"],
        [(3, 0)] = ["42", "6", "312"],
        [(3, 1)] = ["222", "42", "312", "2112"],
        [(3, 2)] = ["11112", "21111", "1122", "2112"],
    };

    /// <summary>The directions in which a figure goes: up, down, over a hill, through a valley, in waves.</summary>
    private static readonly string[] Shapes = ["++++++", "------", "++----", "--++++", "+-+-+-", "-++-++"];

    private readonly Random random;
    private readonly Song song;
    private readonly int[] ladder;
    private readonly int key;

    /// <param name="center">The middle of the instrument's range.</param>
    public Melody(Song song, Mode mode, int center)
    {
        this.song = song;
        random = new Random(song.Seed * 7919 + 17);
        key = Pitch.Key(song.Key);
        ladder = [.. Enumerable.Range(center - 9, 21).Where(pitch => mode.Tune.Contains((pitch - key + 120) % 12))];
    }

    /// <summary>One part of eight bars.</summary>
    /// <param name="chords">A chord for each bar, as half tones above the keynote.</param>
    /// <param name="lift">Steps by which the part lies higher.</param>
    public List<Note> Write(IReadOnlyList<int[]> chords, int firstBar, int lift)
    {
        var (one, two, turn) = (NewFigure(), NewFigure(), NewFigure());
        Figure[] bars = [one, two, one, Rest(2), one, two, turn, Rest(1)];
        int[] heights = [0, 1, 2, 1, 0, 2, 3, 0];
        var notes = new List<Note>();
        var place = Middle + lift;
        for (var bar = 0; bar < Form.PartBars; bar++)
        {
            var start = (double)(firstBar + bar) * song.Beats;
            var home = bar == Form.PartBars - 1;
            place = Settle((place + Middle + lift + heights[bar]) / 2, chords[bar], home);
            place = Write(notes, bars[bar], start, place, chords[bar], home);
        }
        return notes;
    }

    private int Middle => ladder.Length / 2 - 1;

    private int Write(List<Note> notes, Figure figure, double start, int place, int[] chord, bool home)
    {
        var beat = 0.0;
        for (var i = 0; i < figure.Lengths.Length; i++)
        {
            var length = figure.Lengths[i] / 2.0;
            if (i > 0)
            {
                // what stands on a half of the bar or lasts belongs to the chord; the rest may pass between
                var last = i == figure.Lengths.Length - 1;
                place =
                    beat % 2 == 0 || length > 1 || last
                        ? Leap(place, figure.Moves[i], chord, home && last)
                        : Fold(place + figure.Moves[i]);
            }
            var rests = figure.IsRest && i == figure.Lengths.Length - 1;
            notes.Add(
                new(
                    start + beat,
                    length * (rests ? 0.7 : 0.92),
                    ladder[place],
                    beat == 0 ? 1.1f
                        : length < 1 ? 0.85f
                        : 1
                )
            );
            beat += length;
        }
        return place;
    }

    /// <summary>The next step in a direction that belongs to the chord; at the end of the range the way back.</summary>
    private int Leap(int place, int move, int[] chord, bool home)
    {
        if (home)
            return Settle(place + move, chord, home);
        var direction = Math.Sign(move);
        for (var step = place + move; step >= 0 && step < ladder.Length; step += direction)
            if (Belongs(step, chord))
                return step;
        return Settle(place - 2 * move, chord, home);
    }

    private bool Belongs(int step, int[] tones) => Array.Exists(tones, tone => (ladder[step] - key - tone) % 12 == 0);

    /// <summary>The nearest step that belongs to the chord, or to its root alone.</summary>
    private int Settle(int place, int[] chord, bool home)
    {
        place = Fold(place);
        var wanted = home ? chord[..1] : chord;
        for (var away = 0; away < ladder.Length; away++)
            foreach (var step in (int[])[place + away, place - away])
                if (step >= 0 && step < ladder.Length && Belongs(step, wanted))
                    return step;
        return place;
    }

    /// <summary>Turns back at the ends of the range.</summary>
    private int Fold(int place) =>
        place < 0 ? -place
        : place >= ladder.Length ? 2 * (ladder.Length - 1) - place
        : place;

    private Figure NewFigure()
    {
        var rhythms = Rhythms[(song.Beats == 3 ? 3 : 4, Math.Clamp(song.Pace, 0, 2))];
        var lengths = rhythms[random.Next(rhythms.Length)].Select(digit => digit - '0').ToArray();
        var shape = Shapes[random.Next(Shapes.Length)];
        return new(
            lengths,
            [.. lengths.Select((_, i) => (shape[i % shape.Length] == '+' ? 1 : -1) * (random.Next(4) == 0 ? 2 : 1))],
            false
        );
    }

    /// <summary>A bar at whose end one can breathe.</summary>
    private Figure Rest(int notes)
    {
        int[] lengths = notes == 1 ? [2 * song.Beats] : [2, 2 * song.Beats - 2];
        return new(lengths, [.. lengths.Select(_ => -1)], true);
    }

    private sealed record Figure(int[] Lengths, int[] Moves, bool IsRest);
}
