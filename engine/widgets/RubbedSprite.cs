using System.Numerics;

namespace Engine;

/// <summary>A picture that is rubbed away with round stamps. It must stand upright.</summary>
public sealed class RubbedSprite : Sprite
{
    private const int Side = 432;
    private const string Shader = "rubbed";

    /// <summary>The share of a stamp's radius over which its edge fades.</summary>
    private const float Softness = 0.1f;

    /// <summary>255 where the picture is gone; the rows run from the top.</summary>
    private readonly byte[] rubbed = new byte[Side * Side];
    private readonly Texture mask = Texture.Mask(Side, Side);

    /// <summary>The rows that the mask has yet to be given.</summary>
    private (int From, int To) changed = (0, Side);

    static RubbedSprite() =>
        Shaders.Register(
            Shader,
            """
            uniform sampler2D _MaskTex;
            vec4 shade() { return texel(vUv) * vColor * (1.0 - texture(_MaskTex, across()).a); }
            """
        );

    public RubbedSprite()
    {
        Material = new(Shader);
        Material.SetTexture("_MaskTex", mask);
    }

    /// <summary>The picture is whole again.</summary>
    public void Cover() => FillMask(0);

    public void Uncover() => FillMask(byte.MaxValue);

    /// <param name="middle">In the space of the node, as the radius is.</param>
    public void Stamp(Vector2 middle, float radius)
    {
        var corner = new Vector2(LocalRect.MinX, LocalRect.MaxY);
        var pixel = new Vector2(LocalRect.Width, -LocalRect.Height) / Side;
        var (left, top) = Clamp((middle + new Vector2(-radius, radius) - corner) / pixel);
        var (right, bottom) = Clamp((middle + new Vector2(radius, -radius) - corner) / pixel + Vector2.One);
        for (var y = top; y < bottom; y++)
        for (var x = left; x < right; x++)
        {
            var distance = Vector2.Distance(middle, corner + new Vector2(x + 0.5f, y + 0.5f) * pixel);
            var strength = (byte)(Maths.Clamp01((1 - distance / radius) / Softness) * byte.MaxValue);
            rubbed[y * Side + x] = Math.Max(rubbed[y * Side + x], strength);
        }
        changed = (Math.Min(changed.From, top), Math.Max(changed.To, bottom));

        static (int, int) Clamp(Vector2 at) => ((int)Math.Clamp(at.X, 0, Side), (int)Math.Clamp(at.Y, 0, Side));
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var (from, to) = changed;
        if (from < to)
            mask.Update(new TexturePart(0, Side - to, Side, to - from, rubbed.AsSpan(from * Side, (to - from) * Side)));
        changed = (Side, 0);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        mask.Dispose();
    }

    private void FillMask(byte value)
    {
        Array.Fill(rubbed, value);
        changed = (0, Side);
    }
}
