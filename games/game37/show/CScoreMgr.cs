using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game37;

/// <summary>Shows the win of a line: its number leaps from the gems to the eye, rests there, and flies into the panel.</summary>
public sealed class CScoreMgr
{
    private const int NumberHeight = 74;

    /// <summary>For each line where the number starts and two points that its way bends to, from the middle of the rings.</summary>
    private static readonly Vector2[][] m_aryLineBezierPos =
    [
        [new(-205, 69), new(-238, 110), new(-130, 168)],
        [new(-133, 181), new(-112, 218), new(-49, 206)],
        [new(-1, 230), new(-2, 177), new(-2, 177)],
        [new(133, 185), new(31, 186), new(-16, 114)],
        [new(207, 71), new(54, 96), new(-67, 132)],
    ];

    private static readonly Vector2 Plate = new(0, 26);

    private readonly GameSpeed_G37 speed;
    private readonly GameControlPanelWidget panel;
    private readonly Node place;
    private readonly Node m_scoreBackkground;
    private readonly AbstractSpriteNumber m_number;
    private readonly Node winBox;
    private readonly Signal<long> won;

    /// <param name="center">The middle of the rings, over everything.</param>
    public CScoreMgr(SlotScene kit, Node center, GameControlPanelWidget panel, GameSpeed_G37 speed)
    {
        (this.panel, this.speed, won) = (panel, speed, kit.Won);
        place = center.AddNode("Score");
        m_scoreBackkground = place.AddNode("Plate");
        m_scoreBackkground.AddLight("glow", 0, 0, 0, "#ffd070a0").SetSize(460, 190);
        m_scoreBackkground.AddSprite("window", 0, 0, 330, 92, kit.Bundle);
        m_number = kit.AddNumber(place.AddNode("Fit").Add<NumberFit>(fit => fit.Width = 290).Node, 0, 0, NumberHeight);
        winBox = SlotScene.AddWinTarget(center);
        place.Active = false;
    }

    /// <summary>Ends when the whole win stands in the panel's score.</summary>
    public IEnumerator addScore(LineWin win)
    {
        m_number.SetNumber($"{win.Pay:N0}");
        m_scoreBackkground.Active = false;
        place.Active = true;
        won.Call(win.Pay);
        var flight = speed.g_fCScoreMgr_fJumTotalTick;
        var way = m_aryLineBezierPos[win.Line];
        for (var frame = 0; frame <= flight; frame++)
        {
            var share = (float)frame / flight;
            Put(Maths.Bezier(way[0], way[1], way[2], Plate, share), share);
            yield return null;
        }
        m_scoreBackkground.Active = true;
        yield return Wait.Frames(speed.g_iCScoreMgr_EWaitShowScore_TimeCount);
        m_scoreBackkground.Active = false;
        var goal = new Vector2(winBox.LocalPosition.X, winBox.LocalPosition.Y);
        var left = win.Pay;
        for (var frame = 0; frame <= flight; frame++)
        {
            var share = (float)frame / flight;
            Put(Maths.Bezier(Plate, new(4, 96), new(22, 96), goal, share), 1 - share);
            var rest = (long)(left * (1 - share));
            panel.ScoreValue += left - rest;
            left = rest;
            yield return null;
        }
        place.Active = false;
    }

    private void Put(Vector2 at, float size) =>
        (place.LocalPosition, place.LocalScale) = (new(at, 0), new(size, size, 1));
}
