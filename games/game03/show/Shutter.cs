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
        var window = SlotScene.AddLayer(kit.Board, "Shutter", 3);
        var panel = window.Need<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Soft, kit.Shape.Area);
        leaf = window.AddSprite("shutter", 0, height, atlas: kit.Bundle).Node;
        title = new(kit, "七七大放送", "冰品大放送");
        leaf.Active = false;
    }

    /// <param name="run">What begins behind it; the base game comes back with a common one.</param>
    /// <param name="onCovered">The moment to change the board too.</param>
    public IEnumerator Change(RunType run, Action? onCovered = null)
    {
        leaf.Active = true;
        sounds.PlaySound("shutter");
        yield return Motions.Over(Seconds, share => Place(1 - share), Ease.OutBounce);
        kit.Worlds.Show(NameOf(run));
        onCovered?.Invoke();
        if (run == RunType.Common)
            yield return Wait.Seconds(0.7f);
        else
        {
            sounds.PlaySound("free_intro");
            title.Open(run == RunType.Sevens ? "七七大放送" : "冰品大放送");
            yield return Wait.Seconds(1.8f);
            title.Close();
        }
        sounds.PlaySound("shutter");
        yield return Motions.Over(Seconds, Place, Ease.InQuad);
        leaf.Active = false;
    }

    private static string NameOf(RunType run) =>
        run switch
        {
            RunType.Sevens => "sevens",
            RunType.Bars => "bars",
            _ => "",
        };

    private void Place(float share) => leaf.LocalPosition = new(0, height * share, 0);
}
