using Engine;
using Lobby.MothersDay;

namespace Lobby;

public sealed class CookingFeature : LobbyFeature
{
    public override void Register()
    {
        ActivityCreator.Parsers[CookingMessages.Id] = () => new MothersDayPacketParser();
        ActivityEndHandler.Parsers[CookingMessages.Id] = send => new EventEndPacketParser(send);
        Template.Register($"{CookingMessages.Id}", () => ActivityGameRoot.Build<MothersDayPage>(MothersDayPage.Art));
        Template.Register("mothersDayCollector", MothersDayCollector.Build);
        Template.Register("MothersDayEventEndPanel", EventEndPanel.Build);
    }

    /// <summary>Banners sell coin packs too, so the list of bought foods does not wait for the shop's window.</summary>
    public override void Attach(Lobby lobby)
    {
        var activityHandler = lobby.functionPanel.AddNode("BoughtFoods").Add<MothersDayActivityItemHandler>();
        lobby.m_PurchaseService.RegisterActivityItemHandler(activityHandler);
    }
}
