/*
 * Covers the board while the scene changes between the base game and a run of special boards.
 * Enter and Leave share the same path: Close lowers the leaf and swaps the world behind it, Tell
 * may show a title, and Open raises the leaf. Whatever must change unseen has to happen between
 * Close and Open.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game03;

/// <summary>The shop's roller shutter: it comes down over the board, behind it everything changes, and it goes up again.</summary>
public sealed class Shutter
{
    private const float Seconds = 0.5f;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Node leaf;
    private readonly float height;
    private readonly Title title;

    public Shutter(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds, height) = (kit, sounds, kit.Shape.Size.Y);
        // The window clips to the board's area, so the leaf vanishes as it rises past the top
        // edge.
        var window = SlotScene.AddLayer(kit.Board, "Shutter", 3);
        var panel = window.Need<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, kit.Shape.Area);
        leaf = window.AddSprite("shutter", 0, height, atlas: kit.Bundle).Node;
        title = new(kit, "七七大放送", "冰品大放送");
        leaf.Active = false;
    }

    public IEnumerator Enter(RunType run)
    {
        yield return Close(NameOf(run));
        sounds.PlaySound("free_intro");
        yield return Tell(run);
        yield return Open();
    }

    /// <summary>The base game comes back.</summary>
    /// <param name="win">What the run has brought.</param>
    /// <param name="onCovered">The moment to change the board too.</param>
    public IEnumerator Leave(RunType run, long win, Action onCovered)
    {
        // The empty name stands for the base game's world; onCovered runs only after the leaf is
        // down, so the board's change stays hidden.
        yield return Close("");
        onCovered();
        yield return win > 0 ? Tell(run, win) : Wait.Seconds(0.7f);
        yield return Open();
    }

    private IEnumerator Close(string world)
    {
        leaf.Active = true;
        sounds.PlaySound("shutter");
        yield return Motions.Over(Seconds, share => Place(1 - share), Ease.OutBounce);
        // Comes after the motion, since until then the board can still be seen.
        kit.Worlds.Show(world);
    }

    private IEnumerator Tell(RunType run, long win = 0)
    {
        title.Open(run == RunType.Sevens ? "七七大放送" : "冰品大放送", win);
        yield return Wait.Seconds(1.8f);
        title.Close();
    }

    private IEnumerator Open()
    {
        sounds.PlaySound("shutter");
        yield return Motions.Over(Seconds, Place, Ease.InQuad);
        leaf.Active = false;
    }

    /// <summary>
    /// Any run but Sevens gets the bars' world, just as Tell gives it the other title.
    /// </summary>
    private static string NameOf(RunType run) => run == RunType.Sevens ? "sevens" : "bars";

    /// <summary>
    /// Share 0 covers the board and 1 lifts the leaf by its full height, so Close passes 1 - share
    /// and Open the share itself.
    /// </summary>
    private void Place(float share) => leaf.LocalPosition = new(0, height * share, 0);
}
