/*
 * Plays out what a grid holds: swords that strike the fighter, and bursts with the lion's leap and
 * the missiles that may follow. The timing hangs on marks in the fighter's animations, such as
 * Release, and on callbacks from the grid. The magic bar falls by the grid's loss and rises by its
 * gain, each at the moment of the blow.
 */
using System.Collections;

namespace Game54;

/// <summary>What the fighters do to a grid, and its swords to them.</summary>
public sealed partial class BonusMgr
{
    /// <summary>The silver swords leave the grid and fly at the mouse or the lion.</summary>
    private IEnumerator StrikeFighter(Grid grid)
    {
        // Add is true only the first time for a fighter, so the cat explains the swords once for
        // each.
        if (met.Add(grid.Fighter))
            yield return LetCatSpeak("Cat_SwordFirstShow");
        m_CharacterMgr.ThrowSwords();
        sounds.PlaySound("swords");
        // The callback gets the number of the sword in the list, and Swords turns it back into its
        // cell.
        yield return swords.Throw(
            Array.ConvertAll(grid.Swords, m_BonusGrid.PlaceOf),
            CharacterMgr.Heart,
            sword => m_BonusGrid.Hide(grid.Swords[sword])
        );
        m_CharacterMgr.PlayCharAnim(CharacterMgr.OnHit);
        yield return m_CharacterMgr.Until(CharacterMgr.Release);
        m_MagicBarCtrl.StartFireEffectAnim(-grid.Loss);
        yield return m_CharacterMgr.UntilEnd(CharacterMgr.OnHit);
    }

    private IEnumerator Boom(Grid grid)
    {
        if (grid.Fighter != Fighter.Mouse)
            m_CharacterMgr.WindUp(grid.Level);
        // Strike and Blast run inside the grid's clip, so blow, flash and flying icons keep to its
        // frames.
        yield return m_BonusGrid.Boom(grid.Burst, Strike, Blast);
        yield return m_CharacterMgr.UntilEnd(CharacterMgr.Attack);
        if (grid.Prey.Length > 0)
            yield return Leap(grid);
        if (grid.Missiles.Length > 0)
            yield return FireMissiles(grid);

        void Strike()
        {
            if (grid.Fighter == Fighter.Mouse)
                return;
            m_CharacterMgr.PlayCharAnim(CharacterMgr.Attack);
            magic.Flash(m_CharacterMgr.Source, Array.ConvertAll(grid.Burst, m_BonusGrid.PlaceOf));
        }

        void Blast()
        {
            m_CharacterMgr.Hurt();
            // The gain may be given only once: with prey, Leap gives it when the lion lets go.
            if (grid.Prey.Length == 0)
                m_MagicBarCtrl.StartFireEffectAnim(grid.Gain);
        }
    }

    /// <summary>The lion takes all that is left of the kinds that have burst.</summary>
    private IEnumerator Leap(Grid grid)
    {
        sounds.PlaySound("roar");
        m_CharacterMgr.PlayCharAnim(CharacterMgr.SpecialAttack);
        yield return m_CharacterMgr.Until(CharacterMgr.Release);
        m_MagicBarCtrl.StartFireEffectAnim(grid.Gain);
        yield return Pounce(grid.Prey);
    }

    /// <summary>
    /// The callback's number is a position in the prey, not a cell of the grid, hence the lookup.
    /// </summary>
    private IEnumerator Pounce(int[] prey) =>
        magic.Pounce(
            CharacterMgr.Heart,
            Array.ConvertAll(prey, m_BonusGrid.PlaceOf),
            cell => m_BonusGrid.Strike(prey[cell])
        );

    private IEnumerator FireMissiles(Grid grid)
    {
        sounds.PlaySound("skill");
        m_CharacterMgr.PlayCharAnim(CharacterMgr.SkillAttack);
        yield return m_CharacterMgr.Until(CharacterMgr.Release);
        yield return m_SkillAttackMgr.StartSkillAttack(
            grid.Level,
            m_CharacterMgr.Source,
            Array.ConvertAll(grid.Missiles, m_BonusGrid.PlaceOf),
            missile => m_BonusGrid.Strike(grid.Missiles[missile])
        );
        // The wizard's side is hurt again here, since the missiles strike apart from the blast.
        m_CharacterMgr.Hurt();
        yield return m_CharacterMgr.UntilEnd(CharacterMgr.SkillAttack);
    }
}
