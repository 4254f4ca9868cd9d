/*
 * Builds the bonus world and its layer once, then runs a bonus on them as a single coroutine. Play
 * moves from the main board into that world, has the Selector open its rows and lead them through
 * one Round after another, and returns to the board at the end. Show serves both moves: it swaps
 * the board for the layer and puts the Selector back to its starting state.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Public;

namespace Game41;

/// <summary>The bonus: rows of paper balloons in the moonlight.</summary>
public sealed class BonusGame
{
    private const string World = "bonus";

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly ShowScoreMgr m_ShowScoreMgr;
    private readonly Node stage;
    private readonly Selector m_Selector;

    public BonusGame(SlotScene kit, SoundHolder sounds, ShowScoreMgr score)
    {
        (this.kit, this.sounds, m_ShowScoreMgr) = (kit, sounds, score);
        var night = kit.AddWorld(World);
        night.AddMotes("#c0fff0", rise: 30);
        Soaring.Create(kit, night, new(150, 20), 120, "#fff6ec", yaw: 0.5f);
        Soaring.Create(kit, night, new(-150, -70), 80, "#ffb0c8", yaw: 0.5f);
        // over the panel, whose swipes would take the clicks
        stage = SlotScene.AddLayer(kit.Root, "Bonus", SlotPanelScene.Depth + 1);
        m_Selector = Selector.Create(kit, stage, sounds, score);
        stage.Active = false;
    }

    public IEnumerator Play(BonusGameRoundData[] rounds, bool isAutoPlay)
    {
        yield return m_ShowScoreMgr.SetBonus();
        SoundHolder.StopMusic();
        sounds.PlaySound("banner_end");
        yield return kit.Worlds.GoTo(World, () => Show(true));
        sounds.StartMusic("bonus");
        sounds.PlaySound("rows_open");
        yield return m_Selector.Open();
        // Rolled into an array first, because a Round draws random numbers in its constructor and
        // is used both as the next round, for its targets, and as the one played. A lazy query
        // would roll different numbers each time.
        Round[] scripts = [.. rounds.Select(round => new Round(round, Maths.Dice))];
        foreach (var (index, script) in scripts.Index())
            yield return m_Selector.Play(index, script, scripts.ElementAtOrDefault(index + 1), isAutoPlay);
        sounds.PlaySound("bonus_over");
        SoundHolder.StopMusic();
        yield return kit.Worlds.GoTo("", () => Show(false));
        sounds.StartMusic("music");
    }

    private void Show(bool isShown)
    {
        kit.ShowBoard(!isShown);
        stage.Active = isShown;
        m_Selector.Reset();
    }
}
