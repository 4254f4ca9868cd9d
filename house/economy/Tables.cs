namespace House;

/// <summary>The tables of content/tables, which the house is built with so that it and its clients count alike.</summary>
internal static class Tables
{
    public static string[] Lines(string name)
    {
        using var table = new StreamReader(typeof(Tables).Assembly.GetManifestResourceStream(name)!);
        return table.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }
}
