namespace Engine;

public enum Blend
{
    Normal,
    Add,
    Multiply,
    Screen,
}

/// <summary>
/// How something is drawn: a shader by name (see <see cref="Shaders"/>), its parameters and the way it mixes with what
/// lies behind. Widgets without a material of their own share one and are drawn together.
/// </summary>
public sealed class Material(string shader = Shaders.Default, Blend blend = Blend.Normal)
{
    private readonly Dictionary<string, float> floats = [];
    private readonly Dictionary<string, Color> colors = [];
    private readonly Dictionary<string, Texture> textures = [];

    /// <summary>Adds light: for glows, sparks and beams.</summary>
    public static readonly Material Additive = new(blend: Blend.Add);

    /// <summary>Without colour: for what can't be used now.</summary>
    public static readonly Material Greyscale = new(Shaders.Greyscale);

    public string Shader { get; set; } = shader;

    public Blend Blend { get; set; } = blend;

    internal IReadOnlyDictionary<string, float> Floats => floats;

    internal IReadOnlyDictionary<string, Color> Colors => colors;

    internal IReadOnlyDictionary<string, Texture> Textures => textures;

    /// <summary>Sets a parameter of the shader; one that the shader doesn't have is ignored.</summary>
    public void SetFloat(string name, float value) => floats[name] = value;

    public void SetColor(string name, Color value) => colors[name] = value;

    public void SetTexture(string name, Texture value) => textures[name] = value;

    public float GetFloat(string name) => floats.GetValueOrDefault(name);
}
