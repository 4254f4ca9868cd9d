using Baker;
using Games.Kit;

namespace Desktop;

/// <summary>Seconds from the OK for the download of a game that nobody has baked until it can be played.</summary>
internal static class FirstGameFigure
{
    public static double Measure(IGame game)
    {
        var cache = Directory.CreateTempSubdirectory("casino-bench").FullName;
        try
        {
            // links to all of the user's cache, so that the game can be taken out without anybody else losing it
            Directory.CreateSymbolicLink(Path.Combine(cache, "packages"), Path.Combine(Pantry.UserCache, "packages"));
            var baked = Directory.CreateDirectory(Path.Combine(cache, "baked")).FullName;
            foreach (var file in Directory.GetFiles(Path.Combine(Pantry.UserCache, "baked")))
                if (!Path.HasExtension(file))
                    File.CreateSymbolicLink(Path.Combine(baked, Path.GetFileName(file)), file);
            Assets.Kitchen = new(Assets.Checkout, cache) { BakesNextDoor = true };
            Assets.Kitchen.Forget(Assets.BundleOf(game));
            return Rehearsal.OpenHall().Enter(game.Number).TotalSeconds;
        }
        finally
        {
            Directory.Delete(cache, recursive: true);
        }
    }
}
