/*
 * Runs the shows of two bars of lights by setting alpha to 1 or 0, counted in frames. A Set method
 * picks the state, step length and limit through Begin; OnUpdate then advances TimeCount and lets
 * RunRound or Flash draw, with finished rounds counted in ShineCount. MomoLine passes into
 * CircleRunShine, which ends in Reset, while AlmostJakpot and IntoJakPot go on until another call
 * changes the state.
 */
using Engine;

namespace Game24;

/// <summary>Three lights on each side of the reels.</summary>
public sealed class Game24SideBarAnim : Component
{
    private const int Lights = 3;
    private const int Cycles = 4;
    private const int JackpotFlashes = 8;

    private Sprite[] SideBarLight_Left = [];
    private Sprite[] SideBarLight_Right = [];
    private STATE m_State;
    private int TimeCount;
    private int _showTime;
    private int ShineCount;
    private int MaxShineCount;

    private enum STATE
    {
        NO_ACTION,
        CircleRunShine,
        MomoLine,
        AlmostJakpot,
        IntoJakPot,
    }

    public static Game24SideBarAnim Create(Node parent, string atlas, float x, float step) =>
        parent
            .AddNode("SideBars")
            .Add<Game24SideBarAnim>(bars =>
            {
                (bars.SideBarLight_Left, bars.SideBarLight_Right) = (AddBar(-x), AddBar(x));
                bars.Reset();

                Sprite[] AddBar(float at) =>
                    [
                        .. Enumerable
                            .Range(0, Lights)
                            .Select(light => bars.Node.AddSprite("side_bar", at, (1 - light) * step, atlas: atlas)),
                    ];
            });

    public void SetCircleShine() => Begin(STATE.CircleRunShine, 3, Cycles);

    /// <summary>For a free game.</summary>
    public void SetMomoLineShine() => Begin(STATE.MomoLine, 3, Cycles);

    /// <summary>
    /// Hands MaxShineCount back unchanged, since AlmostJakpot has no limit and Flash doesn't count
    /// there.
    /// </summary>
    public void SetProbaGOGOShine() => Begin(STATE.AlmostJakpot, 2, MaxShineCount);

    public void SetIntoGOGOShine() => Begin(STATE.IntoJakPot, 3, JackpotFlashes);

    public void Reset()
    {
        (m_State, TimeCount, ShineCount) = (STATE.NO_ACTION, 0, 0);
        Light(_ => false, _ => false);
    }

    protected override void OnUpdate()
    {
        TimeCount++;
        switch (m_State)
        {
            // Must stand before the plain case. The last round set TimeCount to 0, so its final
            // lights stay on for three more frames before Reset.
            case STATE.CircleRunShine when ShineCount >= MaxShineCount:
                if (TimeCount == _showTime)
                    Reset();
                break;
            case STATE.CircleRunShine:
                RunRound();
                break;
            case STATE.MomoLine:
                // Flash comes first because it also draws. ShineCount must be 0 before the run, or
                // CircleRunShine would take itself for finished and go out after three frames.
                if (Flash() && ShineCount == MaxShineCount)
                {
                    ShineCount = 0;
                    SetCircleShine();
                }
                break;
            case STATE.AlmostJakpot:
                Flash();
                break;
            case STATE.IntoJakPot when ShineCount < MaxShineCount:
                Flash();
                break;
            case STATE.IntoJakPot:
                RunRound();
                break;
        }
    }

    /// <summary>
    /// ShineCount isn't touched: the new show counts on from the value that it finds.
    /// </summary>
    private void Begin(STATE state, int showTime, int flashes) =>
        (m_State, TimeCount, _showTime, MaxShineCount) = (state, 0, showTime, flashes);

    /// <summary>Up on one side, and down on the other.</summary>
    private void RunRound()
    {
        if (TimeCount % _showTime != 0)
            return;
        // With a step of 3, frames 3, 6 and 9 light 0, 1 and 2 on the left and 2, 1 and 0 on the
        // right; the third ends the round.
        var lit = TimeCount / _showTime - 1;
        Light(light => light == lit, light => light == Lights - 1 - lit);
        if (lit == Lights - 1)
            (TimeCount, ShineCount) = (0, ShineCount + 1);
    }

    /// <summary>True when a flash is over.</summary>
    private bool Flash()
    {
        if (TimeCount == _showTime)
            Light(_ => true, _ => true);
        // Lit after one step and dark after two: with a step of 3, on at frame 3 and off at frame
        // 6.
        if (TimeCount < 2 * _showTime)
            return false;
        Light(_ => false, _ => false);
        TimeCount = 0;
        if (m_State != STATE.AlmostJakpot)
            ShineCount++;
        return true;
    }

    private void Light(Func<int, bool> left, Func<int, bool> right)
    {
        for (var light = 0; light < Lights; light++)
            (SideBarLight_Left[light].Alpha, SideBarLight_Right[light].Alpha) = (
                left(light) ? 1 : 0,
                right(light) ? 1 : 0
            );
    }
}
