using Engine;

/// <summary>One entry of the log console: a line for the list, and everything for the reader of that line.</summary>
public sealed record LogMsgFormat(string m_stContent, LogLevel m_LogType)
{
    private string Mark => $"[{Color}][{m_LogType}][-]";

    private string Color =>
        m_LogType switch
        {
            LogLevel.Error => "FF0000",
            LogLevel.Warning or LogLevel.Missing => "FBFF00",
            _ => "FFFFFF",
        };

    public string tolabelString() => $"{Mark} {m_stContent.Split('\n')[0]}";

    public string toDetailString() => $"{Mark}\n\n{m_stContent}\n";
}
