using Games.Kit;

namespace Desktop;

/// <summary>Each game, from the moment on when its machine has let the player in.</summary>
internal sealed class GamePages : LookPages
{
    public override IEnumerable<LobbyPage> InLobby =>
        GameBook.All.Select(game => new LobbyPage($"game{game.Number:00}", page => page.EnterGame(game.Number)));
}
