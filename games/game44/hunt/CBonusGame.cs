/*
 * Runs the hunt in a world of its own, laid over the hidden main board. The caller opens it, plays
 * it and closes it, in this order. Each spin goes through the same steps: the reels run, talismans
 * drop on the winning lines, the spirits move to their jars, the jars' numbers stop, and the win
 * is scored. A spin without lines ends after the reels. The jars' counts link the steps: MonsCatch
 * raises them, StagePlay reads them to choose which numbers stop, and ClearStages empties them
 * before the next spin.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game44;

/// <summary>
/// The hunt: talismans pin the spirits on winning lines, which are carried to their jars. Two demon kings end it with a
/// duel.
/// </summary>
public sealed class CBonusGame
{
    private const string World = "hunt";
    private const string ReelSound = "hunt_reel";

    private const int m_iDelayTime = 15;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly CScoreNumber m_scoreNumber;
    private readonly Node root;
    private readonly HuntBoard board;
    /// <summary>
    /// Indexed by the icon of a line, so the jar at index 3 collects the spirits of lines with icon
    /// 3. The levels of a spin use the same index.
    /// </summary>
    private readonly CStageUnit[] m_listStageUnit;
    private readonly CBonusLine m_bonusLine;
    private readonly MonsterGroups m_listMonsGroup;
    private readonly Duel duel;
    private readonly Sign m_spriteGameOver;
    private readonly Public.CBarManager numbers;

    public CBonusGame(SlotScene kit, SoundHolder sounds, CScoreNumber score)
    {
        (this.kit, this.sounds, m_scoreNumber) = (kit, sounds, score);
        var forest = kit.AddWorld(World);
        forest.AddMotes("#b0ff70");
        forest.AddMist("#80ff9050");
        // as large as fits beside the jars
        kit.AddCharacter("exorcist", -590, 180, forest);
        forest.Stand("plinth", 596, 84, sway: 0);
        kit.AddCharacter("swordswoman", 594, 180, forest, y: 68);
        root = SlotScene.AddLayer(kit.Root, "Hunt", 1);
        root.Active = false;
        board = new(kit, root.AddNode("Board"), sounds);
        m_listStageUnit = [.. Enumerable.Range(0, GameRules.Stages).Select(stage => new CStageUnit(kit, root, stage))];
        // Starts the number reels of all jars with one call; each is stopped by itself in
        // StagePlay.
        numbers = root.Add<Public.CBarManager>(it =>
            it.m_listBarUnit = [.. m_listStageUnit.Select(stage => (Public.CBarUnit)stage.NumberReel)]
        );
        var front = SlotScene.AddLayer(root, "Front", 4);
        (m_bonusLine, m_listMonsGroup) = (new(kit, front), new(kit, front));
        // The duel works on the same talismans and the same board as the hunt, so both must exist
        // before it is made.
        duel = new(kit, front, m_bonusLine, board, sounds);
        m_spriteGameOver = new(kit, "除魔結束");
    }

    public void Open()
    {
        Show(World);
        board.Reset();
    }

    /// <param name="world">To which the game returns.</param>
    public void Close(string world)
    {
        // the free games add to the score without counting it up
        kit.Panel.scoreMgr.EndAddScore();
        duel.Hide();
        m_spriteGameOver.Hide();
        Show(world);
    }

    public IEnumerator Play(MainGameData game, int totalBet)
    {
        yield return Wait.Frames(10);
        sounds.PlaySound("hunt_start");
        foreach (var (index, spin) in game.m_BonusGameList.Index())
        {
            if (index > 0)
                yield return Wait.Frames(m_iDelayTime);
            yield return BarPlay(spin);
            if (spin.m_LineDataList.Length == 0)
                continue;
            yield return LinePlay(spin.m_LineDataList);
            yield return MonsCatch(spin.m_LineDataList);
            yield return StagePlay(spin);
            // The cast comes before the product, which could exceed an int: 3,000 times a bet of
            // 1,000,000 is 3,000,000,000.
            yield return Score((long)spin.Times * totalBet);
        }
        // Needs at least one spin in the list; the view starts a hunt only if there is one.
        var last = game.m_BonusGameList[^1];
        if (GameRules.IsBonusGameOver(last))
        {
            // Empties the jars of the last catch and sets their numbers running again, so that no
            // old result stands beside the duel.
            ClearStages();
            numbers.play(1, null);
            yield return duel.Play(last.Kings, game.BonusOverWinMoney);
            if (game.BonusOverWinMoney > 0)
                yield return Score(game.BonusOverWinMoney);
        }
        sounds.PlaySound("bonus_end");
        // The sum comes from the game's data for the whole hunt, not from adding up what was
        // scored on the way.
        yield return m_spriteGameOver.Open(0, fadeIn: 15, rest: 25, game.HuntMoney(totalBet));
    }

    /// <summary>
    /// The hunt's nodes and the main board exclude each other: any world other than the hunt's
    /// hides the former and brings back the latter.
    /// </summary>
    private void Show(string world)
    {
        root.Active = world == World;
        kit.ShowBoard(!root.Active);
        kit.Worlds.Show(world, 0);
        ClearStages();
    }

    private void ClearStages()
    {
        m_bonusLine.Clear();
        foreach (var stage in m_listStageUnit)
            stage.Reset();
    }

    private IEnumerator BarPlay(BonusGameData spin)
    {
        ClearStages();
        numbers.play(1, null);
        board.Play(spin.IconsData);
        sounds.PlaySound(ReelSound, loop: true);
        // The reel sound loops, so it has to be stopped by hand once the last reel stands.
        yield return Wait.While(() => board.IsRunning);
        sounds.StopSound(ReelSound);
    }

    private IEnumerator LinePlay(BonusLine[] lines)
    {
        yield return Wait.Frames(15);
        sounds.PlaySound("talismans");
        sounds.PlaySound("seal");
        // Icons that differ by 4 share a voice, and Distinct keeps it from sounding twice: lines
        // with icons 1, 5 and 2 play only caught_1 and caught_2.
        foreach (var kind in lines.Select(line => line.iLineIcon % 4).Distinct())
            sounds.PlaySound($"caught_{kind}");
        foreach (var line in lines)
            m_bonusLine.ShowLine(line);
        yield return m_bonusLine.Drop(lines.SelectMany(line => line.LineIconsIndexArray));
    }

    private IEnumerator MonsCatch(BonusLine[] lines)
    {
        // The board's own pictures and the talismans go away first, so that they don't stay behind
        // when the spirits are carried off.
        foreach (var cell in lines.SelectMany(line => line.LineIconsIndexArray))
            board.Hide(cell);
        m_bonusLine.Clear();
        yield return m_listMonsGroup.Catch(lines, stage => m_listStageUnit[stage].Place);
        // Counts lines, not cells: two lines with icon 3 make 2 in jar 3, however many cells they
        // cover.
        foreach (var line in lines)
            m_listStageUnit[line.iLineIcon].m_iCount++;
    }

    /// <summary>The jars shake; then their numbers stop one after another.</summary>
    private IEnumerator StagePlay(BonusGameData spin)
    {
        // Index comes before Where, so each jar keeps its own number for the lookup in
        // m_aryLevelNum even when jars before it are left out.
        var playing = m_listStageUnit.Index().Where(stage => stage.Item.m_iCount > 0).ToArray();
        for (var frame = 0; frame <= 15; frame++)
        {
            foreach (var (_, stage) in playing)
                stage.SetShack(1 - frame / 15f);
            yield return null;
        }
        yield return Wait.Frames(5);
        foreach (var (index, stage) in playing)
        {
            stage.NumberReel.StopOn(spin.m_aryLevelNum[index]);
            stage.SetNumShow();
            yield return Wait.Frames(10);
        }
        // The reels are told to stop 10 frames apart and may still be rolling; the score must not
        // appear before the last number can be read.
        yield return Wait.While(() => playing.Any(stage => stage.Item.NumberReel.isRun()));
    }

    private IEnumerator Score(long money)
    {
        yield return m_scoreNumber.Show(money, isFree: false);
        kit.Panel.AddScore(money);
    }
}
