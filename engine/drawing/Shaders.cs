using System.Text;

namespace Engine;

/// <summary>
/// The shaders that a <see cref="Material"/> can ask for by name. Each is a function "vec4 shade()" that returns a
/// premultiplied colour and may use: texel(uv), vUv and vColor; within() and across(), the place from 0 to 1 in the
/// drawn part of the texture and in the drawn area; uTime in seconds; behind(), the blurred picture behind the widget.
/// </summary>
public static class Shaders
{
    public const string Default = "default";

    /// <summary>Without colour.</summary>
    public const string Greyscale = "greyscale";

    /// <summary>A beam of light that runs over the picture: _Phase 0 to 1 is its way, _Width its share, _Color its light.</summary>
    public const string Shine = "shine";

    /// <summary>
    /// Light that bursts from the middle in twisted rays: _ColorA, _ColorB, _ColorStrength, _TexStrength, _Phase,
    /// _Timespeed, _Thickness, _Twist; _Sw_Rect 1 bends it to the picture's form, _Sw_UseTexValue 1 keeps to its shape.
    /// </summary>
    public const string Blast = "blast";

    /// <summary>As <see cref="Blast"/>, but in waves that run across.</summary>
    public const string BlastPan = "blast pan";

    /// <summary>A picture that scrolls behind a resting _Mask: _CorrectX and _CorrectY say how far it has come.</summary>
    public const string Masked = "masked";

    /// <summary>Shows the part _Region (x, y, width, height) of _Content in the picture's shape.</summary>
    public const string Stencil = "stencil";

    /// <summary>What lies behind the widget, blurred and tinted with the widget's colour.</summary>
    public const string Blur = "blur";

    private static readonly Dictionary<string, string> Sources = new()
    {
        [Default] = "vec4 shade() { return texel(vUv) * vColor; }",
        [Greyscale] = "vec4 shade() { return grey(texel(vUv) * vColor); }",
        [Shine] = """
            uniform float _Phase;
            uniform float _Width;
            uniform vec4 _Color;
            vec4 shade() {
                vec4 c = texel(vUv) * vColor;
                vec2 p = across();
                float width = _Width > 0.0 ? _Width : 0.18;
                float way = mix(-width, 1.25 + width, _Phase);
                float light = smoothstep(width, 0.0, abs(p.x + p.y * 0.25 - way));
                vec4 beam = dot(_Color, _Color) > 0.0 ? _Color : vec4(1.0, 1.0, 1.0, 0.75);
                return vec4(c.rgb + beam.rgb * beam.a * light * light * c.a, c.a);
            }
            """,
        [Blast] = BlastSource(
            "vec2 q = vec2(atan(p.y, p.x) / 6.2831853 * 12.0 + length(p) * _Twist, length(p) * 3.0);"
        ),
        [BlastPan] = BlastSource("vec2 q = vec2(p.x * 4.0 + sin(p.y * 3.0) * _Twist, p.y * 2.0);"),
        [Masked] = """
            uniform sampler2D _Mask;
            uniform float _CorrectX;
            uniform float _CorrectY;
            vec4 shade() { return texel(vUv) * vColor * texture(_Mask, vUv - vec2(_CorrectX, _CorrectY)).a; }
            """,
        [Stencil] = """
            uniform sampler2D _Content;
            uniform vec4 _Region;
            vec4 shade() { return texture(_Content, _Region.xy + across() * _Region.zw) * vColor * texel(vUv).a; }
            """,
        [Blur] = "vec4 shade() { return vec4(behind() * vColor.rgb, 1.0) * vColor.a; }",
    };

    internal static readonly string VertexSource = $$"""
        #version 330 core
        layout(location = 0) in vec2 aPosition;
        layout(location = 1) in vec2 aUv;
        layout(location = 2) in vec4 aColor;
        layout(location = 3) in uint aSlots;
        uniform vec4 uView;
        uniform vec4 uClips[{{Batch.MaxClips * 2}}];
        out vec2 vUv;
        out vec2 vPosition;
        out vec4 vColor;
        out vec2 vClip;
        flat out vec2 vSteepness;
        flat out uint vSlots;
        void main() {
            vUv = aUv;
            vPosition = aPosition;
            vColor = aColor;
            vSlots = aSlots;
            int clip = int(aSlots >> 8 & 255u) * 2;
            vec4 axes = uClips[clip];
            vec4 edges = uClips[clip + 1];
            vClip = axes.xy * aPosition.x + axes.zw * aPosition.y + edges.xy;
            vSteepness = edges.zw;
            gl_Position = vec4(aPosition * uView.xy + uView.zw, 0.0, 1.0);
        }
        """;

    /// <summary>Adds a shader of a game's own.</summary>
    public static void Register(string name, string source) => Sources[name] = source;

