using System.Diagnostics;
using Baker;
using Engine;

namespace Desktop;

/// <summary>Bakes and loads bundles of this checkout for scenes that run without the shell.</summary>
internal static class Assets
{
    private static readonly string Folder = Path.Combine(Pantry.UserCache, "look");
    private static readonly HashSet<string> Loaded = [];

    /// <summary>Brings the bundles up to date and registers their atlases and fonts.</summary>
    public static void Load(params string[] bundles)
    {
        var wanted = bundles.Where(Loaded.Add).ToArray();
        if (wanted.Length == 0)
            return;
        new Kitchen(Directory.GetCurrentDirectory()).Bake(Folder, wanted: wanted.Contains);
        foreach (var name in wanted)
        {
            using var bundle = Bundle.Open(Path.Combine(Folder, name));
            Fonts.Load(bundle);
            Atlas.RegisterAll(bundle);
        }
    }
}
