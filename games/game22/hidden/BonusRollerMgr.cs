/*
 * Shows three wheels that roll the numbers of a hidden game, and then their sum. Play is the whole
 * sequence: the panel grows, Roll spins and stops the wheels, the panel shrinks, and the sum comes
 * and goes. OnCreated builds the nodes once and hides them, so Play only has to fill, show and
 * hide them. Kit must be set before OnCreated, which takes the pictures from it.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game22;

/// <summary>Three rollers tell how many cells the lightning will strike.</summary>
public sealed class BonusRollerMgr : Component
{
    private const int ShowFrames = 30;

    private readonly BonusRollerUnit[] RollerUnit = new BonusRollerUnit[3];
    private Node m_Roller = null!;
    private Sprite m_ShowIcon = null!;
    private Node SlotNumber = null!;
    private AbstractSpriteNumber sum = null!;

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundMgr m_SoundMgr { get; set; } = null!;

    /// <summary>From the first appearance until the sum is gone.</summary>
    /// <param name="startDelay">Until they roll.</param>
    public IEnumerator Play(HiddenGame game, int startDelay)
    {
        m_ShowIcon.SpriteName = $"symbol_{game.Icon:00}";
        m_Roller.Active = true;
        yield return Motions.OverFrames(ShowFrames, share => Resize(m_Roller, Ease.OutBack.At(share)));
        m_SoundMgr.PlaySound(12);
        // The delay counts from the first appearance, so the frames of the growing are taken off;
        // it should be at least 30.
        yield return Wait.Frames(startDelay - ShowFrames);
        yield return Roll(game.Numbers);
        // Roll ends when the last number is there, and that wheel swings to rest during this wait.
        yield return Wait.Frames(40);
        m_SoundMgr.PlaySound(16);
        yield return Motions.OverFrames(20, share => Resize(m_Roller, 1 - share));
        m_Roller.Active = false;
        yield return Wait.Frames(1);
        sum.SetNumber($"{game.Numbers.Sum()}");
        m_SoundMgr.PlaySound(31);
        SlotNumber.Active = true;
        yield return Motions.OverFrames(5, share => Resize(SlotNumber, share));
        yield return Wait.Frames(30);
        yield return Motions.OverFrames(5, share => Resize(SlotNumber, 1 - share));
        SlotNumber.Active = false;
    }

    public void CloseSlotNum() => (m_Roller.Active, SlotNumber.Active) = (false, false);

    protected override void OnCreated()
    {
        m_Roller = Node.AddNode("Roller");
        m_Roller.AddLight("glow", 0, 0, 0, "#c060ff90").SetSize(1000, 560);
        m_Roller.AddSprite("plaque", 0, 0, 640, 360, Kit.Bundle);
        for (var i = 0; i < RollerUnit.Length; i++)
            RollerUnit[i] = m_Roller
                .AddNode($"Wheel{i}", (i - 1) * 164, -6)
                .Add<BonusRollerUnit>(wheel =>
                {
                    wheel.Art = Kit.Art!;
                    wheel.SetSize(150, 152);
                });
        m_ShowIcon = m_Roller.AddSprite("symbol_00", 0, 172, 84, 84, Kit.Bundle);
        SlotNumber = Node.AddNode("Sum");
        SlotNumber.AddRays(0, 0, 620, "#e0a0ffc0");
        sum = Kit.AddNumber(SlotNumber, 0, 0, 190);
        CloseSlotNum();
    }

    private static void Resize(Node node, float size) => node.LocalScale = new(size, size, 1);

    private IEnumerator Roll(int[] numbers)
    {
        var (wound, stopped) = (0, 0);
        foreach (var (wheel, number) in RollerUnit.Zip(numbers))
            Run(wheel.Turn(number, OnWound, OnStopped));
        // The waits add up, so the wheels are told to stop after 30, 35 and 40 frames. Turn clears
        // IsStopping when it begins, so the flag may be set only after that.
        foreach (var (wheel, frames) in RollerUnit.Zip((int[])[30, 5, 5]))
        {
            yield return Wait.Frames(frames);
            wheel.IsStopping = true;
        }
        // Zip goes only as far as the shorter list: with fewer than three numbers a wheel would
        // not turn, and this wait would not end.
        yield return Wait.While(() => stopped < RollerUnit.Length);

        void OnWound()
        {
            m_SoundMgr.PlaySound(13);
            if (wound++ == 0)
                m_SoundMgr.PlaySound(14);
        }

        void OnStopped()
        {
            stopped++;
            m_SoundMgr.PlaySound(15);
        }
    }
}