    internal static string FragmentSource(string shader, int textureCount, bool plain)
    {
        var source = new StringBuilder(
            """
            #version 330 core
            in vec2 vUv;
            in vec2 vPosition;
            in vec4 vColor;
            in vec2 vClip;
            flat in vec2 vSteepness;
            flat in uint vSlots;
            out vec4 color;
            uniform vec4 uRegion;
            uniform vec4 uArea;
            uniform vec4 uView;
            uniform float uTime;
            uniform sampler2D uBackdrop;
            vec2 within() { return (vUv - uRegion.xy) / max(uRegion.zw - uRegion.xy, vec2(1e-6)); }
            vec2 across() { return (vPosition - uArea.xy) / max(uArea.zw - uArea.xy, vec2(1e-6)); }
            vec4 grey(vec4 c) { return vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.a); }
            // the copy is small, so it is read through a cubic curve that shows none of its pixels
            vec3 behind() {
                vec2 size = vec2(textureSize(uBackdrop, 0));
                vec2 at = (vPosition * uView.xy + 1.0) * 0.5 * size - 0.5;
                vec2 f = fract(at);
                vec2 n = 1.0 - f;
                vec2 w0 = n * n * n / 6.0;
                vec2 w1 = (4.0 - 3.0 * f * f * (2.0 - f)) / 6.0;
                vec2 w3 = f * f * f / 6.0;
                vec2 far = 1.0 - w0 - w1;
                vec2 a = (at - f - 0.5 + w1 / (w0 + w1)) / size;
                vec2 b = (at - f + 1.5 + w3 / far) / size;
                return mix(mix(texture(uBackdrop, a).rgb, texture(uBackdrop, vec2(b.x, a.y)).rgb, far.x),
                    mix(texture(uBackdrop, vec2(a.x, b.y)).rgb, texture(uBackdrop, b).rgb, far.x), far.y);
            }

            """
        );
        for (var i = 0; i < textureCount; i++)
            source.AppendLine($"uniform sampler2D uTexture{i};");
        source.AppendLine("vec4 texel(vec2 uv) {");
        // a lookup that isn't needed still costs one, so a batch has no more of them than textures
        for (var i = 0; i < textureCount - 1; i++)
            source.AppendLine($"    if ((vSlots & 255u) == {i}u) return texture(uTexture{i}, uv);");
        source.AppendLine($"    return texture(uTexture{textureCount - 1}, uv);\n}}");
        source.AppendLine(Sources.TryGetValue(shader, out var own) ? own : Sources[Default]);
        source.AppendLine(
            plain
                ? "void main() { color = shade(); }"
                : $$"""
                void main() {
                    vec4 c = shade();
                    vec2 edge = clamp((1.0 - abs(vClip)) * vSteepness, 0.0, 1.0);
                    if ((vSlots & {{(uint)VertexEffect.Grey}}u) != 0u) c = grey(c);
                    if ((vSlots & {{(uint)VertexEffect.Add}}u) != 0u) c.a = 0.0;
                    color = c * (edge.x * edge.y);
                }
                """
        );
        return source.ToString();
    }

    /// <param name="bend">Turns the place p, from -1 to 1, into the place q in the field of light.</param>
    private static string BlastSource(string bend) =>
        $$"""
            uniform float _Sw_Rect;
            uniform float _Sw_UseTexValue;
            uniform vec4 _ColorA;
            uniform vec4 _ColorB;
            uniform float _ColorStrength;
            uniform float _TexStrength;
            uniform float _Phase;
            uniform float _Timespeed;
            uniform float _Thickness;
            uniform float _Twist;
            float random(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }
            float field(vec2 p) {
                vec2 i = floor(p);
                vec2 f = smoothstep(0.0, 1.0, fract(p));
                i.x = mod(i.x, 12.0);
                float next = mod(i.x + 1.0, 12.0);
                return mix(mix(random(i), random(vec2(next, i.y)), f.x),
                    mix(random(i + vec2(0.0, 1.0)), random(vec2(next, i.y + 1.0)), f.x), f.y);
            }
            vec4 shade() {
                vec4 own = texel(vUv) * vColor;
                vec2 p = within() * 2.0 - 1.0;
                if (_Sw_Rect > 0.5) p = sign(p) * max(abs(p.x), abs(p.y)) * normalize(abs(p) + 1e-4);
                {{bend}}
                q.y -= uTime * _Timespeed + _Phase;
                float light = pow(field(q) * 0.65 + field(q * vec2(1.0, 2.0) + 7.0) * 0.35, 1.0 / max(_Thickness, 0.05));
                float inside = _Sw_UseTexValue > 0.5 ? own.a : smoothstep(1.0, 0.55, length(p)) * vColor.a;
                vec4 glow = mix(_ColorA, _ColorB, light);
                return vec4(own.rgb * _TexStrength + glow.rgb * glow.a * light * _ColorStrength * inside,
                    max(own.a * _TexStrength, 0.0));
            }
            """;
}
