using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner as the graphics card reads it: canvas place, texture place, premultiplied colour.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Vertex
{
    public float X;
    public float Y;
    public float U;
    public float V;
    public uint Color;

    /// <summary>Which of the batch's textures (lowest byte), which of its clips, then <see cref="VertexEffect"/>.</summary>
    public uint Slots;
}

/// <summary>What may differ within one draw call, so that glows and greyed buttons don't break it up.</summary>
[Flags]
internal enum VertexEffect : uint
{
    None = 0,
    Add = 1 << 16,
    Grey = 1 << 17,
}
