/*
 * Turns a list of pitches, already decided, into a show. For each one Play announces the inning if
 * a new one begins, lets the pitch scene act it out, and then either sends the runners round the
 * bases and adds their rate to the board, or has the umpire call it. After the last pitch the end
 * scene shows the board's total. The runners on the field stand in a list whose order has to match
 * the ways in the pitch; those who leave go to a stack and are used again. Show clears the stage
 * and makes the page visible, so it comes before Play.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game59;

/// <summary>
/// The baseball game, pitch by pitch. Who runs where and what it earns stands in the pitches; this decides only how it is
/// shown.
/// </summary>
public sealed class Game59BonusGame
{
    public const string World = "bonus";

    private const int MaskFrames = 5;

    /// <summary>From the title until the board shows who stands on the bases.</summary>
    private const int LampFrames = 30;

    /// <summary>For which the title stays after that. A home run stands longer.</summary>
    private const int HitFrames = 25;
    private const int HomeRunFrames = 50;

    /// <summary>By the index of the inning; later ones are all called the last.</summary>
    public static readonly string[] Innings = ["第一局", "第二局", "第三局", "第四局", "延長賽"];

    /// <summary>By the bases of the hit.</summary>
    private static readonly string[] Hits = ["", "一壘安打", "二壘安打", "三壘安打", "全壘打！"];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Node page;
    private readonly Ballfield field;
    private readonly PitchScene scene;
    private readonly BasebagRateAni[] m_basebagRateAni;
    /// <summary>
    /// Runners who are off the field. A new one is made only when this is empty.
    /// </summary>
    private readonly Stack<RunnerAni> m_listAllRunner = [];
    /// <summary>
    /// Entry i runs the way ways[i] of the pitch. The batter is added at the end, so his way is the
    /// last.
    /// </summary>
    private readonly List<RunnerAni> m_listRunnerRunning = [];
    private readonly Scoreboard board;
    private readonly CallPage call;
    private readonly Fans fans;
    private readonly Sprite mask;
    private readonly Title hitTitle;
    private readonly TextAni inningTitle;
    private readonly AbstractSpriteNumber inningRate;
    private readonly Ball[] fireballs;
    private readonly EndScene end;

    public Game59BonusGame(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        field = new(kit, World);
        // Entry i belongs to the way that ends at base i + 1, so entry 3 lies on home plate.
        m_basebagRateAni = [.. Enumerable.Range(0, 4).Select(index => new BasebagRateAni(kit, field.Stage, index))];
        scene = new(kit, sounds, field);
        page = SlotScene.AddLayer(kit.Root, "Bonus", 3);
        page.Add<Lobby.TakenCorner>();
        // behind the scoreboard, whose words they would hide
        fireballs = [.. Enumerable.Range(0, 4).Select(_ => new Ball(kit, page, 54, burns: true))];
        board = new(kit, page);
        // The board hears the new size at each step of the camera, Reset included.
        field.Zoomed.Add(board.MakeWay);
        call = new(kit, sounds, page, board);
        fans = new(kit, page);
        mask = page.AddCover("Mask", "#040a24");
        hitTitle = new(kit, Hits[1..]) { Place = new(-200, 170) };
        inningTitle = new(kit, page, 0, 70, 170, Innings) { HasRays = true };
        inningRate = kit.AddNumber(inningTitle.Node, 0, -150, 130, figures: "gold");
        end = new(kit, sounds, page);
        page.Active = false;
    }

    public void Show(bool isShown)
    {
        page.Active = isShown;
        // Done on showing and on hiding alike, so that one game leaves nothing to the next.
        Clear();
        board.Reset();
        call.Hide();
        scene.Reset();
        fans.Reset();
        mask.Alpha = 0;
    }

    /// <param name="showWin">Counts the win, and adds it to the panel's score.</param>
    /// <param name="isScripted">For tests: shows every view of the pitch scene in turn.</param>
    public IEnumerator Play(BonusGameMission[] pitches, Func<long, IEnumerator> showWin, bool isScripted)
    {
        BonusGameMission? last = null;
        foreach (var (number, pitch) in pitches.Index())
        {
            // True for the very first pitch, when last is null, and after a pitch that ended its
            // inning: the inner pattern matches neither.
            var isFirst = last is not { EndsInning: false };
            if (isFirst)
                yield return ShowInning(pitch.Inning);
            // A scripted game needs an entry in Scripted for each pitch, as it is picked by the
            // pitch's number.
            yield return scene.Play(
                isScripted ? PitchScript.Scripted[number] : PitchScript.Choose(pitch.m_currentBonusMode, isFirst)
            );
            if (Baseball.IsHit(pitch.m_currentBonusMode))
                yield return RunBases(pitch);
            else
                yield return Call(pitch, isChange: pitch is { EndsInning: true, HasRun: true });
            last = pitch;
        }
        yield return end.Play(board.TotalText, pitches.Sum(pitch => pitch.Money), showWin);
    }

    /// <summary>
    /// Position 4 is home plate once more: BagAt takes it modulo 4, to bag 0.
    /// </summary>
    private static bool IsHome(RunnerData way) => way.m_iEndPosIndex == 4;

    private IEnumerator ShowInning(int inning)
    {
        // Runners still on base don't go over into the next inning.
        Clear();
        scene.Reset();
        board.ShowInning(inning);
        inningRate.SetNumber($"x{Baseball.MultiplierOf(inning)}");
        var name = Innings[Baseball.IndexOf(inning)];
        sounds.PlaySound(name == Innings[^1] ? "last_inning" : "inning");
        yield return inningTitle.FadeInPlay(name);
        yield return Wait.Seconds(1);
        yield return inningTitle.FadeOutPlay();
    }

    private IEnumerator Call(BonusGameMission pitch, bool isChange)
    {
        if (pitch.m_currentBonusMode == RoundMode.Strike)
            yield return call.Strike(pitch.Strikes);
        // A strike that completes the out gets both calls, the strike first. A pitch whose mode is
        // Out gets only this one.
        if (pitch.m_currentBonusMode == RoundMode.Out || pitch.Strikes == Baseball.StrikesOfOut)
            yield return call.Out(pitch.Outs, isChange);
    }

    /// <summary>Everybody runs, and throws what he has earned at the total.</summary>
    private IEnumerator RunBases(BonusGameMission pitch)
    {
        board.ClearStrikes();
        var batter = m_listAllRunner.TryPop(out var idle) ? idle : new(kit, field.Stage);
        m_listRunnerRunning.Add(batter);
        yield return batter.Appear();
        var ways = pitch.m_listRummerData;
        // of those who score only the last stays on home plate
        var scorer = Array.FindLastIndex(ways, IsHome);
        // All run side by side. If the ways end at 4, 4 and 2, scorer is 1: runner 0 gets false,
        // runners 1 and 2 get true. If nobody scores, scorer is -1 and everybody stays.
        Routine[] runs =
        [
            .. m_listRunnerRunning.Select(
                (runner, i) => kit.Panel.Run(runner.Run(ways[i], !IsHome(ways[i]) || i == scorer, Reach(runner)))
            ),
        ];
        // The ways differ in length, so the count waits for the slowest runner.
        yield return Wait.While(() => !Array.TrueForAll(runs, run => run.Done));
        yield return Count(pitch);
        // Only after the count, which still needs the scorer on home plate to throw his fire from
        // there.
        RemoveScored(ways);

        Action<int, bool> Reach(RunnerAni runner) =>
            (index, isLast) =>
            {
                m_basebagRateAni[index].Play(isLast);
                // Several runners may reach a base at about the same time; only the batter is
                // heard.
                if (runner == batter)
                    sounds.PlaySound("base");
            };
    }

    private IEnumerator Count(BonusGameMission pitch)
    {
        // Both marks below count from here, not from each other. The fire flies 0.3 seconds, 18
        // frames at 60 a second, so it arrives just before the board flares at 20; the title
        // follows at 26.
        var (clock, mode) = (new TickClock(), pitch.m_currentBonusMode);
        sounds.PlaySound("runner_fire");
        // Zip ends with the shorter list. Runners whose node is switched off are left out first,
        // so they use up no fireball.
        foreach (var (runner, fire) in m_listRunnerRunning.Where(runner => runner.Node.Active).Zip(fireballs))
            kit.Panel.Run(ThrowFire(runner, fire));
        yield return clock.Until(20);
        board.Flare();
        board.AddTotal(pitch.Rate * Baseball.MultiplierOf(pitch.Inning));
        yield return clock.Until(26);
        var isHomeRun = mode == RoundMode.HomeRun;
        sounds.PlaySound(isHomeRun ? "home_run" : "hit");
        if (isHomeRun)
            fans.Cheer(true);
        // The modes of hits have the number of their bases as value, which makes them an index
        // here.
        hitTitle.Open(Hits[(int)mode]);
        yield return Wait.Frames(LampFrames);
        board.SetRunners(pitch.m_listRummerData.Select(way => way.m_iEndPosIndex), pitch.HasRun);
        yield return Wait.Frames(isHomeRun ? HomeRunFrames : HitFrames);
        if (isHomeRun)
            fans.Cheer(false);
        hitTitle.Close();
        // The mask closes first, so that nobody sees the bases go dark.
        yield return Fade(0, 1);
        foreach (var bag in m_basebagRateAni)
            bag.Reset();
        // Not waited for: the scorers are removed and the next pitch is set up while the mask
        // lifts.
        kit.Panel.Run(Fade(1, 0));
    }

    private IEnumerator ThrowFire(RunnerAni runner, Ball fire)
    {
        // The runner stands on the field, which the camera moves and scales, but the fire flies on
        // the page. Both ends are therefore brought into the page's own coordinates.
        var (from, to) = (page.ToLocal(runner.Node.Position), page.ToLocal(board.Total.Position));
        yield return fire.Fly(new(from.X, from.Y + 40), new(to.X - 60, to.Y), 0.3f, 60, (0.9f, 0.7f));
        fire.Hide();
    }

    private void RemoveScored(RunnerData[] ways)
    {
        // From the back, because each removal shifts the later entries. With ends 4, 4 and 2 it
        // releases 1, then 0, and the man on second base moves up to entry 0, keeping the order
        // for the next pitch.
        for (var i = ways.Length - 1; i >= 0; i--)
            if (IsHome(ways[i]))
                Release(i);
    }

    private void Clear()
    {
        while (m_listRunnerRunning.Count > 0)
            Release(0);
        foreach (var bag in m_basebagRateAni)
            bag.Reset();
    }

    private void Release(int index)
    {
        m_listRunnerRunning[index].Leave();
        m_listAllRunner.Push(m_listRunnerRunning[index]);
        m_listRunnerRunning.RemoveAt(index);
    }

    private IEnumerator Fade(float from, float to) =>
        Motions.OverFrames(MaskFrames, t => mask.Alpha = float.Lerp(from, to, t));
}
