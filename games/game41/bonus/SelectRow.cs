using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game41;

/// <summary>
/// A strip of paper with six balls. Its head unrolls it, shows its level and the number that it asks for, and holds the
/// frame with which the player chooses a ball.
/// </summary>
public sealed class SelectRow : Component
{
    private const float InitSelectStartPosX = 500;
    private const float InitSelectEndPosX = -400;
    private const float FirstBall = 180;
    private const float BallStep = 144;
    private const float RightEnd = 556;

    private const int m_iTargetNumBgMoveSpeed = 10;
    private const int m_iLevelBgMoveSpeed = 3;
    private const int m_iOpenRowSpeed = 25;
    private const int m_iMoveRowSpeed = 50;
    private const float m_fLevelBgPos = 20;
    private const float MaskClosed = 18;
    private const float TargetIn = -50;
    private const float TargetOut = 63;

    /// <summary>Of the frame, when it follows the pointer.</summary>
    private const float FollowSpeed = 200;

    private readonly BonusBall[] balls = new BonusBall[Round.BallsInRow];
    private SoundHolder sounds = null!;
    private Sprite strip = null!;
    private Node head = null!;
    private Sprite m_Lock = null!;
    private Node m_MaskUp = null!;
    private Node m_MaskDown = null!;
    private Sprite m_LevelTextBG = null!;
    private Sprite m_LevelNumBG = null!;
    private AbstractSpriteNumber m_LevelNumber = null!;
    private Node m_MaxLevel = null!;
    private LevelStar star = null!;
    private Node m_TargetNumBG = null!;
    private AbstractSpriteNumber m_TargetNumber = null!;
    private Sprite m_Select = null!;
    private Sprite m_Award = null!;
    private int? chosen;

    public bool IsOpen => Level > 0;

    /// <summary>0 while the row is closed.</summary>
    public int Level { get; private set; }

    public int Target { get; private set; }

    /// <summary>The slot that was chosen.</summary>
    public int SelectIndex { get; private set; }

    private static float RestX => InitSelectEndPosX + TargetOut;

    public static SelectRow Create(SlotScene kit, Node parent, int number, SoundHolder sounds) =>
        parent.AddNode($"Row{number}").Add<SelectRow>(row => row.Build(kit, sounds));

    /// <summary>Slides from the middle to its place.</summary>
    public IEnumerator Open(float height)
    {
        for (var y = 0f; y != height; )
        {
            y =
                y < height - m_iOpenRowSpeed ? y + m_iOpenRowSpeed
                : y > height + m_iOpenRowSpeed ? y - m_iOpenRowSpeed
                : height;
            Node.LocalPosition = new(0, y, 0);
            yield return null;
        }
    }

    /// <summary>Unlocks itself if it has a level, unrolls its strip and gets ready. A closed row takes as long.</summary>
    public IEnumerator SetRowStart(int level, int target)
    {
        while (MoveHead(InitSelectStartPosX))
            yield return null;
        yield return OpenLock(level > 0);
        if (level > 0)
            yield return ShowLevel(level);
        else
            yield return Wait.Frames(10);
        yield return Wait.Frames(3);
        while (MoveHead(InitSelectEndPosX))
        {
            foreach (var (slot, ball) in balls.Index())
                if (level > 0 && !ball.Node.Active && head.LocalPosition.X < SlotX(slot) - InitSelectEndPosX - 300)
                    ball.Close();
            yield return null;
        }
        if (level == 0)
            yield break;
        yield return ShowTarget(target);
        m_Select.Node.LocalPosition = new(SlotX(0), 0, 0);
        m_Select.Node.Active = true;
        for (var size = 0f; size < 1; size += 0.15f)
        {
            m_Select.Node.LocalScale = new(size, size, 1);
            yield return null;
        }
        m_Select.Node.LocalScale = Vector3.One;
        yield return Wait.Frames(3);
        yield return BringFrameBack();
    }

    /// <summary>Another level, and the number that it asks for.</summary>
    public IEnumerator SetLevelUp(int level, int target)
    {
        for (var y = m_fLevelBgPos; y < 50; y += m_iLevelBgMoveSpeed)
        {
            PlaceLevel(y, 0);
            yield return null;
        }
        // the strip hops up, as it has risen
        Tween
            .Value(0, 1, 0.4f, t => strip.Node.LocalPosition = strip.Node.LocalPosition with { Y = 40 * t * (1 - t) })
            .Bind(this);
        yield return ShowLevel(level);
        yield return ShowTarget(target);
    }

    /// <summary>Closes the balls again for the next round.</summary>
    public IEnumerator Restart(int level, int target)
    {
        foreach (var ball in balls)
            ball.Close();
        if (level != Level)
            yield return SetLevelUp(level, target);
        else if (target != Target)
            yield return ShowTarget(target);
        yield return BringFrameBack();
    }

