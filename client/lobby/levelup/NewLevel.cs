namespace LevelUp;

/// <param name="GiftKey">Under this the bonus waits in the inbox.</param>
/// <param name="MaxBetBefore">The running game's highest bet at the level before.</param>
public sealed record NewLevel(int Level, int Bonus, long GiftKey, int MaxBetBefore);
