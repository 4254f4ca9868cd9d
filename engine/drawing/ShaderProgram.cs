/*
 * Compiles and links one generated shader and sets its uniforms by name. The constructor also
 * assigns the texture units, which the program remembers, so the Renderer later only binds
 * textures to them. The Set methods write to the program in use, so Use must come first.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A shader of the library, built for batches with this many textures.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly GL gl;
    private readonly uint handle;
    /// <summary>
    /// Locations are fixed once the program is linked, so each is asked for once; -1 for a missing
    /// name is kept too.
    /// </summary>
    private readonly Dictionary<string, int> places = [];

    public ShaderProgram(GL gl, string shader, int textureCount, bool plain)
    {
        this.gl = gl;
        handle = gl.CreateProgram();
        var vertex = Compile(ShaderType.VertexShader, Shaders.VertexSource, shader);
        var fragment = Compile(ShaderType.FragmentShader, Shaders.FragmentSource(shader, textureCount, plain), shader);
        gl.LinkProgram(handle);
        if (gl.GetProgram(handle, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"Shader '{shader}': {gl.GetProgramInfoLog(handle)}");
        // They are still attached, so OpenGL frees them only with the program.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        Use();
        for (var i = 0; i < textureCount; i++)
            Set($"uTexture{i}", i);
        // Each fragment source declares uBackdrop, but it has a location only if the linked
        // program really uses it, that is, if shade() calls behind().
        ReadsBackdrop = Place("uBackdrop") >= 0;
        Set("uBackdrop", Batch.MaxTextures);
    }

    /// <summary>Whether it wants to see what has been drawn behind it.</summary>
    public bool ReadsBackdrop { get; }

    public void Use() => gl.UseProgram(handle);

    /// <summary>
    /// Samplers need this overload: they take their unit as an integer.
    /// </summary>
    public void Set(string name, int value)
    {
        if (Place(name) is >= 0 and var place)
            gl.Uniform1(place, value);
    }

    public void Set(string name, float value)
    {
        if (Place(name) is >= 0 and var place)
            gl.Uniform1(place, value);
    }

    public void Set(string name, Vector4 value)
    {
        if (Place(name) is >= 0 and var place)
            gl.Uniform4(place, value);
    }

    /// <summary>
    /// The location is that of the array's first element; three clips arrive as six vectors.
    /// </summary>
    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        if (Place(name) is >= 0 and var place)
            fixed (Vector4* first = values)
                gl.Uniform4(place, (uint)values.Length, (float*)first);
    }

    private int Place(string name)
    {
        if (!places.TryGetValue(name, out var place))
            places[name] = place = gl.GetUniformLocation(handle, name);
        return place;
    }

    /// <summary>
    /// Attaches the part as well, so it must run between creating and linking the program.
    /// </summary>
    private uint Compile(ShaderType type, string source, string name)
    {
        var part = gl.CreateShader(type);
        gl.ShaderSource(part, source);
        gl.CompileShader(part);
        if (gl.GetShader(part, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"Shader '{name}': {gl.GetShaderInfoLog(part)}");
        gl.AttachShader(handle, part);
        return part;
    }
}
