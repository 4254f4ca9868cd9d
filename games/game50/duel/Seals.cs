using System.Collections;
using Engine;
using Games.Kit;

namespace Game50;

/// <summary>The warrior on the first reel, and the seals that he sets on the cells that he holds.</summary>
public sealed class Seals
{
    private readonly Sprite warrior;
    private readonly Sprite slash;
    private readonly StarHail stars;
    private readonly Sprite[] cells;

    public Seals(SlotScene kit, Node layer, BoardShape shape)
    {
        cells = [.. shape.CellsByColumns.Select(cell => layer.AddSprite("seal_0", cell.X, cell.Y, atlas: kit.Bundle))];
        warrior = layer.AddSprite("tall_0_3", shape.MiddleOfColumn(0).X, 0, atlas: kit.Bundle);
        slash = kit.Front.AddLight("beam", 0, 0, 0, "#fff4d0");
        slash.SetSize(1100, 70);
        slash.Alpha = 0;
        stars = new(kit, shape);
        Clear();
    }

    public void Clear()
    {
        warrior.Node.Active = false;
        foreach (var seal in cells)
            seal.Node.Active = false;
    }

    /// <summary>He leaps onto his reel and attacks the board: the warlord with his sword, the ninja with throwing stars.</summary>
    public IEnumerator Enter(int icon, SoundHolder sounds)
    {
        foreach (var seal in cells)
            seal.SpriteName = $"seal_{icon}";
        (warrior.SpriteName, warrior.Node.Active) = ($"tall_{icon}_3", true);
        yield return Motions.Over(0.35f, share => warrior.Node.LocalScale = new(2 - share, 2 - share, 1), Ease.InCubic);
        if (icon == GameData.WUZICON)
        {
            sounds.PlaySound("warlord");
            yield return Strike(24);
            sounds.PlaySound("warlord");
            yield return Strike(-24);
        }
        else
        {
            sounds.PlaySound("ninja");
            yield return stars.Throw();
        }
        yield return Wait.Frames(20);
    }

    public void Cheer() => Tween.Value(1, 1.08f, 0.2f, Resize).Then(1.08f, 1, 0.4f, Resize).Bind(warrior);

    /// <summary>Those that are new are stamped onto their cells.</summary>
    public void Lock(BonusData spin)
    {
        for (var cell = PayLines.BonusForm.Heights[0]; cell < cells.Length; cell++)
        {
            var seal = cells[cell];
            if (!spin.m_bIsLock[cell] || seal.Node.Active)
                continue;
            seal.Node.Active = true;
            Tween
                .Value(1.7f, 1, 0.3f, size => seal.Node.LocalScale = new(size, size, 1))
                .Ease(Ease.OutBounce)
                .Bind(seal);
        }
    }

    /// <summary>A stroke of light runs across the board.</summary>
    private IEnumerator Strike(float angle)
    {
        slash.Node.LocalAngles = new(0, 0, angle);
        return Motions.Over(
            0.45f,
            share =>
                (slash.Alpha, slash.Node.LocalPosition) = (MathF.Sin(share * MathF.PI), new(-500 + share * 1000, 0, 0))
        );
    }

    private void Resize(float size) => warrior.Node.LocalScale = new(size, size, 1);
}
