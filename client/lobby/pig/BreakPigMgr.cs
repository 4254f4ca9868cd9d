/*
 * Plays the breaking of a pig as one timed coroutine and reports its stages through callbacks.
 * Play starts Show, which waits for Smash to deal the blows, then shows the coins, fades them and
 * drops in the new pig. Move starts a clip and returns its length, so a caller either waits for it
 * or lets several run at once. The visuals hang under a temporary node that is destroyed just
 * before the last callback.
 */
using System.Collections;
using Engine;

namespace Lobby.PiggyBank;

/// <summary>Three blows of a hammer: the pig cracks and bursts, its coins spill, and a new pig drops into its place.</summary>
internal sealed class BreakPigMgr : Component
{
    private const string Art = PiggyBankMgr.Art;
    private const int Blows = 3;

    /// <summary>
    /// The arm draws back until 0.3 seconds and strikes at 0.4, so waiting for the whole clip puts
    /// sound and shards at the impact.
    /// </summary>
    private static readonly Clip Swing = new Clip().Angle((0, 50), (0.3f, -30), (0.4f, 62, Ease.InCubic));
    private static readonly Clip Shudder = new Clip().ScaleY((0, 0.86f), (0.25f, 1, Ease.OutBack));

    private readonly EventSounds sounds = new(Art);

    /// <summary>
    /// Set by Play before the coroutine runs, so that the onNewPig callback can read which sprite
    /// has landed.
    /// </summary>
    public string NewPig { get; private set; } = "";

    public static BreakPigMgr Build(Node place) => place.AddNode("Break").Add<BreakPigMgr>();

    /// <summary>
    /// The callbacks come in the order onAddCoin, onBreakEnd, onNewPig. By the clips and waits they
    /// fall at about 3.5, 4.7 and 5.4 seconds.
    /// </summary>
    public void Play(string pig, string newPig, string coins, Action onAddCoin, Action onBreakEnd, Action onNewPig)
    {
        NewPig = newPig;
        Run(Show());

        IEnumerator Show()
        {
            var show = Node.AddNode("Show");
            yield return Smash(show, pig);
            var money = show.AddLabel("+" + coins, 0, 30, 76, TextStyle.Amount, 560);
            money.Node.SpringingUp(0.2f);
            yield return Wait.Seconds(1);
            XMain.instance?.lobby?.CoinInjectionMgr?.play(CoinInjectionMgr.ECoinInjection.Gift);
            yield return Wait.Seconds(0.8f);
            onAddCoin();
            // The sum stays opaque for 0.8 seconds after the coins are added, and is gone at 1.2.
            yield return Wait.Seconds(Move(money.Node, new Clip().Alpha((0.8f, 1), (1.2f, 0))));
            onBreakEnd();
            var arrival = new Clip()
                .Y((0, 150), (0.4f, 0, Ease.InCubic))
                .Scale((0, 0.1f), (0.4f, 1))
                .ScaleY((0, 0.1f), (0.4f, 1), (0.5f, 0.85f), (0.7f, 1));
            yield return Wait.Seconds(Move(show.AddSprite(newPig, atlas: Art).Node, arrival));
            // The bits live for 2 seconds at most and were emitted about 3.7 seconds ago, so none
            // is cut off here.
            show.Destroy();
            onNewPig();
        }
    }

    /// <returns>How long it takes.</returns>
    private static float Move(Node node, Clip clip)
    {
        node.GetOrAdd<ClipPlayer>().Play(clip);
        return clip.Duration;
    }

    private static void Spill(Node show, string atlas, string[] sprites, int count) =>
        show.AddNode("Bits")
            .Add<Particles>(bits =>
            {
                (bits.Atlas, bits.SpriteNames, bits.Life, bits.Gravity) = (Atlas.Find(atlas), sprites, (1.2f, 2), 1300);
                (bits.Speed, bits.Direction, bits.Spin, bits.Size) = ((350, 850), (72, 104), (-300, 300), (0.5f, 1));
                (bits.Floor, bits.AlphaOverLife) = (-130, new((0, 1), (0.8f, 1), (1, 0)));
            })
            .Emit(count);

    private IEnumerator Smash(Node show, string sprite)
    {
        var pig = show.AddSprite(sprite, atlas: Art).Node;
        var crack = pig.AddSprite("", 20, -14, 170, 170, Art);
        var arm = show.AddNode("Arm", 190, 60);
        arm.AddSprite("hammer", -30, 90, atlas: Art);
        // With Blows at 3 this runs twice, for crack_1 and crack_2; the last blow, below, bursts
        // the pig instead.
        for (var blow = 1; blow < Blows; blow++)
        {
            yield return Wait.Seconds(Move(arm, Swing));
            sounds.playSound("CRACK");
            crack.SpriteName = $"crack_{blow}";
            Spill(show, Art, ["shard"], 3);
            yield return Wait.Seconds(Move(pig, Shudder));
        }
        yield return Wait.Seconds(Move(arm, Swing));
        sounds.playSound("BOOM");
        pig.Active = arm.Active = false;
        foreach (var side in (int[])[-1, 1])
        {
            // Both halves start in the same place, filled from opposite sides, and so look like
            // the whole pig until they part: side -1 goes to -170 and turns to 50, side 1 mirrors
            // it.
            var half = show.AddSprite(sprite, atlas: Art);
            (half.Kind, half.FillAmount, half.FillInvert) = (SpriteKind.Filled, 0.5f, side > 0);
            Move(
                half.Node,
                new Clip()
                    .X((0, 0), (0.7f, side * 170, Ease.OutQuad))
                    .Angle((0, 0), (0.7f, side * -50))
                    .Alpha((0.4f, 1), (0.8f, 0))
            );
        }
        // Nothing from the halves onward is waited for, so halves, flash, shards and coins fly
        // together while Show goes on.
        Move(show.AddLight("glow", 0, 0, 700).Node, new Clip().Alpha((0, 1), (0.6f, 0)));
        Spill(show, Art, ["shard"], 16);
        Spill(show, "ui", ["coin_00", "coin_02", "coin_04", "coin_10"], 90);
    }
}
