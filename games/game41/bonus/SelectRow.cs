using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>A strip of paper with six balls, which its head unrolls, and the frame with which the player chooses one.</summary>
public sealed class SelectRow : Component
{
    /// <summary>Where the head unlocks itself, and where it stays.</summary>
    private const float InitSelectStartPosX = 500;
    private const float InitSelectEndPosX = -400;

    private const float RightEnd = 556;
    private const int m_iOpenRowSpeed = 25;
    private const int m_iMoveRowSpeed = 50;
    private const float ShineSeconds = 0.6f;

    /// <summary>Frames that a row takes to unlock itself and show its level. A closed one waits as long.</summary>
    private const int UnlockFrames = 25;

    /// <summary>Of the strip at each level, after that of a closed row.</summary>
    private static readonly Color[] colors =
    [
        .. (
            (string[])
                ["#ffffff00", "#d8dcf4", "#a8dcff", "#90f0d0", "#d0f088", "#ffe878", "#ffc070", "#ff9a90", "#ff80d8"]
        ).Select(Color.FromHex),
    ];

    private static readonly float[] slots =
    [
        .. Enumerable.Range(0, Round.BallsInRow).Select(slot => 144f * slot - 220),
    ];

    private SoundHolder sounds = null!;
    private BonusBall[] balls = [];
    private Sprite strip = null!;
    private Sprite shine = null!;
    private RowHead head = null!;
    private SelectFrame m_Select = null!;
    private int level;
    private int m_iTargetNumber;
    private int? chosen;

    public bool IsOpen => level > 0;

    /// <summary>Where the chosen ball is.</summary>
    public Vector2 Chosen => new(slots[SelectIndex], Node.LocalPosition.Y);

    private int SelectIndex => chosen ?? 0;

    public static SelectRow Create(SlotScene kit, Node parent, int number, SoundHolder sounds) =>
        parent.AddNode($"Row{number}").Add<SelectRow>(row => row.Build(kit, number, sounds));

    /// <summary>Closed and rolled up in the middle, as a bonus begins.</summary>
    public void Reset()
    {
        (level, Node.LocalPosition, strip.Color, shine.Alpha) = (0, Vector3.Zero, colors[0], 0);
        foreach (var ball in balls)
            ball.Hide();
        m_Select.Hide();
        head.Reset();
        head.Node.LocalPosition = Vector3.Zero;
    }

    /// <summary>Slides from the middle to its place.</summary>
    public IEnumerator Open(float height)
    {
        for (var y = 0f; y != height; )
        {
            var way = height - y;
            y = MathF.Abs(way) <= m_iOpenRowSpeed ? height : y + MathF.CopySign(m_iOpenRowSpeed, way);
            Node.LocalPosition = new(0, y, 0);
            yield return null;
        }
    }

    /// <summary>The head goes to the right, unlocks itself if the row has a level, and unrolls the strip on its way back.</summary>
    public IEnumerator SetRowStart(int newLevel, int target)
    {
        yield return MoveHead(InitSelectStartPosX);
        if (newLevel == 0)
        {
            yield return Wait.Frames(UnlockFrames);
        }
        else
        {
            yield return head.Unlock();
            yield return ShowLevel(newLevel);
        }
        yield return Wait.Frames(3);
        yield return MoveHead(InitSelectEndPosX);
        if (newLevel == 0)
            yield break;
        yield return ShowTarget(target);
        yield return m_Select.Grow(slots[0]);
        yield return Wait.Frames(3);
        yield return BringFrameBack();
    }

    /// <summary>Another level, and the number that it asks for.</summary>
    public IEnumerator SetLevelUp(int newLevel, int target)
    {
        yield return head.HideLevel();
        Tween.Value(0, 1, ShineSeconds, Shine).Bind(this);
        yield return ShowLevel(newLevel);
        yield return ShowTarget(target);
    }

    /// <summary>Closes the balls again for the next round.</summary>
    public IEnumerator Restart(int newLevel, int target)
    {
        foreach (var ball in balls)
            ball.Close();
        if (newLevel != level)
            yield return SetLevelUp(newLevel, target);
        else if (target != m_iTargetNumber)
            yield return ShowTarget(target);
        yield return BringFrameBack();
    }

