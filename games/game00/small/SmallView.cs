using System.Collections;
using Engine;
using Games.Kit;

namespace Games.Samples;

/// <summary>The view of a small slot game, made of the kit's pieces: a board, its lines, the count, and free games.</summary>
public sealed class SmallView : RoundView<SmallResult>
{
    private static readonly Rhythm rhythm = new() { Icons = 40 };

    private Board board = null!;
    private WinRun winRun = null!;

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    public void EnterRoom(int[] icons) => board.Show(icons);

    protected override void Prepare()
    {
        var reels = Kit.AddReels<Reel>(reel => reel.Fillers = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9]);
        board = new(Kit, reels, new(IconTypes: 13, RankOf) { Lines = SmallResult.Lines });
        board.Repeat(Panel.g_loopIconAndLineEffect);
        winRun = new(Kit);
    }

    protected internal override IEnumerator Play()
    {
        yield return PlayBoard(0);
        if (Result.Boards is [var only])
            Panel.g_loopIconAndLineEffect.Arm(only.Lines, only.Winners);
        else
            yield return PlayFreeGames();
        yield return Wait.Frames(rhythm.End);
    }

    /// <summary>The first board stands on the reels, and its win is in the player's money already.</summary>
    protected internal override IEnumerator Resume() => PlayFreeGames();

    protected internal override IEnumerator StopWithoutResult() => board.Stop(rhythm);

    private static SymbolRank RankOf(int icon) => icon > 9 ? SymbolRank.Wild : SymbolRank.Low;

    private IEnumerator PlayFreeGames()
    {
        yield return new FreeGames
        {
            Announce = Celebrate,
            ShowLeft = Panel.setFreeSpinCount,
            PlayBoard = PlayBoard,
        }.Play([.. Result.Boards.Select(shown => shown.FreeGames)]);
        Panel.closeFreeSpinSign();
        // the last board's winners would stand over darkened reels until the next spin
        board.Clear();
    }

    private IEnumerator PlayBoard(int number)
    {
        board.Clear();
        board.Start();
        yield return KeepSpinning(rhythm.Spin);
        var shown = Result.Boards[number];
        board.Set(shown.Icons);
        yield return board.Stop(rhythm, IsStopPressed ? [] : SmallResult.Form.Awaiting(shown.Crowns, needed: 3));
        if (shown.Win == 0)
            yield break;
        yield return Wait.Frames(rhythm.BeforeIcons);
        board.Celebrate(shown.Winners);
        board.DrawLines(shown.Lines);
        yield return Wait.Frames(rhythm.Icons + rhythm.BeforeCount);
        yield return winRun.Show(shown.Win, rhythm.Count);
        Panel.ScoreValue += shown.Win;
    }

    /// <summary>The crowns celebrate. A real game opens a notice here.</summary>
    private IEnumerator Celebrate(int number, int left)
    {
        Panel.setFreeSpinCount(left);
        board.Celebrate(Result.Boards[number].Crowns);
        return Wait.Frames(rhythm.Icons);
    }
}
