/*
 * Plays a list of grids as the steps of a duel, frame by frame. Create builds the stage and its
 * helpers; BonusInit must run before StartPlayBonusGame, and ResetBonus takes the stage out of
 * view afterwards. For each grid, BringIn looks at the one before it to choose a transition,
 * CheckBonusGame plays what happens in it, and then its win is shown and any great spell is cast.
 * The steps are nested coroutines: each waits for the one before it, except what is started with
 * Run. CallFighter and ReturnToWizard are linked by the grid saved between them.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game54;

/// <summary>
/// Plays a duel from the first lamp to the last great spell. What happens stands in its grids; this decides only how it is
/// shown, and when.
/// </summary>
public sealed partial class BonusMgr : Component
{
    /// <summary>
    /// Waited on top of RoundBanner.InSeconds, so the banner stands for 15 frames once it is in.
    /// </summary>
    private const int BannerFrames = 15;
    private const int LionMouse_NoScoreDelay = 30;
    private const int AreaFadeFrames = 20;
    private const int GameOverFrames = 21;
    private const int GameOverStandFrames = 150;

    /// <summary>Those who have met their first sword in this duel.</summary>
    private readonly HashSet<Fighter> met = [];

    private SoundHolder sounds = null!;
    private DuelStage stage = null!;
    private BonusGrid m_BonusGrid = null!;
    private RoundBanner m_BonusRoundAnim = null!;
    private CharacterMgr m_CharacterMgr = null!;
    private MagicBarCtrl m_MagicBarCtrl = null!;
    private CrystalBallMgr m_CrystalBallMgr = null!;
    private SkillAttackMgr m_SkillAttackMgr = null!;
    private Swords swords = null!;
    private Magic magic = null!;
    private BonusCharDialogue m_BonusCharDialogue = null!;
    private MaxMagicMgr m_MaxMagicMgr = null!;
    private ScoreShow score = null!;
    private TimedNotice gameOver = null!;
    /// <summary>
    /// Sum of the wins of this duel. It grows beside what addScore is given, and starts again from
    /// 0 in BonusInit.
    /// </summary>
    private long total;
    private int m_BonusRound;

    /// <summary>The wizard's, while another fights in his place.</summary>
    private Grid? m_SaveCrystalBallGrid;

    public static BonusMgr Create(SlotScene kit, SoundHolder sounds, ScoreShow score) =>
        kit.Root.Add<BonusMgr>(bonus =>
        {
            (bonus.sounds, bonus.score) = (sounds, score);
            // The stage has to come first: the parts below are built on it, or hang under its Area
            // and fade with it.
            var stage = bonus.stage = new(kit, sounds);
            bonus.m_CharacterMgr = new(kit, stage);
            bonus.m_BonusGrid = BonusGrid.Create(kit, sounds, stage.Area.Node);
            bonus.m_MagicBarCtrl = MagicBarCtrl.Create(kit, sounds, stage.Area.Node);
            bonus.m_MaxMagicMgr = new(kit, sounds, stage);
            // the spell gathers over the grid as soon as the bar is full, whatever still happens below it
            bonus.m_MagicBarCtrl.Filled.Add(bonus.m_MaxMagicMgr.OpenMaxMagic);
            bonus.m_CrystalBallMgr = new(kit, sounds, stage);
            bonus.m_SkillAttackMgr = SkillAttackMgr.Create(kit, sounds, stage);
            (bonus.swords, bonus.magic) = (Swords.Create(kit, sounds, stage), new(kit, stage));
            bonus.m_BonusCharDialogue = new(kit, stage);
            bonus.m_BonusRoundAnim = new(kit, "回合");
            bonus.gameOver = new(kit, new("決鬥勝利") { Light = "#c070ff" });
        });

    /// <summary>Before it comes into view.</summary>
    public void BonusInit()
    {
        (m_BonusRound, total) = (0, 0);
        // The set outlives a duel, so without this a fighter met in the last one would still count
        // as met.
        met.Clear();
        (stage.Node.Active, stage.Area.Alpha) = (true, 0);
        stage.ResetLight();
        // This also makes the wizard the current fighter, which has to agree with the state given
        // to the grid in the next line.
        m_CharacterMgr.ResetChar();
        m_BonusGrid.SetBonusGameState(Fighter.Wizard);
        m_MagicBarCtrl.Init();
        m_CrystalBallMgr.ResetCrystalBall();
        m_MaxMagicMgr.ResetMaxMagic();
        m_BonusCharDialogue.ResetCharDialogue();
    }

    /// <summary>Out of view again.</summary>
    public void ResetBonus()
    {
        m_SkillAttackMgr.ResetSkillAttack();
        m_BonusRoundAnim.Reset();
        stage.Node.Active = false;
    }

    /// <summary>Ends with the great spell.</summary>
    /// <param name="addScore">Gets each win when it has been shown.</param>
    public IEnumerator StartPlayBonusGame(IReadOnlyList<Grid> duel, int unit, Action<long> addScore)
    {
        m_BonusCharDialogue.ShowCharDialogue("Wizard_BonusStart");
        yield return stage.StartBonusLight();
        // From 0.05 up to exactly 1. Area holds both the grid and the magic bar, so the two appear
        // together.
        for (var frame = 1; frame <= AreaFadeFrames; frame++)
        {
            stage.Area.Alpha = (float)frame / AreaFadeFrames;
            yield return null;
        }
        // Not waited for: the spots go out while the wizard is still speaking. StartBonusLight has
        // ended by now, so the two don't both set the alpha of the spots.
        Run(stage.FadeOutSpotLight());
        yield return m_BonusCharDialogue.WaitDelay();
        m_BonusCharDialogue.CloseCharDialogue();

        Grid? last = null;
        foreach (var grid in duel)
        {
            yield return BringIn(grid, last);
            yield return CheckBonusGame(grid);
            if (grid.Units > 0)
            {
                // Units are multiples of the given unit: 3 units at 20 make a win of 60. A grid
                // with 0 units shows no score and doesn't call addScore.
                var win = grid.Units * unit;
                sounds.PlaySound("win_small");
                yield return score.Run(win, isSlotGame: false, isLion: grid.Fighter == Fighter.Lion);
                total += win;
                addScore(win);
                score.CloseScore();
            }
            // Comes after the grid's own win, which has been shown and handed on by then.
            if (grid.GoldSwords != null)
                yield return CastGreatSpell(grid);
            // The next BringIn depends on this: how a grid enters is decided by how this one
            // ended.
            last = grid;
        }
    }

    /// <summary>How a grid comes after the one before it.</summary>
    private IEnumerator BringIn(Grid grid, Grid? last)
    {
        // The order of the cases matters. A win leaves holes to fill, and goes before a call: a
        // grid with both a win and a called fighter is filled first, and the call waits for a
        // later grid without a win. For the first grid last is null, no pattern matches, and the
        // final branch shows round 1.
        if (last is { Units: > 0, GoldSwords: null })
        {
            // What burst, what the lion took, and the cells of missiles and swords. The other
            // cells are not passed on to be filled.
            int[] emptied = [.. last.Burst, .. last.Prey, .. last.Missiles, .. last.Swords];
            yield return m_BonusGrid.FillGrid(emptied, grid.Icons);
        }
        else if (last?.Called != null)
        {
            yield return CallFighter(last);
            yield return m_BonusGrid.RunIn(grid.Icons);
            m_BonusCharDialogue.CloseCharDialogue();
        }
        else if (last is { GoldSwords: null } && last.Fighter != Fighter.Wizard)
            yield return ReturnToWizard(grid);
        else
        {
            // Reached with a wizard's grid that neither won nor called anyone. After a great
            // spell, or before the first grid, nothing runs out.
            if (last is { GoldSwords: null })
                yield return m_BonusGrid.RunOut();
            yield return ShowRound();
            yield return m_BonusGrid.RunIn(grid.Icons);
        }
    }

    /// <summary>
    /// Wins that are refilled, calls and returns don't come through here, so they all belong to the
    /// round that is already counted.
    /// </summary>
    private IEnumerator ShowRound()
    {
        // Raised before it is shown: BonusInit leaves 0, so the first banner reads 1.
        m_BonusRoundAnim.Show(++m_BonusRound);
        sounds.PlaySound("round");
        yield return Wait.Seconds(RoundBanner.InSeconds);
        yield return Wait.Frames(BannerFrames);
        m_BonusRoundAnim.Hide();
    }

    /// <summary>Medals, swords, and what bursts.</summary>
    private IEnumerator CheckBonusGame(Grid grid)
    {
        if (grid.Medals.Length > 0)
            yield return m_BonusGrid.Medal(grid.Medals, grid.MedalIcon);
        if (grid.Swords.Length > 0)
            yield return StrikeFighter(grid);
        if (grid.Burst.Length > 0)
            yield return Boom(grid);
        else if (grid.Fighter != Fighter.Wizard)
        {
            // The line stays open when this ends. ReturnToWizard closes it, once he has changed
            // back.
            m_BonusCharDialogue.ShowCharDialogue("Wizard_ChangeBack");
            yield return Wait.Frames(LionMouse_NoScoreDelay);
        }
    }

    private IEnumerator CallFighter(Grid grid)
    {
        var next = grid.Called!.Value;
        // Kept for ReturnToWizard, which needs its icons and balls after the other fighter's grids
        // have replaced them on the screen.
        m_SaveCrystalBallGrid = grid;
        yield return m_BonusGrid.CrystalBall(grid.Balls);
        m_BonusCharDialogue.ShowCharDialogue("Wizard_Crystalball");
        m_CharacterMgr.PlayCharAnim(CharacterMgr.CrystalballChange);
        // The wizard's line closes at the moment the ball starts to show who is called, not at the
        // end of the flight.
        yield return m_CrystalBallMgr.Call(next, m_BonusCharDialogue.CloseCharDialogue);
        yield return m_BonusGrid.FadeOut();
        yield return ChangeState(next);
        m_BonusCharDialogue.ShowCharDialogue($"{next}_ChangeShow");
        if (next == Fighter.Lion)
        {
            sounds.PlaySound("roar");
            m_CharacterMgr.PlayCharAnim(CharacterMgr.SpecialAttack);
            // The spirit leaps at the release cue, 0.42 seconds into the roar, and not when the
            // clip is over.
            yield return m_CharacterMgr.Until(CharacterMgr.Release);
            yield return Pounce([]);
        }
        else
            yield return m_BonusCharDialogue.WaitDelay();
    }

    /// <summary>He finds his grid as he has left it, and its crystal balls burst.</summary>
    private IEnumerator ReturnToWizard(Grid grid)
    {
        yield return m_BonusGrid.FadeOut();
        yield return ChangeState(Fighter.Wizard);
        m_BonusCharDialogue.CloseCharDialogue();
        // Set by CallFighter, which must have run before: without a call there is no grid to
        // return to.
        var saved = m_SaveCrystalBallGrid!;
        yield return m_BonusGrid.FadeIn(saved.IconsAfterMedals);
        yield return m_BonusGrid.Boom(
            saved.Balls,
            () => m_CharacterMgr.PlayCharAnim(CharacterMgr.Attack),
            () => { },
            areBalls: true
        );
        // The cells of the burst balls take their icons from the new grid, so his play goes on
        // from where it was left.
        yield return m_BonusGrid.FillGrid(saved.Balls, grid.Icons);
    }

    private IEnumerator ChangeState(Fighter next)
    {
        // Stopped at every change, since the song loops and would otherwise go on under the next
        // fighter. It starts again below if the mouse is next.
        sounds.StopSound("mouse_song");
        sounds.PlaySound(next == Fighter.Wizard ? "change_back" : "change");
        // The switch is made inside the puff, once the smoke has grown over the fighter, so the
        // change of skin isn't seen.
        yield return magic.Puff(CharacterMgr.Heart, () => m_CharacterMgr.SwitchChar(next));
        if (next == Fighter.Mouse)
            sounds.PlaySound("mouse_song", loop: true);
        // Call leaves the ball standing at the fighter's heart; it is taken away here, when the
        // puff has ended.
        m_CrystalBallMgr.ResetCrystalBall();
        m_BonusGrid.SetBonusGameState(next);
    }

    private IEnumerator LetCatSpeak(string line)
    {
        m_BonusCharDialogue.ShowCharDialogue(line);
        yield return m_BonusCharDialogue.WaitDelay();
        m_BonusCharDialogue.CloseCharDialogue();
    }
}
