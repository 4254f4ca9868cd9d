/*
 * Keeps a spoke of light for each line with two separate states, how far it is filled and its
 * colour. Grow and Hide set the fill at once, while Win and hideWinLine only note a colour, which
 * Show puts on the sprites when CGameRoll calls it in its late update. A hidden line so keeps its
 * winning colour until hideWinLine is called.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game37;

/// <summary>The light on the five lines: it grows from the eye outwards, and takes the colour of gems that win.</summary>
public sealed class CLineItemManager
{
    private const int GrowFrames = 3;
    private const int Middle = 240;

    private static readonly Color Plain = Color.FromHex("#6ab8ff50");

    private readonly Sprite[] line;
    private readonly Color[] colour = [.. Enumerable.Repeat(Plain, Dial.Lines)];

    public CLineItemManager(SlotScene kit, Node center) =>
        line = [
            .. Enumerable
                .Range(0, Dial.Lines)
                .Select(index =>
                {
                    var place = CGameRoll.At(CGameRoll.AngleOf(index), Middle);
                    var light = center.AddSprite("spoke", place.X, place.Y, atlas: kit.Bundle);
                    // Line angles count clockwise and node angles the other way, hence the sign;
                    // the vertical fill then runs along the spoke.
                    light.Node.LocalAngle = -CGameRoll.AngleOf(index);
                    (light.Material, light.Kind, light.Fill) = (
                        Material.Additive,
                        SpriteKind.Filled,
                        FillKind.Vertical
                    );
                    light.FillAmount = 0;
                    return light;
                }),
        ];

    public IEnumerator Grow()
    {
        for (var frame = 1; frame <= GrowFrames; frame++)
        {
            Fill((float)frame / GrowFrames);
            yield return null;
        }
    }

    public void Hide() => Fill(0);

    /// <param name="gem">Whose colour the line takes.</param>
    public void Win(int index, int gem) => colour[index] = CGameRoll.LightOf(gem).WithAlpha(0.75f);

    public void hideWinLine() => Array.Fill(colour, Plain);

    /// <summary>
    /// The last entry of the shade is for the space between the lines and is not used here. A
    /// winning line's alpha of 0.75 under a shade of 0.7 comes to 0.225.
    /// </summary>
    public void Show(float[] shade)
    {
        for (var index = 0; index < line.Length; index++)
            line[index].Color = colour[index] with { A = colour[index].A * (1 - shade[index]) };
    }

    private void Fill(float share)
    {
        foreach (var light in line)
            light.FillAmount = share;
    }
}
