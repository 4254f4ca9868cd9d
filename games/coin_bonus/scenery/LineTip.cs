namespace Games.CoinBonus;

/// <summary>What draws the win lines of a game over the board.</summary>
/// <param name="Sprite">Of the game's atlas.</param>
/// <param name="Angle">Turns it so that it looks to the right, where lines go.</param>
/// <param name="Stays">Still stands at the end when all lines are there.</param>
public sealed record LineTip(string Sprite, int Size, float Angle = 0, bool Stays = false);
