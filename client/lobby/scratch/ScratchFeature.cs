/*
 * Registers two scratch events with the lobby under names taken from their skins. Both share the
 * same parser, panel and collector code and differ in skin and page type.
 */
using Engine;
using Lobby.Scratch;

namespace Lobby;

public sealed class ScratchFeature : LobbyFeature
{
    public override void Register()
    {
        Register<LuckyIrish>(ScratchSkin.LuckyIrish);
        Register<NationalDay>(ScratchSkin.NationalDay);
    }

    private static void Register<TPage>(ScratchSkin skin)
        where TPage : ScratchEventPage, new()
    {
        // Runs at each request, so every parser starts with its own empty state.
        ActivityCreator.Parsers[skin.Id] = () => new ScratchPacketParser(skin);
        Template.Register($"{skin.Id}", () => ActivityGameRoot.Build<TPage>(skin.PageArt));
        Template.Register($"{skin.Id}ScratchPanel", () => ScratchCardPanel.Build(skin));
        Template.Register(skin.Collector, () => ScratchCollector.Build(skin));
    }
}
