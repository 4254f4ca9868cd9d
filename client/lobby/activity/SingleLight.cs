using System.Numerics;
using Engine;

namespace Lobby;

/// <summary>A light that runs along the edge of the event button.</summary>
public sealed class SingleLight : Component
{
    private const float StepTime = 0.1f;

    private static readonly float[] posX =
    [
        .. (float[])[0, 16, 33, 50, 66, 84, 101, 113, 113, 113, 113, 101, 84, 66, 50, 33, 16],
        .. (float[])[0, -17, -34, -51, -68, -84, -102, -114, -114, -114, -114, -102, -84, -68, -51, -34, -17],
    ];
    private static readonly float[] posY =
    [
        .. (float[])[34, 34, 34, 34, 34, 34, 31, 22, 6, -10, -26, -36, -36, -36, -36, -36, -36],
        .. (float[])[-36, -36, -36, -36, -36, -36, -36, -26, -10, 6, 22, 31, 34, 34, 34, 34, 34],
    ];

    /// <summary>Where it is next; lights that begin at different places run one behind the other.</summary>
    public int index { get; set; }

    protected override void OnStart() => Later(StepTime, Step, StepTime);

    private void Step()
    {
        index %= posX.Length;
        Node.LocalPosition = new Vector3(posX[index], posY[index], 0);
        index++;
    }
}
