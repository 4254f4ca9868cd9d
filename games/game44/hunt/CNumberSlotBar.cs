/*
 * Rolls numbers behind a clipped window one cell high. The reel's icons are the numbers
 * themselves, not indices of pictures: getRandomPic supplies them while it runs, and the cells
 * write them out as text. StopOn sets the target and then lets the reel stop on it.
 */
using Engine;
using Public;

namespace Game44;

/// <summary>A small reel of numbers, each a power of two. It runs until its jar scores.</summary>
public sealed class CNumberSlotBar : CBarUnit
{
    private const int Width = 88;
    private const int Height = 46;
    private const int Levels = 5;

    /// <summary>The cell that can be seen, between one above and one below.</summary>
    private const int Shown = 1;

    public static CNumberSlotBar Create(Node parent, float x, float y)
    {
        var window = parent.AddNode("Number", x, y);
        window.Add<Panel>(clip =>
            (clip.Depth, clip.Clipping, clip.BaseClip) = (2, Clipping.Soft, Rect.Around(default, new(Width, Height)))
        );
        return window
            .AddNode("Reel", 0, Height)
            .Add<CNumberSlotBar>(reel =>
            {
                (reel.m_iUnitConut, reel.m_iWidth, reel.m_iHeight) = (3, Width, Height);
                (reel.m_fRunSpeed, reel.m_fSpeedUp) = (24, 3);
                reel.m_prefabsSlotUnit = new(() => new Node("Cell").Add<CNumberSlot>().Node);
            });
    }

    public override int getRandomPic() => GameRules.NumberOf(Maths.RandomInt(0, Levels));

    public void StopOn(int level)
    {
        // Only the middle cell carries the result; those above and below get random numbers. The
        // target must be complete before setStop is called.
        m_aryiTarget = [getRandomPic(), getRandomPic(), getRandomPic()];
        m_aryiTarget[Shown] = GameRules.NumberOf(level);
        setStop();
    }

    private sealed class CNumberSlot : CSlotUnit
    {
        private Label m_label = null!;

        /// <summary>
        /// The cell draws text only, so the size, atlas and names passed in aren't used.
        /// </summary>
        public override void init(int iWidth, int iHeight, Atlas? atlas, string[] names) =>
            m_label = Node.AddLabel("", 0, 0, 38, TextStyle.Title);

        public override void setIcon(int icon)
        {
            m_iIconIndex = icon;
            m_label.Text = $"{icon}";
        }
    }
}
