/*
 * Plays the duel on a board of its own, with its own layers over those of the base game; ShowBoard
 * swaps the two. Play walks through the spins: at the start of a round Prepare clears the seals
 * and the fan names the warrior, then Spin runs, and a win goes through ShowWin, which locks cells
 * for the next spin. The locks live in the seals and in the reels' IsLocked, and both have to be
 * kept in step.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game50;

/// <summary>
/// The duel: on a board of the opposite form a warrior fills the first reel, and seals lock his icons while the other cells
/// spin again.
/// </summary>
public sealed class BonusGame
{
    private static readonly BoardShape Shape = new(PayLines.BonusForm, 126, 96);
    private static readonly int CellCount = PayLines.BonusForm.Count;

    /// <summary>What runs by besides the warrior's own icon.</summary>
    private static readonly int[] Others = [2, 3, 4, 5, 6, 7];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G50 speed;
    private readonly Towers towers;
    private readonly Node[] layers;
    private readonly Board board;
    private readonly Seals seals;
    private readonly FanShow fan;
    private readonly Title title;
    private readonly DuelEnd end;

    public BonusGame(SlotScene kit, SoundHolder sounds, GameSpeed_G50 speed, Towers towers)
    {
        (this.kit, this.sounds, this.speed, this.towers) = (kit, sounds, speed, towers);
        var reels = SlotScene.AddLayer(kit.Board, "DuelReels", 2);
        (reels.Need<Panel>().Clipping, reels.Need<Panel>().BaseClip) = (Clipping.Soft, Shape.Area);
        var held = SlotScene.AddLayer(kit.Board, "DuelSeals", 3);
        var icons = SlotScene.AddLayer(kit.Board, "DuelSymbols", 3);
        var lines = SlotScene.AddLayer(kit.Board, "DuelLines", 4);
        layers = [reels, held, icons, lines];
        board = new(
            kit,
            kit.AddReels<Reel>(reel => reel.Fillers = Others, reels),
            new(GameData.BONUSICON + 1, GameView.RankOf)
            {
                Shape = Shape,
                Lines = PayLines.BonusLines.Lines,
                Sounds = sounds,
            },
            icons,
            lines
        );
        seals = new(kit, held, Shape);
        fan = new(kit, sounds);
        title = new(kit, "武者對決");
        end = new(kit);
        // The duel is built along with the view, long before it may be needed, so its layers are
        // hidden and the base board is left showing.
        ShowBoard(false);
    }

    /// <param name="count">Shows a win for so many frames, and adds it to the score.</param>
    /// <param name="onCovered">The moment to tidy the board of the base game.</param>
    public IEnumerator Play(BonusData[] spins, Func<long, int, IEnumerator> count, Action onCovered)
    {
        title.Open("武者對決");
        yield return Wait.Frames(70);
        title.Close();
        yield return kit.Worlds.GoTo(
            "bonus",
            () =>
            {
                onCovered();
                Prepare(spins[0]);
                ShowBoard(true);
            }
        );
        sounds.StartMusic("bonus", fade: true);
        var round = 0;
        for (var number = 0; number < spins.Length; number++)
        {
            // A round opens with the first spin and after any spin that ends one. If spin 2 has
            // EndsRound, spin 3 brings the next warrior.
            if (number == 0 || spins[number - 1].EndsRound)
            {
                // Must come before seals.Enter, because it clears the seals. For the first spin it
                // repeats what was done under cover, to no other effect.
                Prepare(spins[number]);
                yield return fan.Choose(spins[number].m_iLockIcon, ++round);
                yield return seals.Enter(spins[number].m_iLockIcon, sounds);
            }
            yield return Spin(spins[number]);
            if (spins[number].m_iScore > 0)
                yield return ShowWin(spins[number], count);
        }
        yield return Wait.Frames(30);
        SoundHolder.StopMusic(fade: true);
        sounds.PlaySound("horn");
        // The sum is for show: each win was already handed to count during its spin.
        yield return end.Rise(spins.Sum(spin => spin.m_iScore));
        yield return kit.Worlds.GoTo("", () => ShowBoard(false));
        yield return end.Sink();
    }

    /// <summary>
    /// The base reels and symbols are the exact opposite of the duel's layers, and the towers take
    /// the form of whichever board is seen.
    /// </summary>
    private void ShowBoard(bool isShown)
    {
        foreach (var layer in layers)
            layer.Active = isShown;
        kit.Reels.Active = kit.Symbols.Active = !isShown;
        towers.Stand(isShown ? PayLines.BonusForm : PayLines.NormalForm);
    }

    /// <summary>Another warrior: no cell is locked.</summary>
    private void Prepare(BonusData spin)
    {
        board.Clear();
        seals.Clear();
        // The first reel belongs to the warrior and stays locked for the round; the others are
        // freed, and his icon joins those that run by.
        for (var column = 0; column < Shape.Columns; column++)
            (board.Reels[column].IsLocked, board.Reels[column].Fillers) = (column == 0, [spin.m_iLockIcon, .. Others]);
        // A filler board with no meaning for the result. Cells 0 to 5 give 2, 7, 6, 5, 4, 3 and
        // then it repeats, so the icons stay within 2 to 7 and neighbours in the count differ.
        board.Show([.. Enumerable.Range(0, CellCount).Select(cell => 2 + cell * 5 % 6)]);
    }

    private IEnumerator Spin(BonusData spin)
    {
        board.Clear();
        board.Start();
        yield return Wait.Frames(speed.g_iBonusGame_RollToStop);
        board.Set(spin.m_Icons);
        // The leading 0 is for the warrior's locked reel; the four ticks belong to the reels that
        // may turn.
        yield return board.Stop([
            0,
            speed.g_iBonusGame_StopBar1_Tick,
            speed.g_iBonusGame_StopBar2_Tick,
            speed.g_iBonusGame_StopBar3_Tick,
            speed.g_iBonusGame_StopBar4_Tick,
        ]);
        yield return Wait.Frames(15);
    }

    /// <summary>
    /// Reached only when the spin has a score, so cells are locked after wins alone. As in the base
    /// game, the ticks count from the start and the waits are their differences.
    /// </summary>
    private IEnumerator ShowWin(BonusData spin, Func<long, int, IEnumerator> count)
    {
        var winners = LineData.CellsOf(spin.m_LineDataList, CellCount);
        // he celebrates in his own way
        Array.Clear(winners, 0, PayLines.BonusForm.Heights[0]);
        board.Celebrate(winners);
        sounds.PlaySound("line");
        seals.Cheer();
        yield return Wait.Frames(speed.g_iBonusGame_CountingStep0_Tick2);
        board.DrawLines(spin.m_LineDataList);
        yield return Wait.Frames(speed.g_iBonusGame_CountingStep0_Tick3 - speed.g_iBonusGame_CountingStep0_Tick2);
        yield return count(
            spin.m_iScore,
            speed.g_iBonusGame_CountingStep0_Tick4 - speed.g_iBonusGame_CountingStep0_Tick3
        );
        board.Clear();
        if (spin.m_iNewLockCount > 0)
            sounds.PlaySound("lock");
        seals.Lock(spin);
        // A reel stands still once all its cells are locked; with one cell open it has to spin
        // again. Column 0 is passed over, as Prepare has locked it.
        for (var column = 1; column < Shape.Columns; column++)
            board.Reels[column].IsLocked = PayLines.BonusForm.Column(spin.m_bIsLock, column).All(isLocked => isLocked);
        yield return Wait.Frames(15);
    }
}
