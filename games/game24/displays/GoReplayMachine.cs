/*
 * Drives two groups of blinkers, the nose and the sign of a free game, and gives a whole group its
 * rhythm at once. In each, a lit picture lies on a dark one; GSpriteAniCtrl changes only the alpha
 * of the lit one and the stars, so the dark one stays in sight.
 */
using Engine;
using Games.Kit;
using STATE = Game24.GSpriteAniCtrl.STATE;

namespace Game24;

/// <summary>The clown's nose, which promises a bounty, and the sign of a free game. Each has two stars.</summary>
public sealed class GoReplayMachine
{
    private readonly GSpriteAniCtrl[] GoGOChance;
    private readonly GSpriteAniCtrl[] Replay;
    private readonly Node replaySign;

    /// <param name="replayX">From the board's middle, as the others.</param>
    public GoReplayMachine(SlotScene kit, float noseY, float replayX, float replayY)
    {
        GoGOChance = AddLamp("nose", "nose_lit", 0, noseY, 62);
        Replay = AddLamp("replay_off", "replay", replayX, replayY, 124);
        // The first blinker sits on the lit picture, whose parent is the dark one. Hiding that
        // hides the stars as well.
        replaySign = Replay[0].Node.Parent!;

        GSpriteAniCtrl[] AddLamp(string dark, string lit, float x, float y, float reach)
        {
            var lamp = kit.Front.AddSprite(dark, x, y, atlas: kit.Bundle).Node;
            var light = lamp.AddSprite(lit, atlas: kit.Bundle);
            light.Node.AddLight("glow", 0, 0, 240, lit == "replay" ? "#40ff9060" : "#ff402080");
            return
            [
                GSpriteAniCtrl.Create(light),
                .. ((int[])[-1, 1]).Select(side =>
                    GSpriteAniCtrl.Create(lamp.AddSprite("star", side * reach, 24, 30, 30, kit.Bundle))
                ),
            ];
        }
    }

    /// <summary>
    /// Four frames dark, four lit, without end.
    /// </summary>
    public void startGogoLight() => Set(GoGOChance, 4, STATE.ShineAnim_1);

    public void stopGogoLight() => Set(GoGOChance, 0, STATE.NO_ACTION);

    /// <summary>The bounty has come.</summary>
    public void SetIntoGOGOShine()
    {
        // Quick flashes, 2 frames dark and 2 lit. At the tenth, in frame 9 * 4 + 2 = 38, the lamps
        // change to the endless rhythm of 4.
        foreach (var lamp in GoGOChance)
            lamp.ResetSetTimeShowState(2, STATE.ShineAnim_2, 10, 4, STATE.ShineAnim_1);
    }

    public void ShowReplaySign(bool isShown) => replaySign.Active = isShown;

    public void ReplayLightActive(bool show) => Set(Replay, show ? 3 : 0, show ? STATE.ShineAnim_1 : STATE.NO_ACTION);

    /// <summary>
    /// Each blinker starts again from dark, so the group stays in step.
    /// </summary>
    private static void Set(GSpriteAniCtrl[] lamps, int showTime, STATE state)
    {
        foreach (var lamp in lamps)
            lamp.ResetSetTimeShowState(showTime, state);
    }
}
