using Games.Kit;

namespace Jux;

/// <summary>How fast the sweets of game 42 fall.</summary>
public sealed class GameSpeed_G42 : SpeedTable
{
    /// <summary>Units a frame, on a board whose rows are 96 units high.</summary>
    public float g_fCandyDownSpeed => Of(40f, 65f);
}
