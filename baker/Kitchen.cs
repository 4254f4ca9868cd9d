using System.Collections.Concurrent;
using System.Text;
using System.Text.Json.Nodes;
using Baker.Art;
using Baker.Sounds;
using Engine;
using SkiaSharp;

namespace Baker;

/// <summary>
/// Turns a checkout's recipes into the bundles that players fetch, each when it is wanted. Bundles lie in a cache outside
/// the checkout and nowhere else, so only what is stale costs time. Safe from any thread and beside other processes.
/// </summary>
public sealed class Kitchen
{
    /// <summary>Ends the name of a portion that was cooked without a package that it would have liked.</summary>
    private const string Makeshift = ".makeshift";

    /// <summary>A game's art takes all cores and up to two gigabytes, so only this many are cooked at once on a machine.</summary>
    internal const int Ovens = 3;

    private readonly string cacheFolder;
    private readonly BakeCache cache;
    private readonly Lazy<IReadOnlyDictionary<string, Dish>> menu;

    /// <summary>Its name in the cache.</summary>
    private readonly Lazy<string> card;

    static Kitchen()
    {
        // cooks keep many pool threads busy: without spare ones, downloads and sockets of the same program would stand still
        ThreadPool.SetMinThreads(Environment.ProcessorCount * 6, Environment.ProcessorCount);
        // without this the drawing library does with the oldest processors' instructions, and a quarter longer
        SKGraphics.Init();
    }

    /// <param name="checkout">The folder that holds content/ and games/.</param>
    /// <param name="cache">Where bundles and packages are kept; the user's cache folder by default.</param>
    public Kitchen(string checkout, string? cache = null)
    {
        Checkout = checkout;
        cacheFolder = cache ?? Pantry.UserCache;
        Files.MakeOwnFolder(cacheFolder);
        this.cache = new(Path.Combine(cacheFolder, "baked"));
        (menu, card) = (new(ReadKeptMenu), new(() => MenuCard.NameFor(checkout)));
    }

    public string Checkout { get; }

    /// <summary>The checkout that this program was built in, or the current folder if it lies in none.</summary>
    public static string FindCheckout()
    {
        var folder = AppContext.BaseDirectory;
        while (folder != null && !File.Exists(Path.Combine(folder, "Casino.slnx")))
            folder = Path.GetDirectoryName(folder);
        return folder ?? Directory.GetCurrentDirectory();
    }

    /// <summary>Unpacks a package into a folder; npm by default.</summary>
    public Action<Package, string>? Fetch { get; init; }

    /// <summary>For a program that stays open: see <see cref="NextDoor"/>.</summary>
    public bool BakesNextDoor { get; init; }

    /// <summary>
    /// Whether a game waits for the large packages of acting figures. If not, it is baked with still ones, and with acting
    /// ones when it is wanted again after <see cref="FetchFigures"/>.
    /// </summary>
    public bool WaitsForFigures { get; init; } = true;

    /// <summary>How much has come, in bytes, of the packages that somebody waits for now.</summary>
    public long Arriving => new Pantry(cacheFolder).Arriving;

    /// <summary>
    /// For a program whose recipes stay as they are while it runs, however many clients it serves: see <see cref="MenuCard"/>.
    /// </summary>
    public bool KeepsMenu { get; init; }

    /// <summary>Every bundle that the recipes describe now, by name. Bakes nothing.</summary>
    public IReadOnlyDictionary<string, Dish> ReadMenu() => KeepsMenu ? menu.Value : ReadMenuAnew();

    /// <summary>Leaves the menu's card for the next start, unless it is there. This reads every recipe.</summary>
    /// <exception cref="BakeException">A recipe is faulty.</exception>
    public void LeaveCard() =>
        cache.Once(card.Value, () => cache.Store(card.Value, [(MenuCard.Entry, MenuCard.Write(ReadMenu().Values))]));

