using Engine;

/// <summary>One entry of the log console: a line for the list, and everything for the reader of that line.</summary>
public sealed class LogMsgFormat(string m_stContent, string m_stStackTrace, LogLevel m_LogType)
{
    /// <summary>Stands before both texts, in the colour of the level.</summary>
    public string Mark { get; } = $"[{(m_LogType == LogLevel.Info ? "Log" : m_LogType)}]";

    public LogView.ELogType Level { get; } = LogView.changeLogTypeToELogType(m_LogType);

    public string LabelText { get; } = m_stContent.Split('\n')[0];

    /// <summary>Leaves its first line to the mark.</summary>
    public string DetailText => $"\n\n{m_stContent}\n\n{m_stStackTrace}\n";
}
