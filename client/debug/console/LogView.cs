using System.Collections.Concurrent;
using System.Diagnostics;
using Engine;

/// <summary>The log console's entries since it was opened or cleared, and which of them pass its filters.</summary>
public sealed partial class LogView : Component
{
    /// <summary>Lines come from any thread, and are taken in by the next frame.</summary>
    private readonly ConcurrentQueue<LogMsgFormat> arrived = [];
    private readonly List<LogMsgFormat> m_listLogData = [];
    private readonly List<LogMsgFormat> displayed = [];
    private readonly int[] counts = new int[3];
    private readonly bool[] filters = [true, true, true];
    private LogMsgFormat? m_logDataChoose;

    public enum ELogType
    {
        Log,
        Warning,
        Error,
    }

    public IReadOnlyList<LogMsgFormat> Entries => m_listLogData;

    public static ELogType changeLogTypeToELogType(LogLevel level) =>
        level switch
        {
            LogLevel.Error => ELogType.Error,
            LogLevel.Warning or LogLevel.Missing => ELogType.Warning,
            _ => ELogType.Log,
        };

    public void clearLogView()
    {
        arrived.Clear();
        m_listLogData.Clear();
        displayed.Clear();
        Array.Clear(counts);
        m_logDataChoose = null;
    }

    protected override void OnEnabled() => Log.Written += recvLogMessage;

    protected override void OnDisabled()
    {
        Log.Written -= recvLogMessage;
        m_bIsDisplay = false;
        clearLogView();
    }

    protected override void OnUpdate()
    {
        while (arrived.TryDequeue(out var entry))
        {
            m_listLogData.Add(entry);
            counts[(int)entry.Level]++;
            if (filters[(int)entry.Level])
                displayed.Add(entry);
        }
    }

    private void FlipFilter(ELogType level)
    {
        filters[(int)level] ^= true;
        displayed.Clear();
        displayed.AddRange(m_listLogData.Where(entry => filters[(int)entry.Level]));
    }

    /// <summary>The trace begins with whoever wrote the line, however many of the log's own methods the compiler has merged.</summary>
    private void recvLogMessage(LogLevel level, string content)
    {
        var writer = new StackTrace()
            .GetFrames()
            .SkipWhile(frame => frame.GetMethod()?.DeclaringType?.Name is nameof(LogView) or nameof(Log));
        arrived.Enqueue(new(content, new StackTrace(writer).ToString(), level));
    }
}