    /// <summary>
    /// Gives the engine the fonts of all texts, which it reads letter by letter from the files of their package, and the
    /// words that stay whole in them.
    /// </summary>
    public void LoadFonts()
    {
        ChineseWords.Learn(File.ReadAllText(Path.Combine(Checkout, "content/words.txt")));
        var pantry = new Pantry(cacheFolder, Fetch);
        foreach (var weight in (FontWeight[])[FontWeight.Medium, FontWeight.Bold, FontWeight.Black])
        {
            var name = $"{(int)weight}{weight}";
            Fonts.Register(weight, pantry.Find($"@expo-google-fonts/noto-sans-tc/{name}/NotoSansTC_{name}.ttf"));
        }
    }

    /// <summary>The file of a bundle, baked if it is stale.</summary>
    /// <exception cref="BakeException">There is no such recipe, or something in it can't be made.</exception>
    public string Bake(string bundle) => Bake([bundle])[0];

    /// <inheritdoc cref="Bake(IReadOnlyList{Dish}, Action{float}, bool)"/>
    /// <param name="orders">Bundles, or single files of them: "banner/wheel.png".</param>
    public string[] Bake(IEnumerable<string> orders)
    {
        var menu = ReadMenu();
        return Bake([.. orders.Select(Find)]);

        Dish Find(string order) =>
            menu.GetValueOrDefault(order)
            ?? menu.GetValueOrDefault(order.Split('/')[0])?.Entries.FirstOrDefault(entry => entry.Order == order)
            ?? throw new BakeException($"There is no recipe of \"{order}\".");
    }

    /// <summary>The files of several bundles, in their order; the stale ones are baked side by side.</summary>
    /// <param name="progress">Hears the share that is ready, on any thread.</param>
    /// <param name="ahead">
    /// They are not read now, perhaps never: of those that are there, it is enough that they open.
    /// </param>
    /// <exception cref="BakeException">Names everything that can't be made.</exception>
    public string[] Bake(IReadOnlyList<Dish> dishes, Action<float>? progress = null, bool ahead = false)
    {
        var ordered = DateTime.UtcNow;
        Helping[] due = [.. dishes.SelectMany(dish => dish.Helpings).Distinct().OrderByDescending(it => it.Size)];
        Parallel.ForEach(
            dishes,
            dish =>
            {
                // several are copied into one file, which would hide their damage
                foreach (var helping in dish.Helpings)
                    cache.ThrowOutDamaged(helping.Stamp, opensOnly: ahead && dish.Helpings.Count == 1);
            }
        );
        if (BakesNextDoor && ShareReady() < 1)
            NextDoor.Bake(
                Checkout,
                cacheFolder,
                WaitsForFigures,
                dishes.Select(dish => dish.Order),
                () => progress?.Invoke(ShareReady())
            );
        var (files, hasCooked) = CookAll(due, ordered, progress);
        if (hasCooked)
        {
            cache.ThrowOutUnused();
            // the cooks' pictures are native memory, which their finalizers free
            GC.Collect();
            GC.WaitForPendingFinalizers();
            SKGraphics.PurgeAllCaches();
            Device.ReturnMemory();
        }
        return [.. dishes.Select(dish => Join([.. dish.Helpings.Select(helping => files[helping])], ahead))];

        float ShareReady() => due.Count(helping => cache[helping.Stamp].Exists) / (float)due.Length;
    }

    /// <summary>Fetches the packages that games were baked without.</summary>
    /// <exception cref="BakeException">One can't be had now.</exception>
    public void FetchFigures() => new Pantry(cacheFolder, Fetch).FetchWanted();

    /// <summary>Takes a bundle's portions out of the cache: whoever wants it next bakes them.</summary>
    public void Forget(string bundle)
    {
        foreach (var helping in ReadMenu()[bundle].Helpings)
            cache[helping.Stamp].Delete();
    }

