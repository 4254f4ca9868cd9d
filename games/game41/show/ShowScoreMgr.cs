/*
 * Runs the game's win displays as coroutines. The constructor builds the nodes hidden, and each
 * display switches its own on, plays and hides it again. Both amount displays go through
 * SetShowScore, which adds the amount to the panel and waits for the isCounted flag that the
 * panel's onAddScoreEnd raises; they share one node and that flag, so they have to run one after
 * the other. The other messages go through SetResult and one Title. SetBonus must come before
 * SetGameOver, which takes the bonus's win from the score that SetBonus noted.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game41;

/// <summary>
/// Shows one amount or one message at a time. An amount slides in from the right, waits until the panel has counted it, and
/// leaves to the left.
/// </summary>
public sealed class ShowScoreMgr
{
    private const float StartPos = 640;
    private const float EndPos = -640;
    /// <summary>
    /// Both speeds are distances per frame, since each step of a slide yields once.
    /// </summary>
    private const float m_fMaxScoreMoveSpeed = 100;
    private const float m_fMinScoreMoveSpeed = 50;

    /// <summary>Above the lane that the triangle leaves free: between the lowest row and the panel.</summary>
    private const float BelowRows = 33;

    private const int ResultFrames = 60;
    private const int GameOverFrames = 120;
    private const int RoundFrames = 60;

    private const string Bonus = "紙風船";
    private const string LevelUp = "升級";
    private const string MaxLevel = "最高級";
    private const string Unlock = "新的一列";
    private const string GameOver = "遊戲結束";

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Node m_Score;
    private readonly Sprite ribbon;
    private readonly AbstractSpriteNumber m_ScoreNumber;
    private readonly Title m_Result;
    private readonly Node round;
    private readonly AbstractSpriteNumber m_RoundNumber;
    private bool isCounted;
    private long scoreBefore;

    public ShowScoreMgr(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        var lane = kit.AddAmountLane();
        // over the bonus's lowest row
        lane.Need<Panel>().Depth = SlotPanelScene.Depth + 2;
        m_Score = lane.AddNode("Score", StartPos);
        m_Score.AddGlints(0, 0, 480, 100, rate: 14);
        ribbon = SlotScene.AddRibbon(m_Score, 0, 0, 440);
        m_ScoreNumber = kit.AddNumber(m_Score, 0, 2, 62);
        m_Score.Active = false;
        m_Result = new(kit, Bonus, LevelUp, MaxLevel, Unlock, GameOver) { Place = new(0, 40) };
        // below the rows
        round = kit.Notices.AddNode("Round", -60, -209);
        SlotScene.AddRibbon(round, 0, 0, 320).Height = 74;
        kit.AddWord(round, "第", -84, 0, 56, 66);
        kit.AddWord(round, "回", 84, 0, 56, 66);
        m_RoundNumber = kit.AddNumber(round, 0, 0, 56);
        round.SpringingUp();
        round.Active = false;
        // The handler stays subscribed and does nothing but raise the flag, so SetShowScore has to
        // lower it before each count.
        kit.Panel.onAddScoreEnd.Add(() => isCounted = true);
    }

    /// <summary>What a group wins.</summary>
    public IEnumerator SetGroupScore(long amount) => SetShowScore(amount, "amount", y: 0);

    /// <summary>What the rows of a round win together.</summary>
    public IEnumerator SetRoundScore(long amount) => SetShowScore(amount, "row_win", BelowRows);

    public IEnumerator SetBonus()
    {
        // This is no iterator, so the score is noted as soon as the method is called, not when the
        // returned coroutine first runs.
        scoreBefore = kit.Panel.scoreMgr.EndValue;
        sounds.PlaySound("banner");
        return SetResult(Bonus, "panel");
    }

    public IEnumerator SetLevelUp() => SetResult(LevelUp, "panel");

    public IEnumerator SetMaxLevel() => SetResult(MaxLevel, "panel");

    public IEnumerator SetUnlock() => SetResult(Unlock, "panel");

    /// <summary>Also tells what the bonus has brought.</summary>
    public IEnumerator SetGameOver() =>
        SetResult(GameOver, "scissors", GameOverFrames, kit.Panel.scoreMgr.EndValue - scoreBefore);

    public IEnumerator SetBonusRound(int number)
    {
        sounds.PlaySound("round");
        m_RoundNumber.SetNumber(number);
        round.Active = true;
        yield return Wait.Frames(RoundFrames);
        round.Active = false;
    }

    private IEnumerator SetShowScore(long amount, string sound, float y)
    {
        sounds.PlaySound(sound);
        GameControlPanel panel = kit.Panel;
        // The ribbon grows by 42 for each digit: 1234 gives 170 + 4 * 42 = 338.
        m_ScoreNumber.SetNumber(amount);
        (m_Score.Active, ribbon.Width) = (true, 170 + 42 * $"{amount}".Length);
        var x = StartPos;
        m_Score.LocalPosition = new(x, y, 0);
        for (var speed = m_fMinScoreMoveSpeed; x > 0; )
        {
            // The speed is multiplied before it is compared again, so it runs 55, 60.5 and so on
            // up to about 107 once, then stays at 100. The way of 640 takes nine frames.
            speed = speed < m_fMaxScoreMoveSpeed ? speed * 1.1f : m_fMaxScoreMoveSpeed;
            // The last step lands on 0 exactly, which centres the amount and ends the loop.
            MoveTo(x > speed ? x -= speed : x = 0);
            yield return null;
        }
        // Lowered before AddScore, or a flag left from an earlier count would end the wait below
        // at once.
        isCounted = false;
        kit.Won.Call(amount);
        panel.AddScore(amount);
        yield return Wait.While(() => !isCounted);
        for (var speed = m_fMaxScoreMoveSpeed; x > EndPos; )
        {
            speed = speed > m_fMinScoreMoveSpeed ? speed * 0.1f : m_fMinScoreMoveSpeed;
            // Clamped like the way in, so that x reaches EndPos and the loop ends.
            MoveTo(x > EndPos + speed ? x -= speed : x = EndPos);
            yield return null;
        }
        m_Score.Active = false;
    }

    private IEnumerator SetResult(string text, string sound, int frames = ResultFrames, long win = 0)
    {
        sounds.PlaySound(sound);
        m_Result.Open(text, win);
        yield return Wait.Frames(frames);
        m_Result.Close();
    }

    private void MoveTo(float x) => m_Score.LocalPosition = m_Score.LocalPosition with { X = x };
}
