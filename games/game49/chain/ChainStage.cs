/*
 * Holds the view of the pearl bonus: river, talons, egg, three counters and the score of the
 * current round. CBonusGame drives it between Open and Close, which both reset everything, so no
 * state passes from one bonus to the next. A round's win appears through ShowScore and then moves
 * into the collected money through AddScore; AddPercent raises that money once more at the end.
 * The methods that return an IEnumerator must be waited for, while Gather and ShowScore start
 * their motion and return at once.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Games.Kit;

namespace Game49;

/// <summary>Where the chain of pearls is played: the river, its talons and egg, and what has been won so far.</summary>
public sealed class ChainStage
{
    private readonly SlotScene kit;
    private readonly Node stage;
    private readonly AbstractSpriteNumber m_txtBonusMoney;
    private readonly AbstractSpriteNumber m_txtBonusPre;
    private readonly AbstractSpriteNumber round;
    private readonly Node m_Score;
    private readonly AbstractSpriteNumber scoreNumber;
    /// <summary>
    /// The total that the counter is heading for, which may be ahead of the number on show.
    /// </summary>
    private long money;

    public ChainStage(SlotScene kit, SoundHolder sounds)
    {
        this.kit = kit;
        stage = SlotScene.AddLayer(kit.Root, "Chain", 2);
        stage.AddLight("rays", 0, -20, 1300, "#ffc05060").Node.Turning(70);
        Track.Draw(stage);
        Balls = new(kit, sounds, stage.AddNode("Pearls"));
        Egg = GoldenEgg.Create(kit, sounds, stage);
        // The order of Track.Talons is kept, because balls are matched to talons by index.
        Talons = [.. Track.Talons.Select(place => Talon.Create(kit, sounds, stage, Track.At(place)))];
        m_txtBonusMoney = AddCount("累積獎金", -470, 280);
        m_txtBonusPre = AddCount("金蛋加成", -256, 132);
        round = AddCount("回合", 256, 132);
        m_Score = stage.AddNode("Score", 0, 196);
        m_Score.AddSprite("glow", 0, 0, 760, 230).Color = Color.FromHex("#14020ac0");
        scoreNumber = kit.AddNumber(m_Score.AddNode("Amount").Add<NumberFit>(fit => fit.Width = 380).Node, 0, 0, 96);
        stage.Active = false;

        AbstractSpriteNumber AddCount(string label, float x, int width)
        {
            var sheet = stage.AddNode(label, x, -200);
            sheet.AddSprite("field", 0, 0, width, 84, kit.Bundle);
            sheet.AddLabel(label, 0, 23, 21, TextStyle.Outlined, width - 16);
            return kit.AddNumber(
                sheet.AddNode("Amount", 0, -13).Add<NumberFit>(fit => fit.Width = width - 24).Node,
                0,
                0,
                46
            );
        }
    }

    public BallChain Balls { get; }

    public GoldenEgg Egg { get; }

    public Talon[] Talons { get; }

    public void Open()
    {
        // Resetting comes before showing, so nothing of the last bonus is seen.
        Reset();
        stage.Active = true;
    }

    public void Close()
    {
        Reset();
        stage.Active = false;
    }

    public void ShowRound(int number) => round.SetNumber(number);

    public void ShowPercent(int percent) => m_txtBonusPre.SetNumber($"{percent}%");

    /// <summary>The worth of a pearl flies to the egg, as light.</summary>
    public void Gather(Talon talon)
    {
        var light = stage.AddLight("glow", talon.Place.X, talon.Place.Y, 110, "#ffe090");
        var trail = Trail.Create(stage, light.Node);
        // The flight runs on the talon, so Gather does not hold up the breaking of the pearl.
        talon.Run(Fly());

        IEnumerator Fly()
        {
            // Light and egg are both children of the stage, so the egg's local position can serve
            // as the target as it is.
            yield return light.Node.FlyTo(new(Egg.Node.LocalPosition.X, Egg.Node.LocalPosition.Y), 0.3f, arc: 40);
            Egg.Swell();
            light.Node.Destroy();
            // The trail outlives its light by its own length in seconds, so that its tail is not
            // cut off.
            yield return Wait.Seconds(trail.Seconds);
            trail.Node.Destroy();
        }
    }

    /// <summary>A win of this round grows out of the nest.</summary>
    public void ShowScore(long from, long to)
    {
        // A scale of zero means that Reset or AddScore has put the number away, so it grows from
        // nothing. If the base is already on show, the rainbows' increase makes it jump to 1.4 and
        // settle.
        var isNew = m_Score.LocalScale.X == 0;
        kit.Won.Call(to);
        // The share is widened to double because a float holds whole numbers exactly only up to
        // 16,777,216; a larger win could miss its last digits.
        Tween
            .Value(0, 1, 0.5f, share => scoreNumber.SetNumber(Text(from + (long)((to - from) * (double)share))))
            .Bind(Egg);
        Tween
            .Value(isNew ? 0 : 1.4f, 1, 0.35f, size => m_Score.LocalScale = new(size, size, 1))
            .Ease(Ease.OutBack)
            .Bind(Egg);
    }

    /// <summary>It flies to what has been won before.</summary>
    public IEnumerator AddScore(long total)
    {
        yield return Motions.Over(0.2f, share => m_Score.LocalScale = new(1 - share, 1 - share, 1));
        yield return CountTo(total, 0.4f);
    }

    /// <summary>The golden eggs' percent runs down while what has been won grows by it.</summary>
    public IEnumerator AddPercent(int percent, long total) =>
        CountTo(total, 0.8f, share => ShowPercent((int)(percent * (1 - share))));

    private IEnumerator CountTo(long total, float seconds, Action<float>? onStep = null)
    {
        // This is no iterator, so money moves to the new total at the call, before the first step.
        // From 1000 to 1500, a share of 0.5 shows 1250. AddPercent uses onStep to run 40% down to
        // 30% at a share of 0.25.
        var before = money;
        money = total;
        return Motions.Over(
            seconds,
            share =>
            {
                m_txtBonusMoney.SetNumber(Text(before + (long)((total - before) * (double)share)));
                onStep?.Invoke(share);
            }
        );
    }

    private static string Text(long amount) => amount.ToString("N0", CultureInfo.InvariantCulture);

    private void Reset()
    {
        // The field must go back together with the number on show, or the next count would start
        // from the old total.
        money = 0;
        m_txtBonusMoney.SetNumber(0);
        ShowPercent(0);
        ShowRound(1);
        // Zero also tells ShowScore that the next win is a new one.
        m_Score.LocalScale = default;
        Balls.Clear();
        Egg.Reset();
        foreach (var talon in Talons)
            talon.Reset();
    }
}
