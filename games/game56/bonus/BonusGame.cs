/*
 * Plays the chest game on a stage of its own, where a dragon interferes with a machine of spinning
 * cells. The caller runs Open, Arrive, Play and Close in that order. Play feeds the result's data
 * into ChestGame round by round, and PlayRound shows the step that comes back: spin, dragon, stop,
 * locks, upper floor, coins, chest. ChestGame decides what happens, this class shows it, and wins
 * reach the panel through showAmount. The dragon's pose, fire, smoke and clouds are shared by the
 * rounds, and Quieten puts them back to rest.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game56;

/// <summary>The chest game in the dragon's vault. The dragon does something in every round, and keys open locks and chests.</summary>
public sealed class BonusGame
{
    public const string World = "chests";
    public const string Name = "寶箱開啟";

    private const int OverFrames = 59;
    private const float MachineSize = 1.16f;

    /// <summary>For which cells celebrate.</summary>
    private const int CellFrames = 58;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G56 speed;

    /// <summary>Shows a win for so many frames at least, and adds it to the panel's.</summary>
    private readonly Func<long, int, IEnumerator> showAmount;
    private readonly Message message;
    private readonly Node stage;
    private readonly Node machinePlace;
    private readonly CBonusMachine machine;
    private readonly CBroken2f plates;
    private readonly CBoxMoveShake chests;
    private readonly GreatDragon dragon;
    private readonly Breath fire;
    private readonly Breath smoke;
    private readonly Node[] clouds;

    public BonusGame(
        SlotScene kit,
        SoundHolder sounds,
        GameSpeed_G56 speed,
        Message message,
        Func<long, int, IEnumerator> showAmount
    )
    {
        (this.kit, this.sounds, this.speed, this.message, this.showAmount) = (kit, sounds, speed, message, showAmount);
        kit.AddWorld(World).AddMotes("#ffc060");
        stage = SlotScene.AddLayer(kit.Root, "Vault", 2);
        foreach (var side in (int[])[-1, 1])
            AddTorch(side * 604);
        var rig = stage.AddNode("Rig", 456, 26);
        // The negative x scale mirrors the dragon.
        rig.LocalScale = new(-0.8f, 0.8f, 1);
        dragon = GreatDragon.Create(rig, kit.Bundle, 0, 0);
        machinePlace = stage.AddNode("Machine", -180, 158);
        machinePlace.LocalScale = new(MachineSize, MachineSize, 1);
        machine = new(kit, sounds, machinePlace);
        stage.AddSprite("gold", -190, -190, atlas: kit.Bundle);
        stage.AddSprite("hoard", 420, -200, 620, 220, kit.Bundle);
        var row = stage.AddNode("Row");
        stage.AddSprite("gold", -150, -244, atlas: kit.Bundle);
        // a high window shows more of the floor
        foreach (var y in (int[])[-304, -364])
            stage.AddSprite("gold", 0, y, 1400, 90, kit.Bundle);
        var near = SlotScene.AddLayer(stage, "Near", 6);
        chests = new(kit, sounds, row, near);
        plates = new(kit, sounds, machinePlace);
        (fire, smoke) = (new(near), new(near, isSmoke: true));
        clouds = [.. Enumerable.Range(0, ChestRound.Count).Select(cell => AddCloud(near, cell))];
        stage.Active = false;
    }

    /// <summary>Sets the scene, with empty cells, shut plates and no chests yet.</summary>
    public void Open()
    {
        stage.Active = true;
        machine.Reset();
        plates.Reset();
        chests.Reset();
        Quieten();
    }

    public void Close() => stage.Active = false;

    /// <summary>
    /// Belongs between Open, which has cleared the chests away, and Play, whose rounds need them in
    /// place.
    /// </summary>
    public IEnumerator Arrive()
    {
        yield return chests.Drop();
        sounds.PlaySound("roar");
        dragon.IsBreathing = true;
        yield return machinePlace.Rattle(1.5f, 0.7f);
        dragon.IsBreathing = false;
    }

    public IEnumerator Play(CData data)
    {
        var game = new ChestGame();
        // Seats for the smoke in their order of use. The queue lasts for the whole game, as a
        // round may take none, one, or another for the upper floor.
        var smoked = new Queue<int>(data.m_arySmokeSeat);
        int[] dead = [];
        // Select is lazy: ChestGame plays a round only when the loop gets to it, so data behind
        // the last step is never played.
        foreach (var step in data.m_aryBonusData.Select(game.Play))
        {
            yield return PlayRound(step, smoked);
            dead = step.DeadCells;
            if (step.IsLast)
                break;
            yield return Wait.Frames(speed.g_BonusGame_Tick_NextRound_Tick);
        }
        // The last round may have left the fire burning, since BreatheUp doesn't put it out.
        Quieten();
        sounds.PlaySound("dead");
        yield return machine.Celebrate(dead, CellFrames, isCounted: true);
        message.Open(Game56Main.OverName);
        sounds.PlaySound("bonus_end");
        yield return Wait.Frames(OverFrames);
        message.Close();
    }

    private IEnumerator PlayRound(ChestStep step, Queue<int> smoked)
    {
        machine.Clear();
        machine.Hold(step.Held);
        if (step.Held.Contains(true))
            sounds.PlaySound("held");
        // Until the upper floor is open, only cells below Floor can spin. Held cells are left out
        // of the start.
        var floors = step.IsUpperOpen ? ChestRound.Count : ChestRound.Floor;
        machine.Start(Enumerable.Range(0, floors).Where(cell => !step.Held[cell]));
        yield return Wait.Frames(speed.g_BonusGame_Tick_Play_Tick);
        machine.SetTarget(step.Cells);
        // Ends the fire that BreatheUp may have carried over from the round before, and which has
        // burnt through the spin until now.
        Quieten();
        yield return Act(step, smoked);
        yield return machine.Stop();
        if (step.Locks.Length > 0)
            yield return UnLock(step);
        if (step.OpensUpper)
            yield return UnLockPanel(step, smoked);
        // Comes after the upper floor has stopped, so that no coin is celebrated while its cell
        // still spins.
        yield return Score(step);
        if (step.Chest is { } chest)
            yield return BoxScore(step, chest);
        machine.Hold(new bool[ChestRound.Count]);
        if (step.Act != DragonAct.DoubleAndHold)
            machine.Unframe();
    }

    /// <summary>What the dragon does while the cells spin. They stop when it is over.</summary>
    private IEnumerator Act(ChestStep step, Queue<int> smoked)
    {
        var frames = speed.g_BonusGame_Tick_Play_AutoStopTick;
        // At the slower pace a feint gets 40 frames and the rest 20. Smoke without step.Smokes
        // fails the guard and ends in the plain wait, like an act that isn't listed.
        switch (step.Act)
        {
            case DragonAct.Smoke when step.Smokes:
                return Smoke(smoked);
            case DragonAct.Double or DragonAct.DoubleAndHold:
                return Double(step);
            case DragonAct.Feint:
                return Feint(frames[0]);
            case DragonAct.Fire:
                return BreatheUp(frames[1]);
        }
        return Wait.Frames(frames[1]);
    }

    private IEnumerator Smoke(Queue<int> smoked)
    {
        // Nothing happens and no time passes if the queue is empty or the seat lies beyond the
        // cells. Such a seat is used up all the same.
        if (!smoked.TryDequeue(out var cell) || cell >= ChestRound.Count)
            yield break;
        // At the slower pace the smoke blows at frame 24, the cloud appears at 44, the cell gets
        // its stop at 49, the smoke ends at 74 and the cloud goes at 84. The cloud has to come
        // before SetStop and go last, or the cell would be seen stopping.
        dragon.IsBreathing = true;
        yield return Wait.Frames(24);
        sounds.PlaySound("smoke");
        smoke.Blow(dragon.Mouth, clouds[cell].LocalPosition);
        yield return Wait.Frames(20);
        clouds[cell].Active = true;
        yield return Wait.Frames(5);
        machine.SetStop(cell);
        yield return Wait.Frames(25);
        smoke.Stop();
        dragon.IsBreathing = false;
        yield return Wait.Frames(speed.g_BonusGame_Tick_PlaySmoke_AutoStopTick);
        clouds[cell].Active = false;
    }

    private IEnumerator Double(ChestStep step)
    {
        dragon.IsBreathing = true;
        dragon.Turn = -14;
        yield return Wait.Frames(24);
        sounds.PlaySound("breath");
        fire.Blow(dragon.Mouth, CBoxMoveShake.Middle);
        yield return Wait.Frames(15);
        yield return chests.Raise(step.Multiples);
        if (step.Act == DragonAct.DoubleAndHold)
            machine.Frame(step.IsUpperOpen);
        Quieten();
    }

    /// <summary>It breathes fire at the ceiling, and on into the next round.</summary>
    private IEnumerator BreatheUp(int frames)
    {
        dragon.IsBreathing = true;
        dragon.Turn = 34;
        // The fire starts after this wait, and nothing here ends it: breath and looped sound go on
        // until the next Quieten, in the following round or at the end of Play.
        yield return Wait.Frames(frames);
        fire.Blow(dragon.Mouth, new(190, 330, 0));
        sounds.PlaySound("dragon_fire", loop: true);
    }

    private IEnumerator Feint(int frames)
    {
        sounds.PlaySound("roar");
        dragon.IsBreathing = true;
        dragon.Turn = 12;
        yield return Wait.Frames(frames);
        Quieten();
    }

    /// <summary>
    /// It hides the clouds too, so a call in the middle of Smoke would uncover the cell early.
    /// </summary>
    private void Quieten()
    {
        (dragon.IsBreathing, dragon.Turn) = (false, 0);
        fire.Stop();
        smoke.Stop();
        sounds.StopSound("dragon_fire");
        foreach (var cloud in clouds)
            cloud.Active = false;
    }

    /// <summary>Keys have landed under their locks.</summary>
    private IEnumerator UnLock(ChestStep step)
    {
        yield return Wait.Frames(speed.g_BonusGame_Tick_Wait_WaitTick);
        sounds.PlaySound("key");
        yield return machine.Celebrate(
            [.. step.Locks.Select(it => ChestGame.LockSeats[it])],
            CellFrames,
            isCounted: false
        );
        yield return plates.Unlock(step.Locks);
        yield return Wait.Frames(10);
    }

    /// <summary>The upper floor opens, and spins by itself before anything is counted.</summary>
    private IEnumerator UnLockPanel(ChestStep step, Queue<int> smoked)
    {
        yield return plates.PlaybrokenAni();
        // Range takes a start and a count: with 6 cells to a floor these are cells 6 to 11. It
        // relies on both floors being equally large.
        machine.Start(Enumerable.Range(ChestRound.Floor, ChestRound.Floor));
        yield return Wait.Frames(speed.g_BonusGame_Tick_Play_Tick);
        // Takes the next seat from the same queue, so a round that has Smokes as well uses two.
        yield return step.SmokesAbove ? Smoke(smoked) : Wait.Frames(speed.g_BonusGame_Tick_Play_AutoStopTick[1]);
        yield return machine.Stop();
    }

    /// <summary>Bags and coins pay.</summary>
    private IEnumerator Score(ChestStep step)
    {
        if (step.CoinTimes == 0)
            yield break;
        var frames = speed.g_BonusGame_Tick_Score;
        yield return Wait.Frames(frames[0]);
        sounds.PlaySound("coin");
        kit.Panel.Run(machine.Celebrate(step.Coins, CellFrames, isCounted: true));
        // The cast comes before the product, which is therefore worked out in long. At 3 times a
        // bet of 500 the win is 1500, shown for at least 75 - 15 = 60 frames at the slower pace.
        yield return showAmount((long)step.CoinTimes * kit.Panel.TotalBetValue, frames[1] - frames[0]);
    }

    /// <summary>The keys open a chest.</summary>
    private IEnumerator BoxScore(ChestStep step, int chest)
    {
        sounds.PlaySound("key");
        yield return machine.Celebrate(step.ChestKeys, CellFrames, isCounted: true);
        yield return chests.PlayOpen(chest);
        yield return showAmount((long)step.ChestTimes * kit.Panel.TotalBetValue, 60);
        yield return chests.PlayAlphaDown(chest);
    }

    private void AddTorch(float x)
    {
        stage.AddLight("glow", x, 96, 420, "#ff9030a0").Breathing(0.7f, 0.4f);
        stage.AddSprite("torch", x, 10, atlas: kit.Bundle);
        stage.AddSprite("flame", x, 96, 96, 120, kit.Bundle).Node.Beating(1.1f);
    }

    private Node AddCloud(Node near, int cell)
    {
        // The clouds hang on near and not on the scaled machine, so the cell's place is scaled and
        // shifted by hand: x 100 in the machine comes to -180 + 1.16 * 100 = -64.
        var place = machinePlace.LocalPosition + MachineSize * CBonusMachine.PlaceOf(cell);
        var cloud = near.AddNode("Smoke", place.X, place.Y);
        foreach (var (x, y) in ((int, int)[])[(-22, -14), (20, -18), (-12, 18), (24, 14), (0, 0)])
        {
            var puff = cloud.AddSprite("glow", x, y, 120, 120);
            puff.Color = Color.FromHex("#3a3244e8");
            puff.Node.Beating(1.2f);
        }
        return cloud;
    }
}