    /// <summary>From the card that an earlier start has left; a recipe is then read only when something of it is cooked.</summary>
    private Dictionary<string, Dish> ReadKeptMenu()
    {
        cache.ThrowOutDamaged(card.Value);
        if (cache.Use(card.Value) is not { } file)
            return ReadMenuAnew();
        var recipes = new Lazy<Dictionary<string, Dish>>(ReadMenuAnew);
        using var text = Bundle.Open(file);
        return MenuCard.Read(text.ReadText(MenuCard.Entry), Find).ToDictionary(dish => dish.Name);

        Helping Find(string bundle, string stamp, string section, string? entry) =>
            Serve(bundle, section, entry, stamp, new(() => Read(bundle, section, entry)));

        string Read(string bundle, string section, string? entry) =>
            recipes.Value[bundle].Helpings.Single(it => it.Section == section && it.Entry == entry).Json.Value;
    }

    private Dictionary<string, Dish> ReadMenuAnew()
    {
        var cooks = Hire(new Pantry(cacheFolder));
        return RecipeBook
            .Open(Checkout, cooks.Keys.ToHashSet())
            .ToDictionary(bundle => bundle.Key, bundle => ToDish(bundle.Key, bundle.Value));

        Dish ToDish(string name, Lazy<Recipe> recipe) =>
            new(name, () => [.. Divide(recipe.Value, cooks)], () => recipe.Value.Needs);
    }

    private Dictionary<string, ICook> Hire(Pantry pantry)
    {
        var easel = new Easel(pantry);
        var cards = new Cards(easel, Checkout);
        ICook[] all =
        [
            new AtlasCook(easel, Checkout),
            new PicturesCook(easel),
            new LogoCook(easel, cards),
            new BadgeCook(easel, cards),
            new ThemeCook(easel),
            new FilesCook(Checkout),
            new ProtectedCook(Checkout),
            new SoundCook(pantry),
        ];
        return all.ToDictionary(cook => cook.Section);
    }

    private IEnumerable<Helping> Divide(Recipe recipe, Dictionary<string, ICook> cooks)
    {
        foreach (var (section, content) in recipe.Sections)
        foreach (var portion in cooks[section].Divide(content))
        {
            var json = portion.Content.ToJsonString();
            var stamp = Stamp(recipe.Bundle, cooks[section], portion.Content, json);
            yield return Serve(recipe.Bundle, section, portion.Entry, stamp, new(json));
        }
    }

    private Helping Serve(string bundle, string section, string? entry, string stamp, Lazy<string> json)
    {
        // each makeshift changes the label, so a player who got one asks for the bundle again at his next start
        var label = cache[stamp + Makeshift] is { Exists: true } last ? stamp + last.LastWriteTimeUtc.Ticks : stamp;
        return new(bundle, section, json, entry, stamp, label, cache[stamp].FullName, GuessSize(section));
    }

    private static bool IsLarge(string section) => section is "theme" or "logos";

    private static long GuessSize(string section) => IsLarge(section) ? 18_000_000 : 600_000;

    private IDisposable TakeOven() =>
        Turn.Take([.. Enumerable.Range(1, Ovens).Select(oven => Path.Combine(cacheFolder, $"oven{oven}"))]);

    /// <summary>The fingerprint of all that goes into a portion.</summary>
    private string Stamp(string bundle, ICook cook, JsonNode portion, string json) =>
        Fingerprint.Of([
            Encoding.UTF8.GetBytes($"{bundle} {cook.Section} {cook.Version} {json}"),
            .. cook.Ingredients(portion).Select(ReadIngredient),
        ]);

    private byte[] ReadIngredient(string file)
    {
        var path = Path.Combine(Checkout, file);
        return File.Exists(path)
            ? File.ReadAllBytes(path)
            : throw new BakeException($"The recipe names \"{file}\", which does not exist.");
    }

