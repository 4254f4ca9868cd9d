/*
 * Runs the rounds of a bonus on a fixed set of rows, with one timer for all of them. Play brings
 * the rows to the levels and targets of the round, lets the open ones choose side by side, reveals
 * the balls, and has Check carry out what they hold. Check goes through the kinds of result in a
 * fixed order, showing each through Award before it changes any row. The results are settled in
 * the Round beforehand; a choice only decides in which slot a result appears.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>Leads the rows through the rounds: choosing, revealing, and then what each chosen ball brings.</summary>
public sealed class Selector : Component
{
    private const int MessageDelayTime = 30;

    /// <summary>
    /// From the top row down, one height for each row, since Open looks them up by row number.
    /// </summary>
    private static readonly float[] SelectRowPosY = [243, 145, 47, -51, -149];

    private SelectRow[] m_SelectRow = [];
    private SoundHolder sounds = null!;
    private AutoTimer m_BonusAutoTimer = null!;
    private ShowScoreMgr m_ShowScoreMgr = null!;
    private Shore shore = null!;

    /// <summary>Tells what to do, while there is something to do.</summary>
    private Node hint = null!;

    public static Selector Create(SlotScene kit, Node stage, SoundHolder sounds, ShowScoreMgr score) =>
        stage.Add<Selector>(selector =>
        {
            (selector.sounds, selector.m_ShowScoreMgr) = (sounds, score);
            selector.m_BonusAutoTimer = AutoTimer.Create(kit, stage, sounds);
            selector.hint = stage.AddLabel("每列選一個風船，找出與目標相同的數字", 180, -222, 24, TextStyle.Gold).Node;
            selector.m_SelectRow =
            [
                .. Enumerable
                    .Range(0, BonusGameRoundData.Rows)
                    .Select(number => SelectRow.Create(kit, stage, number, sounds)),
            ];
            selector.shore = stage.AddNode("Shore").Add<Shore>();
        });

    public void Reset()
    {
        foreach (var row in m_SelectRow)
            row.Reset();
        // Ends a countdown that may still run, without reporting that time is up.
        m_BonusAutoTimer.SetStop(isTimeUp: false);
        hint.Active = false;
        shore.Clear();
    }

    public IEnumerator Open() => this.RunAll(m_SelectRow.Select((row, number) => row.Open(SelectRowPosY[number])));

    /// <param name="next">The numbers that the rows ask for after this round; none if it is the last.</param>
    public IEnumerator Play(int index, Round round, Round? next, bool isAutoPlay)
    {
        // The open rows are taken to be the first ones, without gaps. This slice relies on it, and
        // so does Check, which unlocks the row at index OpenRows.
        var (data, playing) = (round.Data, m_SelectRow[..round.Data.OpenRows]);
        // In the first round closed rows start too, so that their heads run along with the others.
        // Later only open rows restart, including one that was unlocked at the end of the round
        // before.
        yield return this.RunAll(
            m_SelectRow.Select(
                (row, number) =>
                    index == 0 ? row.SetRowStart(data.Level[number], round.TargetNumber[number])
                    : row.IsOpen ? row.Restart(data.Level[number], round.TargetNumber[number])
                    : Wait.Frames(0)
            )
        );
        // With three open rows this gives 8 in auto play and 12 otherwise. Auto play changes
        // nothing else here: its frames run by themselves once this time is up.
        m_BonusAutoTimer.SetMaxTime(isAutoPlay ? 5 + playing.Length : 6 + 2 * playing.Length);
        yield return m_ShowScoreMgr.SetBonusRound(index + 1);
        yield return Wait.Frames(3);
        m_BonusAutoTimer.SetStart();
        hint.Active = true;
        // Each row waits for its own click, but all watch the same timer, so the rows still
        // without a choice start running together when it stops.
        yield return this.RunAll(playing.Select(row => row.Select(() => m_BonusAutoTimer.IsStop)));
        m_BonusAutoTimer.SetStop(isTimeUp: false);
        hint.Active = false;
        for (var number = 0; number < playing.Length; number++)
            sounds.PlaySound("unfold", delay: 0.06f * number);
        yield return this.RunAll(playing.Select((row, number) => row.GetResult(round.BallResult[number])));
        yield return Wait.Frames(3);
        yield return Check(round, next);
        // nothing has held the player up
        if (data.Money == 0 && Array.TrueForAll(data.Result, result => result <= BonusGameRoundData.NotGet4))
            yield return Wait.Frames(2);
        yield return Wait.Frames(2);
    }

    private IEnumerator Check(Round round, Round? next)
    {
        var data = round.Data;
        if (data.Money > 0)
        {
            // A number is a hit only if it equals the target of its row, which Rows checks; a
            // missed number has no part in the award.
            foreach (var number in Rows(round, code => code < Round.UnLock))
                shore.Call(m_SelectRow[number].Chosen);
            yield return Award(round, code => code < Round.UnLock, m_ShowScoreMgr.SetRoundScore(data.Money));
        }
        // Nothing else is carried out after this, so no row is raised or unlocked once the game is
        // over.
        if (data.Has(BonusGameRoundData.GameOver))
        {
            yield return Award(round, code => code == Round.GameOver, m_ShowScoreMgr.SetGameOver());
            yield break;
        }
        if (data.Has(BonusGameRoundData.LevelUp))
        {
            yield return Award(round, code => code == Round.LevelUp, m_ShowScoreMgr.SetLevelUp());
            sounds.PlaySound("raise");
            // Raised together. The top level is the limit, as there are no rates or colours beyond
            // it.
            yield return this.RunAll(
                Rows(round, code => code == Round.LevelUp)
                    .Select(number => RaiseRow(number, Math.Min(data.Level[number] + 1, BonusGameRoundData.MaxLevel)))
            );
        }
        if (data.UnlockedLevel > 0)
        {
            yield return Award(round, code => code == Round.UnLock, m_ShowScoreMgr.SetUnlock());
            // OpenRows was counted before the unlocking, so it is the index of the first closed
            // row: with two open, rows 0 and 1, it opens row 2. If none is closed, the message is
            // all there is.
            if (data.OpenRows < m_SelectRow.Length)
                yield return m_SelectRow[data.OpenRows]
                    .SetRowStart(data.UnlockedLevel, TargetOf(data.OpenRows, data.UnlockedLevel));
        }
        // Comes after the unlocking, so that a row opened just now counts as open and is raised as
        // well.
        if (data.Has(BonusGameRoundData.LevelMax))
        {
            yield return Award(round, code => code == Round.LevelMax, m_ShowScoreMgr.SetMaxLevel());
            sounds.PlaySound("raise");
            yield return this.RunAll(
                Enumerable
                    .Range(0, m_SelectRow.Length)
                    .Where(number => m_SelectRow[number].IsOpen)
                    .Select(number => RaiseRow(number, BonusGameRoundData.MaxLevel))
            );
        }

        // Where the next round plays the row at this level, its target is shown already now.
        // Restart then finds level and number unchanged and only brings the frame back.
        IEnumerator RaiseRow(int number, int level) => m_SelectRow[number].SetLevelUp(level, TargetOf(number, level));

        // the next round may play the row at another level: then any number of this one will do
        int TargetOf(int number, int level) =>
            next?.Data.Level[number] == level
                ? next.TargetNumber[number]
                : BonusGameRoundData.LevelRate[level - 1][Maths.RandomInt(0, 3)];
    }

    /// <summary>The rows concerned blink while the message is shown.</summary>
    private IEnumerator Award(Round round, Func<int, bool> concerns, IEnumerator message)
    {
        // Kept as an array because the rows are gone through twice, to start the blinking and to
        // end it.
        SelectRow[] rows = [.. Rows(round, concerns).Select(number => m_SelectRow[number])];
        // Started without waiting, so the blinking runs on under the message.
        var blinking = Run(this.RunAll(rows.Select(row => row.GetAward())));
        yield return Wait.Frames(MessageDelayTime);
        yield return message;
        // The blinking lasts 35 frames and the delay above only 30, so a short message could end
        // first. EndAward has to wait for it, or the blinking would light the frame again.
        yield return blinking;
        foreach (var row in rows)
            row.EndAward();
    }

    /// <summary>The rows whose chosen ball holds such a thing; a number counts if it is the one that was asked for.</summary>
    private static IEnumerable<int> Rows(Round round, Func<int, bool> concerns) =>
        Enumerable
            .Range(0, round.Data.OpenRows)
            .Where(number => round.BallResult[number][0] is var code && concerns(code))
            .Where(number =>
                round.BallResult[number][0] is var code && (code >= Round.UnLock || code == round.TargetNumber[number])
            );
}
