/*
 * Drives the cards of the board through a round. firstStart sets them turning with no end in
 * sight, and setPreCardDestination or turnBack lets them land. insertNewResult then frames the
 * groups, and holdRrveal deals the rest again. Cell numbers index the cards, Hold and the arrays
 * of card numbers alike. What is framed is kept in results, by which the next call tells old
 * groups from new ones.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game35;

/// <summary>The fifteen cards. They turn one after the other, and a group keeps its colour while it grows.</summary>
public sealed class CStandardCardMachina
{
    /// <summary>
    /// Four frames more than the 40 for which CCardUnit blinks a frame, so the sound comes as the
    /// ribbon falls.
    /// </summary>
    private const int HoldSoundFrames = 44;
    private const int SharedCells = 3;

    /// <summary>The cells in the order in which their cards begin to turn.</summary>
    private static readonly int[] Order = Array.ConvertAll(Card.Form.PlacesByRows, Card.Form.NumberOf);

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G35 speed;
    private readonly CCardUnit[] cards;
    private readonly Knots knots;

    /// <summary>The groups that are framed, with their colours.</summary>
    private List<(CResult Group, int Assign)> results = [];
    private int assign;
    /// <summary>
    /// Null while the outcome is unknown, which is what keeps the cards of firstStart turning.
    /// </summary>
    private int[]? wanted;
    private Routine? dealing;
    private int[] before = [];
    private Routine? holdSound;

    public CStandardCardMachina(SlotScene kit, SoundHolder sounds, GameSpeed_G35 speed)
    {
        (this.kit, this.sounds, this.speed) = (kit, sounds, speed);
        var shape = kit.Shape;
        // Centred on the board, with rows counted from the top: on 5 by 3 cells of 118 by 148,
        // column 0 of row 0 lies at (-236, 148).
        cards =
        [
            .. Card.Form.Places.Select(place => new CCardUnit(
                kit,
                (place.Column - (shape.Columns - 1) / 2f) * shape.CellWidth,
                ((shape.Rows - 1) / 2f - place.Row) * shape.CellHeight
            )),
        ];
        knots = new(kit);
    }

    /// <summary>
    /// Both parts are needed: during the deal later cards have not begun yet, and after it the last
    /// ones are still turning.
    /// </summary>
    public bool isAnyCardRun => dealing is { Done: false } || Array.Exists(cards, card => card.IsTurning);

    /// <summary>All turn, one after the other, until <see cref="setPreCardDestination"/> tells what they become.</summary>
    public void firstStart()
    {
        resultsReset();
        (before, wanted) = (Array.ConvertAll(cards, card => card.Card), null);
        sounds.PlaySound("CARD_TURN", loop: true);
        Deal(cell =>
            cards[cell].longFlipAndReveil(() => wanted![cell], speed.CardUnit_force, () => wanted != null, EndRustle)
        );
    }

    /// <summary>
    /// A card that is already turning notices this at the end of a change and then makes five more,
    /// the last of them to its destination.
    /// </summary>
    public void setPreCardDestination(int[] destination) => wanted = destination;

    /// <summary>They become what they were before they turned.</summary>
    public void turnBack() => setPreCardDestination(before);

    /// <summary>What is held stays; the others turn over once more.</summary>
    public void holdRrveal(CSingleField last, CSingleField next)
    {
        foreach (var card in cards)
            card.reset();
        // The sound goes by how many cards turn: nine play CARD_STOP_4, ten or more CARD_STOP, and
        // none leaves it silent.
        var count = last.Hold.Count(isHeld => !isHeld);
        if (count > 0)
            sounds.PlaySound(
                count switch
                {
                    1 => "CARD_STOP_1",
                    < 4 => "CARD_STOP_2",
                    < 7 => "CARD_STOP_3",
                    < 10 => "CARD_STOP_4",
                    _ => "CARD_STOP",
                }
            );
        // A held cell still uses up its frame in the order, so the others start when they would on
        // a full board.
        Deal(cell =>
        {
            if (!last.Hold[cell])
                cards[cell].flipReveil(next.Cards[cell], speed.CardUnit_force);
        });
    }

    public void resultsReset()
    {
        (results, assign) = ([], 0);
        // Needed because Tie passes over knots that are showing and would leave them in an old
        // colour.
        knots.Clear();
        foreach (var card in cards)
            card.resultsReset();
    }

    /// <summary>Frames what has joined, and lets all that is not held fade.</summary>
    public void insertNewResult(CSingleField field)
    {
        List<(CResult, int)> framed = [];
        foreach (var group in field.Results)
        {
            // Held cells keep their cards, so a grown group contains the old one whole and shares
            // its three or more cells. Without a match FindLast gives a default tuple, whose Group
            // is null.
            var old = results.FindLast(it =>
                it.Group.Kind == group.Kind && it.Group.Cells.Intersect(group.Cells).Count() >= SharedCells
            );
            // The counter moves on for new groups only; the sixth gets colour 0 again.
            var colour = old.Group == null ? assign++ % CCardUnit.Colours : old.Assign;
            // Cells framed before are left out, or their frames would blink anew.
            foreach (var cell in group.Cells.Except(old.Group?.Cells ?? []))
                cards[cell].setToHolde(colour);
            framed.Add((group, colour));
        }
        results = framed;
        knots.Tie(results);
        // A sound still waiting from the call before is dropped, so that they don't pile up.
        holdSound?.Stop();
        holdSound = kit.Panel.Run(SoundHold());
        Light(setToAlphaUnless: field.Hold);
    }

    public void freeHoldeCardAnimate(CSingleField field)
    {
        foreach (var cell in field.Bouquets)
            cards[cell].setToFreeHolde();
        Light(setToAlphaUnless: field.Hold);
    }

    public void bonusHoldeCardAnimate(int[] rings)
    {
        foreach (var cell in rings)
            cards[cell].setToBonusHolde();
        // Goes by the rings alone, so the cells of winning groups fade too.
        Light([.. cards.Select((_, cell) => rings.Contains(cell))]);
    }

    public void finalNoMoneyLocationOnBlack(bool[] hold)
    {
        foreach (var (cell, card) in cards.Index())
            if (!hold[cell])
                card.coverBlack();
    }

    /// <summary>All are seen again; the frames stay.</summary>
    public void Lighten()
    {
        foreach (var card in cards)
            card.Lighten();
    }

    public void setCardInit(int[] shown)
    {
        // Has to come first: a card still turning would replace the one laid here.
        resultsReset();
        foreach (var (cell, card) in cards.Index())
            card.directSetCardNumber(shown[cell]);
    }

    /// <summary>All lie face down.</summary>
    public void turnAround() => setCardInit([.. cards.Select(_ => Card.Back)]);

    /// <summary>A deal that has been played, with its frames.</summary>
    public void setToLastResult(CSingleField field)
    {
        setCardInit(field.Cards);
        // Colours go by the order of the groups in this deal, which may differ from those they had
        // while it was played.
        results = [.. field.Results.Select((group, colour) => (group, colour % CCardUnit.Colours))];
        foreach (var (group, colour) in results)
        foreach (var cell in group.Cells)
            cards[cell].setToHolde(colour, atOnce: true);
        foreach (var cell in field.Bouquets)
            cards[cell].setToFreeHolde(atOnce: true);
        knots.Tie(results);
    }

    private void Light(bool[] setToAlphaUnless)
    {
        foreach (var (cell, card) in cards.Index())
            if (setToAlphaUnless[cell])
                card.Lighten();
            else
                card.setToAlpha();
    }

    /// <summary>The first card that lands ends it for all.</summary>
    private void EndRustle()
    {
        // Each card that lands calls this, but after the first the loop has stopped and the others
        // leave here.
        if (!sounds.IsPlaying("CARD_TURN"))
            return;
        sounds.StopSound("CARD_TURN");
        sounds.PlaySound("CARD_STOP");
    }

    /// <summary>
    /// Starts one card a frame, so the fifteenth begins 14 frames after the first. A deal still
    /// going is dropped.
    /// </summary>
    private void Deal(Action<int> turn)
    {
        dealing?.Stop();
        dealing = kit.Panel.Run(InTurn());

        IEnumerator InTurn()
        {
            foreach (var cell in Order)
            {
                turn(cell);
                yield return null;
            }
        }
    }

    private IEnumerator SoundHold()
    {
        yield return Wait.Frames(HoldSoundFrames);
        sounds.PlaySound("HOLD_E");
    }
}
