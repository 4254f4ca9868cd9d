/*
 * Plays the bonus data round by round on a map of its own. In each round the treasures spin, the
 * die is shown, the god walks the round's path, and the score is summed up and added to the panel.
 * The outcome is fixed in the data: die, path and win are only shown here. Show has to come before
 * Play, as it fills the map for the current bet and puts the god back on his first cell.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game61;

/// <summary>The walk: each round six treasures stop, a die is thrown, and the cell where the god ends adds or multiplies.</summary>
public sealed class BonusGame
{
    private const int DieFrames = 48;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Node root;
    private readonly MapMgr m_MapMgr;
    private readonly TreasureMgr m_TreasureMgr;
    private readonly FuGod m_FuGod;
    private readonly BonusScore m_Score;
    private readonly Die m_Dice;
    private readonly Node m_Light;

    public BonusGame(SlotScene kit, SoundHolder sounds, Gods gods)
    {
        (this.kit, this.sounds) = (kit, sounds);
        kit.AddWorld("bonus").AddMotes("#ffffff");
        root = SlotScene.AddLayer(kit.Root, "BonusGame", 1);
        m_MapMgr = new(kit, root);
        m_TreasureMgr = new(kit, root);
        kit.AddWord(root, "尋寶之旅", 470, 232, 70, 280);
        root.AddSprite($"bowl_{Gods.Blessing}", 0, -82, 230, 100, kit.Bundle);
        m_Light = root.AddRays(0, -50, 300);
        var front = SlotScene.AddLayer(root, "Front", 3);
        m_Dice = Die.Create(front, 0, -70, 54);
        m_FuGod = new(kit, sounds, gods, front);
        m_Score = new(kit, sounds, front);
        // All starts hidden; the layer waits for Show, the light and the die for a throw.
        root.Active = m_Light.Active = m_Dice.Node.Active = false;
    }

    private int Bet => kit.Panel.TotalBetValue;

    public void Show(bool isShown)
    {
        root.Active = isShown;
        // Hiding leaves the map and the god as they are, since the next showing sets both up
        // afresh.
        if (!isShown)
            return;
        m_MapMgr.Init(Bet);
        m_FuGod.Reset();
    }

    public IEnumerator Play(CBonusData data)
    {
        foreach (var round in data.m_listGameData)
        {
            yield return Slot(round);
            yield return Dice(round);
            yield return Walk(round);
            // Starts the fading of the prize without waiting for it, so it goes while the score is
            // shown.
            m_FuGod.ResetWin();
            yield return m_Score.Play(round, Bet);
            // Wins are counted in bets: a WinScore of 6 at a bet of 1000 adds 6000.
            kit.Panel.AddScore(round.WinScore * Bet);
            m_TreasureMgr.ResetTreasureShow();
        }
    }

    private IEnumerator Slot(SBonusGameData round)
    {
        m_TreasureMgr.Play(round.SlotIcons);
        sounds.PlaySound("reel", loop: true);
        yield return Wait.Frames(24);
        yield return m_TreasureMgr.Stop();
        sounds.StopSound("reel");
        sounds.PlaySound("reel_stop");
    }

    private IEnumerator Dice(SBonusGameData round)
    {
        yield return Wait.Frames(15);
        m_TreasureMgr.ShowTreasure(round);
        sounds.PlaySound("reveal");
        yield return Wait.Frames(15);
        sounds.PlaySound("dice_roll");
        // Without a valid number no die is shown, but the round goes on, since the walk follows
        // the path and not the die.
        if (round.IDiceNum is < 1 or > 6)
            yield break;
        m_Light.Active = true;
        m_Dice.setDicePlay(round.IDiceNum, seconds: 1);
        // At 30 frames a second this is 18 frames longer than the roll, which leaves time to read
        // the number.
        yield return Wait.Frames(DieFrames);
        m_Light.Active = m_Dice.Node.Active = false;
    }

    private IEnumerator Walk(SBonusGameData round)
    {
        sounds.PlaySound("steps", loop: true);
        // Pairs each cell with the next: a path of 3, 4, 5 gives the steps 3 to 4 and 4 to 5. A
        // path of a single cell gives none.
        foreach (var (step, (from, to)) in round.Path.Zip(round.Path.Skip(1)).Index())
        {
            yield return m_FuGod.Step(from, to);
            // The cell he started from is filled again once he has left it, so he never stands on
            // its new prize.
            if (step == 0)
                m_MapMgr.Refill(from);
        }
        sounds.StopSound("steps");
        m_MapMgr.Take(round.IPosIndex);
        // The prize runs from here on, alongside the 15 frames. Waiting for it afterwards adds
        // only what is left of a longer fuse.
        var prize = m_FuGod.ShowWin(round, Bet);
        yield return Wait.Frames(15);
        yield return prize;
    }
}
