/*
 * Stages the passage from the spin to a mermaid's runs and back. The constructor builds a hidden
 * court for either mermaid on one layer above the board; Enter announces it, changes the world and
 * shows it, and Leave tells the win, returns to the home world and hides it. Both must be given
 * the same run type, and the caller passes in what has to happen to the board at the change.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game33;

/// <summary>
/// The mermaids who hold the board for their runs, the red ones its sides and the golden ones its middle, with the trident
/// between them; and the way down to them and back.
/// </summary>
public sealed class MermaidCourt
{
    private const string Farewell = "人魚歸海";
    private const float FadeSeconds = 25f / 60;

    /// <summary>
    /// World serves as the name of the world and of its music. A run of type eCommon has no entry,
    /// so the caller must not enter or leave with it.
    /// </summary>
    private static readonly Dictionary<eRunType, (string World, string Name)> Courts = new()
    {
        [eRunType.eBonusRed] = ("red", "紅人魚之淵"),
        [eRunType.eBonusGold] = ("gold", "金人魚之宮"),
    };

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Title title;
    private readonly Dictionary<eRunType, Node> mermaids;

    public MermaidCourt(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        // The title is given the texts that Enter and Leave open later; a new one belongs in this
        // list too.
        title = new(kit, [.. Courts.Values.Select(court => court.Name), Farewell]);
        var layer = SlotScene.AddLayer(kit.Board, "Mermaids", 4);
        mermaids = new() { [eRunType.eBonusRed] = AddRed(layer), [eRunType.eBonusGold] = AddGold(layer) };
        kit.Worlds.Curtain = Curtain.Swarm(kit, "#0a5080", "bubble", "jellyfish");
    }

    /// <param name="leave">The wins of the spin are to go.</param>
    public IEnumerator Enter(eRunType run, Action leave)
    {
        var (world, name) = Courts[run];
        // One clock times the whole scene, so its marks must rise: 10, 50, 65, 155.
        var clock = new TickClock();
        yield return clock.Until(10);
        title.Open(name);
        yield return clock.Until(50);
        sounds.PlaySound("runs_begin");
        title.Close();
        yield return clock.Until(65);
        yield return kit.Worlds.GoTo(
            world,
            () =>
            {
                leave();
                mermaids[run].Active = true;
                sounds.StartMusic(world);
            }
        );
        yield return clock.Until(155);
    }

    /// <param name="win">Of all their runs.</param>
    /// <param name="restore">Their icons are to come back to the board.</param>
    public IEnumerator Leave(eRunType run, long win, Action restore)
    {
        var clock = new TickClock();
        yield return clock.Until(10);
        SoundHolder.StopMusic();
        title.Open(Farewell, win);
        sounds.PlaySound("runs_end");
        yield return clock.Until(95);
        // The empty name is the home world. It is shown before restore, which relights the plates,
        // because their plain sprite depends on the current world.
        kit.Worlds.Show("", FadeSeconds);
        yield return clock.Until(100);
        title.Close();
        // The figures go before the icons return, or they would cover the wild and the mermaids
        // laid out there.
        mermaids[run].Active = false;
        restore();
        yield return clock.Until(120);
        sounds.StartMusic("music", fade: true);
    }

    private Node AddRed(Node layer)
    {
        var court = AddCourt(layer, Court.RedMermaid, 1.25f);
        foreach (var side in (int[])[-1, 1])
        {
            court.AddLight("glow", side * 270, 0, 360, "#ff2a5a48");
            // The figures stand beside the middle cells of the outer columns, 1 and 17, and the
            // right one is mirrored.
            AddMermaid(court, "red_mermaid", 250, side * 284, -128).Mirrored = side > 0;
        }
        return court;
    }

    private Node AddGold(Node layer)
    {
        var court = AddCourt(layer, Court.GoldMermaid, 1);
        // The middle column has cells 7 to 11, so her seats 8 and 10 lie on either side of the
        // heart, 9; the figure at 10 is mirrored.
        foreach (var cell in Court.SeatsOf(Court.GoldMermaid))
        {
            var place = kit.Shape.CellsByColumns[cell];
            court.AddLight("glow", place.X, place.Y, 220, "#ffd04a50");
            AddMermaid(court, "gold_mermaid", 106, place.X, place.Y - 52).Mirrored = cell > Court.Heart;
        }
        return court;
    }

    private Character AddMermaid(Node court, string figure, int size, float x, float y)
    {
        var mermaid = Character.Create(court, kit.Bundle, figure, size, x, y).Add(Acts.Rock());
        // The handlers stay registered while a court is hidden, so the test keeps mermaids who are
        // not on show from cheering.
        kit.Won.Add(_ =>
        {
            if (mermaid.Node.ActiveInTree)
                mermaid.Play(Acts.CheerName);
        });
        return mermaid;
    }

    /// <summary>The mermaid's cells, under which the reels run on, and the trident in the middle.</summary>
    private Node AddCourt(Node layer, int mermaid, float size)
    {
        var court = layer.AddNode("Court");
        court.Active = false;
        foreach (var cell in Court.SeatsOf(mermaid))
        {
            var place = kit.Shape.CellsByColumns[cell];
            // Gives "cell_10" or "cell_11", the names by which Plates lights a cell under the same
            // icon.
            court.AddSprite($"cell_{mermaid}", place.X, place.Y, atlas: kit.Bundle);
        }
        var trident = court.AddNode("Trident");
        // The scale holds for the children too: at 1.25 the trident's 96 becomes 120.
        trident.LocalScale = new(size, size, 1);
        trident.AddLight("rays", 0, 0, 270, "#ffd05a60").Node.Turning(20);
        trident.AddSprite("cell_00", 0, 0, 139, 80, kit.Bundle);
        trident.AddSprite(SymbolNames.Of(Court.Wild), 0, 2, 96, 96, kit.Bundle);
        trident.AddGlints(0, 30, 100, 30, rate: 2);
        return court;
    }
}
