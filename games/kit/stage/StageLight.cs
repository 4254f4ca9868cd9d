/*
 * Registers a shader once and hands out one material per atlas, which all figures lit from that
 * atlas share. The material holds the scenery's texture and region, from which the shader finds
 * its lamp. A change of scenery rewrites that material in place, so figures already lit follow
 * without being touched.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Games.Kit;

/// <summary>
/// Lets the scenery shine on figures: the edge towards its brightest spot glows, the far side lies in its shade. Without
/// it a figure looks like a sticker on a painting.
/// </summary>
public static class StageLight
{
    private const string Shader = "stage light";

    /// <summary>
    /// Keys are held weakly, so an entry here does not keep its atlas alive.
    /// </summary>
    private static readonly ConditionalWeakTable<Atlas, Material> Lights = [];

    /// <summary>
    /// Five spots across the scenery compete as lamp; a later one must be brighter by more than
    /// 0.06 in summed channels, so near ties stay with the left one. Nine samples towards the lamp
    /// then count uncovered places: if all nine miss the figure, the glow is full, if none does,
    /// there is none. Places outside the sprite's own region count as uncovered, or its neighbours
    /// in the atlas would block the light.
    /// </summary>
    static StageLight() =>
        Shaders.Register(
            Shader,
            """
            uniform sampler2D _Scenery;
            uniform vec4 _Region;
            const float Reach = 7.0;
            const int Steps = 9;
            float cover(vec2 uv) {
                vec2 inside = step(uRegion.xy, uv) * step(uv, uRegion.zw);
                return texel(uv).a * inside.x * inside.y;
            }
            vec3 around(vec2 at) { return textureLod(_Scenery, _Region.xy + at * _Region.zw, 2.0).rgb; }
            vec3 pure(vec3 c) { return c / max(max(c.r, c.g), max(c.b, 0.02)); }
            vec4 shade() {
                vec4 own = texel(vUv);
                vec4 c = own * vColor;
                vec3 lamp = vec3(0.0);
                float side = 0.5;
                for (float x = 0.17; x < 0.9; x += 0.165) {
                    vec3 sky = around(vec2(x, 0.68));
                    if (dot(sky, vec3(1.0)) > dot(lamp, vec3(1.0)) + 0.06) { lamp = sky; side = x; }
                }
                float here = 0.5 + 0.37 * (vPosition.x * uView.x + uView.z);
                vec2 toLamp = normalize(vec2(side - here, 0.3));
                vec2 way = toLamp.x * dFdx(vUv) / dFdx(vPosition.x) + toLamp.y * dFdy(vUv) / dFdy(vPosition.y);
                float lit = 0.0;
                float dark = 0.0;
                for (int i = 0; i < Steps; i++) {
                    float part = (float(i) + 0.5) / float(Steps);
                    lit += 1.0 - cover(vUv + way * Reach * part);
                    dark += (1.0 - cover(vUv - way * Reach * 2.0 * part)) * (1.0 - part);
                }
                vec3 air = mix(vec3(1.0), pure(around(vec2(0.2, 0.5)) + around(vec2(0.8, 0.45))), 0.22);
                vec3 shade = mix(vec3(1.0), air * air * 0.45, min(1.0, dark * 2.4 / float(Steps)) * 0.85);
                vec3 glow = mix(pure(lamp), vec3(1.0), 0.15) * lit / float(Steps);
                vec3 body = c.rgb * air * shade * (0.82 + 0.18 * smoothstep(0.0, 0.4, across().y));
                return vec4(body + 0.8 * glow * vColor.rgb * own.a, c.a);
            }
            """
        );

    /// <summary>Puts a picture into the light of its atlas' scenery. It may move, turn and be mirrored.</summary>
    public static Sprite Lit(this Sprite figure)
    {
        // A figure without an atlas or scenery keeps the material it has.
        if (figure.Atlas is { } art && World.FindPicture(art, "") is { } scenery)
            figure.Material = Lights.GetValue(art, _ => Take(new(Shader), scenery));
        return figure;
    }

    /// <summary>Another scenery of the atlas has come into view.</summary>
    internal static void Change(Atlas art, SpriteInfo scenery)
    {
        // Before any figure is lit there is nothing to update; the first one looks up the scenery
        // itself.
        if (Lights.TryGetValue(art, out var light))
            Take(light, scenery);
    }

    private static Material Take(Material light, SpriteInfo scenery)
    {
        var region = scenery.Uv;
        light.SetTexture("_Scenery", scenery.Texture);
        // Corner and size, not two corners: with X 0.5 and width 0.25, the shader's 0.2 across
        // lands at 0.55.
        light.SetColor("_Region", new(region.X, region.Y, region.Width, region.Height));
        return light;
    }
}
