/*
 * Gives the cup wheel view its sounds and its way into and out of the wheel game. EnterWheelGame
 * runs as a coroutine that changes the music, then fades the board out frame by frame.
 */
using System.Collections;
using Engine;
using Games.CupWheels;
using Games.Kit;

namespace Game234;

/// <summary>The board fades out before the wheel game, which has music of its own.</summary>
public sealed class NormalView : Games.CupWheels.NormalView
{
    private const int FadeFrames = 30;

    protected override SoundSetting Sounds { get; } =
        new()
        {
            FlyToGathering = ["fly"],
            GatheringLight = ["collect"],
            WinReplay = ["car", "horn", "cork", "line"],
            WinFreeGameImage = ["scatter_5"],
            IconToWild = ["transform"],
            WheelGameRouletteEnter = ["engine"],
            WheelGameSpin = ["spin", "whirl"],
        };

    protected override bool AutoPlayKeepsMusicTime => false;

    protected override (int World, int Collector) BackTicks => (1, 30);

    protected override bool HidesTriggerIcons => true;

    protected override IEnumerator EnterWheelGame()
    {
        SoundHolder.StopMusic(fade: true);
        m_soundMgr.StartMusic("wheel");
        var board = Kit.Board.Need<Panel>();
        // Alpha falls by a thirtieth each frame: 0.5 at frame 15, 0 at frame 30.
        for (var frame = 1; frame <= FadeFrames; frame++)
        {
            board.Alpha = 1 - (float)frame / FadeFrames;
            yield return null;
        }
        // Fading only lowers the panel's alpha, so it must go back to 1 or the board would stay
        // invisible afterwards.
        board.Alpha = 1;
        m_cupCollector.m_Hint.Close();
    }

    protected override void LeaveWheelGame() => Stage.ResetRouletteAngle();
}
