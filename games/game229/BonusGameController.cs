/*
 * Adds a gun to the picking bonus of the base class. When a poster is opened, OnOpened fires the
 * gun towards it, leaves a hole or a blood mark and starts the celebration; showScore then plays
 * the sound of the row and lowers the gun. The marks hang on the posters and are collected in a
 * list, so that Show can remove them whenever the bonus opens or closes. initBounsGame has to come
 * first, as it builds the gun that the other methods use.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Games.PickRows;

namespace Game229;

/// <summary>A gun swings round and shoots the poster that is picked. What the row holds is heard once it has been seen.</summary>
public sealed class BonusGameController : Games.PickRows.BonusGameController
{
    /// <summary>
    /// Posters from position 4 on are shot to the right with Get_L, and 0 to 3 to the left with
    /// Get_R.
    /// </summary>
    private const int RightGunIndex = 4;
    private const int EffectDepth = 8;
    private const float RestAngle = 10;

    /// <summary>
    /// The clips find the flash by the path Aim/flash, so the node names given in initBounsGame
    /// must match it.
    /// </summary>
    private static readonly AnimatorController GunMoves = new AnimatorController()
        .State("ready", new Clip().On("Aim/flash").Alpha((0, 0)))
        .State("from the left", Shot(1), trigger: "Get_L")
        .State("from the right", Shot(-1), trigger: "Get_R");

    private readonly List<Node> marks = [];
    private Animator m_gun = null!;
    private Node aim = null!;

    protected override float FirstRowY => -80;

    public override void initBounsGame(SlotScene kit, LanternLook look)
    {
        foreach (var side in (int[])[-1, 1])
            Node.AddSprite("post", side * 360, -240, atlas: kit.Bundle).Depth = -1;
        // Two nodes, because the clips set angle, shift and mirroring on the outer one while the
        // inner one keeps the aim. On a single node the recoil would overwrite the aim.
        var gun = Node.AddNode("Gun", 0, -170);
        aim = gun.AddNode("Aim");
        aim.AddSprite("gun", 0, 0, 200, 200, kit.Bundle).Depth = EffectDepth + 1;
        aim.AddSprite("arm", -96, -128, atlas: kit.Bundle).Depth = EffectDepth + 2;
        aim.AddSprite("flash", 140, 8, 130, 130, kit.Bundle).Depth = EffectDepth;
        m_gun = gun.Add<Animator>(animator => animator.Controller = GunMoves);
        base.initBounsGame(kit, look);
    }

    public override void Show(bool isOpen)
    {
        base.Show(isOpen);
        marks.ForEach(mark => mark.Destroy());
        marks.Clear();
        aim.LocalAngle = RestAngle;
    }

    protected override void OnOpened(Lantern lantern, int position, BonusData row)
    {
        Sounds.PlaySound(EGameSound.BG_Select);
        m_gun.SetTrigger(position >= RightGunIndex ? "Get_L" : "Get_R");
        var way = lantern.Node.Position - m_gun.Node.Position;
        // The sideways distance is taken without its sign, because the clip mirrors the whole gun
        // for shots to the left. A poster 100 to the left and 100 up gives 45 degrees, which the
        // mirroring turns to the upper left.
        aim.LocalAngle = float.RadiansToDegrees(MathF.Atan2(way.Y, MathF.Abs(way.X)));
        var isGameOver = row.g_LanterState == ELanternState.GameOver;
        var mark = isGameOver
            ? lantern.Node.AddSprite("blood", 18, -14, 84, 84, Kit.Bundle)
            : lantern.Node.AddSprite("hole", 34, -28, 34, 34, Kit.Bundle);
        mark.Depth = EffectDepth;
        mark.Node.Add<ClipPlayer>().Play(new Clip().Scale((0, 0), (0.06f, 2.2f), (0.25f, 1, Ease.OutQuad)));
        marks.Add(mark.Node);
        Celebrate(lantern, row);
    }

    protected override IEnumerator showScore(BonusData row)
    {
        // This method is no iterator itself, so the sound and the lowering begin as soon as it is
        // called, before the returned routine takes its first step.
        PlayOpeningSound(row);
        // out of the way of the number that was hit
        Tween.Value(aim.LocalAngle, RestAngle, 0.3f, angle => aim.LocalAngle = angle).Ease(Ease.OutQuad).Bind(this);
        return base.showScore(row);
    }

    /// <param name="side">1 to shoot to the right, -1 to the left.</param>
    private static Clip Shot(int side) =>
        new Clip()
            .ScaleX((0, side))
            .Angle((0, 0), (0.08f, side * 22, Ease.OutQuad), (0.5f, 0))
            .X((0, 0), (0.08f, side * -30, Ease.OutQuad), (0.5f, 0))
            .On("Aim/flash")
            .Alpha((0, 1), (0.1f, 1), (0.2f, 0))
            .Scale((0, 0.6f), (0.2f, 1.5f, Ease.OutQuad));
}
