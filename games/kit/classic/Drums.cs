using System.Collections;
using Engine;

namespace Games.Kit;

/// <summary>
/// The three reels of a one-line machine, and over each the symbol that acts when the line wins. The theme draws the
/// sprites "payline", "pointer" and "shade". Make them when the view is prepared.
/// </summary>
public sealed class Drums
{
    public const int Count = ReelStop.Reels;

    private readonly SlotScene kit;
    private readonly DrumSetting setting;
    private readonly SymbolAnimation[] symbols;

    public Drums(SlotScene kit, DrumSetting setting)
    {
        (this.kit, this.setting) = (kit, setting);
        var (width, height) = ((int)kit.Shape.Size.X, (int)kit.Shape.Size.Y);
        kit.Reels.AddSprite("payline", 0, 0, width, 6, kit.Bundle);
        All = Array.ConvertAll(kit.Shape.Cells, cell => Drum.Create(kit, cell.X, setting));
        foreach (var drum in All)
            drum.SpreadIcons();
        kit.Reels.AddSprite("shade", 0, 0, width, height, kit.Bundle);
        Mask = kit.Reels.AddSprite("white", 0, 0, width, height);
        (Mask.Color, Mask.Node.Active) = (Color.FromHex(setting.MaskColor), false);
        foreach (var side in (int[])[-1, 1])
            kit.Front.AddSprite("pointer", side * (width / 2f + 6), 0, atlas: kit.Bundle).Flip =
                side > 0 ? Flip.Horizontal : Flip.None;
        symbols = Array.ConvertAll(
            kit.Shape.Cells,
            cell =>
            {
                var symbol = SymbolAnimation.Create(kit.Symbols, kit.Art, setting.IconSize);
                symbol.Node.LocalPosition = cell;
                return symbol;
            }
        );
    }

    public Drum[] All { get; }

    /// <summary>Darkens the reels while the line wins.</summary>
    public Sprite Mask { get; }

    public bool AreRunning => Array.TrueForAll(All, drum => drum.Bar.IsRunning);

    public bool AreIdle => Array.TrueForAll(All, drum => drum.Bar.IsIdle);

    public Drum this[int reel] => All[reel];

    public void Show(ReelStop[] stops)
    {
        foreach (var (drum, stop) in All.Zip(stops))
            drum.Show(stop);
    }

    public void Start()
    {
        foreach (var drum in All)
            drum.Start();
    }

    /// <summary>Stops the reels from the left, and waits until all are at rest.</summary>
    /// <param name="seconds">Before each reel's stop; with 0 they stop together.</param>
    public IEnumerator Stop(ReelStop[] stops, float seconds = 0)
    {
        foreach (var (drum, stop) in All.Zip(stops))
        {
            if (seconds > 0)
                yield return Wait.Seconds(seconds);
            drum.Stop(stop);
        }
        yield return UntilIdle();
    }

    /// <summary>For a spin without a result: the reels come back to where they stood.</summary>
    public IEnumerator StopAsBefore() => Stop(Array.ConvertAll(All, drum => drum.Target));

    public IEnumerator UntilIdle() => Wait.While(() => !AreIdle);

    /// <summary>The icons on the line act over darkened reels. If they do so already, they go on.</summary>
    public void ShowWin()
    {
        Mask.Node.Active = true;
        for (var reel = 0; reel < Count; reel++)
            if (!symbols[reel].Shown)
                Act(reel, All[reel].Target.Icon);
    }

    /// <summary>An icon acts in the place of the one on the line.</summary>
    public void Act(int reel, int icon)
    {
        All[reel].Bar.setCenterSpriteActive(false);
        symbols[reel].Shown = true;
        symbols[reel].SetIcon(icon, setting.RankOf(icon));
        symbols[reel].Win();
    }

    public void HideWin()
    {
        Mask.Node.Active = false;
        foreach (var (drum, symbol) in All.Zip(symbols))
        {
            drum.Bar.setCenterSpriteActive(true);
            symbol.Shown = false;
        }
    }

    /// <summary>A hidden band of light along the line, for a win.</summary>
    public Sprite AddBeam(string color)
    {
        var width = (int)kit.Shape.Size.X;
        var beam = kit.Reels.AddLight("glow", 0, 0, 0, color).Breathing(0.6f, 0.25f);
        beam.SetSize(width * 5, 260);
        beam.Node.AddLight("glow", 0, 0, 0, "#ffffff").SetSize(width * 5, 36);
        beam.Node.Active = false;
        return beam;
    }

    /// <summary>A hidden frame of light round a reel: for suspense, or for a stop that promises something.</summary>
    public Node AddHalo(int reel, string color) => kit.AddHalo(reel, color);
}
