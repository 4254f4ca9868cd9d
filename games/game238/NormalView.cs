/*
 * Adds two layers of effects over the board, with one glitter and one ring for each cell. Prepare
 * builds them all in advance and hides them; playIconAnimation then switches on those that fit the
 * chosen cells, and stopIconAnimation hides them again. The view also supplies the game's sounds
 * and meteors, and logs how many frames pass between a complete board and the end of the round.
 */
using System.Numerics;
using Engine;
using Games.MeteorWilds;

namespace Game238;

/// <summary>Two further layers lie over a win: wilds glitter, and a ring of flakes turns round the scatters.</summary>
public sealed class NormalView : Games.MeteorWilds.NormalView
{
    private const int Flakes = 8;

    private SoundMgr sounds = null!;
    /// <summary>
    /// Empty until Prepare has filled it, so stopIconAnimation can run before that without finding
    /// null.
    /// </summary>
    private Node[] m_arrWildAnimationObject = [];
    private Node[] m_arrFreeGameAnimationObject = [];

    /// <summary>The frame in which the latest board was complete.</summary>
    private long completedAt;

    protected override ViewSounds Sounds => sounds;

    protected override int g_iFreeGameIconDuration => 60;

    protected internal override void OnRoundEnd() => Log.Info($"TotalTick_{Time.Frame - completedAt}");

    protected override void Prepare()
    {
        // Sounds returns this field, so it is set before the base prepares; anything reading it
        // earlier would get null.
        sounds = new(Kit);
        base.Prepare();
        m_arrWildAnimationObject = Array.ConvertAll(Rules.Coordinates, BuildGlitter);
        m_arrFreeGameAnimationObject = Array.ConvertAll(Rules.Coordinates, BuildRing);
        // New layers are visible until told otherwise, so they are hidden once both arrays exist.
        stopIconAnimation();
    }

    protected override MeteorMgr CreateMeteors() => new Hail(Kit);

    protected override void OnPostspin() => completedAt = Time.Frame;

    protected override void playIconAnimation(bool[] cells, bool isAward)
    {
        base.playIconAnimation(cells, isAward);
        // Index pairs each icon with its cell, and only marked cells are touched. Others keep
        // their state until stopIconAnimation.
        foreach (var (cell, icon) in Round.g_iArrIcons.Index().Where(it => cells[it.Index]))
        {
            // The pattern covers both wilds as a whole, so the glitter needs a wild of either kind
            // and no award.
            m_arrWildAnimationObject[cell].Active =
                !isAward && icon is GameData.WILD_INDEX or GameData.SUPER_WILD_INDEX;
            // During an award every marked cell gets the ring, whatever its icon; otherwise only
            // scatters do.
            m_arrFreeGameAnimationObject[cell].Active = isAward || icon == GameData.FREE_GAME_INDEX;
        }
    }

    protected override void stopIconAnimation()
    {
        base.stopIconAnimation();
        foreach (var layer in m_arrWildAnimationObject.Concat(m_arrFreeGameAnimationObject))
            layer.Active = false;
    }

    private Node BuildGlitter(Vector3 cell)
    {
        var glitter = Kit.Front.AddNode("WildLayer", cell.X, cell.Y);
        glitter.AddLight("glow_ring", 0, 0, 210, "#80e0ff").Node.Beating(1.15f);
        glitter.AddGlints(0, 0, 130, 130, rate: 14);
        return glitter;
    }

    private Node BuildRing(Vector3 cell)
    {
        var ring = Kit.Front.AddNode("FreeGameLayer", cell.X, cell.Y).Turning(3);
        for (var i = 0; i < Flakes; i++)
        {
            // Spreads the flakes evenly on a circle of radius 80: flake 0 lies at (80, 0), flake 2
            // a quarter turn on at (0, 80).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Flakes);
            ring.AddSprite("debris", 80 * cos, 80 * sin, 40, 40, Kit.Bundle);
        }
        return ring;
    }
}
