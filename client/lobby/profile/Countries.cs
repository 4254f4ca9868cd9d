namespace Lobby;

/// <summary>The countries that a player can say he is from. A country's name is also that of its flag in "playercountry".</summary>
public static class Countries
{
    private static readonly OrderedDictionary<byte, string> m_dicCountryData = [];

    /// <summary>In the order of the table.</summary>
    public static IReadOnlyList<byte> m_byteCountryKeyList => [.. m_dicCountryData.Keys];

    /// <summary>A line is a number, a TAB and a name; others are skipped.</summary>
    public static void LoadCountryData(string table)
    {
        m_dicCountryData.Clear();
        foreach (var line in table.Split('\n'))
            if (line.Split('\t') is [var number, var name] && byte.TryParse(number, out var key))
                m_dicCountryData[key] = name.Trim();
    }

    public static string? GetSpriteName(byte country) =>
        XMain.instance == null ? "United States" : m_dicCountryData.GetValueOrDefault(country);
}