    /// <summary>The frame follows the pointer until a ball is clicked. When time is up it runs by itself.</summary>
    public IEnumerator Select(Func<bool> isTimeUp)
    {
        chosen = null;
        SetBallsOpen(true);
        for (var lastSlot = -1; chosen == null && !isTimeUp(); )
        {
            var slot = FindPointedSlot();
            if (slot >= 0 && slot != lastSlot)
                sounds.PlaySound("slot");
            lastSlot = slot;
            MoveFrame(slot < 0 ? RestX : SlotX(slot), FollowSpeed);
            yield return null;
        }
        SetBallsOpen(false);
        if (chosen == null)
            yield return SelectAutoUpdate();
        SelectIndex = chosen!.Value;
        m_Select.Node.LocalPosition = new(SlotX(SelectIndex), 0, 0);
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
        m_Award.Node.LocalPosition = m_Select.Node.LocalPosition;
        for (var t = 1; t <= 35; t++)
        {
            // five frames up, five frames down
            var isRising = (t - 1) / 5 % 2 == 0;
            m_Award.Alpha = Math.Clamp(m_Award.Alpha + (isRising ? 0.2f : -0.2f), 0, 1);
            if (t % 5 == 0)
                m_Select.SpriteName = isRising ? "sl_02" : "sl_01";
            yield return null;
        }
    }

    public void EndAward()
    {
        balls[SelectIndex].SetGetAward(false);
        (m_Award.Alpha, m_Select.SpriteName) = (0, "sl_01");
    }

    /// <summary>Closed and rolled up in the middle, as a bonus begins.</summary>
    public void Reset()
    {
        (Level, Target, Node.LocalPosition) = (0, 0, Vector3.Zero);
        (strip.Color, m_Award.Alpha, m_Select.Node.Active) = (Levels.ColorOf(0), 0, false);
        foreach (var ball in balls)
            ball.Hide();
        star.Show(0);
        PlaceLevel(50, 0);
        m_LevelTextBG.Node.Active = m_LevelNumBG.Node.Active = m_TargetNumber.Node.Active = false;
        m_TargetNumBG.LocalPosition = new(TargetIn, 0, 0);
        PlaceMask(MaskClosed, 1);
        PlaceHead(0);
    }

    private void Build(SlotScene kit, SoundHolder player)
    {
        (sounds, var atlas) = (player, kit.Bundle);
        strip = Node.AddSprite("strip", RightEnd, 0, 100, 84, atlas);
        strip.Pivot = Pivot.Right;
        m_Award = Node.AddLight("glow", 0, 0, 260, "#ffd060");
        for (var slot = 0; slot < balls.Length; slot++)
        {
            var (ball, index) = (new BonusBall(kit, Node, slot, SlotX(slot)), slot);
            balls[slot] = ball;
            Touch.On(ball.Node).Click.Add(_ => chosen ??= index);
        }
        head = Node.AddNode("Head");
        m_TargetNumBG = head.AddNode("Target");
        m_TargetNumBG.AddSprite("target", 0, 0, 100, 78, atlas);
        m_TargetNumber = kit.AddNumber(m_TargetNumBG, 0, 0, 44);
        head.AddSprite("head", -112, 0, atlas: atlas);
        star = LevelStar.Create(head, atlas, -174, 0);
        m_LevelTextBG = head.AddSprite("tag", -80, 0, atlas: atlas);
        m_LevelTextBG.Node.AddLabel("等級", 0, 0, 22, TextStyle.Outlined);
        m_LevelNumBG = head.AddSprite("tag", -80, 0, atlas: atlas);
        m_LevelNumber = kit.AddNumber(m_LevelNumBG.Node, 0, 0, 32);
        m_MaxLevel = m_LevelNumBG.Node.AddLabel("MAX", 0, 0, 26, TextStyle.Gold).Node;
        (m_MaskUp, m_MaskDown) = (AddMask(0), AddMask(180));
        m_Lock = head.AddSprite("lock", -112, 0, 60, 60, atlas);
        m_Select = Node.AddSprite("sl_01", 0, 0, atlas: atlas);
        Reset();

        Node AddMask(float angle)
        {
            var mask = head.AddSprite("seal", -112, 0, atlas: atlas).Node;
            mask.LocalAngle = angle;
            return mask;
        }
    }

    private static float SlotX(int slot) => InitSelectEndPosX + FirstBall + BallStep * slot;

    /// <returns>False once it is there.</returns>
    private bool MoveHead(float goal)
    {
        var x = head.LocalPosition.X;
        if (x == goal)
            return false;
        PlaceHead(MathF.Abs(goal - x) <= m_iMoveRowSpeed ? goal : x + MathF.CopySign(m_iMoveRowSpeed, goal - x));
        return true;
    }

