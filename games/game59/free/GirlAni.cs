using Engine;
using Games.Kit;

namespace Game59;

/// <summary>A cheerleader who dances beside the board. She comes in from her side, and leaves there.</summary>
public sealed class GirlAni
{
    private const int m_fPosDuration = 18;
    private const float Outside = 740;
    private const float Inside = 528;

    private readonly Character girl;
    private readonly int side;
    private Tween? slide;

    /// <param name="side">-1 for the left, 1 for the right.</param>
    public GirlAni(SlotScene kit, World world, int side)
    {
        this.side = side;
        // beyond the spin button, in the middle of the lawn
        girl = Character.Create(world.Node, kit.Bundle, "cheer", 212, side * Outside, -176).CastShadow();
        girl.RestClip = Acts.CheerName;
        girl.Mirrored = side < 0;
        girl.Alpha = 0;
    }

    public void StartAniPlay() => Slide(0, 1);

    public void EndAniPlay() => Slide(1, 0);

    private void Slide(float from, float to)
    {
        slide?.Kill();
        slide = Tween
            .Value(
                from,
                to,
                (float)m_fPosDuration / Time.Rate,
                share =>
                {
                    girl.Alpha = share;
                    girl.Node.LocalPosition = girl.Node.LocalPosition with
                    {
                        X = side * float.Lerp(Outside, Inside, share),
                    };
                }
            )
            .Ease(Ease.InOutSine)
            .Bind(girl);
    }
}