    private (IDictionary<Helping, string> Files, bool HasCooked) CookAll(
        Helping[] due,
        DateTime ordered,
        Action<float>? progress
    )
    {
        // cooks remember the icons that they drew: hired for one order, they never pile up those of all games.
        // The musicians lack nothing when a figure can't be fetched, so they have a pantry of their own
        var (figures, instruments) = (new Pantry(cacheFolder, Fetch, WaitsForFigures), new Pantry(cacheFolder, Fetch));
        var (artists, musicians) = (Hire(figures), Hire(instruments));
        var files = new ConcurrentDictionary<Helping, string>();
        var faults = new ConcurrentBag<(string Bundle, Exception Reason)>();
        var hasCooked = false;
        Parallel.ForEach(
            Partitioner.Create(due, loadBalance: true),
            new() { MaxDegreeOfParallelism = Environment.ProcessorCount },
            (helping, others) =>
            {
                try
                {
                    files[helping] = Cook(helping);
                    progress?.Invoke((float)files.Count / due.Length);
                }
                catch (Exception error)
                {
                    // the others are baked all the same, so that one run tells everything that is wrong with the recipes
                    foreach (var reason in error is AggregateException many ? many.Flatten().InnerExceptions : [error])
                        faults.Add((helping.Bundle, reason));
                    if (faults.Any(fault => IsOfMachine(fault.Reason)))
                        others.Stop();
                }
            }
        );
        return faults.IsEmpty ? (files, hasCooked) : throw Sum(faults);

        string Cook(Helping helping) => cache.Use(helping.Stamp) ?? CookAnew(helping);

        string CookAnew(Helping helping)
        {
            var isMusic = helping.Section == "sound";
            var (cook, pantry) = isMusic
                ? (musicians[helping.Section], instruments)
                : (artists[helping.Section], figures);
            var portion = JsonNode.Parse(helping.Json.Value)!;
            // stamped anew: a file that it names may have changed since the menu was read
            var stamp = Stamp(helping.Bundle, cook, portion, helping.Json.Value);
            return cache.Once(
                stamp,
                () =>
                {
                    // the process next door has just made it for this order, and the package has not come since
                    if (cache[stamp + Makeshift] is { Exists: true } made && made.LastWriteTimeUtc >= ordered)
                        return made.FullName;
                    using var oven = IsLarge(helping.Section) ? TakeOven() : null;
                    hasCooked = true;
                    var entries = cook.Cook(helping.Bundle, portion).ToArray();
                    if (pantry.Lacking.Count == 0)
                        return cache.Store(stamp, entries);
                    if (WaitsForFigures)
                        Terminal.PrintError(
                            $"{helping.Bundle} has still figures for now: {string.Join(", ", pantry.Lacking)} could not be fetched."
                        );
                    return cache.Store(stamp + Makeshift, entries);
                }
            );
        }
    }

    /// <summary>No recipe is to blame: the disk is full, or a package can't be had.</summary>
    private static bool IsOfMachine(Exception fault) =>
        fault is IOException or UnauthorizedAccessException or PackageException;

    private static BakeException Sum(IReadOnlyCollection<(string Bundle, Exception Reason)> faults)
    {
        var all = new AggregateException(faults.Select(fault => fault.Reason));
        // one sentence for one cause, however many bundles it struck
        return all.InnerExceptions.FirstOrDefault(IsOfMachine) is { } cause
            ? new(cause.Message, all)
            : new(string.Join('\n', faults.Select(it => $"{it.Bundle}: {it.Reason.Message}").Distinct().Order()), all);
    }

    /// <summary>One file with the entries of all portions.</summary>
    private string Join(string[] portions, bool ahead)
    {
        if (portions is [var only])
            return only;
        var name = Fingerprint.Of([.. portions.Select(file => Path.GetFileName(file))]);
        cache.ThrowOutDamaged(name, opensOnly: ahead);
        return cache.Once(name, () => cache.Store(name, portions.SelectMany(ReadEntries)));
    }

    private static IEnumerable<(string, byte[])> ReadEntries(string file)
    {
        using var portion = Bundle.Open(file);
        foreach (var name in portion.Names)
            yield return (name, portion.ReadBytes(name));
    }
}
