using System.Globalization;
using Engine;

namespace Public;

/// <summary>The sizes of all files that can be fetched: lines of a name, a TAB and kilobytes.</summary>
public sealed class DownloadDataSizeListMgr
{
    private const int CheckChangeSize = 10240;
    private readonly OrderedDictionary<string, long> downloadDataSizeList = [];

    public DownloadDataSizeListMgr(string text)
    {
        foreach (var line in text.Split('\n'))
            if (line.Split('\t') is [{ Length: > 0 } name, var size, ..])
                downloadDataSizeList[name] = long.TryParse(size, CultureInfo.InvariantCulture, out var kb) ? kb : 0;
    }

    /// <summary>In kilobytes; 0 for a file that is not listed.</summary>
    public long GetDataSize(string fileName)
    {
        if (downloadDataSizeList.TryGetValue(fileName, out var size))
            return size;
        Log.Info("NoData_" + fileName);
        return 0;
    }

    /// <summary>"515 KB", or "19.54 MB" for more than ten megabytes.</summary>
    public string GetDataSizeToMessage(IEnumerable<string> fileNames)
    {
        var total = fileNames.Sum(GetDataSize);
        if (total <= CheckChangeSize)
            return string.Create(CultureInfo.InvariantCulture, $"{total} KB");
        var megabytes = MathF.Ceiling(total * (1f / 1024) * 100) / 100;
        return string.Create(CultureInfo.InvariantCulture, $"{megabytes} MB");
    }

    public IEnumerable<string> GetGameHelpTextures(int gameID)
    {
        var part = $"Game{gameID:00}Help";
        return downloadDataSizeList.Keys.Where(name => name.Contains(part));
    }
}
