/*
 * Plays the bonus game from a GameData that already holds the result of each round, so nothing is
 * decided here. Play runs the scene in a fixed order: the reels burn, the door shuts, world and
 * board change behind it, the rounds run on the open rings, and the door shuts again while the
 * reels come back. PlayRound runs Turn through UntilStopped, which ends early once the stop button
 * sets isHurried, and then shows the result. Door, rings and frames hang under root, which is
 * active only during Play.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>
/// The way to the pharaoh's hoard: shards join to a pyramid, fire burns the wall of symbols away, and behind it the door
/// opens on its rings.
/// </summary>
public sealed class BonusGame
{
    /// <summary>Of the rings, from the middle of the window.</summary>
    public const float MiddleY = 24;

    private const string World = "wheel";

    private readonly SlotScene kit;
    private readonly SlotBars reels;
    private readonly WinDisplay m_WinDisplay;
    private readonly NumberShow m_ScoreShow;
    private readonly PoolSign pool;
    private readonly SoundHolder sounds;
    private readonly Triangle m_Triangle;
    private readonly Flame[] m_fire;
    private readonly Node root;
    private readonly BonusCenter m_BonusCenter;
    private readonly BonusRound m_BonusRound;
    private readonly BonusMessage m_BonusMessage;
    private readonly JP m_Jp;

    /// <summary>The player has pressed the stop button in this round.</summary>
    private bool isHurried;

    public BonusGame(
        SlotScene kit,
        SlotBars reels,
        WinDisplay display,
        NumberShow score,
        PoolSign pool,
        SoundHolder sounds
    )
    {
        (this.kit, this.reels, this.pool, this.sounds) = (kit, reels, pool, sounds);
        (m_WinDisplay, m_ScoreShow) = (display, score);
        kit.AddWorld(World).AddMotes("#ffd070", rise: 40);
        m_Triangle = new(kit);
        m_fire = [.. kit.Shape.Cells.Select(place => Flame.Create(kit, kit.Front, place.X, place.Y))];
        root = SlotScene.AddLayer(kit.Root, "Wheel", 3).AddNode("Middle", 0, MiddleY);
        m_BonusCenter = new(kit, root, sounds);
        // The door has to exist first: the frames hang on its Rings node, and so they grow with
        // the rings when SetOpenLevel scales that node.
        m_BonusRound = new(kit, m_BonusCenter.Rings, sounds);
        m_BonusMessage = new(kit, sounds);
        m_Jp = new(kit, score, sounds);
        root.Active = false;
        // A press only sets the flag. UntilStopped clears it at the start of each turn, so an
        // earlier press doesn't count.
        kit.Panel.StopPressed.Add(() => isHurried = true);
    }

    public IEnumerator Play(GameData game)
    {
        // The closing plaque shows how far the panel's score has risen since this point, so it
        // must be read before any round pays.
        var before = kit.Panel.ScoreValue;
        yield return m_BonusMessage.SetBonusGame();
        foreach (var cell in game.bonusTri)
            reels[cell].Alpha = 0;
        yield return m_Triangle.SetTriangle(game.bonusTri);
        yield return Burn();
        m_WinDisplay.ShowWildLight(new bool[GameData.Reels]);
        root.Active = true;
        yield return m_BonusCenter.Close();
        // The leaves are shut now, so the triangle, the board and the world can change out of
        // sight.
        m_Triangle.Reset();
        kit.ShowBoard(false);
        kit.Worlds.Show(World, 0);
        yield return m_BonusCenter.Open();
        pool.Stand(besideBoard: false);
        sounds.StartMusic("wheel");
        // Puts the selector outside the outer ring, from where the first MoveTo lets it drop.
        m_BonusRound.Init();
        foreach (var (number, round) in game.m_BonusDataList.Index())
            yield return PlayRound(number, round, game);
        yield return m_BonusMessage.SetGameOver(kit.Panel.ScoreValue - before);
        m_BonusRound.Close();
        pool.Stand(besideBoard: true);
        yield return m_BonusCenter.SetWallEnd();
        // Burn has left each reel symbol at alpha 0 and Play has put out the reel lights. Both
        // come back while the leaves are still shut.
        reels.SetAlpha(1);
        m_WinDisplay.ShowWildLight(game.isChangeAllWild);
        kit.ShowBoard(true);
        kit.Worlds.Show("", 0);
        yield return m_BonusCenter.Leave();
        root.Active = false;
        sounds.StartMusic("music");
    }

    /// <summary>The wall of symbols burns down column by column, each from below.</summary>
    private IEnumerator Burn()
    {
        sounds.PlaySound("fire_climbs");
        for (var reel = 0; reel < GameData.Reels; reel++)
        for (var row = GameData.Rows - 1; row >= 0; row--)
        {
            m_fire[row * GameData.Reels + reel].Burn();
            yield return Wait.Frames(row == 0 ? 2 : 1);
        }
        // The last flames get time to rise before the first column of symbols vanishes beneath
        // them.
        yield return Wait.Frames(16);
        for (var reel = 0; reel < GameData.Reels; reel++)
        {
            for (var row = 0; row < GameData.Rows; row++)
            {
                reels[row * GameData.Reels + reel].Alpha = 0;
                m_fire[row * GameData.Reels + reel].Die();
            }
            yield return Wait.Frames(4);
        }
    }

    private IEnumerator PlayRound(int number, BonusData round, GameData game)
    {
        // The ring changes only after a level-up, so the selector stays where it is in other
        // rounds. The test for 0 comes first because round 0 has none before it.
        if (number == 0 || game.m_BonusDataList[number - 1].hasLevelUp)
            yield return m_BonusRound.MoveTo(round.m_iLevel);
        yield return UntilStopped(Turn(number, round));
        // The cut may have left a plaque standing, numbers half faded or frames fanned out. These
        // calls put each of them where a full turn would have ended.
        if (isHurried)
        {
            m_BonusMessage.Reset();
            m_BonusCenter.ShowLevelNumber(round);
            m_BonusRound.StopAt(round.Cell);
        }
        // The lid starts to fall before the result blinks, so both are seen together.
        if (round.hasJP)
            m_BonusCenter.ShowHoard();
        yield return m_BonusRound.ShowResult(isHurried);
        if (round.hasJP)
        {
            pool.Show(game.jpScore);
            yield return m_Jp.SetJP(game.jpScore);
        }
        else if (round.hasLevelUp)
        {
            // m_iLevel counts from 0 and the plaque from 1: a level-up on ring 0 opens ring 1 and
            // announces 2. On the innermost ring hasJP must be set instead, as there is no further
            // ring to open.
            yield return m_BonusCenter.SetOpenLevel(round.m_iLevel + 1);
            yield return m_BonusMessage.SetLevelUp(round.m_iLevel + 2);
        }
        else if (round.hasGameOver)
        {
            // This doesn't end the loop in Play, which stops only where the list of rounds does.
            sounds.PlaySound("curse");
        }
        else
        {
            yield return m_ScoreShow.Show(round.m_iScore, isHurried: isHurried);
        }
    }

    private IEnumerator Turn(int number, BonusData round)
    {
        // The first round follows the opening of the door without a plaque, so the first number
        // announced is 2.
        if (number > 0)
            yield return m_BonusMessage.SetRound(number + 1);
        yield return m_BonusCenter.SetLevelNumber(round);
        yield return m_BonusRound.Run(round.Cell);
    }

    /// <summary>Who reaches the third ring has sixteen rounds and more before him: the stop button cuts each one short.</summary>
    private IEnumerator UntilStopped(IEnumerator part)
    {
        isHurried = false;
        kit.Panel.SetCanStop(true);
        // The part runs as a routine of its own so that it can be stopped in the middle, whatever
        // step it has reached.
        var running = kit.Panel.Run(part);
        yield return Wait.While(() => !running.Done && !isHurried);
        running.Stop();
        kit.Panel.SetCanStop(false);
    }
}
