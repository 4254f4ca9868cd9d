using System.Globalization;

namespace Engine;

/// <summary>
/// The player's settings by key. They reach the disk with <see cref="Save"/>, or with <see cref="SaveChanges"/>, which the
/// program calls in every frame: a crash loses none.
/// </summary>
public static class Preferences
{
    private static TextStore? store;
    private static string? folder;

    private static TextStore Store
    {
        get
        {
            if (store == null || folder != Device.DataFolder)
                store = new TextStore(Path.Combine(folder = Device.DataFolder, "preferences"));
            return store;
        }
    }

    public static bool Has(string key) => Store[key] != null;

    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(Store[key], CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static void SetInt(string key, int value) => Store[key] = value.ToString(CultureInfo.InvariantCulture);

    public static float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(Store[key], CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static void SetFloat(string key, float value) => Store[key] = value.ToString(CultureInfo.InvariantCulture);

    public static string GetString(string key, string otherwise = "") => Store[key] ?? otherwise;

    public static void SetString(string key, string value) => Store[key] = value;

    public static void Delete(string key) => Store[key] = null;

    /// <summary>Writes all settings; false, and a line in the log, where the disk refuses.</summary>
    public static bool Save() => Store.Save();

    /// <summary>Writes in the background what has changed.</summary>
    public static void SaveChanges() => Store.SaveChanges();
}
