/*
 * Shows a great win over everything else in four steps: the sweet grows, the amount counts up, it
 * stands to be read, and it flies to the panel while the rest fades. The constructor builds the
 * whole picture once and hides it; Play sets it up for the kind and the win, and hides it again.
 * It does not change the panel's score, which is left to the caller.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game42;

/// <summary>What the last kind wins: its sweet fills the window in a fountain of its like.</summary>
public sealed class CBigWin
{
    private const float GrowSeconds = 0.5f;
    private const float CountSeconds = 2;
    private const float ReadSeconds = 1;
    private const float LeaveSeconds = 0.4f;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Sprite whole;
    private readonly Node giant;
    private readonly Sprite sweet;
    private readonly Particles fountain;
    private readonly Node amount;
    private readonly AbstractSpriteNumber m_Score;
    private readonly Node target;

    public CBigWin(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        whole = kit.Notices.AddNode("BigWin").Add<Sprite>();
        whole.Node.AddCover("Shade", "#1a0440d0");
        whole.Node.AddRays(0, 40, 1300, "#ffd060a0");
        fountain = whole
            .Node.AddNode("Fountain", 0, -420)
            .Add<Particles>(sweets =>
            {
                (sweets.Atlas, sweets.Rate, sweets.Life) = (kit.Art, 26, 2.4f);
                (sweets.Speed, sweets.Direction, sweets.Gravity) = ((780, 1150), (62, 118), 900);
                (sweets.Size, sweets.Spin, sweets.Spread) = ((0.4f, 0.9f), (-200, 200), new(500, 20));
            });
        giant = whole.Node.AddNode("Giant", 0, 34);
        sweet = giant.AddSprite("joy_0", 0, 0, 300, 300, kit.Bundle);
        kit.AddWord(whole.Node, "大獎", 0, 226, 150, 400);
        amount = whole.Node.AddNode("Amount", 0, -170);
        m_Score = kit.AddNumber(
            amount.AddNode("Fit").Add<NumberFit>(fit => fit.Width = 900).Node,
            0,
            0,
            120,
            figures: "great"
        );
        // The target hangs on the same parent as the whole picture, which has no offset of its
        // own. That is why the amount can move to the target's local position.
        target = SlotScene.AddWinTarget(kit.Notices);
        whole.Node.Active = false;
    }

    /// <summary>Ends when the amount has arrived in the panel.</summary>
    public IEnumerator Play(int kind, long win)
    {
        (sweet.SpriteName, fountain.SpriteNames) = ($"joy_{kind}", [$"joy_{kind}", SymbolNames.Of(kind), "sugar"]);
        (whole.Node.Active, amount.LocalPosition, amount.LocalScale) = (true, new(0, -170, 0), Vector3.One);
        // The count starts from 0 again, as the number still holds the win of the last showing.
        m_Score.SetNumber(0);
        sounds.PlaySound("great_win");
        kit.Won.Call(win);
        yield return Motions.Over(
            GrowSeconds,
            share =>
            {
                // Full at half the time, then held at 1 while the sweet goes on growing.
                whole.Alpha = Math.Min(1, share * 2);
                giant.LocalScale = new(share, share, 1);
            },
            Ease.OutBack
        );
        sounds.PlaySound("count", loop: true);
        yield return Motions.Over(
            CountSeconds,
            share =>
            {
                // A double keeps large wins more exact than the float share would. The cast cuts
                // off fractions: 999 at share 0.5 shows 499.
                m_Score.SetNumber((long)(win * (double)share));
                // What the width gains the height loses, up to 8 percent, so the sweet wobbles
                // like jelly.
                var squash = 0.08f * MathF.Sin(share * 30);
                giant.LocalScale = new(1 + squash, 1 - squash, 1);
            },
            Ease.OutQuad
        );
        // Sets the exact win, whatever the last step has rounded.
        m_Score.SetNumber(win);
        sounds.StopSound("count");
        sounds.PlaySound("count_end");
        yield return Wait.Seconds(ReadSeconds);
        var goal = target.LocalPosition;
        yield return Motions.Over(
            LeaveSeconds,
            share =>
            {
                amount.LocalPosition = Vector3.Lerp(new(0, -170, 0), goal, share);
                // Shrinks to 0.3 of its size; halfway it is at 0.65. The picture fades by the
                // square, so it still has 0.75 of its strength there. Both are left changed, so
                // Play has to restore them at its start.
                amount.LocalScale = new(1 - 0.7f * share, 1 - 0.7f * share, 1);
                whole.Alpha = 1 - share * share;
            },
            Ease.InQuad
        );
        whole.Node.Active = false;
    }
}
