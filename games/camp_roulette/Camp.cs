namespace Games.CampRoulette;

/// <summary>How a game dresses one of its two camps.</summary>
/// <param name="Name">Of its character and its world in the theme; the names of its sprites end with it.</param>
/// <param name="Title">What the player reads.</param>
/// <param name="Light">The colour round its card and its wheel.</param>
public sealed record Camp(string Name, string Title, string Light, ESound PickSound);
