/*
 * Announces the winner with a banner, the points of both sides, a fan of feathers and the
 * peacocks. Show fills in the round and animates the fan through Spread. It opens peacocks but
 * closes none, so Hide has to run between rounds. The number behind coup.Winner is an index into
 * Words and peacocks, which ties their order to eResultType.
 */
using Engine;

namespace Game43;

/// <summary>The winner's banner: a peacock's tail opens behind it, and the peacock of that side shows off.</summary>
public sealed class Upshot
{
    private const int Feathers = 13;

    private static readonly string[] Words = ["word_莊家贏", "word_閒家贏", "word_和局"];

    private readonly Node panel;
    private readonly Sprite[] tail;
    private readonly Sprite winner;
    private readonly AbstractSpriteNumber playerPoint;
    private readonly AbstractSpriteNumber bankerPoint;
    private readonly Peacock[] peacocks;

    /// <param name="garden">Behind the table.</param>
    /// <param name="rim">Before its edge.</param>
    public Upshot(Node parent, Node garden, Node rim)
    {
        peacocks = [new(garden, rim, "banker", 1), new(garden, rim, "player", -1)];
        panel = parent.AddNode("UpShotPanel", 0, -84);
        panel.AddRays(0, 50, 520);
        tail = [.. Enumerable.Range(0, Feathers).Select(_ => panel.AddArt("feather_eTie", 0, -10, 56, 176))];
        // every second feather stands behind its neighbours
        foreach (var (i, feather) in tail.Index())
        {
            feather.Pivot = Pivot.Bottom;
            // The rays were added first and hold index 0, so 1 puts the feather just in front of
            // them and behind the even ones.
            if (i % 2 == 1)
                feather.Node.SiblingIndex = 1;
        }
        var ribbon = panel.AddArt("ribbon", 0, -24, 560, 96).Node;
        winner = ribbon.AddArt(Words[0], 0, 2);
        playerPoint = AddPoint(ribbon, "閒", -186);
        bankerPoint = AddPoint(ribbon, "莊", 186);
        panel.AddGlints(0, 60, 420, 220, rate: 10);
    }

    public void Show(Coup coup)
    {
        panel.Active = true;
        winner.SpriteName = Words[(int)coup.Winner];
        winner.MakePixelPerfect();
        playerPoint.SetNumber(coup.Player.Point);
        bankerPoint.SetNumber(coup.Banker.Point);
        Array.ForEach(tail, feather => feather.SpriteName = $"feather_{coup.Winner}");
        // Folds the tail before the tween starts, since the last round may have left it open.
        Spread(0);
        Tween.Value(0, 1, 0.7f, Spread).Ease(Ease.OutBack).Bind(winner);
        // A tie opens both birds; otherwise only the one whose index matches the winner.
        foreach (var (side, peacock) in peacocks.Index())
            if (coup.Winner == eResultType.eTie || (int)coup.Winner == side)
                peacock.Spread(true);
    }

    public void Hide()
    {
        panel.Active = false;
        Array.ForEach(peacocks, peacock => peacock.Spread(false));
    }

    private static AbstractSpriteNumber AddPoint(Node ribbon, string side, float x)
    {
        ribbon.AddLabel(side, x - 22, 0, 30, TextStyle.Outlined);
        return ribbon.AddNumber("0", x + 20, 2, 60, atlas: Art.Bundle);
    }

    /// <summary>
    /// Feather 6 stands upright and the others lean 12.5 degrees more per step, so the fan reaches
    /// from -75 to 75 when open is 1. OutBack passes 1 for a moment, and the fan then opens a
    /// little wider.
    /// </summary>
    private void Spread(float open)
    {
        foreach (var (i, feather) in tail.Index())
        {
            feather.Node.LocalAngle = (i - Feathers / 2) * 12.5f * open;
            feather.Node.LocalScale = new((i % 2 == 1 ? 1.14f : 0.92f) * (0.4f + 0.6f * open));
        }
    }
}
