/*
 * Shows one plaque with four exchangeable texts, of which Show makes one visible at a time. The
 * Set methods write their number at the call, and the plaque appears when the returned routine
 * runs. That routine lasts until the plaque has faded, so a caller that waits for it goes on with
 * a clear view. If it is stopped midway, Reset has to hide the plaque.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game40;

/// <summary>The plaques that announce the wheel, its rounds, its inner rings and its end.</summary>
public sealed class BonusMessage
{
    /// <summary>
    /// The time before the fade, which adds 8 frames: 68 in all, and 128 for the end of the game.
    /// </summary>
    private const int Frames = 60;
    private const int GameOverFrames = 120;

    private readonly SoundHolder sounds;
    private readonly Sprite plaque;
    private readonly Node intro;
    private readonly Node round;
    private readonly Node level;
    private readonly Node gameOver;
    private readonly AbstractSpriteNumber m_RoundNum;
    private readonly AbstractSpriteNumber m_LevelNum;
    private readonly AbstractSpriteNumber win;

    public BonusMessage(SlotScene kit, SoundHolder sounds)
    {
        this.sounds = sounds;
        plaque = kit.Notices.AddNode("BonusMessage", 0, 24).Add<Sprite>();
        var node = plaque.Node;
        node.AddRays(0, 0, 900, "#ffd060a0");
        node.AddSprite("plaque", 0, 0, 580, 290, kit.Bundle);
        intro = node.AddNode("Intro");
        kit.AddWord(intro, "法老之門", 0, 0, 120, 460);
        gameOver = node.AddNode("GameOver");
        kit.AddWord(gameOver, "遊戲結束", 0, 48, 100, 420);
        win = kit.AddNumber(gameOver, 0, -52, 92);
        round = node.AddNode("Round");
        kit.AddWord(round, "第", -140, 0, 160, 150);
        kit.AddWord(round, "回", 140, 0, 160, 150);
        m_RoundNum = kit.AddNumber(round, 0, 0, 120);
        level = node.AddNode("Level");
        kit.AddWord(level, "升級", -65, 0, 180, 290);
        m_LevelNum = kit.AddNumber(level, 150, 0, 120);
        // The plaque starts hidden, and Show activates it when needed.
        Reset();
    }

    public IEnumerator SetBonusGame() => Show(intro, "bonus_intro");

    public IEnumerator SetRound(int number)
    {
        m_RoundNum.SetNumber(number);
        return Show(round, "round");
    }

    /// <param name="number">The ring that opens, where the outer one is the first.</param>
    public IEnumerator SetLevelUp(int number)
    {
        m_LevelNum.SetNumber(number);
        return Show(level, "level_up");
    }

    /// <param name="sum">What the wheel has brought.</param>
    public IEnumerator SetGameOver(long sum)
    {
        win.SetNumber(sum);
        return Show(gameOver, "bonus_end", GameOverFrames);
    }

    /// <summary>
    /// Hides the plaque at once without a fade, as BonusGame needs when the player cuts a turn
    /// short.
    /// </summary>
    public void Reset() => plaque.Node.Active = false;

    private IEnumerator Show(Node message, string sound, int frames = Frames)
    {
        sounds.PlaySound(sound);
        // The other texts are switched off here, so nothing has to be cleaned up after the
        // previous message.
        foreach (var other in (Node[])[intro, round, level, gameOver])
            other.Active = other == message;
        plaque.Node.Active = true;
        // Both tweens run beside the wait below, so the 10 frames of growth are part of the time
        // the plaque stands.
        CWidgetTween.PlayAlpha(plaque, 0, 1, 8);
        CWidgetTween.PlayScale(plaque, 0.3f, 1, 10);
        yield return Wait.Frames(frames);
        CWidgetTween.PlayAlpha(plaque, 1, 0, 8, node => node.Active = false);
        // Lasts as long as the fade, whose end switches the plaque off.
        yield return Wait.Frames(8);
    }
}
