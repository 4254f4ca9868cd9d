/*
 * Draws an iris with a shader and moves it through a single value, the radius of its opening.
 * Close shrinks the opening and leaves the cover on; Open widens it and then takes the cover off.
 * Whatever is changed between the two calls stays hidden.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game45;

/// <summary>An iris of oak leaves that closes over the window and opens again.</summary>
public sealed class SceneChange
{
    private const string Shader = "leaf iris";
    private const float MaxRate = 10;
    private const float Step = 0.5f;

    /// <summary>Of the opening, for each unit of the rate.</summary>
    private const float Radius = 96;

    private readonly Sprite leaves;
    private readonly Material material = new(Shader);

    /// <summary>
    /// Runs before the first instance is made, so the shader is registered by the time the material
    /// field asks for it by name. Beyond the radius the first row of leaves already covers the
    /// picture; inside it only tips show, reaching at most 1.1 * 70 = 77 units inwards.
    /// </summary>
    static SceneChange() =>
        Shaders.Register(
            Shader,
            """
            uniform float _Radius;
            vec4 shade() {
                vec2 p = (across() - 0.5) * (uArea.zw - uArea.xy);
                float turn = atan(p.y, p.x) / 6.2831853 + 0.5;
                float away = (length(p) - _Radius) / 70.0;
                vec3 color = vec3(0.0);
                float cover = 0.0;
                // rows of leaves whose tips point inwards, each over the tail of the one before it
                for (float row = 0.0; row < 13.0; row++) {
                    float number = turn * (13.0 + row * 3.0) + row * 0.5;
                    float u = fract(number) * 2.0 - 1.0;
                    float lobes = 0.86 + 0.14 * cos(u * 22.0);
                    float v = away - row * 0.75 + 1.1 * sqrt(1.0 - abs(u)) * lobes;
                    float kind = fract(sin(floor(number) * 12.9 + row * 78.2) * 43758.5);
                    vec3 tone = kind > 0.8 ? vec3(0.85, 0.55, 0.1) : mix(vec3(0.16, 0.46, 0.12), vec3(0.45, 0.68, 0.2), kind);
                    float vein = smoothstep(0.0, 0.09, abs(u)) * 0.3 + 0.7;
                    float light = (0.35 + 0.65 * smoothstep(1.3, 0.1, v)) * vein * (0.8 + 0.2 * u);
                    float leaf = smoothstep(0.0, 0.06, v);
                    color = mix(color, tone * light, leaf);
                    cover = max(cover, leaf);
                }
                return vec4(color, 1.0) * cover;
            }
            """
        );

    public SceneChange(SlotScene kit)
    {
        leaves = kit.Notices.AddCover("Iris", "#ffffff");
        (leaves.Material, leaves.Node.Active) = (material, false);
    }

    public IEnumerator Close()
    {
        leaves.Node.Active = true;
        // Steps of 0.5 are exact in binary, so the size really reaches 0, after 21 frames. A step
        // such as 0.3 would stop short and leave a hole.
        for (var size = MaxRate; size >= 0; size -= Step)
        {
            SetSize(size);
            yield return null;
        }
    }

    public IEnumerator Open()
    {
        for (var size = 0f; size <= MaxRate; size += Step)
        {
            SetSize(size);
            yield return null;
        }
        leaves.Node.Active = false;
    }

    /// <summary>
    /// The full rate gives a radius of 10 * 96 = 960.
    /// </summary>
    private void SetSize(float rate) => material.SetFloat("_Radius", rate * Radius);
}
