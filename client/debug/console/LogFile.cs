using System.Reflection;
using System.Text;
using Engine;

/// <summary>
/// Writes down what goes wrong, for whoever the player asks for help. While all is well, there is no file. Lines may come
/// from any thread.
/// </summary>
public sealed class LogFile
{
    /// <summary>A file that has grown beyond it is put aside at the next start, and no start adds more than this to it.</summary>
    private const int Most = 1 << 20;

    private readonly string m_stLogFileFullName = Path.Combine(Device.DataFolder, "errorLog.txt");
    private readonly StringBuilder m_sbLogMsg = new();
    private readonly HashSet<string> known = [];
    private int room = Most;

    public LogFile()
    {
        try
        {
            // never deleted: it may hold what the player wants to send
            if (new FileInfo(m_stLogFileFullName) is { Exists: true, Length: > Most } full)
                full.MoveTo(Path.ChangeExtension(m_stLogFileFullName, $"{DateTime.Now:yyyyMMdd-HHmmss}.txt"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // then it goes on growing
        }
    }

    /// <summary>With git's commit, if the program was built from a checkout that has one.</summary>
    private static string Version =>
        typeof(LogFile).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion;

    public void recvLogMsg(LogLevel level, string content)
    {
        if (level < LogLevel.Missing)
            return;
        lock (m_sbLogMsg)
        {
            // some faults come in every frame
            if (room <= 0 || !known.Add(content))
                return;
            room -= content.Length;
            m_sbLogMsg.Append($"{DateTime.Now:yyyy-MM-dd HH:mm:ss}, {Version}\n{level}\n{content}\n\n");
            writeLogFile();
        }
    }

    /// <summary>What can't be written stays for the next time.</summary>
    /// <returns>The file's path, if it holds all that it should.</returns>
    public string? writeLogFile()
    {
        lock (m_sbLogMsg)
        {
            if (m_sbLogMsg.Length > 0 && !Files.TryAppendLine(m_stLogFileFullName, m_sbLogMsg.ToString()))
                return null;
            m_sbLogMsg.Clear();
            return m_stLogFileFullName;
        }
    }
}
