/*
 * Plays the scratch cards unattended by pressing what a player would press. It looks its pages up
 * anew at each use, inactive ones included, and mostly does nothing if they are missing.
 */
using Engine;
using Games.Kit;
using Lobby;

namespace Game79;

/// <summary>Buys one of the cards on sale, and has it uncovered.</summary>
public sealed class ScratchBot : Bot
{
    public override bool IsPlaying => Find<Game79Main>() is { IsPlaying: true };

    public override bool CanPay => Goods.Any(item => item.Card.iCost <= BasicInfo.Money);

    private static IReadOnlyList<SelectCardItem> Goods => Find<SelectCardPage>()?.Goods ?? [];

    public override void Bet()
    {
        // An earlier card is put away first, because buyCard ignores orders while the page has
        // one.
        Find<ScratchPage>()?.onPressDownClose();
        if (Goods is { Count: > 0 } goods)
            Find<Game79Main>()!.buyCard(Maths.RandomOf(goods).Card);
    }

    public override void Hurry() => Find<ScratchPage>()?.onPressDownAutoScratch();

    /// <summary>
    /// A finished card is closed with a chance of one in eight per call, so it stays for a while.
    /// </summary>
    public override void Choose(Random random)
    {
        if (IsPlaying)
            Hurry();
        else if (random.Next(8) == 0)
            Find<ScratchPage>()?.onPressDownClose();
    }

    private static T? Find<T>()
        where T : Component => Scenes.Current.GetBelow<T>(inactiveToo: true).FirstOrDefault();
}