    /// <summary>The frame follows the pointer until a ball is clicked. When time is up it runs by itself.</summary>
    public IEnumerator Select(Func<bool> isTimeUp)
    {
        chosen = null;
        SetBallsOpen(true);
        for (var last = -1; chosen == null && !isTimeUp(); )
        {
            var pointed = Array.FindIndex(balls, ball => ball.Hitting.Contains(Input.Pointer));
            if (pointed >= 0 && pointed != last)
                sounds.PlaySound("slot");
            last = pointed;
            m_Select.Follow(pointed < 0 ? InitSelectEndPosX + RowHead.RestX : slots[pointed]);
            yield return null;
        }
        SetBallsOpen(false);
        if (chosen == null)
            yield return m_Select.SelectAutoUpdate(slots, slot => chosen = slot);
        m_Select.Node.LocalPosition = new(slots[SelectIndex], 0, 0);
        sounds.PlaySound("choose");
    }

    /// <param name="codes">The first one is what the player gets.</param>
    public IEnumerator GetResult(int[] codes)
    {
        int[] shown = [.. codes];
        (shown[0], shown[SelectIndex]) = (shown[SelectIndex], shown[0]);
        yield return this.RunAll(balls.Select((ball, slot) => ball.Reveal(shown[slot])));
        yield return this.RunAll(balls.Select(ball => ball.Darken()));
    }

    /// <summary>The chosen ball turns red, and the frame blinks.</summary>
    public IEnumerator GetAward()
    {
        balls[SelectIndex].SetGetAward(true);
        return m_Select.Blink();
    }

    public void EndAward()
    {
        balls[SelectIndex].SetGetAward(false);
        m_Select.EndBlink();
    }

    private void Build(SlotScene kit, int number, SoundHolder player)
    {
        sounds = player;
        strip = Node.AddSprite("strip", RightEnd, 0, 100, 92, kit.Bundle);
        (strip.Pivot, strip.Depth) = (Pivot.Right, -2);
        shine = Node.AddLight("glow", 0, 0, 0, "#fff0c0");
        shine.SetSize(420, 150);
        balls = [.. slots.Select((x, slot) => new BonusBall(kit, Node, number, slot, x))];
        foreach (var (slot, ball) in balls.Index())
            Touch.On(ball.Node).Click.Add(_ => chosen ??= slot);
        head = RowHead.Create(kit, Node);
        m_Select = SelectFrame.Create(kit, Node, sounds);
        Reset();
    }

    /// <summary>
    /// The strip reaches from the head to the right end. As the head comes back it leaves balls behind, or the flat garland of a
    /// closed row.
    /// </summary>
    private IEnumerator MoveHead(float goal)
    {
        while (head.Node.StepTo(goal, m_iMoveRowSpeed))
        {
            var x = head.Node.LocalPosition.X;
            strip.Width = (int)(RightEnd - x) + 120;
            foreach (var ball in balls.Where((_, slot) => goal == InitSelectEndPosX && x < slots[slot] + 100))
                if (IsOpen)
                    ball.Close();
                else
                    ball.Fold();
            yield return null;
        }
    }

    private IEnumerator ShowLevel(int newLevel)
    {
        (level, strip.Color) = (newLevel, colors[newLevel]);
        return head.ShowLevel(newLevel);
    }

    private IEnumerator ShowTarget(int target)
    {
        m_iTargetNumber = target;
        return head.ShowTarget(target);
    }

    /// <summary>A light runs along the strip, which hops up below it.</summary>
    private void Shine(float share)
    {
        strip.Node.LocalPosition = new(RightEnd, 48 * share * (1 - share), 0);
        shine.Node.LocalPosition = new(float.Lerp(InitSelectEndPosX, RightEnd, share), 0, 0);
        shine.Alpha = 4 * share * (1 - share);
    }

    private IEnumerator BringFrameBack() => Wait.While(() => m_Select.Follow(InitSelectEndPosX + RowHead.RestX));

    private void SetBallsOpen(bool isOpen)
    {
        foreach (var ball in balls)
            ball.Hitting.Enabled = isOpen;
    }
}
