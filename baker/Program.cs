using System.Diagnostics;
using System.Text.Json.Nodes;
using Baker;
using Baker.Art;
using Baker.Sounds;
using Engine;

const string Usage = """
    Bakes the bundles of this checkout into the cache. The game does that by itself, each when it is wanted.
      baker BUNDLE...                       bakes these, and tells where they lie
      baker --all                           bakes every bundle
      baker --sheet OUT.png BUNDLE [WORD]   a picture of a bundle's sprites, or of those whose name holds the word
      baker --theme OUT.png GAME            a picture of a game's theme, put together as its scene would be
      baker --figure OUT.png GAME @NAME     a figure that the theme composes, its grid and its movements, in a second
      baker --parts OUT.png ICON            the numbered parts of an icon, some of which a recipe may leave out
      baker --listen                        how well every instrument is in tune, loops and speaks
      baker --listen GAME...                how well the common sounds of these are heard over their music
    """;

var kitchen = new Kitchen(Kitchen.FindCheckout());
var pantry = new Pantry(Pantry.UserCache);
try
{
    switch (args)
    {
        case ["--sheet", var picture, var bundle, .. var words]:
            using (var baked = Bundle.Open(kitchen.Bake(bundle)))
                File.WriteAllBytes(
                    picture,
                    ContactSheet.Draw(baked, name => words.All(name.Contains), pantry.Find(Lettering.Black))
                );
            return 0;
        case ["--theme", var picture, var game]:
            using (var baked = Bundle.Open(kitchen.Bake(game)))
            {
                var theme = kitchen.ReadMenu()[game].Helpings.Single(helping => helping.Section == "theme");
                File.WriteAllBytes(picture, new Preview(baked, JsonNode.Parse(theme.Json.Value)!).Draw());
            }
            return 0;
        case ["--figure", var picture, var game, var figure]:
            var recipe = RecipeBook.ReadFile(Path.Combine(kitchen.Checkout, "games", game, "theme.json"));
            File.WriteAllBytes(picture, FigureSheet.Draw(pantry, recipe, figure));
            return 0;
        case ["--parts", var picture, var icon]:
            File.WriteAllBytes(picture, PartsSheet.Draw(pantry, icon));
            return 0;
        case ["--listen"]:
            InstrumentCheck.Run(pantry, Console.Out);
            return 0;
        case ["--listen", .. var games]:
            GameCheck.Run(kitchen, pantry, games, Console.Out);
            return 0;
        case ["--all"]:
            // a game's last steps leave cores free for the next one's first
            Parallel.ForEach(
                kitchen.ReadMenu().Values,
                new() { MaxDegreeOfParallelism = Kitchen.Ovens },
                dish => Tell(dish.Name, kitchen.Bake([dish])[0])
            );
            return 0;
        case [NextDoor.Word, var checkout, var cache, var waits, .. var orders]:
            return NextDoor.Serve(new(checkout, cache) { WaitsForFigures = bool.Parse(waits) }, orders);
        case [var first, ..] when !first.StartsWith('-'):
            var watch = Stopwatch.StartNew();
            foreach (var (name, file) in args.Zip(kitchen.Bake(args)))
                Tell(name, file);
            Console.WriteLine($"{watch.Elapsed.TotalSeconds:0.0} s");
            return 0;
        default:
            Console.Error.WriteLine(Usage);
            return 2;
    }
}
catch (Exception error) when (error is BakeException or AggregateException { InnerException: BakeException })
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static void Tell(string name, string file) =>
    Console.WriteLine($"{name}: {new FileInfo(file).Length / 1e6:0.0} MB in {file}");
