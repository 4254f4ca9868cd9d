namespace Game223;

/// <summary>The music of the terrace plays on from spin to spin. Each god has a voice of his own.</summary>
public sealed class SoundMgr : Games.CoinBonus.SoundMgr
{
    /// <summary>In the order of the icons.</summary>
    private static readonly string[] Gods = ["apollo", "venus", "athena", "artemis"];

    public void PlayLightingSound() => PlaySound("lightning");

    public override void OnEnter(bool isPending)
    {
        if (!isPending)
            PlayMusic(NormalMusic, isFading: false);
    }

    public override void PlayGoldGetSound() => PlaySound("win_medium");

    public override void PlayLineSound(int icon) => PlaySound(icon < Gods.Length ? Gods[icon] : "line");

    public override void OnFreeGamesStart() => PlayMusic(FreeGameMusic);

    public override void OnBonusStart() => PlayMusic(BonusMusic);

    public override void OnFeatureEnd(bool isBonus) => PlayMusic("triumph");

    public override void OnFeatureOver()
    {
        StopMusic();
        PlayMusic(NormalMusic, isFading: false);
    }

    public override void OnRoundEnd(bool isAutoPlay) { }
}
