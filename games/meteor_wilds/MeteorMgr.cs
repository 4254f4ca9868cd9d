using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;

namespace Games.MeteorWilds;

/// <summary>
/// The show of a group of meteors: the sky darkens and a storm blows, one meteor falls after another, and all calms down.
/// The second show of a round is the greater one. A game adds who looks on, and what else happens in its sky.
/// </summary>
public abstract class MeteorMgr(SlotScene kit)
{
    private const int g_iBayDai1InDuration = 10;
    private const int g_iBayDai2InDuration = 40;
    private const int g_iBayDaiOutDuration = 10;
    private const int g_iTicksBetweenMeteors = 10;

    /// <summary>Streaks a second for each step of the storm.</summary>
    private const int StormRate = 36;

    private Meteor[] m_arrMeteors = [];
    private ViewSounds sounds = null!;
    private ReelMgr reels = null!;
    private Sprite gloom = null!;
    private Particles storm = null!;

    /// <summary>The shows since the meteors were last closed.</summary>
    private int m_iEffectCount;

    protected SlotScene Kit => kit;

    protected abstract MeteorStyle Style { get; }

    /// <summary>A meteor that strikes standing reels takes their icon away.</summary>
    protected virtual bool HidesReelIcons => false;

    public void initialize(Vector3[] cells, ViewSounds sounds, ReelMgr reels)
    {
        (this.sounds, this.reels) = (sounds, reels);
        gloom = kit.Scenery.AddCover("Gloom", Style.Gloom + "00");
        // those who look on stay in the light
        gloom.Node.SiblingIndex = kit.Ground.SiblingIndex;
        storm = kit.Front.AddNode("Storm", 300, 520).Add<Particles>(SetUpStorm);
        m_arrMeteors = Array.ConvertAll(cells, cell => Meteor.Create(kit, cell, Style));
        Build();
    }

    public IEnumerator showMeteors(RoundData round, int[] cells, EMeteorType moment)
    {
        var number = ++m_iEffectCount;
        sounds.ShowOpens(number);
        SetStorm(number);
        EffectIn(number);
        yield return Wait.Frames(number == 1 ? g_iBayDai1InDuration : g_iBayDai2InDuration);
        foreach (var cell in cells)
        {
            yield return Wait.Frames(g_iTicksBetweenMeteors);
            m_arrMeteors[cell].drop(round.g_iArrIcons[cell], () => Hit(cell, moment));
            OnDrop(m_arrMeteors[cell].Node.LocalPosition);
        }
        yield return Wait.While(() => Array.Exists(m_arrMeteors, meteor => meteor.IsAnimating));
        SetStorm(0);
        EffectOut(number);
        yield return Wait.Frames(g_iBayDaiOutDuration);
    }

    public void closeMeteorEffect()
    {
        m_iEffectCount = 0;
        Array.ForEach(m_arrMeteors, meteor => meteor.close());
    }

    /// <summary>Adds the game's own part of the shows to the scene.</summary>
    protected abstract void Build();

    /// <param name="number">1 for the first show of a round, 2 for the second.</param>
    protected abstract void EffectIn(int number);

    protected abstract void EffectOut(int number);

    protected virtual void OnDrop(Vector3 cell) { }

    protected virtual void OnHit(Vector3 cell) { }

    private void Hit(int cell, EMeteorType moment)
    {
        sounds.MeteorHits();
        OnHit(m_arrMeteors[cell].Node.LocalPosition);
        if (HidesReelIcons && moment == EMeteorType.After_Stop)
            reels.SetSloatDisable([.. m_arrMeteors.Select(meteor => meteor == m_arrMeteors[cell])]);
    }

    private void SetStorm(int strength)
    {
        storm.Rate = StormRate * strength * strength;
        TweenAlpha.Begin(gloom.Node, 0.25f, strength == 0 ? 0 : 0.3f + 0.15f * strength);
    }

    private void SetUpStorm(Particles streaks)
    {
        (streaks.Atlas, streaks.SpriteNames, streaks.Material) = (
            Atlas.Find("ui"),
            [Style.StormSprite],
            Material.Additive
        );
        (streaks.Life, streaks.Speed, streaks.Size) = (1, (1100, 1900), Style.StormSize);
        (streaks.Direction, streaks.Rotation, streaks.Spread) = (Style.StormAngle, Style.StormAngle, new(2600, 100));
        streaks.Tints = [Color.White, Color.FromHex(Style.Light)];
    }
}
