using System.Collections;
using Engine;
using Games.CampRoulette;

namespace Game236;

/// <summary>The scene darkens round every notice, chimes ring while a pool is won, and a clock turns behind the reels.</summary>
public sealed class NormalView : Games.CampRoulette.NormalView
{
    private const float FadeSeconds = 0.2f;

    /// <summary>Of the celestial rings while the board stands before them: their teeth would look out behind its frame.</summary>
    private const float BehindBoard = 0.74f;

    private Sprite m_taFadeGameScene = null!;
    private Node rings = null!;

    protected override void Prepare()
    {
        m_taFadeGameScene = Kit.Notices.AddCover("Fade", "#05020c00");
        // under the notices' own shade
        m_taFadeGameScene.Depth = -3;
        base.Prepare();
    }

    protected override IEnumerator Announce(Func<IEnumerator> show)
    {
        yield return FadeScene(0.35f);
        yield return show();
        yield return FadeScene(0);
    }

    protected override void PlayJackpotIconSound() => m_SoundMgr.playSound(ESound.JACKPOT_ICON_ANI, loop: true);

    protected override IEnumerator BeginRouletteJackpot(JackpotData jackpot)
    {
        if (jackpot.WonPools.Length > 0)
            PlayJackpotIconSound();
        yield break;
    }

    /// <summary>The two ride opposite each other on the clock's wheel.</summary>
    protected override Node BuildSunAndMoon()
    {
        var clock = Kit.Scenery.AddNode("Clock").Add<Sprite>().Node;
        var brass = clock.AddSprite("celestial_main", 0, 0, 370, 370, Kit.Bundle);
        // dull, or its teeth would outshine the symbols
        brass.Color = Color.FromHex("#a08070");
        var wheel = brass.Node.Turning(60);
        wheel.AddSprite("celestial_sun", 0, 146, 76, 76, Kit.Bundle);
        wheel.AddSprite("celestial_moon", 0, -146, 76, 76, Kit.Bundle);
        return clock;
    }

    protected override Celestial BuildCelestial() => new(Kit, rings = Kit.Scenery.AddNode("Celestial", 0, 8));

    protected override void ChangeBackGround(bool isFreeGame)
    {
        var scale = isFreeGame ? BehindBoard : 1;
        rings.LocalScale = new(scale, scale, 1);
    }

    protected override void StartCelestialAni()
    {
        base.StartCelestialAni();
        Kit.Worlds.Show(Camp.Name);
    }

    protected override void StopCelestialAni()
    {
        base.StopCelestialAni();
        Kit.Worlds.Show("");
    }

    private IEnumerator FadeScene(float darkness)
    {
        TweenAlpha.Begin(m_taFadeGameScene.Node, FadeSeconds, darkness);
        yield return Wait.Seconds(FadeSeconds);
    }
}
