using Engine;
using Games.Kit;

namespace Game28;

/// <summary>A spiral of light on the back wall, which spins before suits change: once round, or all through the bonus game.</summary>
public sealed class Disc : Component
{
    /// <summary>Of a spin before the board rolls.</summary>
    public const int SpinTicks = 31;

    private const float Still = 0.1f;
    private const float Bright = 0.34f;

    /// <summary>Degrees a second.</summary>
    private const float FullSpeed = 420;

    private Sprite spiral = null!;
    private float speed;
    private int m_iTicksLeft;

    /// <summary>Spins without an end.</summary>
    public bool IsBonus { get; set; }

    public static Disc Create(SlotScene kit) =>
        kit
            .Scenery.AddNode(nameof(Disc), 0, kit.Board.LocalPosition.Y)
            .Add<Disc>(disc =>
            {
                // behind those who stand on the stage
                disc.Node.SiblingIndex = kit.Ground.SiblingIndex;
                disc.spiral = disc.Node.AddSprite("disc", 0, 0, 1160, 1160, kit.Bundle);
                disc.spiral.Material = Material.Additive;
            });

    public void StartDisc() => m_iTicksLeft = SpinTicks * Ticks.Frames;

    protected override void OnUpdate()
    {
        var isSpinning = IsBonus || m_iTicksLeft-- > 0;
        speed = Maths.Lerp(speed, isSpinning ? FullSpeed * (IsBonus ? 0.12f : 1) : 0, Time.Delta * 5);
        spiral.Node.LocalAngle -= speed * Time.Delta;
        var light = Maths.Lerp(Still, Bright, isSpinning && !IsBonus ? speed / FullSpeed : speed / FullSpeed * 2);
        spiral.Color = Color.FromHex(IsBonus ? "#90a0ff" : "#ffb070").WithAlpha(light);
    }
}
