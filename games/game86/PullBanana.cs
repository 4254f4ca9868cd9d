using Engine;
using Games.Kit;

namespace Game86;

/// <summary>The banana at the machine's side is its lever. It drops away for the free spins, in which nobody pulls it.</summary>
public sealed class PullBanana
{
    private const float RestY = -50;
    private const float BelowY = -760;

    private static readonly Clip DropOut = new Clip().Y((0, RestY), (0.15f, -20), (0.7f, BelowY, Ease.InQuad));
    private static readonly Clip Loop = new Clip().Looping().Angle((0, 0), (0.5f, 3), (1.5f, -3), (2, 0));

    private readonly Lever lever;
    private readonly ClipPlayer player;

    /// <summary>It still swings from the last pull.</summary>
    private bool isPerforming;

    public PullBanana(SlotScene kit)
    {
        lever = Lever.Create(kit, kit.Shape.Size.X / 2 + 76, RestY);
        player = lever.Node.Add<ClipPlayer>();
        player.Finished.Add(() =>
        {
            if (isPerforming)
                Play(Loop, speed: 0.5f);
        });
    }

    /// <summary>False, and nothing done, while it still swings.</summary>
    /// <param name="isBack">It comes up from below after the free spins.</param>
    public bool Perform(bool isBack = false)
    {
        if (isPerforming)
            return false;
        lever.Pull();
        Play(
            new Clip()
                .Y((0, isBack ? BelowY : RestY), (0.4f, RestY, Ease.OutBack))
                .Angle((0, 0), (0.25f, 0), (0.4f, -10), (0.65f, 8), (0.9f, -5), (1.2f, 3), (1.5f, 0))
        );
        return isPerforming = true;
    }

    public void Drop() => Play(DropOut);

    private void Play(Clip clip, float speed = 1)
    {
        (isPerforming, player.Speed) = (false, speed);
        player.Play(clip);
    }
}
