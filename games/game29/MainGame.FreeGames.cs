using System.Collections;
using Engine;
using Games.Kit;

namespace Game29;

/// <summary>The free games: the fight for them, and the board that goes to the winner, who locks one of its reels.</summary>
public sealed partial class MainGame
{
    /// <summary>How far the board makes room for the winner.</summary>
    private const float Pan = 108;

    private FeatureWin freeWin = null!;
    private Border border = null!;
    private Dictionary<Side, Lock> m_Lock = [];

    private IEnumerator PlayFreeGames(Award award)
    {
        var side = award.Side;
        sounds.StartMusic("fight", fade: true);
        yield return m_CharSkeleton.Fight(award, Result.Stakes, onPan: () => Run(BringBoard(side)));
        sounds.StartMusic(side.Name(), fade: true);
        yield return m_Lock[side].Close();
        Panel.setFreeSpinCount(award.Games.Length);
        yield return Wait.Frames(speed.g_iMainGame_Update_FREEGAMEWAIT_Tick01);
        foreach (var (played, game) in award.Games.Index())
        {
            Panel.setFreeSpinCount(award.Games.Length - played - 1);
            sounds.PlaySound("free_spin");
            yield return PlayFreeGame(game, side);
        }
        Clear();
        yield return Wait.Seconds(0.5f);
        Panel.closeFreeSpinSign();
        yield return freeWin.Tell(award.Games.Sum(game => game.Score));
        yield return m_Lock[side].Open();
        Kit.Title.Node.Active = true;
        yield return Wait.Seconds(speed.g_fMainGame_ReadyBackBonus_waitForSec02 - 1);
        // longer than the board's way home: the cabinet's seam is reckoned from where the board stands
        border.FallTo(Side.None, 1.2f);
        sounds.StartMusic("bonus", fade: true);
        yield return PanTo(0);
        m_CharSkeleton.Reset();
    }

    private IEnumerator PlayFreeGame(MissionList game, Side side)
    {
        m_Lines.Reset();
        yield return m_Bar.Start();
        yield return KeepSpinning(speed.g_iMainGame_FreeGameStopRool);
        yield return m_Bar.Stop(game.Board, speed.g_iMainGame_FreeTick, IsStopPressed);
        if (game.Lines.Length > 0)
            sounds.PlaySound("cheer_" + side.Name());
        yield return ShowLines(game);
    }

    /// <summary>The board comes back under its covers, and slides aside.</summary>
    private IEnumerator BringBoard(Side side)
    {
        m_Bar.Dress(side);
        m_Bar.Board.Show([.. Enumerable.Repeat(Icons.Cover, Result.Main.Board.Length)]);
        Kit.ShowBoard(true);
        // the count of free games takes its place
        Kit.Title.Node.Active = false;
        yield return Motions.Over(0.25f, share => Kit.Board.LocalScale = new(share, share, 1), Ease.OutBack);
        yield return PanTo(side == Side.Light ? -Pan : Pan);
    }

    private IEnumerator PanTo(float x)
    {
        var (start, sign) = (Kit.Board.LocalPosition, Panel.m_freeSpinSign.m_uisImage.Node.Parent!);
        return Motions.Over(
            1,
            share =>
            {
                Kit.Board.LocalPosition = start with { X = start.X + (x - start.X) * share };
                sign.LocalPosition = sign.LocalPosition with { X = Kit.Board.LocalPosition.X };
                m_CharSkeleton.BoardX = Kit.Board.LocalPosition.X;
            }
        );
    }
}
