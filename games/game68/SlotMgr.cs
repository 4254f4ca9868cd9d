using System.Collections;
using Engine;
using Games.Kit;
using static Game68.enuIconKind;
using static Game68.Sounds;

namespace Game68;

/// <summary>The three reels, with the sounds and lights of their landings and the icons that celebrate on the line.</summary>
public sealed class SlotMgr
{
    private const int m_iDelayPlay = 3;
    private const int m_iDelayStop = 12;
    private const int IconEffectTick = 30;
    private const int LineEffectEndTick = 5;

    /// <summary>Of the shadows in which the drums curve away.</summary>
    private const int ShadeHeight = 80;

    private static readonly string[] RollSounds = [Index_NGRoll01, Index_NGRoll02, Index_NGRoll03];
    private static readonly string[] BonusSounds = [Index_BonusIcon1, Index_BonusIcon2, Index_BonusIcon3];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly EffectMgr lights;
    private readonly SlotBars reels;
    private readonly SymbolAnimation[] effects;
    private int m_iDoneReadyCount;
    private int m_iDoneCount;
    private bool isStoppingAll;

    /// <summary>The last reel has not been told to stop yet.</summary>
    private bool isInForecast;

    public SlotMgr(SlotScene kit, SoundHolder sounds, EffectMgr lights)
    {
        (this.kit, this.sounds, this.lights) = (kit, sounds, lights);
        reels = SlotBars.Create(
            kit,
            (bar, reel) =>
            {
                bar.RandomIcon = () => RandomIcon(reel);
                bar.m_funOnReadyFinish.Add(() => OnBarReadyStop(reel));
                bar.m_funOnFinish.Add(OnBarStop);
            }
        );
        foreach (var (side, flip) in ((int, Flip)[])[(1, Flip.None), (-1, Flip.Vertical)])
        {
            var y = side * (kit.Shape.Size.Y - ShadeHeight) / 2;
            kit.Reels.AddSprite("shade", 0, y, (int)kit.Shape.Size.X, ShadeHeight, kit.Bundle).Flip = flip;
        }
        effects =
        [
            .. kit
                .Shape.Cells[GameData.Reels..^GameData.Reels]
                .Select(cell =>
                {
                    var effect = SymbolAnimation.Create(kit.Symbols, kit.Art, kit.SymbolSize);
                    effect.Node.LocalPosition = cell;
                    return effect;
                }),
        ];
    }

    /// <summary>What the reels stop on; none until the result is there.</summary>
    public GameData? Spin { get; private set; }

    public void SetSlotIcon(int[] cells) => reels.Show(cells);

    public void SetSlotData(GameData spin) => reels.Set((Spin = spin).Cells);

    /// <summary>Ends when all reels run: at once in auto play, otherwise they start in turn.</summary>
    public IEnumerator Play()
    {
        (Spin, m_iDoneReadyCount, m_iDoneCount, isStoppingAll) = (null, 0, 0, false);
        sounds.PlaySound(Index_NGRoll01);
        var delay = kit.Panel.IsTurbo ? 0 : m_iDelayPlay;
        yield return reels.StartInTurn([delay, 2 * delay, 3 * delay]);
        yield return Wait.Frames(delay);
    }

    /// <summary>Ends when all reels are at rest.</summary>
    public IEnumerator Stop(bool together)
    {
        isStoppingAll = together;
        return reels.StopInTurn(together ? [0, 0, 0] : [0, m_iDelayStop, 2 * m_iDelayStop]);
    }

    /// <summary>A reel runs twice as long when a pinwheel stands before it.</summary>
    /// <param name="onHope">Such a reel begins its wait.</param>
    public IEnumerator StopInForecast(int frames, Action onHope)
    {
        isInForecast = true;
        for (var reel = 0; reel < GameData.Reels; reel++)
        {
            var isHoped = Spin!.Line[..reel].Contains(Bonus);
            if (isHoped)
                onHope();
            yield return Wait.Frames(isHoped ? 2 * frames : frames);
            reels[reel].setStop();
        }
        isInForecast = false;
        yield return reels.UntilAtRest();
    }

    /// <summary>Brings back the board from which the reels started.</summary>
    public IEnumerator StopAsBefore()
    {
        sounds.StopSound(Index_NGRoll01);
        return Stop(together: true);
    }

    /// <summary>Ends when the icons on these reels have been seen to celebrate. They go on until the next spin.</summary>
    public IEnumerator StartRunLineEffect(int[] winners)
    {
        foreach (var reel in winners)
        {
            var icon = Spin!.Line[reel];
            reels[reel].UnitAt(1).Icon.Alpha = 0;
            effects[reel].SetIcon((int)icon, icon <= Wild2X ? SymbolRank.Wild : SymbolRank.Scatter);
            effects[reel].Shown = true;
            effects[reel].Win();
        }
        return Wait.Frames(LineEffectEndTick + (winners.Length > 0 ? IconEffectTick : 0));
    }

    public void ResetSlotEffect()
    {
        foreach (var (reel, effect) in effects.Index())
            (reels[reel].UnitAt(1).Icon.Alpha, effect.Shown) = (1, false);
    }

    private int RandomIcon(int reel)
    {
        var isLast = reel == GameData.Reels - 1;
        var icon = (enuIconKind)Maths.RandomInt(0, (int)(isLast ? IconMax : SuperBonus));
        return (int)(isLast && icon == Bonus && Spin is { IsSuperBonusForecast: true } ? SuperBonus : icon);
    }

    private void OnBarReadyStop(int reel)
    {
        sounds.PlaySound(Index_NGRollStop);
        if (Spin is not { Line: var line })
            return;
        if (LandingSoundOf(line[reel], reel) is { } sound)
            sounds.PlaySound(sound);
        var landed = m_iDoneReadyCount++;
        sounds.StopSound(RollSounds[landed]);
        if (!isStoppingAll && landed < 2)
            sounds.PlaySound(RollSounds[landed + 1]);
        lights.SetLight(landed);
        // after two pinwheels only the super one is a further step
        if (line[landed] == (landed == 2 && line is [Bonus, Bonus, _] ? SuperBonus : Bonus))
            lights.SetPurpleLineScore();
    }

    private void OnBarStop()
    {
        var rested = m_iDoneCount++;
        if (isInForecast && (rested == 1 || Spin!.Line[0] == Bonus))
            lights.SetLightForecast(rested + 1, isSuper: rested == 1 && Spin!.IsSuperBonusForecast);
        if (rested == 1)
            lights.SetPurpleLineScoreLoop();
        if (rested == 2)
            lights.ClosePurpleLineScoreLoop();
    }

    private static string? LandingSoundOf(enuIconKind icon, int reel) =>
        icon switch
        {
            Bonus => BonusSounds[reel],
            SuperBonus => Index_BonusIcon3,
            Wild2X => Index_NGWild2Icon,
            Wild3X => Index_NGWild3Icon,
            _ => null,
        };
}
