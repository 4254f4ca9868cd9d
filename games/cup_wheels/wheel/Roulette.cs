/*
 * Builds and turns a single wheel: a table sprite, a label for each piece, and a RouletteAni that
 * rotates the table. The labels hang from the table and so turn with it. Spin raises isTurning and
 * waits until the spinner's end callback lowers it. Whether the labels node is active doubles as
 * the state that tells SetAwardData to animate them or merely change their numbers.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using Utility;

namespace Games.CupWheels;

/// <summary>The wheel of one level. It stops under a pointer on its right, where the prizes read level.</summary>
public sealed class Roulette
{
    public const int Radius = 255;

    private const int m_iExtraRotaryCount = 4;
    private const float m_fRotaryDuration = 4.5f;

    private readonly RouletteAni m_RouletteAni;
    private readonly Node labels;
    /// <summary>
    /// Indexed by piece; null for the upgrade piece, which has a picture and no number.
    /// </summary>
    private readonly AbstractSpriteNumber?[] numbers;
    private bool isTurning;

    /// <param name="onPin">The edge of a piece passes the pointer.</param>
    public Roulette(SlotScene kit, Node parent, int level, int reSpinPiece, Action onPin)
    {
        var pieces = WheelLayout.PiecesOf(level);
        Node = parent.AddNode($"Wheel{level}");
        Node.Active = false;
        var table = Node.AddSprite($"wheel_{level}", atlas: kit.Bundle).Node;
        labels = table.AddNode("Labels");
        numbers = [.. Enumerable.Range(0, pieces).Select(AddPiece)];
        m_RouletteAni = Node.Add<RouletteAni>(spinner =>
            (spinner.m_tfTable, spinner.m_curveRotaryRate) = (
                table,
                new((0, 0), (0.08f, 0.1f, Ease.InQuad), (1, 1, Ease.OutCubic))
            )
        );
        m_RouletteAni.initRouletteParam(pieces, m_iExtraRotaryCount, m_fRotaryDuration);
        m_RouletteAni.registerEndCallBack(() => isTurning = false);
        m_RouletteAni.registerBlockCallBack(() => onPin());

        AbstractSpriteNumber? AddPiece(int index)
        {
            var piece = labels.AddNode($"Piece{index}");
            // Equal steps around the circle: with 8 pieces, index 2 lies at 90 degrees; with 12,
            // at 60.
            piece.LocalAngle = 360f * index / pieces;
            if (index == WheelLayout.UpgradePiece && WheelLayout.HasUpgrade(level))
            {
                piece.AddSprite("UPgrade", 168, 0, atlas: kit.Bundle);
                return null;
            }
            // This piece shows its picture and a prize together, so its number is smaller and
            // fitted to a narrower width.
            var isReSpin = index == reSpinPiece;
            if (isReSpin)
                piece.AddSprite("spinagain", 156, 0, atlas: kit.Bundle);
            var place = piece.AddNode("Prize", isReSpin ? 156 : 146, isReSpin ? -14 : 0);
            var number = kit.AddNumber(place, 0, 0, isReSpin ? 36 : 52);
            place.Add<NumberFit>(fit => fit.Width = isReSpin ? 110 : 136);
            return number;
        }
    }

    public Node Node { get; }

    /// <summary>On a bare wheel the labels shoot out of the hub.</summary>
    public void SetAwardData(int[] odds, int totalBet)
    {
        // The odds need an entry for every piece, though that of the upgrade piece is skipped. The
        // cast comes before the product, as odds of 500 on a bet of 10,000,000 give 5,000,000,000,
        // too much for an int.
        for (var i = 0; i < numbers.Length; i++)
            numbers[i]?.SetNumber(ZibUtility.ConvertNumberToShortString((long)odds[i] * totalBet, true));
        // Labels already in view, as on a spin again, keep still.
        if (labels.Active)
            return;
        labels.Active = true;
        Tween
            .Value(0.3f, 1, 0.25f, size => labels.LocalScale = new(size, size, 1))
            .Ease(Ease.OutBack)
            .Bind(m_RouletteAni);
    }

    public void RemoveAwardData() => labels.Active = false;

    public IEnumerator Spin(int piece)
    {
        // Set before the rotation starts, so that the end callback cannot be overwritten and leave
        // the wait hanging. The turn begins at the call, not when the result is first stepped.
        isTurning = true;
        m_RouletteAni.startRotation(piece);
        return Wait.While(() => isTurning);
    }

    public void ResetRoulette() => m_RouletteAni.resetRouletteAngle();
}
