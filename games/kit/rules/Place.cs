namespace Games.Kit;

/// <summary>A cell of a board: its column from the left and its row from the top, both from 0.</summary>
public readonly record struct Place(int Column, int Row);
