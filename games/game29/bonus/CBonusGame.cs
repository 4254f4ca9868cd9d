/*
 * Runs the turntable from its announcement to the closing total. Play goes through the round's
 * awards in order: each lands the wheel on a sector, then pays a multiple of the stakes, hands
 * over to free games, or ends the loop. For free games the small wheel names the side, and the big
 * one leaves the screen only if that side has a bet. Announce comes first, since Play closes the
 * title it opened. Counting, free games and the vain fight are callbacks, so the score changes
 * outside and is read back from the panel.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game29;

/// <summary>
/// The turntable: it pays, ends the bonus, or gives free games. For those a sword chooses a side, and both fight; without a
/// bet on the chosen side they are lost.
/// </summary>
public sealed class CBonusGame
{
    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Node stage;
    private readonly Sprite maskAlpha;
    private readonly TurnTable LightTurnTable;
    private readonly CBonusTurnTable m_ChooseTurnTable;
    private readonly Title title;

    public CBonusGame(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        stage = SlotScene.AddLayer(kit.Root, "Bonus", 4);
        maskAlpha = kit.Scenery.AddCover("Mask", "#100420");
        maskAlpha.Alpha = 0;
        var wheel = stage.AddNode("Wheel", 0, 22);
        LightTurnTable = new(kit, sounds, wheel);
        m_ChooseTurnTable = new(kit, sounds, wheel);
        title = new(kit, "命運轉盤", "遊戲結束") { Place = new(0, 30) };
        stage.Active = false;
    }

    public void Announce()
    {
        sounds.PlaySound("bonus_opens");
        title.Open("命運轉盤");
    }

    /// <param name="showWin">Counts a win, and adds it to the score.</param>
    /// <param name="playFreeGames">The fight and the free games of an award whose side has a bet.</param>
    /// <param name="fightInVain">Shows who would have won them, while the turntable goes on.</param>
    public IEnumerator Play(
        Round round,
        Func<long, IEnumerator> showWin,
        Func<Award, IEnumerator> playFreeGames,
        Action<Side> fightInVain
    )
    {
        // Kept to show at the end what the bonus alone brought: 500 before and 1,700 after give
        // 1,200.
        var before = kit.Panel.ScoreValue;
        yield return Open();
        yield return Wait.Frames(10);
        title.Close();
        yield return Wait.Frames(80);
        foreach (var award in round.Awards)
        {
            // The award is already settled; chance only picks which of its sectors the needle
            // shows.
            yield return LightTurnTable.Play(Maths.RandomOf(award.Sectors));
            yield return Wait.Frames(5);
            if (award.IsGameOver)
                break;
            sounds.PlaySound("award");
            LightTurnTable.IsLit = true;
            if (award.FreeGames == 0)
            {
                // Widened before the product, so that a large stake is multiplied as a long.
                yield return showWin((long)award.Times * round.Stakes.Total);
                yield return Wait.Frames(20);
            }
            else
                yield return GiveFreeGames(award, round.Stakes.IsBet(award.Side));
            LightTurnTable.IsLit = false;
        }
        SoundHolder.StopMusic(fade: true);
        sounds.PlaySound("game_over");
        title.Open("遊戲結束", kit.Panel.ScoreValue - before);
        yield return Wait.Frames(100);
        title.Close();
        yield return Close();

        IEnumerator GiveFreeGames(Award award, bool hasBet)
        {
            yield return Wait.Frames(40);
            yield return m_ChooseTurnTable.Open();
            yield return m_ChooseTurnTable.Choose(award.Side, hasBet);
            // Not waited for: the fighters play while the turntable stays, and the longer pause of
            // 90 frames gives them time.
            if (!hasBet)
                fightInVain(award.Side);
            yield return Wait.Frames(hasBet ? 30 : 90);
            yield return m_ChooseTurnTable.Close();
            if (hasBet)
            {
                LightTurnTable.IsLit = false;
                // The wheel makes room for the free games and is opened again after them, for the
                // next award.
                yield return Close();
                yield return playFreeGames(award);
                sounds.PlaySound("return");
                yield return Open();
            }
            yield return Wait.Frames(35);
        }
    }

    /// <summary>
    /// Hides the board and shows the stage at the call; only the growing is stepped through
    /// afterwards.
    /// </summary>
    private IEnumerator Open()
    {
        kit.ShowBoard(false);
        stage.Active = true;
        return Motions.Over(0.5f, Grow, Ease.OutBack);
    }

    private IEnumerator Close()
    {
        yield return Motions.Over(0.3f, share => Grow(1 - share), Ease.InBack);
        stage.Active = false;
    }

    /// <summary>
    /// The easing swings past its ends, so the scale may reach 1.1 for a moment, while the clamp
    /// keeps the mask at 0.45 at most.
    /// </summary>
    private void Grow(float share)
    {
        stage.LocalScale = new(share, share, 1);
        maskAlpha.Alpha = 0.45f * Maths.Clamp01(share);
    }
}
