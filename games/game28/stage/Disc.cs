using Engine;
using Games.Kit;

namespace Game28;

/// <summary>A spiral of light on the back wall, which spins before suits change: once round, or all through the bonus game.</summary>
public sealed class Disc : Component
{
    /// <summary>Of a spin before the board rolls.</summary>
    public const int SpinTicks = 31;

    private const float Bright = 0.34f;

    /// <summary>Degrees a second.</summary>
    private const float FullSpeed = 420;

    /// <summary>Of the full one.</summary>
    private const float BonusSpeed = 0.12f;

    private static readonly Color Limelight = Color.FromHex("#ffb070");
    private static readonly Color Moonlight = Color.FromHex("#90a0ff");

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
        var goal =
            IsBonus ? BonusSpeed
            : m_iTicksLeft-- > 0 ? 1
            : 0;
        speed = Maths.Lerp(speed, goal, Time.Delta * 5);
        spiral.Node.LocalAngle -= speed * FullSpeed * Time.Delta;
        spiral.Color = (IsBonus ? Moonlight : Limelight).WithAlpha(Bright * Math.Min(1, speed / BonusSpeed / 2));
        // at rest it would only cost time
        spiral.Node.Active = speed > 0.01f;
    }
}
