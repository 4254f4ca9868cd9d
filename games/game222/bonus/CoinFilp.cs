/*
 * Animates one coin through a round of the flip. InitState lays it down, PlayTurn spins it towards
 * a face that is fixed beforehand, StopTuen lets it land there, and PlayWin sends it into a bank
 * and takes it off the table. Callers wait on IsMoving between these steps, since the spin and the
 * flight both write the coin's state.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Game222;

/// <summary>
/// The numbers count: Turn multiplies them by half a turn, and BonusGameMgr finds its buttons by
/// them.
/// </summary>
public enum CoinType
{
    Head,
    Tail,
}

/// <summary>A coin of the bonus: it spins in the air until it is told to stop, and may then fly into a bank.</summary>
public sealed class CoinFilp : Component
{
    private const int Size = 64;
    private const float trunAniSecond = 0.3f;
    private const float winAniSecond = 1;
    private const float delayShowMoveTime = 0.1f;
    private const float MoveSeconds = 0.45f;
    private const float Hop = 30;

    private Sprite image = null!;
    private Sprite light = null!;
    private bool stopTurn;

    /// <summary>The face that is up, or will be when it stops.</summary>
    public CoinType type { get; private set; }

    /// <summary>It turns, celebrates or flies.</summary>
    public bool IsMoving { get; private set; }

    public static CoinFilp Create(Node parent, string art) =>
        parent
            .AddNode("Coin")
            .Add<CoinFilp>(coin =>
            {
                coin.light = coin.Node.AddLight("rays", 0, 0, Size * 5 / 2, "#ffd870");
                coin.light.Node.Turning(3);
                coin.image = coin.Node.AddSprite("coin_head", 0, 0, Size, Size, art);
            });

    /// <summary>Lays it down with either face up.</summary>
    public void InitState(Vector3 place)
    {
        (Node.LocalPosition, Node.LocalScale, Node.Active, light.Alpha) = (place, Vector3.One, true, 0);
        // The face shown is also stored, since Turn starts its spin from it.
        ShowFace(type = (CoinType)Maths.RandomInt(0, 2));
    }

    public void PlayTurn(CoinType target) => Run(Turn(target));

    /// <summary>
    /// Turn clears this flag when it begins, so a stop that is asked for earlier is lost.
    /// </summary>
    public void StopTuen() => stopTurn = true;

    /// <param name="slot">On the canvas.</param>
    public void PlayWin(Vector3 slot)
    {
        IsMoving = true;
        // The slot is converted to the parent's space, in which LocalPosition is measured.
        var (from, to) = (Node.LocalPosition, Node.Parent!.ToLocal(slot));
        Tween
            .Value(0, 1, winAniSecond, Celebrate)
            .Wait(delayShowMoveTime)
            .Then(0, 1, MoveSeconds, Fly)
            .Ease(Ease.InQuad)
            .Call(() => IsMoving = Node.Active = false)
            .Bind(this);

        void Celebrate(float share)
        {
            // Full light after a quarter of the time. The sine makes two swells up to 1.3 and is
            // back at 1 when the flight begins.
            light.Alpha = Math.Min(1, share * 4);
            Node.LocalScale = Vector3.One * (1 + 0.3f * MathF.Abs(MathF.Sin(share * MathF.Tau)));
        }

        void Fly(float share) =>
            (Node.LocalPosition, Node.LocalScale) = (Vector3.Lerp(from, to, share), Vector3.One * (1 - share / 2));
    }

    private IEnumerator Turn(CoinType target)
    {
        var half = (int)MathF.Round(trunAniSecond / 2 * Time.Rate);
        // Must be read before the next line overwrites type with the target. With a half turn of 9
        // frames, heads lie at frame 0 and tails at 9 of 18.
        var frame = (int)type * half;
        (IsMoving, stopTurn, type) = (true, false, target);
        // After the stop it spins on until the target's flat frame comes round, so it doesn't jump
        // to another face.
        for (var height = 0f; !stopTurn || frame != (int)target * half; frame = (frame + 1) % (2 * half))
        {
            var width = MathF.Cos(frame * MathF.PI / half);
            // Each frame closes 18% of the gap to the hop's height, or to the table once stopped.
            height += ((stopTurn ? 0 : Hop) - height) * 0.18f;
            ShowFace(width >= 0 ? CoinType.Head : CoinType.Tail, MathF.Abs(width), height);
            yield return null;
        }
        ShowFace(target);
        IsMoving = false;
    }

    private void ShowFace(CoinType face, float width = 1, float height = 0)
    {
        // A coin nearer to the viewer looks larger: 1.25 at the full hop of 30.
        var size = 1 + height / Hop * 0.25f;
        image.SpriteName = face == CoinType.Head ? "coin_head" : "coin_tail";
        (image.Node.LocalScale, image.Node.LocalPosition) = (new(size, size * width, 1), new(0, height, 0));
    }
}
