/*
 * Plays the win of a Step: PlayRunScoreAnimation counts up the bare score, drops the factor on it
 * where that is above 1, counts on to the product and sends the sum off. The lantern is set apart
 * from this: ShowMultiplierBoard and PlayAddMultiplierAnimation write its number and
 * HideMultiplierBoard puts it away, but the factor that counts comes from the step. The caller has
 * to keep the two alike.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game215;

/// <summary>
/// The win of a board, counted up among coins. In free games a lantern beside the board bears the factor, which falls on the
/// counted win, and grows after it.
/// </summary>
public sealed class WinShower
{
    private const float delayToPlayRunScoreTime = 1 / 3f;
    private const int FramesToRead = 14;
    private const int FramesUntilCoinsFollow = 20;
    private const int NumberHeight = 118;

    private readonly SoundHolder sounds;
    private readonly SlotScene kit;
    private readonly CountedWin counter;
    private readonly Node multiplierBoard;
    private readonly Node number;
    private readonly AbstractSpriteNumber multiplierOfBoard;
    private readonly AbstractSpriteNumber multiplierOfMessage;
    private readonly Node message;
    private readonly Sprite light;

    public WinShower(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        counter = CountedWin.Create(kit, sounds);
        multiplierBoard = SlotScene.AddLayer(kit.Board, "Lantern", 4).AddNode("Hook", 490, 330).Swaying(2.5f, 2.6f);
        light = multiplierBoard.AddLight("glow", 0, -210, 560, "#ff9a40b0");
        // up to the bar of a high window
        multiplierBoard.AddSprite("white", 0, 140, 4, 320).Color = Color.FromHex("#d8a040");
        multiplierBoard.AddSprite("lantern", 0, -170, atlas: kit.Bundle);
        // The figures hang on a node of their own, so that they can swell without the lantern and
        // DropMultiplier can ask for their place.
        number = multiplierBoard.AddNode("Number", 0, -190);
        multiplierOfBoard = kit.AddNumber(number, 0, 0, NumberHeight, figures: "gold");
        multiplierBoard.Active = false;
        message = kit.Amounts.AddNode("Factor");
        message.AddRays(0, 0, 420, "#ffb050c0");
        multiplierOfMessage = kit.AddNumber(message, 0, 0, NumberHeight, figures: "gold");
        message.Active = false;
    }

    /// <summary>Ends when the win has arrived at the panel; the caller adds it to the score.</summary>
    public IEnumerator PlayRunScoreAnimation(Step step)
    {
        yield return Wait.Seconds(delayToPlayRunScoreTime);
        // The sound goes by the win with its factor, though the count starts with the bare score.
        sounds.PlaySound(kit.IsSmall(step.Win) ? "win_small" : "win_medium");
        counter.Count(step.Score);
        yield return Wait.While(() => !counter.IsRunOver_Add());
        if (step.Multiplier > 1)
        {
            yield return DropMultiplier(step.Multiplier);
            // The counter already holds the score, so just the rest is added: a score of 500 with
            // factor 4 wins 2,000, and 1,500 come on top. With factor 1 nothing would be left to
            // add.
            counter.AddScoreToOrigin(step.Win - step.Score);
            counter.Shower.PlayParticle(step.Win);
            counter.StartShow(delayed: false);
            yield return Wait.While(() => !counter.IsRunOver_Add());
        }
        yield return Wait.Frames(FramesToRead);
        yield return counter.FlyOff(FramesUntilCoinsFollow);
    }

    /// <summary>A new factor swells on the lantern, which flares up.</summary>
    public IEnumerator PlayAddMultiplierAnimation(int multiplier)
    {
        // Sound and new number come at the call. The returned routine is the swelling alone, from
        // 1 to 1.5 halfway and back to 1.
        sounds.PlaySound("multiplier");
        ShowMultiplierBoard(multiplier);
        return Motions.Over(
            0.5f,
            share =>
            {
                var flare = MathF.Sin(share * MathF.PI);
                number.LocalScale = Vector3.One * (1 + 0.5f * flare);
                light.Node.LocalScale = Vector3.One * (1 + 0.5f * flare);
            }
        );
    }

    public void ShowMultiplierBoard(int multiplier)
    {
        multiplierBoard.Active = true;
        multiplierOfBoard.SetNumber($"x{multiplier}");
    }

    public void HideMultiplierBoard() => multiplierBoard.Active = false;

    private IEnumerator DropMultiplier(int multiplier)
    {
        // The lantern sways, so the place of its number is read anew for each drop and turned into
        // the coordinates of kit.Amounts, where the message flies.
        message.LocalPosition = kit.Amounts.ToLocal(number.Position);
        message.Active = true;
        multiplierOfMessage.SetNumber($"x{multiplier}");
        sounds.PlaySound("drop");
        yield return message.FlyTo(new(0, kit.AmountY), 0.4f, arc: 80);
        message.Active = false;
    }
}
