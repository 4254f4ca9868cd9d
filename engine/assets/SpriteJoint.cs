namespace Engine;

/// <summary>Where a figure's moving part hangs on it, and how far it turns there.</summary>
/// <param name="Part">The part's name.</param>
/// <param name="X">Of the joint, from the picture's middle to the right, as a share of its width.</param>
/// <param name="Y">Upwards, as a share of its height.</param>
/// <param name="Sway">Degrees clockwise and back, with each breath.</param>
/// <param name="Swing">Degrees clockwise at the height of a blow or a cheer.</param>
/// <param name="Beats">How often it sways in one breath.</param>
public sealed record SpriteJoint(string Part, float X, float Y, float Sway, float Swing, int Beats)
{
    /// <param name="breath">How much of a breath is over, from 0 to 1.</param>
    /// <param name="effort">From 0 at rest to 1 at the height of a blow; below 0 it draws back.</param>
    /// <returns>Degrees clockwise.</returns>
    public float AngleAt(float breath, float effort) => Sway * MathF.Sin(MathF.Tau * Beats * breath) + Swing * effort;
}
