using System.Text.Json.Nodes;
using Engine;

namespace Baker.Sounds;

/// <summary>Plays the common sounds of games over their music and tells which are drowned.</summary>
internal static class GameCheck
{
    public static void Run(Kitchen kitchen, Pantry pantry, IReadOnlyCollection<string> games, TextWriter report)
    {
        Dish[] dishes = [.. kitchen.ReadMenu().Values.Where(dish => games.Contains(dish.Name)).Select(OnlySounds)];
        var files = kitchen.Bake(dishes);
        var orchestra = new Orchestra(pantry);
        var heard = new List<(string Sound, string Game, double Clear)>();
        foreach (var (dish, file) in dishes.Zip(files))
        {
            using var bundle = Bundle.Open(file);
            foreach (var name in bundle.Names)
                if (Backing.Decode(bundle.ReadBytes(name)).Max(MathF.Abs) > 0.99f)
                    report.WriteLine($"{dish.Name}: {name} is cut off at its peaks");
            // only pieces of music are portions of their own; the first is the game's usual one
            if (dish.Helpings.FirstOrDefault(helping => helping.Entry != null) is not { } piece)
                continue;
            heard.Add(("(the tune)", dish.Name, ClearnessOfTune(JsonNode.Parse(piece.Json.Value)!, orchestra)));
            var backing = new Backing(bundle.ReadBytes(piece.Entry!));
            foreach (var sound in SoundCook.Common.Where(sound => bundle.Has(sound + ".ogg")))
                heard.Add((sound, dish.Name, backing.Clearness(bundle.ReadBytes(sound + ".ogg"))));
        }
        report.WriteLine(
            """
            How far the clearest third of an octave of each sound stands out from its game's music, and the tune from its
            band, in decibels: in the median game, and in the worst ones. 10 is heard well; what lies below 0 is drowned.
            """
        );
        foreach (var sound in heard.GroupBy(it => it.Sound))
        {
            var ranked = sound.OrderBy(it => it.Clear).ToArray();
            var worst = string.Join(", ", ranked.Take(3).Select(it => $"{it.Clear:0} {it.Game}"));
            report.WriteLine($"{sound.Key, -14}{ranked[ranked.Length / 2].Clear, 4:0}   {worst}");
        }
    }

    private static Dish OnlySounds(Dish dish) =>
        new(dish.Name, () => [.. dish.Helpings.Where(helping => helping.Section == "sound")]);

    /// <summary>In the middle one of all tenths of a second in which the tune sounds.</summary>
    private static double ClearnessOfTune(JsonNode recipe, Orchestra orchestra)
    {
        var song = SoundCook.ReadSong(recipe["song"]!.AsObject());
        var tune = Score.Play(song with { Band = [], Drums = null }, orchestra).Left;
        // the band is what is left when the tune is taken away: everybody plays alike with and without it
        var band = Score.Play(song, orchestra).Left.Zip(tune, (all, lead) => all - lead).ToArray();
        var (mine, others) = (Thirds.Measure(tune), Thirds.Measure(band));
        var least = mine.Max(third => third.Max()) / 100;
        var clear = Enumerable
            .Range(0, mine[0].Length)
            .Where(moment => mine.Max(third => third[moment]) > least)
            .Select(moment => mine.Zip(others, (tone, other) => tone[moment] / (other[moment] + 1e-9)).Max())
            .Order()
            .ToArray();
        return 10 * Math.Log10(clear[clear.Length / 2]);
    }
}
