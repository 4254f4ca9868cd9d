/*
 * Collects log messages in a queue while the console is enabled and shows them in one label. The
 * message handler only queues the entry and raises a flag; the label is written in OnUpdate, which
 * keeps the engine's objects away from logging threads.
 */
using System.Collections.Concurrent;
using Engine;

/// <summary>The log console on screen: the last lines since it was opened.</summary>
public sealed class LogView : Component
{
    private const int Lines = 24;

    /// <summary>Lines may come from any thread.</summary>
    private readonly ConcurrentQueue<LogMsgFormat> entries = [];
    private Label text = null!;
    private volatile bool isStale;

    protected override void OnCreated()
    {
        var back = Node.AddSprite("white", width: 1280, height: 720);
        back.Color = Color.Black.WithAlpha(0.6f);
        text = Node.AddLabel("", -620, 340, 16, width: 1240, align: Align.Left);
        (text.Pivot, text.Overflow) = (Pivot.TopLeft, Overflow.Clamp);
        text.SetSize(1240, 680);
    }

    protected override void OnEnabled()
    {
        // Starts empty at each opening, and the raised flag makes the next update wipe the old
        // text.
        entries.Clear();
        isStale = true;
        Log.Written += recvLogMessage;
    }

    protected override void OnDisabled() => Log.Written -= recvLogMessage;

    protected override void OnUpdate()
    {
        if (!isStale)
            return;
        // Lowered before the queue is read: a line that arrives meanwhile raises it again and is
        // drawn in the next update.
        isStale = false;
        text.Text = string.Join('\n', entries.Select(entry => entry.tolabelString()));
    }

    private void recvLogMessage(LogLevel level, string content)
    {
        entries.Enqueue(new LogMsgFormat(content, level));
        // Drops the oldest entry once there are more than 24.
        if (entries.Count > Lines)
            entries.TryDequeue(out _);
        isStale = true;
    }
}
