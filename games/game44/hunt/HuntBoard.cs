/*
 * Builds the hunt's board from nodes and runs its reels. Cells count down one reel and then the
 * next, four to a reel: 0 to 3 and 16 to 19 are the fixed posts, 4 to 15 the three reels that
 * turn. The constructor hands those reels to one bar manager, Play gives them their results, and
 * IsRunning tells whether one still turns. MonsterGroups takes places and pictures from here too,
 * so caught spirits start where the board shows them.
 */
using System.Numerics;
using Engine;
using Games.Kit;
using Public;
using TwinWindows;
using static Game44.GameRules;

namespace Game44;

/// <summary>The hunt's board: three reels of spirits turn between two posts of talismans.</summary>
public sealed class HuntBoard
{
    private const int Width = 124;
    private const int Height = 106;

    /// <summary>Frames after which each reel stops.</summary>
    private static readonly int[] StopTicks = [60, 80, 100];

    /// <summary>
    /// The index is the icon's number, so the range needs its + 1 to take in the wild talisman, 9.
    /// </summary>
    private static readonly string[] Names =
    [
        .. Enumerable.Range(0, BonusGameWildIconIndex + 1).Select(icon => PictureOf(icon)),
    ];

    private readonly CBarManager m_barMgr;

    public HuntBoard(SlotScene kit, Node parent, SoundHolder sounds)
    {
        parent.AddSprite("reels_hunt", atlas: kit.Bundle);
        var window = SlotScene.AddLayer(parent, "Window", 2);
        var clip = window.Need<Panel>();
        (clip.Clipping, clip.BaseClip) = (Clipping.Soft, Rect.Around(default, new(3 * Width, 4 * Height)));
        m_barMgr = window
            .AddNode("Reels")
            .Add<CBarManager>(reels =>
                (reels.m_atlas, reels.m_arySName, reels.m_listBarUnit) = (
                    kit.Art,
                    Names,
                    [.. StopTicks.Select((tick, index) => AddReel(reels.Node, index, tick, sounds))]
                )
            );
        var posts = SlotScene.AddLayer(parent, "Posts", 2);
        // The posts stand at x = -248 and 248, beyond the clipped window, which ends at 186 on
        // either side; inside its layer they would be cut off.
        foreach (var cell in (int[])[0, 1, 2, 3, 16, 17, 18, 19])
            posts.AddSprite("talisman", PlaceOf(cell).X, PlaceOf(cell).Y, 54, 100, kit.Bundle);
        SlotScene.AddLayer(parent, "Frame", 3).AddSprite("frame_hunt", atlas: kit.Bundle).IsHollow = true;
    }

    public bool IsRunning => m_barMgr.m_listBarUnit.Exists(reel => reel.isRun());

    public static string PictureOf(int icon) => $"spirit_symbol_{icon:00}";

    /// <summary>The middle of a cell, from the board's own.</summary>
    public static Vector2 PlaceOf(int cell) =>
        new((cell / TwinBoard.LeftRows - 2) * Width, (1.5f - cell % TwinBoard.LeftRows) * Height);

    /// <summary>Every cell has a spirit again.</summary>
    public void Reset() => m_barMgr.setRandom();

    /// <summary>
    /// Cuts cells 4 to 15 out of the whole board, as the manager has no bars for the posts.
    /// </summary>
    public void Play(int[] icons) => m_barMgr.play(1, icons[TwinBoard.LeftRows..(TwinBoard.LeftRows + HuntCells)]);

    /// <summary>A spirit has left its cell. Posts keep their talismans.</summary>
    public void Hide(int cell)
    {
        // Cell 9 gives reel 2 and row 1, which is the second bar in the list.
        if (cell / TwinBoard.LeftRows is > 0 and < 4 and var reel)
            m_barMgr.m_listBarUnit[reel - 1].setDisable(cell % TwinBoard.LeftRows);
    }

    /// <summary>
    /// The node stands at the middle of the top row: 1.5 * 106 = 159 is also what PlaceOf gives for
    /// row 0.
    /// </summary>
    private static Public.CBarUnit AddReel(Node parent, int index, int stopTick, SoundHolder sounds) =>
        parent
            .AddNode("Reel", (index - 1) * Width, 1.5f * Height)
            .Add<SpiritReel>(reel =>
            {
                (reel.m_iUnitConut, reel.m_iWidth, reel.m_iHeight) = (TwinBoard.LeftRows, Height, Height);
                (reel.m_fRunSpeed, reel.m_fSpeedUp, reel.m_iAutoStopTick) = (46, 3, stopTick);
                reel.m_prefabsSlotUnit = new(() => new Node("Spirit").Add<Sprite>().Node.Add<Public.CSlotUnit>().Node);
                reel.m_funOnStop.Add(() => sounds.PlaySound("reel_stop"));
            });

    /// <summary>Wild talismans only come as results.</summary>
    private sealed class SpiritReel : Public.CBarUnit
    {
        public override int getRandomPic() => Maths.RandomInt(0, BonusGameWildIconIndex);
    }
}
