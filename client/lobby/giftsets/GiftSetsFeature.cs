/*
 * Makes both gift events known to the lobby: for each skin it registers factories for the parser,
 * the page and the collector, so each is built only when its factory is called.
 */
using Engine;
using Lobby.GiftSets;

namespace Lobby;

public sealed class GiftSetsFeature : LobbyFeature
{
    public override void Register()
    {
        Register<ChristmasRoot>(GiftSkin.Christmas);
        Register<EasterRoot>(GiftSkin.Easter);
    }

    private static void Register<TPage>(GiftSkin skin)
        where TPage : GiftEventRoot, new()
    {
        ActivityCreator.Parsers[skin.Id] = () => new GiftPacketParser(skin);
        Template.Register($"{skin.Id}", () => ActivityGameRoot.Build<TPage>(skin.PageArt));
        Template.Register(skin.Collector, () => GiftCollector.Build(skin));
    }
}
