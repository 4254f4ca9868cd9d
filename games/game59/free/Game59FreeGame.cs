/*
 * Dresses the game for the free spins and drives their effects. ChangeFreeGamePage and
 * ChangeMainGamePage start the girls and the frame of light without waiting, while the methods
 * that return an IEnumerator are there to be waited for. SetFreeSpinCount carries the count to
 * both the notice and the panel, so call it before ShowFreeSpins. A fireball takes separate calls
 * with the same key: FireballAniPlay brings it down, Burn lights its cells, and FireWallAniReset
 * puts them out.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Game.Tool;
using Games.Kit;

namespace Game59;

/// <summary>The night of the free games: its cheerleaders and lamps, the count of spins, and the fireball.</summary>
public sealed class Game59FreeGame
{
    public const string World = "free";

    /// <summary>For which a ball of fire is in the air.</summary>
    private const int FlightFrames = 20;

    /// <summary>Patterns of the middle reel, which the ball may reach from either side.</summary>
    private static readonly int[] FromEitherSide = [1, 4, 7, 12, 17];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly GirlAni[] girls;
    private readonly FrameAni m_frameAni;
    private readonly TextAni m_freespinsTxt;
    private readonly AbstractSpriteNumber m_freespinsNumPicMgr;
    private readonly AddFSAni m_addFSAni;
    private readonly Ball fireball;
    private readonly FireWall fireWall;
    private readonly Particles sparks;
    private int m_iFreeSpinCount;

    public Game59FreeGame(SlotScene kit, SoundHolder sounds)
    {
        (this.kit, this.sounds) = (kit, sounds);
        var night = kit.AddWorld(World);
        night.AddMotes("#ff9040", rise: 60);
        LightEffect.Create(night);
        girls = [new(kit, night, -1), new(kit, night, 1)];
        m_frameAni = new(kit);
        m_freespinsTxt = new(kit, kit.Notices, 0, 60, 120, "免費遊戲");
        m_freespinsTxt.Node.AddLight("glow", 0, -40, 0, "#ff7020a0").SetSize(900, 420);
        m_freespinsNumPicMgr = kit.AddNumber(m_freespinsTxt.Node, 0, -130, 130);
        m_addFSAni = new(kit, sounds);
        fireWall = new(kit);
        fireball = new(kit, kit.Front, 110, burns: true);
        sparks = kit.Front.AddSparks(Color.FromHex("#ff8030"));
        (sparks.Rate, sparks.Speed, sparks.Spread, sparks.Node.LocalPosition) = (0, (120, 720), new(90, 60), default);
    }

    public void ChangeFreeGamePage()
    {
        Array.ForEach(girls, girl => girl.StartAniPlay());
        kit.Panel.Run(m_frameAni.Open());
    }

    public void ChangeMainGamePage()
    {
        Array.ForEach(girls, girl => girl.EndAniPlay());
        kit.Panel.Run(m_frameAni.Close());
        // SetFreeSpinCount adds to this, so the next free games must find 0 here. The number in
        // the notice keeps its old value until that call.
        m_iFreeSpinCount = 0;
        kit.Panel.closeFreeSpinSign();
    }

    /// <summary>Adds to the count, or takes from it.</summary>
    public void SetFreeSpinCount(int change)
    {
        m_iFreeSpinCount += change;
        m_freespinsNumPicMgr.SetNumber(m_iFreeSpinCount);
        kit.Panel.setFreeSpinCount(m_iFreeSpinCount);
    }

    /// <summary>
    /// Has no yield of its own, so the sound plays at the call and not when the returned routine is
    /// first stepped.
    /// </summary>
    public IEnumerator ShowFreeSpins()
    {
        sounds.PlaySound("free_spins");
        return m_freespinsTxt.FadeInPlay("免費遊戲");
    }

    public IEnumerator HideFreeSpins() => m_freespinsTxt.FadeOutPlay();

    public IEnumerator AddFreeSpins(int added)
    {
        yield return m_addFSAni.Play(added);
        // Comes after the slide, so the count rises once the text has gone by.
        SetFreeSpinCount(added);
    }

    /// <summary>Falls out of the sky on the cells of a pattern.</summary>
    public IEnumerator FireballAniPlay(int key)
    {
        var cells = Fireball.CellsOf(key).Select(cell => kit.Shape.CellsByColumns[cell]).ToArray();
        var middle = cells.Aggregate(Vector3.Zero, (sum, cell) => sum + cell) / cells.Length;
        // 1 is the right, -1 the left. Patterns outside the list skip the toss and get the ball
        // from the left.
        var side = FromEitherSide.Contains(key) && Maths.RandomInt(0, 2) == 1 ? 1 : -1;
        yield return fireball.Fly(
            new(side * 760, 430),
            new(middle.X, middle.Y),
            (float)FlightFrames / Time.Rate,
            40,
            (0.6f, 1.25f),
            Ease.InQuad
        );
        // Fly leaves the ball visible where it ends.
        fireball.Hide();
        // Whole division shares out the 20 sparks: three cells would get 6 each, 18 in all.
        foreach (var cell in cells)
            sparks.EmitAt(cell, 20 / cells.Length);
        // Runs on the panel, so this routine ends without waiting for the shaking.
        kit.Panel.Run(kit.Board.Rattle(1.2f, 0.35f));
    }

    public void Burn(int key) => fireWall.Play(Fireball.CellsOf(key));

    public void FireWallAniReset() => fireWall.Play();
}
