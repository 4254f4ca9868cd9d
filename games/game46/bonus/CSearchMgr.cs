/*
 * Holds a card for each clue and shows on the pinboard only those that this search wants.
 * InitSearch lays out the board and sets the count of found clues to 0; PlaySearch then moves the
 * glass to each match, rings it and lights the slots that show it, and FadeOut takes the found
 * cards away. CloseLight clears the slot before the next round. A clue's number is its index
 * everywhere: in the names, the places and the cards.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Game46;

/// <summary>The pinboard with the wanted clues, the magnifying glass that finds them, and the lights of the slot.</summary>
public sealed class CSearchMgr
{
    /// <summary>A clue hangs a little smaller than it is shown when found.</summary>
    private const float BaseScale = 0.8f;

    private static readonly Vector3 GlassRest = new(400, -130, 0);

    private readonly SoundHolder sounds;
    private readonly (Sprite Card, Sprite Ring)[] m_arySearchs;
    private readonly Sprite[] m_arySlotLight;
    private readonly MeshWidget thread;
    private readonly Sprite glass;
    /// <summary>
    /// Clues found since InitSearch. IsOver compares it with the number of targets.
    /// </summary>
    private int m_iPlayCount;

    /// <param name="lights">In the middle of the slot, over its reels.</param>
    public CSearchMgr(SlotScene kit, Node parent, Node lights, BoardShape slot, SoundHolder sounds)
    {
        this.sounds = sounds;
        Pinboard = parent.AddSprite("pinboard", 20, 108, atlas: kit.Bundle);
        thread = Pinboard.Node.AddNode("Thread").Add<MeshWidget>();
        // 7 by 3 gives 21 places, and the clue's number picks one, so there can't be more clues
        // than that.
        var places = new BoardShape(7, 3, 116, 98).Cells;
        m_arySearchs = [.. ClueNames.Select((name, clue) => AddCard(kit, name, places[clue], clue))];
        glass = Pinboard.Node.AddSprite("glass", 0, 0, 170, 170, kit.Bundle);
        m_arySlotLight = Array.ConvertAll(
            slot.Cells,
            cell => lights.AddSprite("target", cell.X, 0, 136, 136, kit.Bundle)
        );
    }

    /// <summary>
    /// The order matters, since the slot's reels and BonusTurn pick pictures by the same number:
    /// clue 3 is clue_03.
    /// </summary>
    public static string[] ClueNames { get; } = [.. Enumerable.Range(0, CDataMgr.Clues).Select(i => $"clue_{i:00}")];

    public Sprite Pinboard { get; }

    /// <summary>Every clue has been found.</summary>
    public bool IsOver => m_iPlayCount >= CDataMgr.Targets;

    public void InitSearch(int[] targets)
    {
        m_iPlayCount = 0;
        // Every card is set anew, wanted or not, because FadeOut leaves the found ones shrunk to
        // nothing and switched off.
        foreach (var (clue, (card, ring)) in m_arySearchs.Index())
            (card.Node.Active, card.Node.LocalScale, ring.Node.Active) = (
                targets.Contains(clue),
                new(BaseScale),
                false
            );
        glass.Node.LocalPosition = GlassRest;
        CloseLight();
        thread.Clear();
        var pins = targets.Distinct().Select(clue => m_arySearchs[clue].Card.Node.LocalPosition);
        // Pairs each pin with the next: pins A, B and C give the threads A to B and B to C, and a
        // single pin gives none.
        foreach (var (from, to) in pins.Zip(pins.Skip(1)))
            thread.AddLine([new(from.X, from.Y + 38), new(to.X, to.Y + 38)], 2.5f, Color.FromHex("#e02828c0"));
    }

    public void CloseLight()
    {
        foreach (var light in m_arySlotLight)
            light.Node.Active = false;
    }

    /// <summary>21 frames for each clue that the round has found.</summary>
    public IEnumerator PlaySearch(SBonusRound round)
    {
        foreach (var clue in round.ListMatch)
        {
            var (card, ring) = m_arySearchs[clue];
            m_iPlayCount++;
            ring.Node.Active = true;
            CWidgetTween.PlayScale(ring, 2.5f, 1, 8);
            // the lens lies above and left of the picture's middle
            MoveGlass(card.Node.LocalPosition + new Vector3(22, -22, 0));
            sounds.PlaySound("reveal");
            yield return Wait.Frames(8);
            CWidgetTween.PlayScale(card, BaseScale, 1, 6);
            // ListMatchSlot holds slot positions and ListSlot the clue at each. If the slot shows
            // 4, 7, 4 and positions 0 and 2 match, clue 4 lights both.
            ShowLight(round.ListMatchSlot.Where(slot => round.ListSlot[slot] == clue));
            yield return Wait.Frames(13);
        }
        MoveGlass(GlassRest);
    }

    public void FadeOut(SBonusRound round)
    {
        foreach (var clue in round.ListMatch)
            CWidgetTween.PlayScale(m_arySearchs[clue].Card, 1, 0, 5, card => card.Active = false);
    }

    private void ShowLight(IEnumerable<int> slots)
    {
        foreach (var slot in slots)
        {
            m_arySlotLight[slot].Node.Active = true;
            CWidgetTween.PlayScale(m_arySlotLight[slot], 1.8f, 1, 6);
        }
    }

    /// <summary>
    /// Starts from wherever the glass is now. Its 8 frames equal the first wait in PlaySearch, so
    /// the glass arrives just as the card begins to grow.
    /// </summary>
    private void MoveGlass(Vector3 to)
    {
        var from = glass.Node.LocalPosition;
        Tween.Value(0, 1, 8 * Time.Delta, share => glass.Node.LocalPosition = Maths.Lerp(from, to, share)).Bind(glass);
    }

    private (Sprite, Sprite) AddCard(SlotScene kit, string name, Vector3 place, int clue)
    {
        var card = Pinboard.Node.AddSprite(name, place.X, place.Y, atlas: kit.Bundle);
        // A fixed tilt between -7 and 7 that looks random: clues 0, 1, 2 and 3 get -7, 0, 7 and
        // -1.
        card.Node.LocalAngle = clue * 7 % 15 - 7;
        card.Node.AddSprite("pin", 0, 48, atlas: kit.Bundle);
        // The ring is a child of the card, so it grows, shrinks and vanishes with it.
        return (card, card.Node.AddSprite("target", 0, 0, 140, 140, kit.Bundle));
    }
}
