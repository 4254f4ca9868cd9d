/*
 * Lights a strip of bulbs by giving each sprite a lit or an unlit name, in a pattern that moves
 * with the frame count. Callers set an AniState; each update turns it into a LightState and a
 * speed, and Draw paints the next step once enough frames have passed. The patterns share timer
 * and startIndex, which run on through a change of state. NoAction lasts for one update only: Draw
 * darkens the strip and moves the state on to Idle.
 */
using System.Numerics;
using Engine;

namespace Game24;

/// <summary>A strip of bulbs. Its state chooses the pattern in which they light up, counted in frames.</summary>
public sealed class Game24LittlePontLight : Component
{
    private const int BackAndForthSpacingNum = 5;
    private const int WhirlSpacing = 3;
    private const int FlickerSpeed = 5;
    private const int ChanceFrames = 70;

    private const string Lit = "bulb";

    /// <summary>Pale glass: darker, and it would look like a hole in the clown's pale face.</summary>
    private const string Unlit = "bulb_off";

    private Sprite[] pointSprite = [];
    private AniState state;
    private LightState currentLightState;
    private bool isInitial;
    private bool isToLeft = true;
    private bool isLit;
    private int startIndex;
    private int whirlSpeed;
    private int chanceTime;
    private int timer;

    public enum AniState
    {
        NoAction,
        Idle,
        GoGoChange,
        Score,
        ProbableLine,
    }

    private enum LightState
    {
        Idle,
        ChangeColor,
        AllFlicker,
        Whirl,
        BackAndForth,
    }

    public AniState currentAniState
    {
        get => state;
        // ProbableLine asks Draw for a fresh start pattern. GoGoChange begins with the flicker,
        // and after that only AlternateAtChance changes the pattern, as OnUpdate sets none for
        // that state.
        set
        {
            state = value;
            isInitial = value == AniState.ProbableLine;
            if (value == AniState.GoGoChange)
                currentLightState = LightState.AllFlicker;
        }
    }

    public static Game24LittlePontLight Create(Node parent, string atlas, IEnumerable<Vector2> places)
    {
        var strip = parent.AddNode("SmallLight");
        return strip.Add<Game24LittlePontLight>(light =>
            light.pointSprite = [.. places.Select(place => strip.AddSprite(Lit, place.X, place.Y, atlas: atlas))]
        );
    }

    /// <summary>Back to the idle chase.</summary>
    public void Reset()
    {
        // Relies on the order of AniState: a strip in NoAction or Idle is left alone, so its chase
        // runs on unbroken.
        if (state > AniState.Idle)
            state = AniState.NoAction;
    }

    protected override void OnUpdate()
    {
        if (state != AniState.NoAction)
            timer++;
        switch (state)
        {
            case AniState.NoAction:
                currentLightState = LightState.Idle;
                break;
            case AniState.Idle:
                (whirlSpeed, currentLightState) = (10, LightState.BackAndForth);
                break;
            case AniState.GoGoChange:
                whirlSpeed = 5;
                AlternateAtChance();
                break;
            case AniState.Score:
                (whirlSpeed, currentLightState) = (1, LightState.Whirl);
                break;
            case AniState.ProbableLine:
                currentLightState = LightState.ChangeColor;
                break;
        }
        Draw();
    }

    private void AlternateAtChance()
    {
        // The 70th call swaps the patterns and starts the count again.
        if (++chanceTime < ChanceFrames)
            return;
        chanceTime = 0;
        currentLightState = currentLightState == LightState.AllFlicker ? LightState.Whirl : LightState.AllFlicker;
    }

    private void Draw()
    {
        switch (currentLightState)
        {
            case LightState.Idle:
                Paint(_ => false);
                state = AniState.Idle;
                break;
            case LightState.ChangeColor:
                // Even bulbs are lit first; then each due step inverts every bulb by its own
                // sprite name, so 0, 2, 4 give way to 1, 3, 5.
                if (isInitial)
                    Paint(point => point % 2 == 0);
                isInitial = false;
                if (IsDue(FlickerSpeed))
                    Paint(point => pointSprite[point].SpriteName == Unlit);
                break;
            case LightState.AllFlicker when IsDue(FlickerSpeed):
                Paint(_ => isLit);
                isLit = !isLit;
                break;
            case LightState.Whirl when IsDue(whirlSpeed):
                Paint(point => point % WhirlSpacing == startIndex);
                // The modulo also brings back an index of 3 or 4 left by BackAndForth: 4 becomes
                // 2.
                startIndex = (startIndex + 1) % WhirlSpacing;
                break;
            case LightState.BackAndForth when IsDue(whirlSpeed):
                // With ten bulbs and isToLeft set, index 0 lights 9 and 4, and index 1 lights 8
                // and 3; after five steps the count runs from the other end.
                Paint(point =>
                    (isToLeft ? pointSprite.Length - 1 - point : point) % BackAndForthSpacingNum == startIndex
                );
                if (++startIndex == BackAndForthSpacingNum)
                    (startIndex, isToLeft) = (0, !isToLeft);
                break;
        }
    }

    /// <summary>
    /// A yes also restarts the timer, so ask only for the pattern being drawn. The guards in Draw
    /// keep to this, since a guard runs only when its case matches.
    /// </summary>
    private bool IsDue(int speed)
    {
        if (timer < speed)
            return false;
        timer = 0;
        return true;
    }

    private void Paint(Func<int, bool> shines)
    {
        for (var point = 0; point < pointSprite.Length; point++)
            pointSprite[point].SpriteName = shines(point) ? Lit : Unlit;
    }
}
