/*
 * Registers factories for Bingo's packet parser, its game page and its collector, under the keys
 * by which they are looked up.
 */
using Engine;
using Lobby.Bingo;

namespace Lobby;

public sealed class BingoFeature : LobbyFeature
{
    public override void Register()
    {
        ActivityCreator.Parsers[EActivity.Bingo] = () => new BingoPacketParser();
        Template.Register("Bingo", () => ActivityGameRoot.Build<BingoGameRoot>(BingoGameRoot.Art));
        Template.Register("bingoCollector", BingoCollector.Build);
    }
}
