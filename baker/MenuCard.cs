using System.Text;

namespace Baker;

/// <summary>
/// What a menu tells, as text: for every bundle a line with its name, its needs and its helpings. Reading all recipes takes
/// longer than anything else at a start, so a checkout's card serves until a file changes.
/// </summary>
internal static class MenuCard
{
    public const string Entry = "menu";

    /// <summary>Changes with the baker, and with every file that a recipe may be read from.</summary>
    public static string NameFor(string checkout)
    {
        var themes = RecipeBook
            .Themes(checkout)
            .Select(theme => new FileInfo(theme))
            .SelectMany(theme => theme.Directory!.EnumerateFiles("*.svg", SearchOption.AllDirectories).Append(theme));
        var content = new DirectoryInfo(Path.Combine(checkout, "content"));
        var files = content.EnumerateFiles("*", SearchOption.AllDirectories).Concat(themes);
        return Fingerprint.Of([
            $"{typeof(MenuCard).Module.ModuleVersionId}",
            .. files
                .Select(file => $"{file} {file.LastWriteTimeUtc.Ticks} {file.Length}")
                .Order(StringComparer.Ordinal),
        ]);
    }

    public static byte[] Write(IEnumerable<Dish> menu) =>
        Encoding.UTF8.GetBytes(
            string.Join(
                '\n',
                menu.Select(dish =>
                    string.Join(
                        '\t',
                        [
                            dish.Name,
                            string.Join(' ', dish.Needs),
                            .. dish.Helpings.Select(helping => $"{helping.Stamp} {helping.Section} {helping.Entry}"),
                        ]
                    )
                )
            )
        );

    /// <param name="serve">Makes a helping of its bundle, stamp, section and entry.</param>
    public static IEnumerable<Dish> Read(string card, Func<string, string, string, string?, Helping> serve) =>
        from line in card.Split('\n')
        let parts = line.Split('\t')
        select new Dish(
            parts[0],
            () =>
                [
                    .. parts[2..]
                        .Select(part => part.Split(' ', 3))
                        .Select(it => serve(parts[0], it[0], it[1], it[2] is "" ? null : it[2])),
                ],
            () => parts[1].Split(' ', StringSplitOptions.RemoveEmptyEntries)
        );
}
