using System.Text;
using Engine;

/// <summary>Gathers the log from any thread, and appends it to a file when it is told to.</summary>
public sealed class LogFile
{
    private readonly string m_stLogFileFullName = Path.Combine(Device.DataFolder, "errorLog.txt");
    private readonly StringBuilder m_sbLogMsg = new();

    public void recvLogMsg(LogLevel level, string content)
    {
        lock (m_sbLogMsg)
            m_sbLogMsg.Append($"{DateTime.Now}\n{level}\n{content}\n\n");
    }

    /// <summary>What can't be written stays for the next time.</summary>
    public void writeLogFile()
    {
        lock (m_sbLogMsg)
            if (Files.TryAppendLine(m_stLogFileFullName, m_sbLogMsg.ToString()))
                m_sbLogMsg.Clear();
    }
}
