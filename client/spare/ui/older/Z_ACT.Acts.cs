using System.Numerics;
using Engine;

namespace Public;

/// <summary>The acts, by number: a group in the upper bits, a stream in the next eight, and the act in the last eight.</summary>
public sealed partial class Z_ACT
{
    /// <summary>As an element's time: it follows the clock that all of them share.</summary>
    public const double AUTO_TIMER = -1;

    /// <summary>The upper bits mean nothing here.</summary>
    private const int SD_MASK = (1 << 28) - 1;
    private const int MostGroupsWithDraws = 256;

    private readonly Dictionary<int, ACT_STRUCT> acts = [];
    private double PUBLIC_TIMER_d;
    private double DEFAULT_ACT_DRAW_TIMER_d = 1 / 30.0;

    public void SET_DEFAULT_FPS(int fps) => DEFAULT_ACT_DRAW_TIMER_d = 1.0 / fps;

    public void ADD_TIMER(double seconds) => PUBLIC_TIMER_d += seconds;

    /// <returns>The act, which may have been there before.</returns>
    public ACT_STRUCT CREATE_ACT(int number)
    {
        if (GET_ACT_STRUCT(number) is { } known)
            return known;
        return acts[number & SD_MASK] = new();
    }

    /// <summary>Adds an empty picture to an act, or clears one.</summary>
    /// <param name="index">-1 adds it at the end.</param>
    /// <param name="inserts">Before the one that is there, which is cleared otherwise.</param>
    public bool CREATE_ACT_DRAW(int number, int index, bool inserts = false)
    {
        if ((number & SD_MASK) >> 16 >= MostGroupsWithDraws)
            return false;
        var draws = CREATE_ACT(number).Draws;
        if (index > draws.Count)
            return false;
        var draw = new ACT_DRAW_STRUCT { TIMER_d = DEFAULT_ACT_DRAW_TIMER_d };
        if (index < 0 || index == draws.Count)
            draws.Add(draw);
        else if (inserts)
            draws.Insert(index, draw);
        else
            draws[index] = draw;
        return true;
    }

    /// <summary>Fills a picture that is there.</summary>
    /// <param name="index">-1 is the last.</param>
    /// <param name="frames">For how many of the usual frames it is shown.</param>
    public bool CREATE_ACT_DRAW(int number, int index, Atlas? atlas, string sprite, Vector2 place, int frames = 1)
    {
        if (GET_ACT_STRUCT(number)?.Draws is not { } draws || index >= draws.Count || draws.Count == 0)
            return false;
        var draw = draws[index < 0 ? ^1 : index];
        (draw.ATLAS_p, draw.SPRITE_NAME, draw.Place) = (atlas, sprite, place);
        draw.TIMER_d = DEFAULT_ACT_DRAW_TIMER_d * frames;
        return true;
    }

    public ACT_STRUCT? GET_ACT_STRUCT(int number) => acts.GetValueOrDefault(number & SD_MASK);

    /// <summary>The picture that an act shows at a time. In an act that loops the time is brought back into it.</summary>
    public ACT_DRAW_STRUCT? GET_ACT_DRAW(int number, ref double time)
    {
        if (number == 0 || GET_ACT_STRUCT(number) is not { Draws.Count: > 0 } act)
            return null;
        var now = time;
        if (act.Loops && time == AUTO_TIMER)
            now = PUBLIC_TIMER_d % act.ALL_TIMER_d;
        else if (act.Loops && time > act.ALL_TIMER_d)
            now = time %= act.ALL_TIMER_d;
        return act.Draws[act.TIMER_TO_ACT_DRAW(now)];
    }

    public void DEL_ONE_ACT(int number) => acts.Remove(number & SD_MASK);

    /// <summary>Deletes all acts of the stream that the number belongs to.</summary>
    public void DEL_ACT_STREAM(int number) => Release(number, bits: 8);

    /// <summary>Deletes all acts of a group.</summary>
    public void RELEASE_ACT_STREAM_GROUP(int group) => Release(group << 16, bits: 16);

    private void Release(int number, int bits)
    {
        foreach (var act in acts.Keys.Where(act => act >> bits == (number & SD_MASK) >> bits).ToArray())
            acts.Remove(act);
    }
}
