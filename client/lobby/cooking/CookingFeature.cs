using Engine;
using Lobby.MothersDay;

namespace Lobby;

public sealed class CookingFeature : LobbyFeature
{
    public override void Register()
    {
        ActivityCreator.Parsers[CookingMessages.Id] = () => new MothersDayPacketParser();
        ActivityEndHandler.Parsers[CookingMessages.Id] = send => new EventEndPacketParser(send);
        Template.Register($"{CookingMessages.Id}", () => BoardGamePage.Build<MothersDayPage>(MothersDayPage.Art));
        Template.Register("mothersDayCollector", MothersDayCollector.Build);
        Template.Register("MothersDayEventEndPanel", EventEndPanel.Build);
    }

    public override void Attach(Lobby lobby) =>
        lobby.m_PurchaseService.RegisterActivityItemHandler(
            lobby.functionPanel.AddNode("BoughtFoods").Add<MothersDayActivityItemHandler>()
        );
}
