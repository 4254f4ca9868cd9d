using System.Numerics;

namespace Public;

/// <summary>What an element looks like in one of its states.</summary>
/// <param name="SD">The number of the act; 0 takes that of a calmer state.</param>
public readonly record struct STATE_STRUCT(Vector2 Place, int SD);

/// <summary>A value on its way from one place to another.</summary>
public sealed class Course(Vector2 start)
{
    private Vector2 from = start;
    private float elapsed;

    public Vector2 Now { get; private set; } = start;

    public Vector2 Goal { get; private set; } = start;

    public float Seconds { get; private set; } = Z_ACT.DEFAULT_OBJ_TIMER;

    public void Jump(Vector2 goal) =>
        (Now, from, Goal, elapsed, Seconds) = (goal, goal, goal, Z_ACT.DEFAULT_OBJ_TIMER, Z_ACT.DEFAULT_OBJ_TIMER);

    /// <summary>From the goal before this one, whether it has been reached or not.</summary>
    public void Go(Vector2 goal, float seconds)
    {
        Jump(Goal);
        if (seconds > 0)
            (Goal, elapsed, Seconds) = (goal, 0, seconds);
        else
            Jump(goal);
    }

    public void Step(float passed)
    {
        if (elapsed >= Seconds)
            return;
        elapsed = Math.Min(Seconds, elapsed + passed);
        Now = elapsed < Seconds ? Vector2.Lerp(from, Goal, elapsed / Seconds) : Goal;
    }
}

/// <summary>An object, or one of its options: it moves, plays an act, and answers the pointer.</summary>
/// <param name="options">-1 for the object itself.</param>
public sealed class OBJ_STRUCT(int id, int options)
{
    public int ID => id;

    public int OPTIONS => options;

    public List<OBJ_STRUCT> Options { get; } = [];

    public Course Place { get; } = new(Vector2.Zero);

    public Course Scale { get; } = new(Vector2.One);

    /// <summary>In degrees, of which only X counts.</summary>
    public Course Turn { get; } = new(Vector2.Zero);

    /// <summary>Degrees that are added in each frame.</summary>
    public float ADD_RA { get; set; }

    public float RA => SPECIAL_DRAW.FIX_RA(Turn.Now.X);

    public Vector2 Center { get; set; }

    public STATE_STRUCT[] STATE_p { get; } = new STATE_STRUCT[4];

    public EState STATE { get; set; }

    /// <summary>Into the act that it shows.</summary>
    public double NOW_ACT_TIMER_d { get; set; }

    /// <summary>It is deleted when its act has ended.</summary>
    public bool IsDeletedAtEnd { get; set; }

    public bool IsOver { get; private set; }

    /// <summary>The options answer the pointer.</summary>
    public bool IsMenu { get; init; }

    /// <summary>The option that was pressed last stays pressed.</summary>
    public bool KeepsSelection { get; set; }

    /// <summary>The option that was pressed last; -1 for none.</summary>
    public int ANS { get; set; } = -1;

    public ACT_STRUCT? ACT_p { get; private set; }

    public ACT_DRAW_STRUCT? ACT_DRAW_p { get; private set; }

    /// <summary>Stays when its act has no picture any more.</summary>
    public ACT_DRAW_STRUCT? LastDraw { get; private set; }

    public enum EState
    {
        Normal,
        Hover,
        Pressed,

        /// <summary>Set by the owner alone.</summary>
        Locked,
    }

    /// <summary>The act of its state. One that is hovered or pressed may have none of its own.</summary>
    private int SD =>
        STATE switch
        {
            EState.Pressed => new[] { STATE_p[2].SD, STATE_p[1].SD, STATE_p[0].SD }.FirstOrDefault(sd => sd != 0),
            EState.Hover when STATE_p[1].SD == 0 => STATE_p[0].SD,
            _ => STATE_p[(int)STATE].SD,
        };

    public void Step(Z_ACT acts, float passed)
    {
        Place.Step(passed);
        Scale.Step(passed);
        if (ADD_RA != 0)
            Turn.Jump(new(SPECIAL_DRAW.FIX_RA(Turn.Now.X + ADD_RA), 0));
        else
            Turn.Step(passed);
        var time = NOW_ACT_TIMER_d;
        (ACT_p, ACT_DRAW_p) = (acts.GET_ACT_STRUCT(SD), acts.GET_ACT_DRAW(SD, ref time));
        LastDraw = ACT_DRAW_p ?? LastDraw;
        var hasEnded = ACT_DRAW_p == null;
        if (ACT_DRAW_p != null && time != Z_ACT.AUTO_TIMER)
        {
            var length = ACT_p!.ALL_TIMER_d;
            time += passed;
            hasEnded = time >= length;
            if (hasEnded)
                time = ACT_p.Loops ? time - length : length;
        }
        NOW_ACT_TIMER_d = time;
        IsOver |= IsDeletedAtEnd && hasEnded && time >= Place.Seconds;
    }
}
