/*
 * Gives the view of the multiplying wilds its lagoon, its shell counter, its wave and its own
 * sounds. Dress builds the parts that the other overrides use, and OnAnimated answers the cells it
 * is given with bursts and sounds. The way into the free spins takes three steps: OnBonusFound
 * fades the music out, StartBonusShow lets the wave bring the other world, and EndBonusShow starts
 * the music that goes with it.
 */
using System.Collections;
using Engine;
using Games.Kit;
using MultiplyingWilds;
using static MultiplyingWilds.RoundData;

namespace Game249;

/// <summary>Mermaid, pearls and potion have sounds of their own, the reels stop softly, and a wave opens the free spins.</summary>
public sealed class GameView : SpinView
{
    private const int Mermaid = 8;

    protected override Notice Total => new("深海寶藏") { Light = "#ff9ad0" };

    private Lagoon lagoon = null!;
    private Wave m_BonusEffect = null!;
    private Particles notes = null!;
    private Particles pearls = null!;
    private Particles hearts = null!;

    protected override float PlaneY => -270;

    protected override void Dress()
    {
        lagoon = new(Kit, Free, Board.ReelFrames);
        Counter = NewFreeSpinMgr.Create<ShellCounter>(Kit);
        m_BonusEffect = new(Kit);
        (notes, hearts) = (AddRising("note"), AddRising("heart"));
        pearls = Kit.AddBurst(Kit.Front, "pearl");
    }

    protected override void OnReelsStart()
    {
        // The sound of the last win may still be running and would mix with that of the reels.
        Sounds.StopSoundEverywhere("win_small");
        Sounds.PlaySound("reel", loop: true);
    }

    /// <summary>
    /// Empty, so whatever the base does at the landing of a reel is left out.
    /// </summary>
    protected override void OnReelLanded() { }

    protected override void OnTeaser(Teaser teaser)
    {
        if (teaser.HasWild || teaser.HasBonus)
            Sounds.PlaySound("anticipation");
    }

    protected override void OnWin(RoundData board)
    {
        if (board.WinsWith(Mermaid))
            lagoon.Sing();
    }

    /// <summary>Each kind of icon sounds once.</summary>
    protected override void OnAnimated(bool[] cells, bool withSound)
    {
        // The bursts come with or without sound; each filter picks its cells by their icon.
        Burst(notes, 3, cells, icon => icon == Mermaid);
        Burst(pearls, 7, cells, icon => WorthOf(icon) > 0);
        Burst(hearts, 6, cells, icon => icon == JPIndex);
        // Empty when withSound is false. An index means the same cell in Board.Icons and in cells.
        var icons = Board.Icons.Where((_, cell) => withSound && cells[cell]);
        // Three mermaids give one "mermaid", as Distinct leaves each icon once. OfType drops the
        // null that SoundOf returns for icons without a sound.
        foreach (var sound in icons.Distinct().Select(SoundOf).OfType<string>())
            Sounds.PlaySound(sound);
    }

    protected override void OnBonusFound() => SoundHolder.StopMusic(fade: true);

    protected override IEnumerator StartBonusShow(RoundData board)
    {
        // The method is no iterator itself: the sound starts as soon as it is called, and the
        // caller gets the wave's own coroutine to run. The world changes in onHigh, at a moment
        // the wave chooses.
        Sounds.PlaySound("wave");
        return m_BonusEffect.Play(board.m_iBonusCount, onHigh: () => Kit.Worlds.Show(Free));
    }

    protected override void EndBonusShow() => Sounds.StartMusic(Free, fade: true);

    protected override void ShowSpinsLeft(int left, bool isFirst)
    {
        Sounds.PlaySound("shell");
        base.ShowSpinsLeft(left, isFirst);
    }

    protected override void OnFreeSpinsOver() => Sounds.PlaySoundWithDuckOtherSound("free_end");

    private static string? SoundOf(int icon) =>
        icon switch
        {
            Mermaid => "mermaid",
            Wildx2Index or Wildx3Index or Wildx5Index => "pearl",
            JPIndex => "potion",
            _ => null,
        };

    /// <summary>
    /// Negative gravity makes these bits rise, and the small ranges of angle and spin keep them
    /// nearly upright at the start.
    /// </summary>
    private Particles AddRising(string sprite)
    {
        var bits = Kit.AddBurst(Kit.Front, sprite);
        (bits.Gravity, bits.Speed, bits.Life) = (-170, (60, 190), (1.1f, 1.7f));
        (bits.Rotation, bits.Spin) = ((-20, 20), (-30, 30));
        return bits;
    }
}
