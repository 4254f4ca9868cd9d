namespace Baker.Sounds;

/// <summary>Turns what a recipe says of a song into a tape that runs round without a seam.</summary>
internal static class Score
{
    /// <summary>What else keeps in the background, in decibels below the melody.</summary>
    private static readonly Dictionary<string, double> Behind = new()
    {
        ["pad"] = -10,
        ["drone"] = -9,
        ["roll"] = -9,
        ["sparkle"] = -10,
        ["arp"] = -8,
    };

    public static Tape Play(Song song, Orchestra orchestra)
    {
        var form = new Form(song);
        var tape = new Tape(form.Seconds, loop: true);
        var stand = new Stand(song, orchestra, tape);

        var lead = orchestra.Find(song.Lead);
        var answer = orchestra.Find(song.Answer ?? song.Lead);
        var (tune, other) = form.WriteTune(lead.Center, answer.Center);
        stand.Play(lead, tune, 0, 0.05f, rolls: true);
        stand.Play(answer, other, -1, -0.2f, rolls: true);
        for (var i = 0; i < song.Band.Length; i++)
        {
            if (song.Band[i].Split(' ') is not [var name, var way])
                throw new BakeException($"\"{song.Band[i]}\" should be an instrument and what it does.");
            var player = orchestra.Find(name);
            var notes = Accompaniment.Write(way, song, form.Chords, player.Center);
            // basses stand in the middle, the others by turns on either side
            if (player.Center < 50)
                stand.Play(player, notes, -5, 0);
            else
                stand.Play(player, notes, Behind.GetValueOrDefault(way, -7), i % 2 == 0 ? 0.35f : -0.35f);
        }
        if (song.Drums != null)
            stand.Drum(Grooves.Play(song.Drums, form.Beats).Concat(Grooves.Fill(song, form.Beats)), -6);
        Room.Fill(tape, song.Room);
        return tape;
    }
}
