using System.Diagnostics;
using Baker;
using Baker.Art;
using Engine;

const string Usage = """
    Bakes the bundles of this checkout.
      baker OUTPUT [BUNDLE...]              all bundles, or only those named, into a folder
      baker --sheet OUT.png BUNDLE [WORD]   a picture of a bundle's sprites, or of those whose name holds the word
    """;

try
{
    switch (args)
    {
        case ["--sheet", var picture, var bundle, .. var words]:
            var folder = Path.Combine(Path.GetTempPath(), "baker-sheets");
            Bake(folder, [bundle]);
            using (var baked = Bundle.Open(Path.Combine(folder, bundle)))
                File.WriteAllBytes(
                    picture,
                    ContactSheet.Draw(
                        baked,
                        name => words.All(name.Contains),
                        new Pantry(Pantry.UserCache).Find(Lettering.Black)
                    )
                );
            return 0;
        case [var output, .. var bundles] when !output.StartsWith('-'):
            Bake(output, bundles);
            return 0;
        default:
            Console.Error.WriteLine(Usage);
            return 2;
    }
}
catch (BakeException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static void Bake(string output, string[] bundles)
{
    var watch = Stopwatch.StartNew();
    new Kitchen(Directory.GetCurrentDirectory()).Bake(
        output,
        new Reporter(),
        bundles.Length == 0 ? null : bundles.Contains
    );
    Console.WriteLine($"ready after {watch.Elapsed.TotalSeconds:0.0} s");
}

/// <summary>Prints at once, from whichever thread bakes.</summary>
internal sealed class Reporter : IProgress<BakeProgress>
{
    public void Report(BakeProgress value) => Console.WriteLine($"{value.Baked}/{value.Total} {value.Bundle}");
}
