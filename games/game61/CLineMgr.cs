using System.Collections;
using Engine;
using Games.Kit;
using static Game61.Rules;

namespace Game61;

/// <summary>The paid lines of the three boards: one more each frame, and they stay.</summary>
public sealed class CLineMgr(SlotScene kit, SoundHolder sounds)
{
    /// <summary>With more lines than these only every other one sounds.</summary>
    private const int FewLines = 4;

    private readonly LineSheet sheet = new(kit.Front);
    private Routine? loop;

    public IEnumerator Play(NormalGameData spin)
    {
        var m_bDelaySound = spin.ListLines.Sum(lines => lines.Count) > FewLines;
        foreach (var (board, lines) in spin.ListLines.Index())
        foreach (var (place, line) in lines.Index())
        {
            Show(board, line, playSound: !m_bDelaySound || place % 2 == 0);
            yield return null;
        }
        yield return Wait.Frames(10);
    }

    /// <param name="entries">Entry n is the nth paid line of every board; a board with fewer begins again.</param>
    public void PlayLineLoop(NormalGameData spin, int[] entries, bool playSound)
    {
        loop?.Stop();
        loop = kit.Panel.Run(Draw());

        IEnumerator Draw()
        {
            foreach (var entry in entries)
            {
                foreach (var (board, lines) in spin.ListLines.Index())
                {
                    if (lines.Count > 0)
                        Show(board, lines[entry % lines.Count], playSound && (entries.Length == 1 || board != 1));
                    yield return null;
                }
                yield return null;
            }
        }
    }

    public void Idle()
    {
        loop?.Stop();
        sheet.Clear();
    }

    private void Show(int board, SLineData line, bool playSound)
    {
        var places = Array.ConvertAll(
            m_LineMap[line.LineIndex],
            cell => CBarManager.PlaceOf(board * BoardCells + cell)
        );
        sheet.Show(line.LineIndex, places, width: 4.5f);
        if (playSound)
            sounds.PlaySound("line");
    }
}
