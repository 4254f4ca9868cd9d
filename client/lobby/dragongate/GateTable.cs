/*
 * Builds the scenery, the gate and the cards, and hands out their animations as coroutines for the
 * caller to run. Pokers are the three cards in play, addressed by place 0 to 2; the twelve cards
 * of the deck appear only while Shuffle runs. ShowParty blends the party's pictures in over the
 * ordinary ones. An animation that is broken off leaves cards scaled or hidden, which ResetPokers
 * puts right.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lobby.DragonGatePoker;

/// <summary>The gate with its three cards and its dragons, by day and in the party's night.</summary>
public sealed class GateTable
{
    public const string Art = "dragongatepoker";

    private const int CardWidth = 156;
    private const int CardsApart = 178;

    private readonly Sprite[] partyLook;
    private readonly Sprite title;
    private readonly Node gate;
    private readonly Node carp;
    private readonly Particles sparks;
    private readonly PlayingCard[] deck;

    public GateTable(Node view)
    {
        view.AddScenery("scenery", Art);
        var night = view.AddScenery("scenery_party", Art);
        gate = view.AddSprite("gate", 0, 24, atlas: Art).Node;
        var goldenGate = gate.AddSprite("gate_party", atlas: Art);
        title = gate.AddSprite("title", 0, 176, atlas: Art);
        var rays = gate.AddLight("rays", 0, -40, 760, "#704818");
        rays.Node.Turning(10);
        // ShowParty raises these together. Only the title is faded out in exchange; the ordinary
        // scenery and gate stay as they are.
        partyLook = [night, goldenGate, gate.AddSprite("title_party", 0, 176, atlas: Art), rays];
        foreach (var side in (int[])[-1, 1])
        {
            gate.AddNode("Hook", side * 356, 140).Swaying(7, 1.4f).AddSprite("lantern", 0, -44, atlas: Art);
            gate.AddFigure("dragon", side * 338, -150, Art).Flip = side < 0 ? Flip.Horizontal : default;
        }
        // behind the cards, whose faces they would hide
        sparks = gate.AddGlints(0, -30, 760, 420, rate: 0);
        sparks.Limit = 60;
        // The places run -1, 0, 1, which puts the cards at x -178, 0 and 178 and gives them the
        // indexes 0, 1 and 2.
        Pokers =
        [
            .. Enumerable.Range(-1, 3).Select(place => PlayingCard.Create(gate, place * CardsApart, -30, CardWidth)),
        ];
        deck = [.. Enumerable.Range(0, 12).Select(_ => PlayingCard.Create(gate, 0, -30, CardWidth))];
        carp = view.AddSprite("carp", 0, 0, 130, 130, Art).Node;
        ShowParty(0);
        ResetPokers();
    }

    /// <summary>Left, middle and right.</summary>
    public PlayingCard[] Pokers { get; }

    /// <summary>Three backs on a table at rest, wherever a show was broken off.</summary>
    public void ResetPokers()
    {
        // Undoes what Turn may leave, a narrowed card, and what Shuffle may leave, an inactive
        // one.
        foreach (var card in Pokers)
            (card.Face, card.Node.LocalScale, card.Node.Active) = (null, Vector3.One, true);
        Array.ForEach(deck, card => card.Node.Active = false);
        (carp.Active, gate.LocalAngle) = (false, 0);
    }

    /// <summary>
    /// Takes 0 for the ordinary look, 1 for the party, and anything between for a fade.
    /// </summary>
    public void ShowParty(float share)
    {
        title.Alpha = 1 - share;
        Array.ForEach(partyLook, sprite => sprite.Alpha = share);
    }

    /// <summary>Lifts cards and turns them to these faces; none is the back.</summary>
    public IEnumerator Turn(float seconds, params (int Place, CardFace? Face)[] cards)
    {
        // Picked when Turn is called, not on each frame: during the motion the faces change and
        // the comparison would no longer hold.
        var turned = Array.FindAll(cards, card => Pokers[card.Place].Face != card.Face);
        return Motions.Over(
            seconds,
            t =>
            {
                foreach (var (place, face) in turned)
                {
                    // The width shrinks to nothing and grows again: its factor is 0.5 at t = 0.25,
                    // 0 at 0.5 and 1 at the end. The lift peaks at 1.16 halfway.
                    var lift = 1 + MathF.Sin(t * MathF.PI) * 0.16f;
                    Pokers[place].Node.LocalScale = new(MathF.Abs(1 - 2 * t) * lift, lift, 1);
                    // The face changes when the card is edge-on and has no width, so the swap
                    // isn't seen.
                    if (t >= 0.5f)
                        Pokers[place].Face = face;
                }
            },
            Ease.InOutSine
        );
    }

    /// <summary>A carp leaps from the waves through the gate.</summary>
    public IEnumerator Leap()
    {
        sparks.Emit(40);
        carp.Active = true;
        // An arc from right to left: x runs from 380 to -380, while y starts at -440, reaches 160
        // at t = 0.5 and falls back to -440. The angle turns from -75 to 75 along the way.
        yield return Motions.Over(
            1.1f,
            t => (carp.LocalPosition, carp.LocalAngle) = (new(380 - 760 * t, 2400 * t * (1 - t) - 440, 0), 150 * t - 75)
        );
        carp.Active = false;
    }

    public IEnumerator Quake() => gate.Rattle(1.2f, 0.5f);

    /// <summary>The deck fans out to both sides and runs together, twice.</summary>
    public IEnumerator Shuffle() =>
        Motions.Over(
            1.3f,
            t =>
            {
                // The deck stands in for the three cards until the last step, where t reaches 1
                // and they change places again.
                Array.ForEach(Pokers, card => card.Node.Active = t >= 1);
                foreach (var (i, card) in deck.Index())
                {
                    // The sine's absolute value opens the fan at t = 0.25 and 0.75 and closes it
                    // at 0, 0.5 and 1. Even cards go left and odd ones right, later ones less far:
                    // at full spread card 0 lies at x -190 and card 11 at about 59.
                    var spread = MathF.Abs(MathF.Sin(t * MathF.Tau)) * (i % 2 * 2 - 1) * (1 - i / 16f);
                    card.Node.Active = t < 1;
                    (card.Node.LocalPosition, card.Node.LocalAngle) = (
                        new Vector3(spread * 190, i - 36, 0),
                        spread * -24
                    );
                }
            }
        );
}
