using System.Collections;
using Engine;
using Games.Kit;
using static Game42.CandyIndex;

namespace Game42;

/// <summary>The board: old sweets fall out of it, new ones fall in, and what is left closes the gaps of a burst.</summary>
public sealed class CandyPanel : Component
{
    private const int SLOT_FALL_AWAY_DELAY = 5;
    private const int FALL_AWAY_DELAY = 2;

    private readonly CandyItem[] CandyItems = new CandyItem[Form.Count];
    private readonly Sprite[] cells = new Sprite[Form.Count];
    private SlotScene kit = null!;
    private SoundHolder sounds = null!;
    private float m_fCandyDownSpeed;

    public CandyItem this[int cell] => CandyItems[cell];

    private bool IsMoving => Array.Exists(CandyItems, item => item.IsMoving);

    private string PlainCell => kit.Worlds.Current.Name == "" ? "cell" : "cell_" + kit.Worlds.Current.Name;

    public static CandyPanel Create(SlotScene kit, SoundHolder sounds, float speed)
    {
        var window = kit.Reels.Need<Panel>();
        // sweets are a little larger than their cells
        window.BaseClip = Rect.Around(default, kit.Shape.Size + new System.Numerics.Vector2(12, 12));
        return kit.Reels.Add<CandyPanel>(panel =>
        {
            (panel.kit, panel.sounds, panel.m_fCandyDownSpeed) = (kit, sounds, speed);
            foreach (var (cell, place) in kit.Shape.CellsByColumns.Index())
            {
                panel.cells[cell] = kit.Board.AddSprite("cell", place.X, place.Y, atlas: kit.Bundle);
                panel.CandyItems[cell] = new(kit, place.X);
            }
        });
    }

    /// <summary>Shows a board at rest.</summary>
    public void reset(int[] board)
    {
        for (var cell = 0; cell < Form.Count; cell++)
            CandyItems[cell].reset(board[cell], HeightOf(cell));
        stopShowPayline();
    }

    /// <summary>The old board falls out column by column, then the new one falls in.</summary>
    public IEnumerator fillAll(int[] board)
    {
        foreach (var place in Form.Places)
            this[Form.NumberOf(place)]
                .fallAway((place.Column + 1) * SLOT_FALL_AWAY_DELAY + (Form.Rows - place.Row) * FALL_AWAY_DELAY);
        yield return Wait.While(() => IsMoving);
        foreach (var column in Form.Reels)
        {
            var wait = 0;
            foreach (var cell in column.Reverse())
                CandyItems[cell].dropIn(board[cell], HeightOf(cell), wait += Maths.RandomInt(1, 3));
        }
        yield return Wait.While(() => IsMoving);
    }

    /// <summary>What is left of a burst drops into the gaps, and new sweets fall in above it.</summary>
    public IEnumerator fillEmpty(bool[] boom, int[] board)
    {
        stopShowPayline();
        foreach (var column in Form.Reels)
        {
            var burst = column.Where(cell => boom[cell]).Select(cell => CandyItems[cell]).ToArray();
            var left = column.Where(cell => !boom[cell]).Select(cell => CandyItems[cell]).ToArray();
            foreach (var (cell, item) in column.Zip([.. burst, .. left]))
            {
                CandyItems[cell] = item;
                if (cell - column[0] < burst.Length)
                    item.dropIn(board[cell], HeightOf(cell), wait: 0);
                else
                    item.dropTo(HeightOf(cell));
            }
        }
        yield return Wait.While(() => IsMoving);
    }

    /// <summary>Its sweet has burst.</summary>
    public void setIconAlpha(int cell)
    {
        CandyItems[cell].IsHidden = true;
        cells[cell].SpriteName = PlainCell;
    }

    /// <summary>Those that win laugh in bright cells, the others are dark.</summary>
    public void darkenColor(bool[] boom)
    {
        for (var cell = 0; cell < Form.Count; cell++)
        {
            CandyItems[cell].Wins = boom[cell];
            cells[cell].SpriteName = boom[cell] ? "cell_hit" : PlainCell;
        }
    }

    public void stopShowPayline()
    {
        for (var cell = 0; cell < Form.Count; cell++)
        {
            CandyItems[cell].Wins = null;
            cells[cell].SpriteName = PlainCell;
        }
    }

    protected override void OnUpdate()
    {
        foreach (var item in CandyItems)
            if (item.tick(m_fCandyDownSpeed) && Maths.RandomFloat(0, 1) > 0.5f)
                sounds.PlaySound("land");
    }

    private float HeightOf(int cell) => kit.Shape.CellsByColumns[cell].Y;
}
