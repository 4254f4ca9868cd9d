using System.Collections;
using Engine;
using Games.CampRoulette;
using Games.Kit;

namespace Game232;

/// <summary>Notices come at once, the wheel steps back while the pools pay, and the free games have scenery of their own.</summary>
public sealed class NormalView : Games.CampRoulette.NormalView
{
    /// <summary>The scenery of the free games.</summary>
    public const string Garden = "free";

    private const float ChangeSeconds = 0.3f;
    private const float RailY = 207;
    private const float RosetteX = 424;
    private const float RosetteY = 190;

    private Node rosette = null!;

    protected override IEnumerator Announce(Func<IEnumerator> show)
    {
        yield return show();
        FadeRoulette(1);
    }

    protected override void PlayJackpotIconSound() => m_SoundMgr.playSound(ESound.NORMAL_ICON_ANI);

    protected override IEnumerator BeginRouletteJackpot(JackpotData jackpot)
    {
        FadeRoulette(0.25f);
        yield return Wait.Seconds(ChangeSeconds);
    }

    protected override void ChangeBackGround(bool isFreeGame) => Kit.Worlds.Show(isFreeGame ? Garden : "");

    /// <summary>The dog chases the cat along the top of the cabinet, and the cat chases him back.</summary>
    protected override Node BuildSunAndMoon()
    {
        const float run = 4;
        // so far that they come out from behind the logo, which is higher than they are
        const float end = 345;
        var rail = Kit.Board.AddNode("Chase", 0, RailY).Add<Sprite>().Node;
        var chase = new Clip().Looping();
        foreach (var (name, x) in ((string, float)[])[("running_cat", -34), ("running_dog", 34)])
        {
            var runner = Character.Create(rail, Kit.Bundle, name, 54).Add(Acts.Walk(Acts.IdleName, 0.3f));
            runner.Speed = 1.4f;
            chase
                .On(name)
                .X((0, x + end), (run, x - end), (2 * run, x + end))
                .ScaleX((0, 1), (run - 0.15f, 1), (run, -1), (2 * run - 0.15f, -1), (2 * run, 1));
        }
        rail.Add<ClipPlayer>().Play(chase);
        return rail;
    }

    /// <summary>A rosette for the camp that has won the bonus.</summary>
    protected override Celestial BuildCelestial()
    {
        rosette = SlotScene.AddLayer(Kit.Root, "Rosette", CampRouletteGame.BonusDepth).AddNode("Celestial");
        rosette.LocalScale = new(0.2f, 0.2f, 1);
        return new(Kit, rosette);
    }

    /// <summary>It hangs beside the camp's figure.</summary>
    protected override void StartCelestialAni()
    {
        rosette.LocalPosition = new(Result.Camp == EBonusCamp.SUN ? -RosetteX : RosetteX, RosetteY, 0);
        base.StartCelestialAni();
    }

    private void FadeRoulette(float alpha)
    {
        if (Roulette.Page is { } page)
            TweenAlpha.Begin(page, ChangeSeconds, alpha);
    }
}
