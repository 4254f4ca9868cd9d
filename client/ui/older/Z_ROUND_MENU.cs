using System.Numerics;
using Engine;

namespace Public;

/// <summary>
/// Options on an ellipse, seen like a ring that lies on the ground: the nearest stands at the bottom and is the largest.
/// The ring turns freely, or brings one option to the front and dims the others.
/// </summary>
public sealed class Z_ROUND_MENU : Component
{
    private const float Dimmed = 0.3f;
    private const float Pause = 0.3f;

    /// <summary>From the farthest to the nearest, which covers the others.</summary>
    private Sprite[] DRAW_p = [];
    private OPTIONS_STRUCT[] OPTIONS_p = [];

    private float RA;
    private float ADD_RA;
    private float RA1;
    private float RA2;
    private float NOW_TIME;
    private float ALL_TIME;
    private int ROT_MODE;
    private int TARGET_OPTIONS = -1;
    private bool StartTurn = true;

    /// <summary>A turn has ended, with the option that it was for.</summary>
    public Signal<int> Finish { get; } = new();

    // set by the scene

    public Atlas? ATLAS_p { get; set; }

    /// <summary>The sprites of the options.</summary>
    public string[] Menu { get; set; } = [];

    /// <summary>The ellipse's width and height.</summary>
    public Vector2 Size { get; set; }

    /// <summary>The scale of an option at the top.</summary>
    public float FAR_SC { get; set; } = 1;

    /// <summary>The scale of an option at the bottom.</summary>
    public float NEAR_SC { get; set; } = 1;

    /// <summary>Turns by so many degrees in each frame, without a target.</summary>
    public void SET_ADD_RA(float step) => (ADD_RA, TARGET_OPTIONS, StartTurn) = (step, -1, true);

    public void SetAlpha(float alpha)
    {
        foreach (var sprite in DRAW_p)
            sprite.Alpha = alpha;
    }

    /// <summary>Brings an option to the front, after a short pause.</summary>
    /// <param name="mode">0 takes the shorter way, 1 turns clockwise, 2 the other way.</param>
    public void ROT_TO_OPTIONS(int target, float seconds, int mode)
    {
        if (target < 0 || target >= Menu.Length || mode is < 0 or > 2)
            return;
        (NOW_TIME, ALL_TIME, ROT_MODE) = (0, Math.Max(seconds, 0.0001f), mode);
        (TARGET_OPTIONS, StartTurn) = (target, false);
        (RA1, RA2) = (RA, 360f / Menu.Length * target);
        if (!IsDue(RestartTurn))
            Later(Pause, RestartTurn);
    }

    public void RestartTurn()
    {
        CancelLater(RestartTurn);
        StartTurn = true;
    }

    protected override void OnCreated()
    {
        DRAW_p =
        [
            .. Menu.Select(name =>
                Node.AddNode("Option").Add<Sprite>(sprite => (sprite.Atlas, sprite.SpriteName) = (ATLAS_p, name))
            ),
        ];
        OPTIONS_p = new OPTIONS_STRUCT[Menu.Length];
    }

    protected override void OnUpdate()
    {
        if (!StartTurn || Menu.Length == 0)
            return;
        if (ALL_TIME > 0)
            Turn();
        RA = SPECIAL_DRAW.FIX_RA(RA + ADD_RA);
        Place();
    }

    private void Turn()
    {
        ADD_RA = 0;
        NOW_TIME += Time.Delta;
        if (NOW_TIME >= ALL_TIME)
        {
            (NOW_TIME, ALL_TIME, RA) = (0, 0, RA2);
            Finish.Call(TARGET_OPTIONS);
            return;
        }
        var way = (ROT_MODE, RA2 - RA1) switch
        {
            (0, > 180) or (2, > 0) => RA2 - RA1 - 360,
            (0, < -180) or (1, < 0) => RA2 - RA1 + 360,
            (_, var straight) => straight,
        };
        RA = RA1 + MathF.Truncate(way * NOW_TIME / ALL_TIME);
    }

    private void Place()
    {
        // whole degrees: if the options don't divide the circle, the last gap is the widest
        var step = 360 / Menu.Length;
        for (var option = 0; option < Menu.Length; option++)
        {
            var place = SPECIAL_DRAW.ROT_2D(new(Size.X / 2, 0), step * option - RA - 90);
            place.Y *= Size.Y / Size.X;
            var scale = float.Lerp(FAR_SC, NEAR_SC, 0.5f - place.Y / Size.Y);
            // the near half is spread, the far one narrowed
            place.X *= scale - (NEAR_SC + FAR_SC) / 2 + 1;
            OPTIONS_p[option] = new(option, place, scale);
        }
        Array.Sort(OPTIONS_p, static (a, b) => b.Place.Y.CompareTo(a.Place.Y));
        for (var rank = 0; rank < DRAW_p.Length; rank++)
        {
            var ((option, place, scale), sprite) = (OPTIONS_p[rank], DRAW_p[rank]);
            sprite.SpriteName = Menu[option];
            sprite.Node.LocalPosition = new(place, 0);
            // upright, however the menu is turned
            sprite.Node.LocalAngle = -Node.LocalAngle;
            SPECIAL_DRAW.SNAP(sprite, scale, scale);
            if (TARGET_OPTIONS >= 0)
                sprite.Alpha = option == TARGET_OPTIONS ? 1 : Dimmed;
        }
    }

    private readonly record struct OPTIONS_STRUCT(int Option, Vector2 Place, float Scale);
}
