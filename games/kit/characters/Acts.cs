using Engine;
using static Games.Kit.Character;

namespace Games.Kit;

/// <summary>
/// Clips for a <see cref="Character"/>, under any name and of any length. Forward is to the right; a mirrored character
/// plays them to the left. Each is an ordinary <see cref="Clip"/>, to which a game may add tracks and cues.
/// </summary>
public static class Acts
{
    public const string IdleName = "idle";
    public const string CheerName = "cheer";

    /// <summary>Tells <see cref="Character.Cued"/> at this time.</summary>
    public static Clip Cue(this Clip clip, float time, string name, int value = 0) =>
        clip.At<Character>(time, character => character.Cued.Call(new(name, value)));

    /// <summary>Changes the skin at this time.</summary>
    public static Clip Skin(this Clip clip, float time, string name) =>
        clip.At<Character>(time, character => character.SetSkin(name));

    /// <summary>Breathes.</summary>
    public static Clip Idle(string name = IdleName, float seconds = 2.4f) =>
        Act(name, seconds).Squash(seconds, (0, 1), (0.5f, 1.025f), (1, 1));

    /// <summary>Floats up and down: for what flies or swims.</summary>
    public static Clip Hover(string name = IdleName, float seconds = 3) =>
        Act(name, seconds)
            .Y(Over(seconds, (0, 0), (0.5f, 22), (1, 0)))
            .Angle(Over(seconds, (0, 0), (0.3f, 2.5f), (0.75f, -2.5f), (1, 0)));

    /// <summary>Jumps twice for joy.</summary>
    public static Clip Cheer(string name = CheerName, float seconds = 1.3f) =>
        Act(name, seconds, tempo: 2, (0.1f, 0), (0.3f, 1), (0.52f, 0.3f), (0.72f, 1), (0.95f, 0))
            .Y(
                Over(
                    seconds,
                    (0.1f, 0),
                    (0.3f, 70, Ease.OutQuad),
                    (0.5f, 0, Ease.InQuad),
                    (0.56f, 0),
                    (0.72f, 44, Ease.OutQuad),
                    (0.88f, 0, Ease.InQuad)
                )
            )
            .Angle(Over(seconds, (0.1f, 0), (0.3f, 7), (0.52f, 0), (0.72f, -7), (0.9f, 0)))
            .Squash(
                seconds,
                (0, 1),
                (0.1f, 0.86f),
                (0.2f, 1.1f),
                (0.48f, 1),
                (0.54f, 0.86f),
                (0.64f, 1.06f),
                (0.92f, 0.92f),
                (1, 1)
            );

    /// <summary>Sways for joy without leaving the ground: the cheer of a figure that has no legs to show.</summary>
    public static Clip Rock(string name = CheerName, float seconds = 1.3f) =>
        Act(name, seconds, tempo: 2, (0, 0), (0.15f, 1), (0.4f, 0.2f), (0.62f, 1), (1, 0))
            .Angle(Over(seconds, (0, 0), (0.15f, 7), (0.4f, -7), (0.62f, 6), (0.82f, -4), (1, 0)));

    /// <summary>Leaps in from behind its back and lands.</summary>
    public static Clip Enter(string name, float seconds = 0.8f, float from = -420) =>
        Act(name, seconds)
            .X(Over(seconds, (0, from), (0.7f, 0, Ease.OutSine)))
            .Y(Over(seconds, (0, 40), (0.3f, 130, Ease.OutQuad), (0.7f, 0, Ease.InQuad)))
            .Alpha(Over(seconds, (0, 0), (0.2f, 1)))
            .Squash(seconds, (0.66f, 1.06f), (0.78f, 0.82f), (1, 1, Ease.OutBack));

    /// <summary>Crouches and leaps away. To stay away the character must have no <see cref="Character.RestClip"/>.</summary>
    /// <param name="leapAt">The share of the time for which it crouches.</param>
    public static Clip Leave(string name, float seconds = 0.7f, float to = -420, float leapAt = 0.25f) =>
        Act(name, seconds)
            .X(Over(seconds, (leapAt, 0), (1, to, Ease.InSine)))
            .Y(Over(seconds, (leapAt, 0), (1, 150, Ease.OutQuad)))
            .Alpha(Over(seconds, (0.7f, 1), (1, 0)))
            .Squash(seconds, (0, 1), (leapAt, 0.82f), (leapAt + 0.15f, 1.1f));

    /// <summary>One stride on the spot, to be looped while the game moves the character.</summary>
    public static Clip Walk(string name, float seconds = 0.5f) =>
        Act(name, seconds, tempo: 2)
            .Y(
                Over(
                    seconds,
                    (0, 0),
                    (0.25f, 14, Ease.OutQuad),
                    (0.5f, 0, Ease.InQuad),
                    (0.75f, 14, Ease.OutQuad),
                    (1, 0, Ease.InQuad)
                )
            )
            .Angle(Over(seconds, (0, 0), (0.25f, 5), (0.75f, -5), (1, 0)));

