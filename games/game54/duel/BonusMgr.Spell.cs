/*
 * Plays the end of a duel whose magic is full: the grid burns, the wizard takes his place again if
 * another fought, and gold swords roll in. IsSpellBroken then chooses between the swords stopping
 * the spell and the spell ending the duel. Both ways must silence the looping sound that Charge
 * starts.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>The great spell, which breaks on gold swords or ends the duel.</summary>
public sealed partial class BonusMgr
{
    /// <summary>The magic is full. Five gold swords stop the great spell; otherwise it ends the duel.</summary>
    private IEnumerator CastGreatSpell(Grid grid)
    {
        // Lets the magic bar finish its movement before the spell is announced.
        yield return m_MagicBarCtrl.UntilIdle();
        m_BonusCharDialogue.ShowCharDialogue("Wizard_MagicMax");
        // The wizard charges at once, while the grid burns. Any other fighter must first change
        // back, so in that case Charge comes after ChangeState below.
        if (grid.Fighter == Fighter.Wizard)
            Charge();
        yield return m_BonusGrid.Burn();
        yield return m_BonusCharDialogue.WaitDelay();
        m_BonusCharDialogue.CloseCharDialogue();
        if (grid.Fighter != Fighter.Wizard)
        {
            yield return ChangeState(Fighter.Wizard);
            Charge();
        }
        yield return LetCatSpeak("Cat_GoldSword");
        m_CharacterMgr.ThrowSwords();
        // Must come before the swords: it lays out the wizard's bars and lifts them above the
        // window, and the swords' cells count on that layout.
        m_BonusGrid.SetBonusGameState(Fighter.Wizard);
        yield return m_BonusGrid.RunInSwords(grid.GoldSwords!);
        yield return grid.IsSpellBroken ? BreakSpell(grid) : EndDuel(grid);
    }

    /// <summary>The wizard gathers his magic, until he strikes or is stopped.</summary>
    private void Charge()
    {
        // Animation and sound both loop, so neither ends by itself: another animation has to take
        // over, and the sound must be stopped by name.
        m_CharacterMgr.PlayCharAnim(CharacterMgr.MaxMagic, loop: true);
        sounds.PlaySound("charge", loop: true);
    }

    private IEnumerator BreakSpell(Grid grid)
    {
        sounds.StopSound("charge");
        sounds.PlaySound("spell_breaks");
        yield return swords.Throw(
            Array.ConvertAll(grid.GoldSwords!, m_BonusGrid.PlaceOf),
            CharacterMgr.Heart,
            sword => m_BonusGrid.Hide(grid.GoldSwords![sword]),
            "gold_sword"
        );
        // The charged magic is cleared only after the swords have flown.
        m_MaxMagicMgr.CloseMaxMagic();
        m_CharacterMgr.PlayCharAnim(CharacterMgr.StopBigAttack);
        m_CharacterMgr.Cheer();
        m_MagicBarCtrl.Reverse();
        yield return m_CharacterMgr.UntilEnd(CharacterMgr.StopBigAttack);
    }

    private IEnumerator EndDuel(Grid grid)
    {
        sounds.PlaySound("swords_fail");
        foreach (var cell in grid.GoldSwords!)
        {
            // The failed swords burst one after another, 6 frames apart, while the charge still
            // sounds.
            m_BonusGrid.Strike(cell);
            yield return Wait.Frames(6);
        }
        sounds.StopSound("charge");
        sounds.PlaySound("great_spell");
        m_CharacterMgr.PlayCharAnim(CharacterMgr.BigAttack);
        // The spell strikes at the Release mark, and the closing board waits for the later
        // GameOver mark of the same animation.
        yield return m_CharacterMgr.Until(CharacterMgr.Release);
        yield return m_MaxMagicMgr.Strike();
        m_CharacterMgr.Fall();
        yield return m_CharacterMgr.Until(CharacterMgr.GameOver);
        gameOver.Open(total);
        SoundHolder.StopMusic();
        sounds.PlaySound("duel_over");
        yield return Wait.Frames(GameOverStandFrames);
        gameOver.Close();
        // Close only begins the leaving; the duel goes on when the board is gone.
        yield return gameOver.UntilGone();
        yield return Wait.Frames(GameOverFrames);
    }
}
