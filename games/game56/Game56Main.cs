/*
 * Runs a round of the reel game from the spin to the total. Prepare builds the helpers that Play
 * and the routines below it share. Play spins and stops the reels, has CMissionList judge the
 * board, and branches into the chest game or the free games by what that finds. Wins of lines and
 * chests go through ShowAmount, which adds them to Panel.ScoreValue; each feature reads that value
 * before and after itself to learn its own total. Step times in the speed table count from the
 * beginning of a show, so the code waits for the differences between them.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game56;

/// <summary>Shows a round: the reels; then the chest game, before what the board itself wins; or the free games after it.</summary>
public sealed class Game56Main : RoundView<CData>
{
    /// <summary>
    /// Serves as the name of the world and of its music, so another value needs a track of that
    /// name too.
    /// </summary>
    public const string FreeWorld = "free";
    public const string OverName = "遊戲結束";

    private const string FreeName = "免費遊戲";
    private const string Music = "music";

    /// <summary>By how many degrees the great dragon turns its head to each reel.</summary>
    private static readonly int[] HeadTurns = [-6, 4, 6, 15];

    private GameSpeed_G56 speed = null!;
    private SoundHolder sounds = null!;
    private CBarMachine bars = null!;
    private Lair lair = null!;
    private DragonFire fire = null!;
    private CFreeNum freeNum = null!;
    private CountedWin counter = null!;
    private Message message = null!;
    private FeatureWin freeWin = null!;
    private FeatureWin chestWin = null!;
    private BonusGame bonus = null!;
    private CInBonusAni entrance = null!;

    /// <summary>Set by the scene.</summary>
    public SlotScene Kit { get; set; } = null!;

    /// <summary>The board that stands there when the machine opens.</summary>
    public void RxInGame(int[] board)
    {
        bars.Show(board);
        sounds.StartMusic(Music);
    }

    protected override void Prepare()
    {
        (speed, sounds) = (SpeedOf<GameSpeed_G56>(Scene.Game), new(Kit));
        bars = new(Kit, sounds, speed);
        fire = new(Kit);
        lair = new(Kit, sounds);
        freeNum = new(Kit, sounds, bars.Place);
        counter = CountedWin.Create(Kit, sounds);
        message = new(Kit, FreeName, OverName, BonusGame.Name);
        (freeWin, chestWin) = (new(Kit, FreeName, "#ff7040"), new(Kit, BonusGame.Name, "#ff7040"));
        // Lends ShowAmount to the chest game, so its wins count up and reach the panel in the same
        // way as those of the lines.
        bonus = new(Kit, sounds, speed, message, ShowAmount);
        entrance = new(Kit, sounds, lair, message);
        Kit.AddWorld(FreeWorld).AddMotes("#ff9a40", rise: 60);
        Kit.Worlds.Curtain = Curtain.Swarm(Kit, "#8a1c04", "flame");
        var loop = Panel.g_loopIconAndLineEffect;
        loop.g_dPlayIconAni = (cells, isHeard) =>
        {
            bars.Celebrate(cells);
            if (!isHeard)
                return;
            PlayIconSound(cells);
            if (HasIcon(cells, Den.GreatDragon))
                sounds.PlaySound("roar");
        };
        loop.g_dStopAllAni = bars.Clear;
    }

    protected internal override IEnumerator Play()
    {
        bars.Start(isFree: false);
        yield return Wait.Frames(speed.g_iCBarMachine_BarStartTick);
        yield return KeepSpinning(speed.g_Game56Main_SetGameStep_AutoStopTime);
        var judged = new CMissionList(Result.m_LongData, Panel.TotalBetValue);
        yield return bars.Stop(Result.m_LongData, IsStopPressed, judged.m_iExpectIndex);
        if (judged.m_bBonus)
            yield return PlayBonus(judged);
        yield return ShowWin(judged);
        // The length matters as well as the mode, because PlayFreeGames reads rounds[0], which an
        // empty array doesn't have.
        var hasFreeGames = judged.m_iSpecialMode != null && Result.m_SpecialData.Length > 0;
        if (hasFreeGames)
            yield return PlayFreeGames(Result.m_SpecialData);
        // A feature ends in TellTotal; only a round without one arms the loop over the winning
        // lines, whose callbacks Prepare has set.
        if (hasFreeGames || judged.m_bBonus)
            Kit.TellTotal();
        else
            Panel.g_loopIconAndLineEffect.Arm(judged.g_listLineData(), judged.getGridAni());
    }

    /// <summary>
    /// Stops on the icons that bars already holds, so no new board is needed when a result is
    /// missing.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult() => bars.Stop(bars.Icons, atOnce: true);

    private IEnumerator ShowWin(CMissionList judged)
    {
        if (judged.m_NormalWinMoney == 0)
            yield break;
        // Times of 10, 30 and 95 become waits of 10 until the icons celebrate, 20 until the
        // amount, and at least 65 for the amount.
        var frames = speed.g_iGame56Main_Update_Score;
        yield return Wait.Frames(frames[0]);
        var winners = judged.getGridAni();
        bars.Celebrate(winners);
        PlayIconSound(winners);
        yield return Wait.Frames(frames[1] - frames[0]);
        if (judged.m_bIconSpecial)
        {
            sounds.PlaySound("shake");
            sounds.PlaySound("roar");
            Run(Kit.Board.Rattle(1.2f, 1));
        }
        yield return ShowAmount(judged.m_NormalWinMoney, frames[2] - frames[1]);
        bars.Clear();
    }

    private void PlayIconSound(bool[] winners)
    {
        if (HasIcon(winners, Den.Wild))
            sounds.PlaySound("wild");
        sounds.PlaySound("line");
    }

    /// <summary>
    /// Looks the icon up by cell number in what bars holds now, so cells needs an entry for each
    /// cell of the board.
    /// </summary>
    private bool HasIcon(bool[] cells, int icon) => bars.Icons.Where((_, cell) => cells[cell]).Contains(icon);

    /// <summary>An amount counts up among coins, flies to the panel, and is added there.</summary>
    private IEnumerator ShowAmount(long win, int frames)
    {
        sounds.PlaySound(Kit.IsSmall(win) ? "win_small" : "win_medium");
        counter.Count(win);
        yield return Wait.Frames(frames);
        // The given frames are the least: a count that takes longer is waited for, so that the
        // amount flies off complete.
        yield return Wait.While(() => !counter.IsRunOver_Add());
        yield return counter.FlyOff(coinsAfter: 10);
        // Added last, after the flight. PlayBonus and PlayFreeGames take the difference of this
        // value as their win, so an amount added after they have read it would be missing there.
        Panel.ScoreValue += win;
    }

    private IEnumerator PlayBonus(CMissionList judged)
    {
        bars.Celebrate(judged.getGridBonusAni());
        yield return entrance.Play(bars.Clear, bonus.Open);
        yield return bonus.Arrive();
        var before = Panel.ScoreValue;
        yield return bonus.Play(Result);
        yield return chestWin.Tell(Panel.ScoreValue - before);
        sounds.StartMusic(Music, fade: true);
        yield return Kit.Worlds.GoTo(
            "",
            () =>
            {
                bonus.Close();
                lair.Node.Active = true;
                lair.SetAge(Den.GreatDragon);
                Kit.ShowBoard(true);
            }
        );
    }

    private IEnumerator PlayFreeGames(FreeRound[] rounds)
    {
        var before = Panel.ScoreValue;
        var frames = speed.g_iGame56Main_Update_FreeAni;
        sounds.PlaySound("gem_light");
        bars.Celebrate([.. Enumerable.Range(0, Den.Cells).Select(cell => cell == Den.Special)]);
        yield return Wait.Frames(frames[0]);
        SoundHolder.StopMusic();
        message.Open(FreeName);
        sounds.PlaySound("free_intro");
        yield return Wait.Frames(frames[1] - frames[0]);
        message.Close();
        sounds.PlaySound("gate_open");
        sounds.StartMusic(FreeWorld);
        yield return Kit.Worlds.GoTo(
            FreeWorld,
            () =>
            {
                bars.Clear();
                lair.SetAge(rounds[0].Age);
                freeNum.Open(rounds.Length);
            }
        );
        foreach (var (played, round) in rounds.Index())
        {
            // The counter turns during the wait below, not before it. Of 5 rounds the first leaves
            // 4 and the last 0.
            Run(freeNum.PlayFreeSpin(rounds.Length - played - 1));
            yield return Wait.Frames(speed.g_iGame56Main_Update_FreeNumTick);
            yield return PlayFreeGame(round, rounds.ElementAtOrDefault(played + 1));
        }
        yield return freeWin.Tell(Panel.ScoreValue - before);
        yield return EndFreeGames();
    }

    private IEnumerator PlayFreeGame(FreeRound round, FreeRound? next)
    {
        bars.ShowAge(round.Age);
        bars.Start(isFree: true);
        yield return KeepSpinning(speed.g_Game56Main_SetGameStep_AutoStopTime);
        yield return bars.Stop(round.Unburnt(Maths.Dice), IsStopPressed);
        // A burning reel is checked first, since such a round can have seats as well, which
        // BurnReel lights itself. With neither, the board is judged as it has stopped.
        if (round.FireReel is { } reel)
            yield return BurnReel(round, reel);
        else if (round.Seats.Length > 0)
            yield return BurnSeats(round);
        var judged = new CMissionList(round.Burnt, Panel.TotalBetValue);
        yield return ShowWin(judged);
        // Null after the last round, where ElementAtOrDefault finds nothing: then there is neither
        // growth nor a pause.
        if (next == null)
            yield break;
        // Age falls as the dragon grows, so a lower one in the next round is a step up.
        if (next.Age < round.Age)
            yield return Grow(next.Age);
        else
            yield return Wait.Frames(
                judged.m_NormalWinMoney > 0
                    ? speed.g_iGame56Main_Update_NoSpecialModeAni_HasMoney
                    : speed.g_iGame56Main_Update_NoSpecialModeAni
            );
    }

    /// <summary>Egg and young dragon set single cells alight.</summary>
    private IEnumerator BurnSeats(FreeRound round)
    {
        var frames = speed.g_iGame56Main_Update_SpecialMode_SpecialTime;
        lair.Dragon.IsBreathing = true;
        bars.CelebrateFifth();
        yield return fire.Throw(lair.Dragon.Mouth, round.Seats, frames[0]);
        sounds.PlaySound("burn");
        lair.Dragon.IsBreathing = false;
        yield return Wait.Frames(frames[1] - frames[0]);
        yield return TurnWild(round, frames[2] - frames[1]);
    }

    /// <summary>The great dragon's breath sweeps down a whole reel.</summary>
    private IEnumerator BurnReel(FreeRound round, int reel)
    {
        // The tables have entries for reels 0 to 3. At the slower pace the waits for reel 0 are 5,
        // 10 and 20 frames, which brings the breath to the reel at its arrival time, 35.
        var frames = speed.g_iGame56Main_Update_SpecialMode_Type02;
        var arrival = speed.g_iGame56Main_Update_SpecialMode_RoundFireStopTime[reel];
        var wildTime = speed.g_iGame56Main_Update_SpecialMode_RoundFireWildTime;
        lair.Great.Turn = HeadTurns[reel];
        yield return Wait.Frames(frames[0]);
        lair.Dragon.IsBreathing = true;
        bars.CelebrateFifth();
        sounds.PlaySound("breath");
        yield return Wait.Frames(frames[1] - frames[0]);
        Run(fire.Breathe(lair.Dragon.Mouth, reel, arrival));
        yield return Wait.Frames(arrival - frames[1]);
        sounds.PlaySound("burn");
        foreach (var seat in round.Seats)
        {
            fire.Burn(seat);
            yield return null;
        }
        // The loop has spent a frame on each seat. With 4 seats, 40 of the 44 frames are left, so
        // the wilds come on time however many cells burn.
        yield return Wait.Frames(wildTime - round.Seats.Length);
        lair.Dragon.IsBreathing = false;
        lair.Great.Turn = 0;
        fire.StopBreath();
        yield return TurnWild(round, speed.g_iGame56Main_Update_SpecialMode_RoundFireEnd[reel] - arrival - wildTime);
    }

    private IEnumerator TurnWild(FreeRound round, int frames)
    {
        bars.Clear();
        bars.Show(round.Burnt);
        sounds.PlaySound("fire_wild");
        fire.BurnOut();
        bars.Celebrate([.. Enumerable.Range(0, Den.Cells).Select(cell => round.Seats.Contains(cell))]);
        // Never under 30 frames: reel 0 leaves 100 - 35 - 44 = 21, which becomes 30, while the 92
        // - 32 = 60 after single fires stay.
        yield return Wait.Frames(Math.Max(frames, 30));
        bars.Clear();
    }

    private IEnumerator Grow(int age)
    {
        var frames = speed.g_iGame56Main_Update_SpecialModeAni;
        yield return Wait.Frames(frames[0]);
        // Board and lair change side by side over the same 48 - 12 = 36 frames, and only the lair
        // is waited for.
        Run(bars.Transform(age, frames[1] - frames[0]));
        yield return lair.Grow(age, frames[1] - frames[0]);
        Run(Kit.Board.Rattle(1, 0.6f));
    }

    private IEnumerator EndFreeGames()
    {
        message.Open(OverName);
        sounds.PlaySound("free_end");
        yield return Wait.Frames(speed.g_iGame56Main_Update_FreeFadeOutTick);
        message.Close();
        sounds.PlaySound("gate_close");
        sounds.StartMusic(Music, fade: true);
        yield return Kit.Worlds.GoTo(
            "",
            () =>
            {
                fire.Clear();
                freeNum.reset();
                lair.SetAge(Den.GreatDragon);
                // The free games have left their own last board on the reels, so the board of the
                // round itself is put back.
                bars.Show(Result.m_LongData);
            }
        );
    }
}