    /// <summary>Draws back and strikes; the blow lands at half time.</summary>
    public static Clip Attack(string name, float seconds = 0.7f, float reach = 150) =>
        Act(name, seconds, tempo: 2, (0, 0), (0.35f, -0.4f), (0.5f, 1, Ease.InQuad), (0.62f, 1), (1, 0))
            .X(Over(seconds, (0, 0), (0.35f, -reach / 4), (0.5f, reach, Ease.InQuad), (0.62f, reach), (1, 0)))
            .Angle(Over(seconds, (0, 0), (0.35f, 12), (0.5f, -16, Ease.InQuad), (1, 0)))
            .Squash(seconds, (0, 1), (0.35f, 1.08f), (0.52f, 0.86f), (1, 1));

    /// <summary>Is knocked back, and flushes.</summary>
    public static Clip Hurt(string name, float seconds = 0.5f) =>
        Act(name, seconds)
            .X(Over(seconds, (0, 0), (0.2f, -56, Ease.OutCubic), (1, 0)))
            .Angle(Over(seconds, (0, 0), (0.2f, 16, Ease.OutCubic), (0.6f, -5), (1, 0)))
            .On($"{Body}/{Figure}")
            .Color(0, Color.FromHex("#ff5040"), seconds, Color.White);

    /// <summary>Staggers and falls on its back.</summary>
    public static Clip Fall(string name, float seconds = 1) =>
        Act(name, seconds, tempo: 0)
            .Angle(Over(seconds, (0, 0), (0.15f, -8), (0.3f, 6), (0.4f, -4), (1, 82, Ease.OutBounce)))
            .Y(Over(seconds, (0.4f, 0), (0.7f, 36)))
            .On($"{Body}/{Figure}")
            .Color(0, Color.White, seconds, Color.Gray);

    /// <summary>Sinks together and breathes slowly.</summary>
    public static Clip Sleep(string name, float seconds = 2.6f) =>
        Act(name, seconds, tempo: 0).Angle((0, -9)).Squash(seconds, (0, 0.88f), (0.5f, 0.95f), (1, 0.88f));

    /// <summary>Bites twice into a prop.</summary>
    public static Clip Eat(string name, float seconds, string prop) =>
        Act(name, seconds, tempo: 2)
            .Angle(Over(seconds, (0, 0), (0.25f, -12), (0.5f, -3), (0.75f, -12), (1, 0)))
            .Squash(seconds, (0, 1), (0.25f, 0.9f), (0.5f, 1.03f), (0.75f, 0.9f), (1, 1))
            .On($"{Body}/{prop}")
            .Alpha((0, 1))
            .Scale(Over(seconds, (0, 1), (0.25f, 0.7f, Ease.Hold), (0.75f, 0.35f, Ease.Hold)));

    /// <summary>Swings a prop and lets go of it at half time; the game lets it fly on from there.</summary>
    public static Clip Throw(string name, float seconds, string prop) =>
        Attack(name, seconds, reach: 40)
            .On($"{Body}/{prop}")
            .Scale(Over(seconds, (0, 0), (0.2f, 1, Ease.OutBack)))
            .Alpha(Over(seconds, (0, 1), (0.5f, 0, Ease.Hold)));

    /// <summary>Turns once round itself in the air; it is edge-on at a quarter of the time, when a new skin goes unseen.</summary>
    public static Clip Twirl(string name, float seconds = 1) =>
        Act(name, seconds, tempo: 2)
            .Y(Over(seconds, (0, 0), (0.5f, 80, Ease.OutQuad), (1, 0, Ease.InQuad)))
            .Flip(Over(seconds, (0, 0), (1, 360, Ease.Linear)));

    /// <param name="effort">Of a composed figure's parts, over the clip.</param>
    private static Clip Act(string name, float seconds, float tempo = 1, params Keyframe[] effort) =>
        new Clip(name)
            .Lasting(seconds)
            .Value<Character>(static (character, value) => character.Tempo = value, (0, tempo))
            .Value<Character>(static (character, value) => character.Effort = value, [(0, 0), .. Over(seconds, effort)])
            .On(Body);

    /// <summary>Keys give the height; the body widens as much as it is flattened.</summary>
    private static Clip Squash(this Clip clip, float seconds, params Keyframe[] keys) =>
        clip.ScaleY(Over(seconds, keys))
            .ScaleX(Over(seconds, [.. keys.Select(key => key with { Value = 2 - key.Value })]));

    /// <summary>Turns keys whose times are shares of the clip into keys in seconds.</summary>
    private static Keyframe[] Over(float seconds, params Keyframe[] keys) =>
        [.. keys.Select(key => key with { Time = key.Time * seconds })];
}
