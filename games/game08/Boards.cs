/*
 * Builds two displays at the same place beside the reels: a frame with three pools and the highest
 * level, and a shield with the stage number, which starts hidden above. The view switches between
 * them by ShowJackpots and the two slides. ShowPools must come before PayJackpot, which works out
 * the remainder from the stored amounts. PayJackpot is a routine to wait for, while the slides are
 * started here and run on by themselves.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game08;

/// <summary>What hangs beside the reels: the three jackpots and the highest level, or in the bonus the stage's shield.</summary>
public sealed class Boards : Component
{
    private const float X = 552;
    private const float StageY = 90;
    private const float StageHiddenY = 640;
    /// <summary>
    /// The last tick is 121, and 121 % 15 = 1 falls in the lit part of the blink, so the label
    /// stays visible afterwards. Another length must also end on a lit tick.
    /// </summary>
    private const int BlinkFrames = 122;

    /// <summary>How the shield overshoots: the share of its speed that it keeps, and the radians that it swings a frame.</summary>
    private const float m_fSlowDown = 0.2f;
    private const float m_fShackPower = 0.35f;

    private static readonly string[] Names = ["頭獎", "貳獎", "參獎"];

    private Sprite m_jpFrame = null!;
    private Label[] m_aryTxtJP = [];
    private Node stage = null!;
    private Node rays = null!;
    private Sprite highestLevel = null!;
    private Label m_txtHighestLevel = null!;
    private Label m_txtBonusHightestLevel = null!;
    private AbstractSpriteNumber m_txtBonusStageNum = null!;
    /// <summary>
    /// What ShowPools was last given. It is empty until then, so a payout before that has nothing
    /// to index.
    /// </summary>
    private long[] pools = [];

    public static Boards Create(SlotScene kit)
    {
        var layer = SlotScene.AddLayer(kit.Root, nameof(Boards), 4);
        return layer.Add<Boards>(boards =>
        {
            boards.m_jpFrame = layer.AddSprite("jackpots_day", X, 104, atlas: kit.Bundle);
            var frame = boards.m_jpFrame.Node;
            boards.rays = frame.AddRays(0, 0, 380, "#fff0a0");
            boards.m_aryTxtJP = [.. Names.Select((name, pool) => AddPool(kit, frame, name, pool))];
            boards.highestLevel = frame.AddSprite("field", 0, -192, 164, 44, kit.Bundle);
            boards.m_txtHighestLevel = boards.highestLevel.Node.AddLabel("", 0, 0, 21, TextStyle.Gold, 144);
            PoolBet.Create(kit, frame, 0, -236, 18, 146);

            boards.stage = layer.AddSprite("stage", X, StageHiddenY, atlas: kit.Bundle).Node;
            boards.stage.AddLabel("關卡", 0, 74, 32, TextStyle.Title);
            boards.m_txtBonusStageNum = kit.AddNumber(boards.stage, 0, 12, 92);
            boards.m_txtBonusHightestLevel = boards.stage.AddLabel("", 0, -52, 19, TextStyle.Outlined, 104);
            boards.stage.Active = boards.rays.Active = false;
        });
    }

    public void ShowPools(long[] values)
    {
        // Keeps the caller's array itself, not a copy: later changes to its elements would show up
        // in PayJackpot.
        pools = values;
        foreach (var (label, value) in m_aryTxtJP.Zip(values))
            label.Text = $"{value:N0}";
    }

    /// <param name="look">"day", "night" or "fight".</param>
    public void Dress(string look) => m_jpFrame.SpriteName = $"jackpots_{look}";

    public void ShowJackpots(bool isShown) => m_jpFrame.Node.Active = isShown;

    public void ShowHighestLevel(int level) =>
        m_txtHighestLevel.Text = m_txtBonusHightestLevel.Text = $"最高 {level} 關";

    public void DimHighestLevel(bool isDim) => highestLevel.Alpha = isDim ? 0.01f : 1;

    public void ShowStageNumber(int number) => m_txtBonusStageNum.SetNumber(number);

    /// <summary>The pool's label blinks with the win, and then shows what is left, filled up to the pool's start.</summary>
    public IEnumerator PayJackpot(int pool, long win, long start)
    {
        var label = m_aryTxtJP[pool];
        label.Text = $"{win:N0}";
        (rays.Active, rays.LocalPosition) = (true, label.Node.LocalPosition);
        for (var tick = 0; tick < BlinkFrames; tick++)
        {
            // Lit for 7 ticks, dark for 8.
            label.Enabled = tick % 15 < 7;
            yield return null;
        }
        rays.Active = false;
        // With 1,000,000 in the pool, a win of 950,000 and a start of 100,000, the label shows
        // 100,000 and not 50,000. The stored amounts stay as they are until the next ShowPools.
        label.Text = $"{Math.Max(start, pools[pool] - win):N0}";
    }

    public void SlideStageIn() => Run(SlideIn(frames: 10));

    public void SlideStageOut() => Run(SlideOut(frames: 5));

    private static Label AddPool(SlotScene kit, Node frame, string name, int pool)
    {
        // The pools stand 98 apart: 72, -26 and -124.
        var y = 72 - 98 * pool;
        frame.AddSprite($"pool_{pool}", -42, y + 42, atlas: kit.Bundle);
        frame.AddLabel(name, 26, y + 42, 30, TextStyle.Title);
        return frame.AddLabel("0", 0, y, 22, TextStyle.Amount, 138);
    }

    private IEnumerator SlideIn(int frames)
    {
        stage.Active = true;
        // Negative, as the shield comes down: (90 - 640) / 10 = -55 a frame.
        var step = (StageY - StageHiddenY) / frames;
        for (var frame = 1; frame <= frames; frame++)
            yield return MoveStage(StageHiddenY + frame * step);
        // The cosine is positive at first, which carries the shield on past its rest, and then
        // negative, which brings it back. It begins with -55 * 0.2 = -11 and takes nine steps.
        for (var angle = 0f; angle < MathF.PI; angle += m_fShackPower)
            yield return MoveStage(stage.LocalPosition.Y + step * m_fSlowDown * MathF.Cos(angle));
        // The nine steps do not quite cancel out and leave the shield about 11 units too low, so
        // it is set exactly on its rest.
        MoveStage(StageY);
    }

    private IEnumerator SlideOut(int frames)
    {
        // a step further than its rest
        var step = (StageHiddenY - StageY) / frames;
        // Six moves of 110 take it from 90 to 750; then it is switched off. SlideIn starts from
        // StageHiddenY again, so the extra step does not add up.
        for (var frame = 1; frame <= frames + 1; frame++)
            yield return MoveStage(StageY + frame * step);
        stage.Active = false;
    }

    /// <summary>
    /// Not an iterator itself: the position is set at the call, and the returned wait matters only
    /// to a caller that yields it. That is why SlideIn can end with a bare call.
    /// </summary>
    private IEnumerator MoveStage(float y)
    {
        stage.LocalPosition = new(X, y, 0);
        return Wait.Frames(1);
    }
}
