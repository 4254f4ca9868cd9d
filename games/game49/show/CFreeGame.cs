using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game49;

/// <summary>
/// The free games. Each aims at the next cell of a spiral through the nest: a wild stays there, a skull ends them all. The
/// thirteenth goal is the heart, four cells as one; after it the spiral begins anew.
/// </summary>
public sealed class CFreeGame(SlotScene kit, SoundHolder sounds, GameSpeed_G49 speed, CBarMachine m_FreeBarMachine)
{
    private const int LastStep = 12;

    /// <summary>What the wilds are called and sound like when there are four, eight and sixteen.</summary>
    private static readonly Dictionary<int, (string Word, string Sound)> Milestones = new()
    {
        [3] = ("四格百搭", "wilds_4"),
        [7] = ("八格百搭", "wilds_8"),
        [LastStep] = ("滿巢百搭", "wilds_16"),
    };

    private readonly CRoundAni m_RoundAni = new(kit, sounds, speed.g_iCroundAni_WaitDisenable);

    // set by the view

    public required CFrameAniMain Frames { get; init; }

    public required Phoenix Phoenix { get; init; }

    public required Func<long, IEnumerator> ShowScore { get; init; }

    /// <summary>Ends with the skull, or with the last board.</summary>
    public IEnumerator Play(CMissionList[] boards)
    {
        foreach (var (game, board) in boards.Index())
        {
            var step = game % Nest.Goals.Length;
            if (step == LastStep)
                m_FreeBarMachine.SetBigGrid(true);
            // the player has a moment to look round before the first one
            yield return Delay(game == 0 ? 85 : 15);
            if (game == 0)
                sounds.PlaySound("free_round");
            m_RoundAni.PlayNumAni("免費遊戲", game + 1);
            yield return Delay(15);
            sounds.PlaySound("aim", loop: true);
            Frames.SetFreeFrameLock(step);
            sounds.PlaySound("reel", loop: true);
            yield return m_FreeBarMachine.PlayFree(step, board.Board);
            sounds.StopSound("reel");
            sounds.StopSound("aim");
            var isOver = board.HasSkullAt(game);
            if (!isOver)
                yield return Lock(step, board.Board);
            yield return Score(board);
            if (isOver)
                yield return Die(board);
            else if (step == LastStep)
                yield return Clear();
        }
    }

    private IEnumerator Delay(int frames) => Wait.Frames(speed.Frames(frames));

    private IEnumerator Lock(int step, int[] board)
    {
        sounds.PlaySound("lock");
        Frames.PlayWildAni(step, board);
        if (Milestones.TryGetValue(step, out var milestone))
        {
            m_RoundAni.PlayWord(milestone.Word);
            sounds.PlaySound(milestone.Sound);
            Phoenix.Beat(1);
        }
        yield return Delay(61);
        Frames.StopLine();
    }

    private IEnumerator Score(CMissionList board)
    {
        if (board.Win == 0)
            yield break;
        yield return Delay(15);
        sounds.PlaySound("line");
        Frames.PlayLine(board.Board, board.Wins.SelectMany(item => item.Cells).Distinct());
        yield return Delay(10);
        yield return ShowScore(board.Win);
        Frames.StopLine();
    }

    private IEnumerator Die(CMissionList board)
    {
        yield return Delay(5);
        sounds.PlaySound("skull");
        Frames.PlayLine(board.Board, board.CellsWith(CMissionList.IDEAD_ICON));
        yield return Delay(80);
        Frames.Reset();
    }

    private IEnumerator Clear()
    {
        yield return Delay(15);
        Frames.PlayUnlock();
        m_FreeBarMachine.SetBigGrid(false);
        m_FreeBarMachine.CloseCenter();
        yield return Delay(60);
    }
}
