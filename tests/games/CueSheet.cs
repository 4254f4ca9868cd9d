using System.Text.RegularExpressions;
using Engine;
using Games.Kit;
using Public;

namespace Tests.Games;

/// <summary>A game that runs by itself, and the frame at which each of its sounds begins.</summary>
internal sealed class CueSheet
{
    private readonly List<(string Name, long Frame)> cues = [];

    public CueSheet(int number)
    {
        Stage.Begin(new ManualClock());
        Casino.Load($"game{number}");
        new Node("Player", Stage.Persistent).Add<AudioPlayer>().m_bDebug = true;
        GameBook.Find(number)!.BuildScene(Scenes.Current);
        Machine.Steps(5);
    }

    /// <summary>Plays a round to its end.</summary>
    /// <param name="meanwhile">Once, just after the reels have been told to start.</param>
    public void Spin(Action? meanwhile = null)
    {
        var panel = Machine.All<GameControlPanelWidget>().Single();
        Log.Written += Hear;
        try
        {
            panel.TestClickPlayOrStopButton();
            Machine.Until(() => cues.Count > 0);
            meanwhile?.Invoke();
            Machine.Until(panel.IsGameIdle);
        }
        finally
        {
            Log.Written -= Hear;
        }
    }

    /// <summary>So many sounds from the first of this name on, each as "name@frames since that one".</summary>
    /// <param name="except">How those begin that come by chance.</param>
    public string From(string first, int count, string? except = null)
    {
        var run = cues.SkipWhile(cue => cue.Name != first)
            .Where(cue => except == null || !cue.Name.StartsWith(except, StringComparison.Ordinal))
            .Take(count)
            .ToList();
        return string.Join(' ', run.Select(cue => $"{cue.Name}@{cue.Frame - run[0].Frame}"));
    }

    private void Hear(LogLevel level, string text)
    {
        var name = Regex.Match(text, @"(?:播放|淡進).*(?:音效：|音樂)(?:\w+/)*([a-z_0-9]+)").Groups[1].Value;
        if (name != "")
            cues.Add((name, Time.Frame));
    }
}
