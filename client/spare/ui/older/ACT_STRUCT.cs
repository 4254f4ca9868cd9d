using System.Numerics;
using Engine;

namespace Public;

/// <summary>A picture of an act, its place, and how long it is shown.</summary>
public sealed class ACT_DRAW_STRUCT
{
    public Vector2 Place { get; set; }

    public Vector2 Center { get; set; }

    public Atlas? ATLAS_p { get; set; }

    public string SPRITE_NAME { get; set; } = "";

    public double TIMER_d { get; set; }
}

/// <summary>A row of pictures that are shown one after another.</summary>
public sealed class ACT_STRUCT
{
    public List<ACT_DRAW_STRUCT> Draws { get; } = [];

    public bool Loops { get; set; }

    public Vector2 Center { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    public float RA { get; set; }

    public double ALL_TIMER_d => Draws.Sum(draw => draw.TIMER_d);

    /// <summary>When a picture comes; the end of the act for one that there is not.</summary>
    public double ACT_DRAW_TO_TIMER(int index) => Draws.Take(index < 0 ? Draws.Count : index).Sum(draw => draw.TIMER_d);

    /// <summary>The number of the picture that is shown at a time; the last one stays.</summary>
    public int TIMER_TO_ACT_DRAW(double time)
    {
        var end = 0.0;
        for (var index = 0; index < Draws.Count; index++)
            if ((end += Draws[index].TIMER_d) > time)
                return index;
        return Math.Max(0, Draws.Count - 1);
    }
}
