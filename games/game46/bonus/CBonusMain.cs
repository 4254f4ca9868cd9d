/*
 * Runs the search from start to end. GameView calls Play once the curtain covers the screen, and
 * Hide when the next curtain does. Each round shows its banner, spins the slot, lets CSearchMgr
 * find the matched clues and pops up the win through the shared CScoreMgr. The slot's manager
 * m_BarMgr also carries the search routine, the brightness tweens and the delayed stop of the spin
 * sound. The results are all in the data beforehand; nothing is drawn by chance here.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game46;

/// <summary>The search: round after round a slot of five clues stops, and those that hang on the pinboard are found.</summary>
public sealed class CBonusMain
{
    private const string SpinSound = "reel";
    private const float SlotX = 20;
    private const float SlotY = -158;
    private const int SlotCell = 122;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly CScoreMgr m_ScoreMgr;
    private readonly World study;
    private readonly Node root;
    private readonly CBarManager m_BarMgr;
    private readonly CRoundMgr m_RoundMgr;
    private readonly CSearchMgr m_SearchMgr;
    private readonly Sprite m_spGameOver;
    private readonly Character detective;
    private int m_iSlotStopCount;

    public CBonusMain(SlotScene kit, SoundHolder sounds, CScoreMgr score)
    {
        (this.kit, this.sounds, m_ScoreMgr) = (kit, sounds, score);
        study = kit.AddWorld("bonus");
        study.AddMotes("#ffd890");
        detective = Scene.AddFigure(kit, study, "hero", "books", 300);
        root = SlotScene.AddLayer(kit.Root, "Bonus", 1);
        root.Active = false;
        root.AddSprite("window", SlotX, SlotY, CDataMgr.BonusSlots * SlotCell + 64, SlotCell + 52, kit.Bundle);
        // The reels and the lights share this shape and are both centred on SlotX and SlotY, so
        // each light lies over its reel.
        var cells = new BoardShape(CDataMgr.BonusSlots, 1, SlotCell, SlotCell);
        m_BarMgr = AddSlot(cells);
        var front = SlotScene.AddLayer(root, "Front", 3);
        m_SearchMgr = new(kit, root, front.AddNode("Lights", SlotX, SlotY), cells, sounds);
        m_RoundMgr = new(kit, root, front);
        m_spGameOver = front.AddSprite("plaque", SlotX, 80, 560, 260, kit.Bundle);
        kit.AddWord(m_spGameOver.Node, "搜查結束", 0, 0, 110, 440);
    }

    /// <summary>Begins behind the transition, and ends when the next one is due.</summary>
    public IEnumerator Play(BonusGameData data)
    {
        Show(true);
        m_RoundMgr.Reset();
        m_SearchMgr.InitSearch(data.ListIcons);
        m_spGameOver.Alpha = 0;
        // The study stays dim while the curtain lifts, and brightens after the wait.
        SetColor(0.3f);
        yield return Wait.Frames(60);
        PlayColor(0.3f, 1, 15);
        foreach (var (index, round) in data.ListRounds.Index())
        {
            yield return PlayRound(index, round);
            kit.Panel.AddScore(round.iWinMoney);
            // IsOver can be asked only after PlayRound, which counts the clues. A winning round
            // has brought the board back to full light, so the one that finds the last clue dims
            // it again for the closing plaque; a round without a win has left it dim.
            if (m_SearchMgr.IsOver)
                PlayColor(1, 0.5f, 5);
            yield return Wait.Frames(round.iWinMoney > 0 ? 25 : 10);
        }
        m_spGameOver.Alpha = 1;
        CWidgetTween.PlayScale(m_spGameOver, 0, 1, 10);
        sounds.PlaySound("bonus_end");
        SoundHolder.StopMusic();
        yield return Wait.Frames(30);
    }

    public void Hide()
    {
        // the free games add to the score without counting it up
        kit.Panel.scoreMgr.EndAddScore();
        Show(false);
    }

    /// <summary>
    /// Swaps the reels and the study in both directions. The world changes with no fade, so the
    /// call belongs behind the curtain. The popup is cleared before it moves to its other height.
    /// </summary>
    private void Show(bool isShown)
    {
        root.Active = isShown;
        kit.ShowBoard(!isShown);
        kit.Worlds.Show(isShown ? study.Name : "", 0);
        m_ScoreMgr.Reset();
        m_ScoreMgr.ResetPos(isShown);
    }

    private IEnumerator PlayRound(int index, SBonusRound round)
    {
        m_SearchMgr.CloseLight();
        m_RoundMgr.PlayRound(index);
        sounds.PlaySound("round");
        yield return Wait.Frames(CRoundMgr.BannerFrames);
        m_RoundMgr.HideBanner();

        // Must be 0 before the reels run: OnStopSound tests for equality, so a count left from the
        // last round would pass the number of slots by and the spin sound would go on looping.
        m_iSlotStopCount = 0;
        m_BarMgr.play(1, round.ListSlot);
        sounds.PlaySound(SpinSound, loop: true);
        yield return Wait.While(() => m_BarMgr.m_listBarUnit.Exists(reel => reel.isRun()));
        yield return Wait.Frames(10);

        PlayColor(1, 0.5f, 5);
        // Nothing matched, so there is no search and no popup, and the board stays dim.
        if (round.iWinMoney == 0)
        {
            sounds.PlaySound("reveal_bad");
            yield return Wait.Frames(15);
            yield break;
        }
        // The search runs beside a wait of 31 frames, and the longer of the two decides. One clue
        // takes 21 frames, so the wait decides; three take 63, so the search does.
        var search = m_BarMgr.Run(m_SearchMgr.PlaySearch(round));
        yield return Wait.Frames(31);
        yield return search;
        yield return Wait.Frames(39);
        m_SearchMgr.FadeOut(round);
        PlayColor(0.5f, 1, 5);
        detective.Play(Acts.CheerName);
        yield return m_ScoreMgr.PlayNumber(round.iWinMoney, isDoubled: false);
    }

    private void OnStopSound()
    {
        sounds.PlaySound("reel_stop");
        // Only the last reel to stop ends the looping spin sound, five frames later, so that it
        // overlaps the final click.
        if (++m_iSlotStopCount == CDataMgr.BonusSlots)
            m_BarMgr.Later(5 * Time.Delta, () => sounds.StopSound(SpinSound));
    }

    private void PlayColor(float from, float to, int frames) =>
        Tween.Value(from, to, frames * Time.Delta, SetColor).Bind(m_BarMgr);

    /// <summary>
    /// One brightness for the backdrop and the pinboard, so they dim together.
    /// </summary>
    private void SetColor(float brightness) =>
        study.Picture.Color = m_SearchMgr.Pinboard.Color = new(brightness, brightness, brightness);

    private CBarManager AddSlot(BoardShape cells)
    {
        var window = root.AddNode("Slot", SlotX, SlotY);
        window.Add<Panel>(clip => (clip.Depth, clip.Clipping, clip.BaseClip) = (2, Clipping.Soft, cells.Area));
        return window
            .AddNode("Reels")
            .Add<CBarManager>(slot =>
            {
                (slot.m_atlas, slot.m_arySName) = (kit.Art, CSearchMgr.ClueNames);
                slot.m_listBarUnit = [.. cells.Cells.Select((cell, index) => AddReel(slot.Node, cell.X, index))];
            });
    }

    /// <summary>
    /// Each reel stops by itself 14 ticks after the one before: index 0 at 40, index 1 at 54, index
    /// 2 at 68. All of them report to OnStopSound.
    /// </summary>
    private Public.CBarUnit AddReel(Node slot, float x, int index) =>
        slot.AddNode("Reel", x, 0)
            .Add<Public.CBarUnit>(reel =>
            {
                (reel.m_iUnitConut, reel.m_iWidth, reel.m_iHeight) = (1, SlotCell, SlotCell);
                (reel.m_fRunSpeed, reel.m_fSpeedUp, reel.m_iAutoStopTick) = (34, 3, 40 + 14 * index);
                reel.m_prefabsSlotUnit = new(() => new Node("Clue").Add<Sprite>().Node.Add<Public.CSlotUnit>().Node);
                reel.m_funOnStop.Add(OnStopSound);
            });
}
