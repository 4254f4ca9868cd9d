/*
 * Registers, for each of the three worlds, a packet parser factory, a page template under the enum
 * member's name and a collector template; both builders get their key in lower case, so renaming
 * an enum member also changes the page's key.
 */
using Engine;
using Lobby.CandyLand;

namespace Lobby;

/// <summary>One game in three worlds, which differ in their bundles alone.</summary>
public sealed class CandyLandFeature : LobbyFeature
{
    public override void Register()
    {
        Register(EActivity.CandyLand, "candyLandCollector");
        Register(EActivity.CandyLandHalloween, "candyLandHalloweenCollector");
        Register(EActivity.CandyLandLaborDay, "candyLandLaborDayCollector");
    }

    private static void Register(EActivity world, string collector)
    {
        ActivityCreator.Parsers[world] = () => new CandyLandPacketParser();
        Template.Register($"{world}", () => ActivityGameRoot.Build<GameRoot>($"{world}".ToLowerInvariant()));
        Template.Register(collector, () => CandyCollector.Build(collector.ToLowerInvariant()));
    }
}
