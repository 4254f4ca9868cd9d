using System.Numerics;
using Engine;
using Public;

namespace Games.Kit;

/// <summary>What makes a board look like a machine that stands on the floor.</summary>
public static class ClassicScene
{
    /// <summary>The logo crowns what is over the reels, and not the reels.</summary>
    public static void RaiseTitle(this SlotScene kit, float y, float scale = 0.8f)
    {
        var title = kit.Title.Node;
        (title.Parent, title.LocalPosition, title.LocalScale) = (kit.Front, new(0, y, 0), new(scale, scale, 1));
    }

    /// <summary>The pop-up of a win, low enough to leave the line in view. It goes after two seconds.</summary>
    public static NewWinShowMgr AddWinOverlay(this SlotScene kit, Func<string, Sound?> findSound)
    {
        var overlay = NewWinShowScene.Build(kit.Root, kit.Bundle, kit.Panel, findSound);
        SlotScene.AddRibbon(overlay.m_Number.m_YouWin.Node, 0, -82, 620).Height = 130;
        overlay.SetCoinTexture(gold: true);
        overlay.SetSmall(true);
        // it lies over the reels
        kit.Panel.g_loopIconAndLineEffect.g_dCloseWinShow = overlay.FadeOut;
        return overlay;
    }

    /// <summary>The show of a great win needs the whole window.</summary>
    public static void SetSmall(this NewWinShowMgr overlay, bool isSmall) =>
        (overlay.Node.LocalPosition, overlay.Node.LocalScale) = isSmall
            ? (new Vector3(0, -212, 0), new Vector3(0.6f, 0.6f, 1))
            : (Vector3.Zero, Vector3.One);

    /// <summary>The theme's "pedestal", seen where the window is higher than usual.</summary>
    public static void AddPedestal(this SlotScene kit) =>
        kit.Board.AddSprite("pedestal", 0, -kit.Shape.Size.Y / 2 - 145, atlas: kit.Bundle);
}
