/*
 * Draws one cell as a ground sprite, with its content added on top as child nodes. The constructor
 * makes the ground and a frame that stays hidden; a small game then calls Show with ShowMoney, or
 * ShowPrize alone, or MakeTarget, whose caption takes the same bottom line as ShowMoney. These
 * calls add nodes and remove none, so a repeated one draws over what is already there.
 * FrameAniIsPlay comes last, when the card lights up its winning cells.
 */
using Engine;
using Utility;

namespace Game79;

/// <summary>A cell under the foil: pictures or numbers in a row, and an amount below them.</summary>
public sealed class Cell
{
    private static readonly TextStyle Print = new(
        FontWeight.Black,
        [Color.FromHex("#d01850"), Color.FromHex("#8a0838")],
        Color.White,
        0.1f
    );

    public static readonly TextStyle Number = Print with
    {
        Fill = [Color.FromHex("#2a6ae8"), Color.FromHex("#0c2a80")],
    };

    private readonly Rect area;
    private readonly int art;
    private readonly Sprite ground;
    private readonly Node frame;

    /// <param name="art">The card's, whose colours and pictures it takes.</param>
    public Cell(Node parent, Rect area, int art)
    {
        (this.area, this.art) = (area, art);
        ground = parent.AddSprite(
            $"cell_{art}",
            area.CenterX,
            area.CenterY,
            (int)area.Width,
            (int)area.Height,
            Scene.Art
        );
        frame = ground.Node.AddNode("frame");
        frame.AddSprite("cell_win", 0, 0, (int)area.Width + 14, (int)area.Height + 14, Scene.Art);
        frame.AddGlints(0, 0, (int)area.Width, (int)area.Height, rate: 5);
        frame.Active = false;
    }

    /// <summary>
    /// A cell 100 high gets 24; below about 83 the value stays at 20, and from about 142 upwards at
    /// 34.
    /// </summary>
    private float TextHeight => Math.Clamp(area.Height * 0.24f, 20, 34);

    /// <summary>What is to be found again in other cells.</summary>
    public void MakeTarget(string caption)
    {
        ground.Color = Color.FromHex("#ffdc70");
        ShowText(caption);
    }

    public void ShowMoney(int amount) => ShowText($"${ZibUtility.GetNumberWithComma(amount)}");

    /// <param name="between">Stands between the values.</param>
    public void Show(eGameType kind, int[] values, string between = "")
    {
        // What the line of text at the bottom leaves free, less 8 units of air: a cell of 200 by
        // 100 has 100 - 24 - 8 = 68.
        var height = area.Height - TextHeight - 8;
        // The narrower of two limits, the share of the width and the free height: three values in
        // that cell of 200 by 100 get 200 / 3 - 4 = 62.7, not 68 * 1.15 = 78.2.
        var apart = Math.Min(area.Width / values.Length - 4, height * 1.15f);
        // Upwards is positive, so the row moves up by about half the line of text that stands
        // below it.
        var y = TextHeight / 2 - 1;
        for (var i = 0; i < values.Length; i++)
        {
            // Centres the row on 0: three values stand at -apart, 0 and apart, two at half of it
            // to either side.
            var x = (i - (values.Length - 1) / 2f) * apart;
            var size = (int)Math.Min(height, apart);
            if (kind == eGameType.Sign)
                ground.Node.AddSprite(SignOf(values[i]), x, y, size, size, Scene.Art);
            else
                ground.Node.AddLabel(
                    $"{values[i]}",
                    x,
                    y,
                    (int)(height * 0.72f),
                    Number,
                    (int)(between == "" ? apart - 4 : apart * 0.72f)
                );
            // Halfway back to the value before, so the first value has nothing in front of it.
            if (i > 0)
                ground.Node.AddLabel(between, x - apart / 2, y, (int)(height * 0.3f), Print);
        }
    }

    /// <summary>One picture that fills the cell, behind its amount.</summary>
    public void ShowPrize(string picture, int amount)
    {
        var size = (int)Math.Min(area.Width, area.Height) - 8;
        var prize = ground.Node.AddSprite(picture, 0, 0, atlas: Scene.Art);
        // Fits the longer side and keeps the proportions: with a size of 100, a picture of 200 by
        // 100 becomes 100 by 50.
        var scale = (float)size / Math.Max(prize.Width, prize.Height);
        prize.SetSize((int)(prize.Width * scale), (int)(prize.Height * scale));
        var height = Math.Clamp((int)(area.Height * 0.2f), 22, 42);
        Write(amount > 0 ? $"${ZibUtility.GetNumberWithComma(amount)}" : "銘謝惠顧", 0, height, size * 9 / 10);
    }

    /// <summary>It wins.</summary>
    public void FrameAniIsPlay()
    {
        // A repeated call must not play the sound again or start a second beating on the same
        // node.
        if (frame.Active)
            return;
        SoundManager.PlayOnce(ESound.CellFrame);
        frame.Active = true;
        ground.Node.Beating(1.05f);
        // over its neighbours
        ground.Node.SiblingIndex = ground.Node.Parent!.Children.Count - 1;
    }

    /// <summary>
    /// A drawing of the card's own, such as 4_sign2, goes before the common sign2, which also
    /// serves when the atlas is not found.
    /// </summary>
    private string SignOf(int value) =>
        Atlas.Find(Scene.Art)?.Get($"{art}_sign{value}") is { } own ? own.Name : $"sign{value}";

    private void ShowText(string text) =>
        Write(text, 6 + TextHeight / 2 - area.Height / 2, (int)TextHeight, (int)area.Width - 14);

    /// <summary>In one line, however small that makes it.</summary>
    private void Write(string text, float y, int height, int width) =>
        ground.Node.AddLabel(text, 0, y, height, Print, width).MaxLines = 1;
}
