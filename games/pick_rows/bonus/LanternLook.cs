using Engine;

namespace Games.PickRows;

/// <summary>How a game's lanterns, shields or posters move: the triggers of their animator, and its clips.</summary>
/// <param name="Number">For a lantern that the player has won, and for one that he hasn't; so are the others.</param>
/// <param name="GameOverInBlessing">For a game over in a row whose blessing was opened.</param>
public sealed record LanternLook(
    string Idle,
    string Select,
    (string Lit, string Unlit) Number,
    (string Lit, string Unlit) Blessing,
    (string Lit, string Unlit) GameOver,
    string GameOverInBlessing
)
{
    public const string Cover = "Cover";
    public const string Face = "Face";
    public const string Glow = "Glow";

    private static readonly Color Waiting = Color.FromHex("#b8949c");

    /// <summary>Of what an unlit lantern shows.</summary>
    public Color m_cNumberDisable { get; init; } = Color.White;

    /// <summary>Of the light behind a lit one.</summary>
    public required string Light { get; init; }

    /// <summary>A loop that invites to pick.</summary>
    public required Func<Clip, Clip> Invite { get; init; }

    /// <summary>Takes the <see cref="Cover"/> away and brings the <see cref="Face"/> out, from a time on and within half a second.</summary>
    public required Func<Clip, float, Clip> Open { get; init; }

    /// <summary>How much of an unlit face stays to be seen.</summary>
    public float UnlitAlpha { get; init; } = 0.7f;

    public AnimatorController BuildMoves()
    {
        var moves = new AnimatorController()
            .State(Idle, Closed(Waiting), trigger: Idle)
            .State(Select, Invite(Closed(Color.White)).Looping(), trigger: Select);
        foreach (var trigger in new[] { Number.Lit, Blessing.Lit, GameOver.Lit }.Distinct())
            moves.State(trigger, Lit(), trigger);
        foreach (var trigger in new[] { Number.Unlit, Blessing.Unlit, GameOver.Unlit, GameOverInBlessing }.Distinct())
            if (!moves.States.Contains(trigger))
                moves.State(trigger, Unlit(), trigger);
        return moves;
    }

    private static Clip Closed(Color tint) =>
        new Clip()
            .On(Glow)
            .Alpha((0, 0))
            .On(Face)
            .Alpha((0, 0))
            .On(Cover)
            .Color(0, tint, 0.01f, tint)
            .Alpha((0, 1))
            .X((0, 0))
            .Y((0, 0))
            .Scale((0, 1))
            .Angle((0, 0));

    private static Clip Ending(Clip clip) => clip.At<Lantern>(1, lantern => lantern.onAnimEnd());

    private Clip Lit() =>
        Ending(
            Open(new(), 0)
                .On(Face)
                .Alpha((0.15f, 0), (0.25f, 1))
                .On(Glow)
                .Alpha((0, 0), (0.3f, 1))
                .Scale((0, 0.5f), (0.35f, 1.5f), (1, 1))
        );

    /// <summary>What the player has missed comes out after what he has won.</summary>
    private Clip Unlit() => Ending(Open(new(), 0.5f).On(Face).Alpha((0.65f, 0), (0.75f, UnlitAlpha)));
}
