using Games.Kit;
using House;
using Lobby;
using Lobby.Inbox;

namespace Tests.Features;

/// <summary>What the tests of events begin and end with.</summary>
internal static class Celebrating
{
    /// <summary>Somebody who comes as a run of the event begins, and has heard of it.</summary>
    public static Guest During(EActivity id, int game = 223)
    {
        var guest = new Guest(GameBook.Find(game)!) { Furnish = house => house.Calendar.Run(id) };
        guest.Now = guest.House.Calendar.On(Days.Of(guest.Now))!.End;
        guest.SignIn();
        guest.UntilEventIsKnown();
        return guest;
    }

    public static void UntilEventIsKnown(this Guest guest) =>
        guest.Until(
            () => Guest.LobbyObject.g_activityFramework?.activityCreator.activityCollector != null,
            "the event"
        );

    /// <summary>The prizes in the inbox that he had not collected when their event ended.</summary>
    public static long LateReward(this Guest guest) =>
        guest.Account.Gifts.Waiting(guest.Now).Where(gift => gift.Kind == EGiftIndex.Other).Sum(gift => gift.Amount);
}
