/*
 * Drives one bubble sprite by a single tween at a time, which hands Pose a share from 0 to 1,
 * while the node's active flag tells show and hide whether the bubble is up.
 */
using Engine;
using Games.Kit;

namespace Game33;

/// <summary>The bubble that rises round a winning icon, and bursts.</summary>
public sealed class BubbleAnimation
{
    private const float ShowSeconds = 0.5f;
    private const float HideSeconds = 0.2f;
    private const float Rise = 30;

    private readonly Sprite bubble;
    private Tween? move;

    public BubbleAnimation(SlotScene kit, System.Numerics.Vector3 place)
    {
        bubble = kit.Front.AddNode("Bubble", place.X, place.Y).AddSprite("bubble", 0, 0, 104, 104, kit.Bundle);
        reset();
    }

    public void show()
    {
        // The flag stays set until the burst has ended in reset, so a call during the burst does
        // nothing either.
        if (bubble.Node.Active)
            return;
        bubble.Node.Active = true;
        Move(ShowSeconds, Ease.OutBack, share => Pose(share, share, Rise * (share - 1)));
    }

    public void hide()
    {
        if (bubble.Node.Active)
            Move(HideSeconds, Ease.OutQuad, share => Pose(1 + 0.4f * share, 1 - share, 0)).OnDone(reset);
    }

    public void reset()
    {
        move?.Kill();
        bubble.Node.Active = false;
    }

    private Tween Move(float seconds, Ease ease, Action<float> pose)
    {
        move?.Kill();
        return move = Tween.Value(0, 1, seconds, pose).Ease(ease).Bind(bubble);
    }

    private void Pose(float size, float alpha, float y)
    {
        // OutBack runs past 1 before it settles, which the size may follow but the opacity may
        // not.
        bubble.Alpha = Math.Clamp(alpha, 0, 1);
        (bubble.Node.LocalScale, bubble.Node.LocalPosition) = (new(size, size, 1), new(0, y, 0));
    }
}