    private void PlaceHead(float x)
    {
        head.LocalPosition = new(x, 0, 0);
        strip.Width = (int)(RightEnd - x + 120);
    }

    private IEnumerator OpenLock(bool isOpened)
    {
        for (var frame = 1; frame <= 5; frame++)
        {
            if (isOpened)
                PlaceMask(MaskClosed + 5 * frame, 1);
            yield return null;
        }
        for (var frame = 1; frame <= 10; frame++)
        {
            if (isOpened)
                PlaceMask(MaskClosed + 25, 1 - frame / 10f);
            yield return null;
        }
    }

    private void PlaceMask(float y, float alpha)
    {
        (m_MaskUp.LocalPosition, m_MaskDown.LocalPosition) = (new(-112, y, 0), new(-112, -y, 0));
        m_MaskUp.Need<Sprite>().Alpha = m_MaskDown.Need<Sprite>().Alpha = m_Lock.Alpha = alpha;
    }

    private IEnumerator ShowLevel(int level)
    {
        (Level, strip.Color) = (level, Levels.ColorOf(level));
        star.Show(level);
        m_LevelTextBG.Node.Active = m_LevelNumBG.Node.Active = true;
        m_LevelNumber.SetNumber(level);
        m_LevelNumber.Node.Active = level < BonusGameRoundData.MaxLevel;
        m_MaxLevel.Active = level == BonusGameRoundData.MaxLevel;
        for (var (y, alpha) = (50f, 0f); y > m_fLevelBgPos; y -= m_iLevelBgMoveSpeed)
        {
            PlaceLevel(y, alpha += 0.1f);
            yield return null;
        }
        PlaceLevel(m_fLevelBgPos, 1);
    }

    private void PlaceLevel(float y, float alpha)
    {
        m_LevelTextBG.Node.LocalPosition = m_LevelTextBG.Node.LocalPosition with { Y = y };
        m_LevelNumBG.Node.LocalPosition = m_LevelNumBG.Node.LocalPosition with { Y = -y };
        m_LevelTextBG.Alpha = m_LevelNumBG.Alpha = alpha;
    }

    /// <summary>The box slides in behind the head if it is out, and comes back with the new number.</summary>
    private IEnumerator ShowTarget(int target)
    {
        yield return Wait.Frames(3);
        Target = target;
        while (MoveTarget(TargetIn))
            yield return null;
        m_TargetNumber.SetNumber(target);
        m_TargetNumber.Node.Active = true;
        while (MoveTarget(TargetOut))
            yield return null;
    }

    private bool MoveTarget(float goal)
    {
        var x = m_TargetNumBG.LocalPosition.X;
        if (x == goal)
            return false;
        x =
            MathF.Abs(goal - x) <= m_iTargetNumBgMoveSpeed
                ? goal
                : x + MathF.CopySign(m_iTargetNumBgMoveSpeed, goal - x);
        m_TargetNumBG.LocalPosition = new(x, 0, 0);
        return true;
    }

    private IEnumerator BringFrameBack()
    {
        while (MoveFrame(RestX, FollowSpeed))
            yield return null;
    }

    private bool MoveFrame(float goal, float speed)
    {
        var x = m_Select.Node.LocalPosition.X;
        if (x == goal)
            return false;
        x = MathF.Abs(goal - x) <= speed ? goal : x + MathF.CopySign(speed, goal - x);
        m_Select.Node.LocalPosition = new(x, 0, 0);
        return true;
    }

    private void SetBallsOpen(bool isOpen)
    {
        foreach (var ball in balls)
            ball.Hitting.Enabled = isOpen;
    }

    private int FindPointedSlot() => Array.FindIndex(balls, ball => ball.Hitting.Contains(Input.Pointer));

    /// <summary>Runs to and fro ever slower, until it is so slow that it stops at the next ball.</summary>
    private IEnumerator SelectAutoUpdate()
    {
        var speed = Maths.RandomFloat(70, 90);
        var (x, isHeadingRight, last) = (m_Select.Node.LocalPosition.X, false, balls.Length - 1);
        while (chosen == null)
        {
            speed *=
                speed >= 40 ? Maths.RandomFloat(0.98f, 0.99f)
                : speed >= 10 ? Maths.RandomFloat(0.9f, 0.91f)
                : 1;
            if (isHeadingRight ? x < SlotX(last) - speed : x > SlotX(0) + speed)
            {
                x += isHeadingRight ? speed : -speed;
            }
            else
            {
                isHeadingRight = !isHeadingRight;
                sounds.PlaySound("slot");
            }
            m_Select.Node.LocalPosition = new(x, 0, 0);
            if (
                speed <= 10
                && Array.FindIndex(balls, ball => MathF.Abs(ball.Node.LocalPosition.X - x) < speed) is >= 0 and var slot
            )
                chosen = slot;
            yield return null;
        }
    }
}
