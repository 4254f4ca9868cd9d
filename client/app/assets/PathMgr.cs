using Engine;
using Utility;

/// <summary>Where a file stands on the asset server, and where its copy lies on this device.</summary>
public static class PathMgr
{
    /// <summary>What a file is for: it names the folder, here as on the server.</summary>
    public enum EUseType
    {
        BANNER,
        GAME_HELP,
        PHOTO,
        OTHER,
        SYSTEM,
        BACKGROUND_MUSIC,
    }

    /// <summary>Scheme, host and port of the asset server, without a "/" at the end.</summary>
    public static string ServerAddress
    {
        get => Http.Home;
        set => Http.Home = value;
    }

    /// <summary>Where the files of this version of the program begin.</summary>
    public static string BaseUrl { get; set; } = "";

    public static void initBaseUrl(string downloadFolder) =>
        BaseUrl = $"{ServerAddress}/oversea/Mirthvale/{RequiredAssets.Platform}/{downloadFolder}/{Device.AppVersion}";

    public static string GetCloudSystemAssetBundlePath(string fileName, EUseType useType) =>
        $"{BaseUrl}{GetDocumentSubdirectory(useType)}/{Uri.EscapeDataString(fileName)}";

    /// <summary>
    /// The file's place on this device, as a path or as an address; its folder exists afterwards. File names come from
    /// downloaded lists, so one that would lead out of the folder is refused with an <see cref="InvalidDataException"/>.
    /// </summary>
    public static string GetDocumentDirectoryPath(string fileName, bool needBasePath, EUseType useType)
    {
        var folder = Path.GetFullPath(GetDocumentPath() + GetDocumentSubdirectory(useType));
        var path =
            Files.Inside(folder, fileName) ?? throw new InvalidDataException($"'{fileName}' is no name of a file");
        CheckDirectoryExists(folder);
        return needBasePath ? new Uri(path).AbsoluteUri : path;
    }

    public static string GetDocumentSubdirectory(EUseType useType) =>
        useType switch
        {
            EUseType.BANNER => "/Banner",
            EUseType.GAME_HELP => "/GameHelp",
            EUseType.PHOTO => "/../Photo",
            EUseType.SYSTEM => "/System",
            EUseType.BACKGROUND_MUSIC => "/BackgroundMusic",
            _ => "",
        };

    /// <summary>The folder of the bundles; all but the photos lie in it or below.</summary>
    public static string GetDocumentPath() => Path.Combine(ZibUtility.documents, RequiredAssets.Platform);

    public static void CheckDirectoryExists(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn(error.Message);
            FilesWriter.TellThatNothingCanBeStored();
        }
    }
}
