namespace Engine;

/// <summary>The names of the shaders that a <see cref="Material"/> can ask for, and their parameters.</summary>
public static partial class Shaders
{
    public const string Default = "default";

    /// <summary>Without colour.</summary>
    public const string Greyscale = "greyscale";
}
