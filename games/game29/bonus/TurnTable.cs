using System.Collections;
using Engine;
using Games.Kit;

namespace Game29;

/// <summary>The wheel of fifteen sectors, which turns under its needle.</summary>
public sealed class TurnTable
{
    private const float SectorDegrees = 24;

    /// <summary>From the speed-up to the last turn some eight turns, and a short swing on the sector.</summary>
    private static readonly PointerSpin spin = new()
    {
        SpeedUp = 1.3f,
        TopSpeed = 30,
        Frames = 68,
        Turns = 3,
        MoreTurns = 0,
        Brakes = false,
        Damping = 0.7f,
    };

    private readonly SoundHolder sounds;
    private readonly Node m_TurnTable;
    private readonly Node m_Needle;
    private readonly Node m_wheelLight;
    private float angle;

    public TurnTable(SlotScene kit, SoundHolder sounds, Node stage)
    {
        this.sounds = sounds;
        stage.AddLight("glow", 0, 0, 900, "#ffb84a60");
        m_TurnTable = stage.AddSprite("turntable", atlas: kit.Bundle).Node;
        m_wheelLight = stage.AddNode("Light");
        m_wheelLight.AddLight("beam", 0, 172, 0, "#fff0c0c0").SetSize(150, 170);
        m_wheelLight.AddGlints(0, 176, 110, 90, rate: 14);
        stage.AddSprite("symbol_09_icon", 0, 4, 124, 124, kit.Bundle);
        m_Needle = stage.AddSprite("needle", 0, 236, atlas: kit.Bundle).Node;
        m_wheelLight.Active = false;
    }

    /// <summary>Shines on the sector under the needle.</summary>
    public bool IsLit
    {
        set => m_wheelLight.Active = value;
    }

    public IEnumerator Play(int sector)
    {
        sounds.PlaySound("table_start");
        sounds.PlaySound("table_turns", loop: true);
        yield return spin.Run(
            angle,
            sector * SectorDegrees,
            Turn,
            arrived: () =>
            {
                sounds.StopSound("table_turns");
                sounds.PlaySound("table_stops");
            }
        );
        m_Needle.LocalAngle = 0;
    }

    /// <summary>Clockwise. The pearls of the rim push the needle.</summary>
    private void Turn(float degrees)
    {
        var way = degrees - angle;
        angle = degrees;
        m_TurnTable.LocalAngle = -degrees;
        m_Needle.LocalAngle = way > 1 ? 7 + 7 * MathF.Sin(degrees) : 0;
    }
}
