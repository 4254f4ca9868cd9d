/*
 * Plays the celebration for a win of the whole board. The constructor builds the scene once and
 * makes the clip last, because the clip names and moves the cargo sprites. Show then picks the
 * title, puts the board's symbols on the cargo, starts the clip and the count, and waits out a
 * fixed time. Cargo, heap and the board's cells share one index, so each symbol leaps from its own
 * cell.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game73;

/// <summary>A whole board has won: a boat sails in, the nine symbols leap aboard, and it sails off with them.</summary>
public sealed class MsgOverAll
{
    private const float Seconds = 4;
    private const float BoatY = -110;

    /// <summary>Of each cell, on the deck: two above three above four.</summary>
    private static readonly (int X, int Y)[] Heap =
    [
        (-55, 200),
        (55, 200),
        (-110, 128),
        (0, 128),
        (110, 128),
        (-165, 56),
        (-55, 56),
        (55, 56),
        (165, 56),
    ];

    private readonly SoundMgr sounds;
    private readonly Fader message;
    private readonly ClipPlayer voyage;
    private readonly Sprite[] cargo;
    private readonly Node oneKind;
    private readonly Node allDifferent;
    private readonly ScoreNumber m_ScoreMgr;

    public MsgOverAll(SlotScene kit, SoundMgr sounds)
    {
        this.sounds = sounds;
        message = Fader.Create(kit.Notices, "OverAll");
        var node = message.Node;
        node.AddCover("Shade", "#021410");
        node.AddRays(0, 20, 1100, "#ffd860");
        node.AddSparks(Color.FromHex("#70ffb0")).Rate = 40;
        var boat = node.AddNode("Boat", 0, BoatY);
        var deck = boat.AddNode("Deck").Swaying(2.5f, 1.3f);
        Character.Create(deck, kit.Bundle, "hero", 190, -262, 10).Speed = 1.5f;
        Character.Create(deck, kit.Bundle, "parrot", 130, 290, 46).Speed = 1.5f;
        cargo = [.. Heap.Select(place => deck.AddSprite("", place.X, place.Y, 128, 128, kit.Bundle))];
        deck.AddSprite("boat", 0, 0, 800, 212, kit.Bundle);
        m_ScoreMgr = ScoreNumber.Create(kit, deck, 0, -58, 84, 460);
        var title = node.AddNode("Title", 0, 212);
        oneKind = kit.AddWord(title, "滿載而歸", 0, 0, 130, 620);
        allDifferent = kit.AddWord(title, "百果齊全", 0, 0, 130, 620);
        voyage = node.Add<ClipPlayer>(player => player.Add(Voyage(kit.Shape)));
    }

    public IEnumerator Show(WinRecord win, int[] board)
    {
        allDifferent.Active = win.OverAll == enuRatioKind.AllDifferent;
        oneKind.Active = !allDifferent.Active;
        foreach (var (piece, icon) in cargo.Zip(board))
            piece.SpriteName = SymbolNames.Picture(icon);
        message.FadeIn(0);
        voyage.Play();
        // RunTo counts from the present value, so without this a second show would start at the
        // last win.
        m_ScoreMgr.Set(0);
        // Runs beside the show and isn't waited for, so the boat leaves on time however long the
        // count takes.
        sounds.Run(sounds.Counting(win.Score, m_ScoreMgr.RunTo(win.Score)));
        yield return Wait.Seconds(Seconds);
        message.FadeOut();
        yield return null;
    }

    private Clip Voyage(BoardShape shape)
    {
        // The boat stands still from 0.45 to 3.3 seconds, and the loading falls in between: the
        // last symbol, cell 0, starts at 0.7 + 8 * 0.11 = 1.58 and lands at 2.28.
        var clip = new Clip()
            .On("Shade")
            .Alpha((0, 0), (0.5f, 0.78f))
            .On("Title")
            .Scale((0.2f, 0), (0.7f, 1, Ease.OutBack))
            .On("Boat")
            .X((0, -1300), (0.45f, 0, Ease.OutCubic), (3.3f, 0), (Seconds + 0.2f, 1300, Ease.InCubic));
        foreach (var (cell, from) in shape.Cells.Index())
        {
            // the lowest are loaded first
            var (start, to) = (0.7f + (Heap.Length - 1 - cell) * 0.11f, Heap[cell]);
            cargo[cell].Node.Name = $"Cargo{cell}";
            // Positions are relative to the deck, so the boat's height is taken off a cell's Y:
            // with BoatY at -110, a cell at 140 starts at 250. X needs no shift, as the boat rests
            // at 0.
            clip.On($"Boat/Deck/Cargo{cell}")
                .Scale((start - 0.1f, 0), (start + 0.2f, 1.4f), (start + 0.5f, 1))
                .X((start, from.X), (start + 0.5f, to.X))
                .Y((start, from.Y - BoatY), (start + 0.2f, 340, Ease.OutQuad), (start + 0.7f, to.Y, Ease.OutBounce));
        }
        return clip;
    }
}
