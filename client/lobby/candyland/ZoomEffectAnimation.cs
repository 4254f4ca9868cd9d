/*
 * Draws the swirl with a shader of its own on a cover over the page. The static constructor
 * registers the shader before the first instance creates its material from it. playZoomOut leaves
 * the cover showing at full size, so that the board can be changed behind it, and the page calls
 * stop when the new one is ready.
 */
using System.Collections;
using Engine;

namespace Lobby.CandyLand;

/// <summary>The cut scene between two boards: a lollipop's swirl grows from the middle until it fills the screen.</summary>
internal sealed class ZoomEffectAnimation
{
    private const string Shader = "candy swirl";
    private const string ZOOM = "_Zoom";
    private const float m_fSpeed = 1;

    private readonly Sprite m_ttPic;
    private readonly Material material = new(Shader);

    /// <summary>
    /// The radius grows with the square of _Zoom: 0.276 at 0.5 and 1.101 at 1, just past the
    /// corners at 1. The 0.001 avoids a division by zero at the start.
    /// </summary>
    static ZoomEffectAnimation() =>
        Shaders.Register(
            Shader,
            """
            uniform float _Zoom;
            vec4 shade() {
                // 1 in the corners of the screen
                vec2 p = (across() * 2.0 - 1.0) * normalize(uArea.zw - uArea.xy);
                float r = length(p) / (0.001 + 1.1 * _Zoom * _Zoom);
                float stripe = smoothstep(-0.08, 0.08, sin(atan(p.y, p.x) * 3.0 + r * 16.0 + _Zoom * 14.0));
                vec3 sweet = mix(vColor.rgb, vec3(1.0, 0.96, 0.97), stripe) * (1.0 - 0.25 * r * r * r);
                return vec4(sweet, 1.0) * (1.0 - smoothstep(0.99, 1.0, r));
            }
            """
        );

    public ZoomEffectAnimation(Node parent)
    {
        m_ttPic = parent.AddCover("Swirl", "#ff78b0");
        m_ttPic.Material = material;
    }

    public IEnumerator playZoomOut()
    {
        // Reset before the cover is shown, or the full swirl of the last time would appear first.
        material.SetFloat(ZOOM, 0);
        m_ttPic.Node.Active = true;
        return Motions.Over(1 / m_fSpeed, zoom => material.SetFloat(ZOOM, zoom));
    }

    public void stop() => m_ttPic.Node.Active = false;
}
