/*
 * Shows the win of one round as a row of digit sprites over falling coins. GameView waits for
 * ShowScore, which builds the row, lets the digits grow one after another, wobbles them together,
 * and then sinks the row as the coins move off. The sizes of the digits run in coroutines of their
 * own beside it, so its waits are what keeps the stages apart. The row is made anew for each win
 * and destroyed at the end, while the coin effect is reset and used again.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game78;

/// <summary>The win of a round: its figures pop up one by one, wobble among coins, and sink away as the coins fly off.</summary>
public sealed class ScoreMgr : Component
{
    private const int GreatWinBets = 11;
    private const int DigitFrames = 3;
    private const int CloseFrames = 6;
    private const int m_SpriteWidth = 42;
    private const int DigitHeight = 76;
    private const float m_MovePos_End = -300;

    /// <summary>A figure's size frame by frame.</summary>
    private static readonly float[] ShowUp = [0.27f, 0.54f, 0.81f, 1.08f, 1.35f, 1.2f, 1.05f, 0.9f, 1];
    private static readonly float[] Money = [1.1f, 1.2f, 1.3f, 1.4f, 1.2f, 1, 0.8f, 0.95f, 1.1f, 1, 0.9f, 0.95f, 1];

    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private GameSpeed_G78 speed = null!;
    private CParticleEffect m_CoinEffect = null!;

    private float m_MovePos_Start => kit.AmountY;

    public static ScoreMgr Create(SlotScene kit, SoundHolder sounds, GameSpeed_G78 speed) =>
        kit.Amounts.Add<ScoreMgr>(score =>
        {
            (score.kit, score.sounds, score.speed) = (kit, sounds, speed);
            score.m_CoinEffect = CParticleEffect.Create(
                kit,
                sounds,
                new(Sounds.CoinsStart, Sounds.CoinsRing, Sounds.CoinsFly, Sounds.CoinsFly)
            );
        });

    public IEnumerator ShowScore(long win, long totalBet)
    {
        // Whole-number division: at a bet of 100, a win of 1099 gives 10 and the plain sound, 1100
        // gives 11 and the greater one. The bet must not be 0.
        sounds.PlaySound(win / totalBet < GreatWinBets ? Sounds.RoundWon : Sounds.RoundWonMuch);
        SoundHolder.SetMusicVol(0.5f);
        var row = Node.AddNode("Score", 0, m_MovePos_Start);
        var digits = AddDigits(row, $"{win}");
        foreach (var digit in digits)
        {
            Run(Resize(digit, ShowUp));
            // Digits start 3 frames apart, and the last one is waited for in full: three digits
            // take 3 + 3 + 9 = 15 frames.
            yield return Wait.Frames(digit == digits[^1] ? ShowUp.Length : DigitFrames);
        }

        foreach (var digit in digits)
            Run(Resize(digit, Money));
        m_CoinEffect.PlayParticle(win);
        yield return Wait.Frames(speed.g_iScoreMgr_CoinBackMusicTick);
        SoundHolder.SetMusicVol(1);
        // The part already waited is taken off, so the coins fall for CloseCoinTick frames in all.
        yield return Wait.Frames(speed.CloseCoinTick(win) - speed.g_iScoreMgr_CoinBackMusicTick);

        m_CoinEffect.MoveToTarget();
        for (var frame = 1; frame <= CloseFrames; frame++)
        {
            yield return null;
            // The row gets 6/7 of the way to the end position and down to a size of 0.1 before it
            // is destroyed.
            row.LocalPosition = new(0, Maths.Lerp(m_MovePos_Start, m_MovePos_End, frame / 7f), 0);
            SetSize(row, 1 - 0.15f * frame);
        }
        row.Destroy();
        m_CoinEffect.Reset();
    }

    private static IEnumerator Resize(Node digit, float[] sizes)
    {
        foreach (var size in sizes)
        {
            // Yields before each size, so the first one is applied a frame after the start.
            yield return null;
            SetSize(digit, size);
        }
    }

    private static void SetSize(Node node, float size) => node.LocalScale = new(size, size, 1);

    private Node[] AddDigits(Node row, string figures)
    {
        // Four places wider than the digits: three digits give 7 * 42 = 294.
        SlotScene.AddRibbon(row, 0, 0, (figures.Length + 4) * m_SpriteWidth);
        return
        [
            .. figures.Select(
                (figure, i) =>
                {
                    var x = Commas.PlaceOf(i, figures.Length) * m_SpriteWidth;
                    var digit = row.AddSprite($"digit_{figure}", x, atlas: kit.Bundle);
                    // Brings the digit to a common height and keeps its proportions.
                    digit.SetSize(digit.Width * DigitHeight / digit.Height, DigitHeight);
                    // Passes how many digits follow to the right: 3 for the first of 1234.
                    digit.SetComma(figures.Length - 1 - i, m_SpriteWidth);
                    // Starts at nothing, so a digit stays unseen until its own ShowUp run begins.
                    SetSize(digit.Node, 0);
                    return digit.Node;
                }
            ),
        ];
    }
}
