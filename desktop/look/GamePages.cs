using Games.Kit;

namespace Desktop;

/// <summary>Each game, from the moment on when the player sits at it; "game27/tables" stays at a table game's list.</summary>
internal sealed class GamePages : LookPages
{
    public override IEnumerable<LobbyPage> InLobby =>
        [
            .. GameBook.All.Select(game => new LobbyPage($"game{game.Number:00}", page => SitDown(page, game))),
            .. from game in GameBook.All
            where game.Traits.Bot is TableBot
            select new LobbyPage($"game{game.Number:00}/tables", page => page.EnterGame(game.Number)),
            // the dearest card is for higher levels
            new("game79/cards", page => page.EnterGame(79)) { Prepare = account => account.Level = 30 },
        ];

    private static void SitDown(RealGame page, IGame game)
    {
        page.EnterGame(game.Number);
        page.TakeSeat();
    }
}
