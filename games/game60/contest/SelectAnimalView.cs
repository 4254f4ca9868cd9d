/*
 * Lets the player pick one of the competitors within a time limit. Play opens the view, counts
 * down and closes it again, while the click handlers from the constructor write the choice into a
 * field that Play watches. Chosen gives the index into the competitors once Play has ended.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game60;

/// <summary>The player clicks his animal. If he takes too long, chance chooses.</summary>
public sealed class SelectAnimalView
{
    private const int m_iCountDown = 9;
    private const float m_fCountDelayTime = 1;

    private readonly SoundHolder sounds;
    private readonly Competitor[] competitors;
    private readonly Node head;
    private readonly AbstractSpriteNumber number;
    private int? chosen;

    public SelectAnimalView(SlotScene kit, SoundHolder sounds, Competitor[] competitors)
    {
        (this.sounds, this.competitors) = (sounds, competitors);
        head = ContestStage.AddFloor(kit.Root, "Select", SlotPanelScene.Depth + 1);
        kit.AddWord(head, "選一隻動物", 0, 226, 96, 520);
        var clock = head.AddSprite("round", 372, 226, 104, 104, kit.Bundle).Node;
        number = kit.AddNumber(clock, 0, 2, 58);
        foreach (var (index, competitor) in competitors.Index())
        {
            var pointer = head.AddSprite("pointer", competitor.Place.X, 176, 52, 64, kit.Bundle);
            pointer.Node.Bobbing(18, 0.45f);
            // The first click counts; later ones find the field filled and change nothing.
            Touch.On(competitor.Button).Click.Add(_ => chosen ??= index);
        }
        Show(false);
    }

    /// <summary>
    /// Reads as 0 while nothing is chosen, so it means something only after Play has ended.
    /// </summary>
    public int Chosen => chosen ?? 0;

    public IEnumerator Play()
    {
        // Forgets the choice of the last game, which would otherwise end the countdown at once.
        chosen = null;
        Show(true);
        // From 9 down to 0 makes ten steps of a second each.
        for (var count = m_iCountDown; count >= 0 && chosen == null; count--)
        {
            sounds.PlaySound("countdown");
            number.SetNumber(count);
            // Looks at the choice in each frame, so a click ends the wait without finishing the
            // second.
            for (var waited = 0f; waited < m_fCountDelayTime && chosen == null; waited += Time.Delta)
                yield return null;
        }
        chosen ??= Maths.RandomInt(0, competitors.Length);
        Show(false);
    }

    private void Show(bool isShown)
    {
        head.Active = isShown;
        foreach (var competitor in competitors)
            competitor.Button.Active = isShown;
    }
}
