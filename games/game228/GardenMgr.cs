/*
 * Builds the garden and lets a caller wait for one pick at a time. Show opens or hides the beds
 * and resets the flowers, then UntilPicked opens picking and ends as soon as a flower has been
 * accepted. The flowers' callback and auto play both go through OnPickFlower, which stores Picked
 * and closes picking in one step, so each wait yields one flower. Picked is null until the first
 * pick, so it should be read after a wait.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game228;

/// <summary>Three beds of flowers before a fence. Auto play picks by itself if the player doesn't.</summary>
public sealed class GardenMgr
{
    private const float waitPickNextFlowerInterval = 1;

    private readonly List<Flower> roses = [];
    private readonly Node beds;
    private bool clickable;

    public GardenMgr(SlotScene kit, World world)
    {
        for (var post = -6; post <= 6; post++)
            world.Node.AddSprite("fence", post * 138, -20, atlas: kit.Bundle);
        // over the slot panel, whose swipes would take the clicks
        beds = kit.Notices.AddNode("Garden");
        beds.Add<Panel>(layer => layer.Depth = SlotPanelScene.Depth + 1);
        beds.Active = false;
        world.Node.AddSprite("lawn", 0, -280, atlas: kit.Bundle);
        world.Ground.SiblingIndex = world.Node.Children.Count - 1;
        for (var row = 0; row < 3; row++)
        {
            var count = row == 1 ? 4 : 5;
            for (var i = 0; i < count; i++)
            {
                // Centres each row on x = 0: five beds stand at -352, -176, 0, 176 and 352, four
                // at -264, -88, 88 and 264.
                var (x, y) = ((i - (count - 1) / 2f) * 176, -20 - row * 104);
                world.Node.AddSprite("bush", x, y + 2, 150, 90, kit.Bundle).Color = Color.Gray;
                roses.Add(new(kit, beds.AddNode("Bed", x, y), (FlowerType)((i + row * 2) % 3), OnPickFlower));
            }
        }
    }

    /// <summary>The latest one.</summary>
    public Flower Picked { get; private set; } = null!;

    public void Show(bool shown)
    {
        beds.Active = shown;
        ResetFlowers();
    }

    public IEnumerator UntilPicked()
    {
        // a server may grant more picks than there are flowers
        if (roses.TrueForAll(rose => rose.hasPicked))
            ResetFlowers();
        clickable = true;
        // Time counts only while auto play is on, so a player who picks by hand is never hurried.
        // Switching auto play off keeps the time already waited.
        for (var waited = 0f; clickable; waited += GameControlPanel.IsAutoPlay ? Time.Delta : 0)
        {
            // The pick clears clickable, so the loop ends without yielding another frame.
            if (waited >= waitPickNextFlowerInterval)
                OnPickFlower(Maths.RandomOf(roses.FindAll(rose => !rose.hasPicked)));
            else
                yield return null;
        }
    }

    private void ResetFlowers() => roses.ForEach(rose => rose.ResetStatus());

    private void OnPickFlower(Flower flower)
    {
        if (clickable)
            (clickable, Picked) = (false, flower);
    }
}
