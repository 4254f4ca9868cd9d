using System.Text.RegularExpressions;
using Engine;
using Games.Kit;

namespace Tests.Games;

/// <summary>A game of the kit's series that runs by itself and shows the boards that a test hands to it.</summary>
internal sealed class SeriesMachine<TRound>
    where TRound : SeriesRound
{
    public SeriesMachine(int number, bool isHeard = false)
    {
        Stage.Begin(new ManualClock());
        if (isHeard)
        {
            Casino.Load($"game{number}");
            new Node("Player", Stage.Persistent).Add<AudioPlayer>().m_bDebug = true;
        }
        GameBook.Find(number)!.BuildScene(Scenes.Current);
        Machine.Steps(5);
        Root = Machine.All<SeriesRoot<TRound>>().Single();
        if (Machine.All<LoneHouse>().Any())
            Machine.TakeHouse();
        Root.gameInitialData(BoardMessages.WriteMachine(new([Board()])));
    }

    public SeriesRoot<TRound> Root { get; }

    /// <summary>A board in the server's order on which no line pays, but for the given cells.</summary>
    public byte[] Board(params (int Cell, byte Code)[] cells)
    {
        byte[] board = [.. Enumerable.Range(0, Root.m_gameData.CellCount).Select(cell => (byte)(4 + cell % 5))];
        foreach (var (cell, code) in cells)
            board[cell] = code;
        return board;
    }

    public void Spin(params byte[][] boards)
    {
        Root.Panel.TestClickPlayOrStopButton();
        Machine.Until(() => Machine.All<Reel>().Any(reel => !reel.IsStop));
        var result = BoardMessages.WriteResult(0, 0, boards);
        Root.NetworkHandle(ref result);
    }

    /// <summary>Plays a spin to its end.</summary>
    /// <returns>Its sounds and music in their order, without repeats and without those of the kit's win shows.</returns>
    public string Listen(params byte[][] boards)
    {
        List<string> heard = [];
        Log.Written += Hear;
        Spin(boards);
        Finish();
        Log.Written -= Hear;
        return string.Join(' ', heard);

        void Hear(LogLevel level, string text)
        {
            var name = Regex.Match(text, @"(?:音效：|音樂)(?:\w+/)*([a-z_0-9]+)").Groups[1].Value;
            if (name is not ("" or "coins" or "coins_end" or "mega_win") && name != heard.LastOrDefault())
                heard.Add(name);
        }
    }

    /// <summary>The frames from each reel's landing to that of the next.</summary>
    public int[] LandingGaps() =>
        [.. Machine.All<Reel>().ToArray().Select(reel => Machine.Until(() => reel.IsReBound)).ToArray().Skip(1)];

    /// <returns>The highest score that the panel has held.</returns>
    public long Finish()
    {
        var score = 0L;
        Machine.Until(() =>
        {
            score = Math.Max(score, Root.Panel.ScoreValue);
            return Root.Panel.IsGameIdle();
        });
        return score;
    }
}
